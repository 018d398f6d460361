namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit used a power, to the end.</summary>
public sealed class UsePowerJournalEntry(Game game, Spirit spiritThatUsedPower, Power powerUsed, BaseModel? repeatedBySource)
    : JournalEntry(game)
{
    public readonly Spirit SpiritThatUsedPower = spiritThatUsedPower;
    public readonly Power PowerUsed = powerUsed;

    /// <summary>What allowed the power to be repeated; none for a normal use.</summary>
    public readonly BaseModel? RepeatedBySource = repeatedBySource;
}
