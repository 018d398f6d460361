/*
 * Records the energy a spirit gained and its source; the properties have no setters, so they stay
 * fixed.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit gained energy.</summary>
public sealed class GainEnergyJournalEntry(Game game, BaseModel? source, Spirit spirit, int amount)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    public int Amount { get; } = amount;
    public Spirit Spirit { get; } = spirit;
}
