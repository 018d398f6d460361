namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Blight came to a land.</summary>
public sealed class AddBlightJournalEntry(
    Game game, BaseModel? source, Land landDestination, int amountOfBlight, bool isFromCascade, bool isFromRavage, int originalNumberOfBlight)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    public Land LandDestination { get; } = landDestination;
    public int OriginalNumberOfBlight { get; } = originalNumberOfBlight;
    public int AmountOfBlight { get; } = amountOfBlight;
    public bool IsFromCascade { get; } = isFromCascade;
    public bool IsFromRavage { get; } = isFromRavage;

    /// <summary>Blight that comes to a land with blight goes on to a land beside it.</summary>
    public bool WillCascade => OriginalNumberOfBlight > 0 && AmountOfBlight > 0;

    public override string ToString() =>
        $"[{nameof(AddBlightJournalEntry)}: Source={Source}, LandDestination={LandDestination}/{OriginalNumberOfBlight}, "
        + $"AmountOfBlight={AmountOfBlight}, IsFromCascade={IsFromCascade}, IsFromRavage={IsFromRavage},]";
}
