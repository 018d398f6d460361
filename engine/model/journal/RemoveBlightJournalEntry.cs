/*
 * Records who or what took how much blight from which land. The values are stored as given: the
 * entry neither checks the amount nor removes blight itself.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Blight left a land.</summary>
public sealed class RemoveBlightJournalEntry(Game game, BaseModel? source, Land landRemovingBlight, int amountOfBlight)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    public Land LandRemovingBlight { get; } = landRemovingBlight;
    public int AmountOfBlight { get; } = amountOfBlight;

    public override string ToString() =>
        $"[{nameof(RemoveBlightJournalEntry)}: Source={Source}, LandRemovingBlight={LandRemovingBlight}, AmountOfBlight={AmountOfBlight}]";
}
