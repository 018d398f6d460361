namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit played a power card, or took it back.</summary>
public sealed class PlayPowerCardJournalEntry(Game game, Spirit spiritPlayingCard, PowerCard powerCardPlayed, bool wasCardUnplayed)
    : JournalEntry(game)
{
    public readonly Spirit SpiritPlayingCard = spiritPlayingCard;
    public readonly PowerCard PowerCardPlayed = powerCardPlayed;
    public readonly bool WasCardUnplayed = wasCardUnplayed;
}
