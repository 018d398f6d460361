namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit paid energy.</summary>
public sealed class PayEnergyJournalEntry(Game game, BaseModel? source, Spirit spirit, int amount)
    : JournalEntry(game)
{
    /// <summary>What the energy was paid for; none for a growth group.</summary>
    public BaseModel? Source { get; } = source;
    public int Amount { get; } = amount;
    public Spirit Spirit { get; } = spirit;
}
