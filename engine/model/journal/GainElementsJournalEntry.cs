namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit gained elements. The entry keeps the list that it is given: never touch it again.</summary>
public sealed class GainElementsJournalEntry(Game game, BaseModel? source, Spirit spirit, List<ElementType> elements)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    public List<ElementType> Elements { get; } = elements;
    public Spirit Spirit { get; } = spirit;
}
