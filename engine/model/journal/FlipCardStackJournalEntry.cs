namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A stack of cards was turned over.</summary>
public sealed class FlipCardStackJournalEntry(Game game, Location flippedLocation)
    : JournalEntry(game)
{
    public Location FlippedLocation { get; } = flippedLocation;
}
