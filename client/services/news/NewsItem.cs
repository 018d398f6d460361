using System.Text.Json;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece of news for the main menu, and who may see it.</summary>
public sealed class NewsItem(JsonElement record) : BaseParseObject(record)
{
    public const string TitleKey = "title", DescriptionKey = "description", ButtonTitleKey = "buttonTitle", ButtonURLKey = "buttonURL", ImageKey = "image";
    public const string WeightKey = "weight", MinBuildKey = "minBuild", MaxBuildKey = "maxBuild", PlatformsKey = "platforms", StoresKey = "stores";
    public const string OwnedExpansionsKey = "ownedExpansions", MissingExpansionsKey = "missingExpansions", ChangedBuildKey = "changedBuild", StartDateKey = "startDate", EndDateKey = "endDate";

    public string? Title => GetValue<string>(TitleKey);
    public string? Description => GetValue<string>(DescriptionKey);
    public string? ButtonTitle => GetValue<string>(ButtonTitleKey);

    /// <summary>May hold the templates of <see cref="NewsHelper"/>.</summary>
    public string? ButtonURL => GetValue<string>(ButtonURLKey);

    /// <summary>A picture of the game.</summary>
    public string? Image => GetValue<string>(ImageKey);
    public string? ImageURL => Image;

    /// <summary>The chance to be the one that is shown.</summary>
    public int Weight => GetValue(WeightKey, 0);
    public int? MinBuild => GetValue<int?>(MinBuildKey);
    public int? MaxBuild => GetValue<int?>(MaxBuildKey);

    /// <summary>It tells of a change in this build: no news for those who know nothing older.</summary>
    public int? ChangedBuild => GetValue<int?>(ChangedBuildKey);
    public IReadOnlyList<string> Platforms => GetStringList(PlatformsKey);
    public IReadOnlyList<string> Stores => GetStringList(StoresKey);
    public IReadOnlyList<string> OwnedExpansions => GetStringList(OwnedExpansionsKey);
    public IReadOnlyList<string> MissingExpansions => GetStringList(MissingExpansionsKey);
    public DateTime? StartDate => GetValue<DateTime?>(StartDateKey);
    public DateTime? EndDate => GetValue<DateTime?>(EndDateKey);

    /// <summary>A missing field excludes nobody.</summary>
    public bool IsMeantFor(int build, string platform, string store, IReadOnlyCollection<string> expansions, DateTime now) =>
        !(MinBuild > build)
        && !(MaxBuild < build)
        && (!HasValue(PlatformsKey) || Platforms.Contains(platform))
        && (!HasValue(StoresKey) || Stores.Contains(store))
        && OwnedExpansions.All(expansions.Contains)
        && !MissingExpansions.Any(expansions.Contains)
        && (!HasValue(StartDateKey) || StartDate <= now)
        && (!HasValue(EndDateKey) || EndDate >= now);
}
