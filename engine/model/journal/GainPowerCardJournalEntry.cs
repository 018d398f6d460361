namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit gained a power card, perhaps in exchange for another.</summary>
public sealed class GainPowerCardJournalEntry(Game game, PowerCard powerCardGained, Spirit spirit, Location? locationGainedFrom, PowerCard? powerCardForgotten)
    : JournalEntry(game)
{
    public readonly PowerCard PowerCardGained = powerCardGained;
    public readonly Spirit SpiritGainingCard = spirit;
    public readonly Location? LocationGainedFrom = locationGainedFrom;
    public readonly PowerCard? PowerCardForgotten = powerCardForgotten;
}
