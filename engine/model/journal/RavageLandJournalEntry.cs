namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The invaders ravaged a land, or were kept from it.</summary>
public sealed class RavageLandJournalEntry(Game game, Land landRavaged)
    : JournalEntry(game)
{
    public Land LandRavaged { get; } = landRavaged;
}
