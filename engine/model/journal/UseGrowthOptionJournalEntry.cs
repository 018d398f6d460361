namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit used a growth group, or one option of it.</summary>
public sealed class UseGrowthOptionJournalEntry(Game game, Spirit spiritWithGrowth, int? growthGroupNumber, int? growthOptionIndex, bool isAlwaysGrowthOption)
    : JournalEntry(game)
{
    public Spirit SpirithWithGrowth { get; } = spiritWithGrowth;
    public int? GrowthGroupNumber { get; } = growthGroupNumber;
    public int? GrowthOptionIndex { get; } = growthOptionIndex;

    /// <summary>The option that the spirit has besides its groups.</summary>
    public bool IsAlwaysGrowthOption { get; } = isAlwaysGrowthOption;
}
