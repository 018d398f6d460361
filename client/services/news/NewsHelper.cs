using System.Globalization;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Chooses the news for the main menu. What it has chosen stays until the program ends.</summary>
public static class NewsHelper
{
    public const int RefreshInterval = 60;
    public const string UpdatedKey = "CachedNewsUpdated", CodeKey = "NewsCodeKey", FirstBuildKey = "NewsFirstBuild";
    public const string CodeTemplate = "{CODE}", SourceTemplate = "{SOURCE}";

    private const string Source = "Google+Play+Store";

    private static readonly Random _rng = new((int)DateTime.UtcNow.Ticks);
    private static IReadOnlyList<NewsItem>? _fetched;

    /// <summary>When news arrived in this run.</summary>
    public static DateTime? LastUpdated { get; private set; }

    /// <summary>Whoever asks later may find that the day of some has passed.</summary>
    public static IEnumerable<NewsItem>? CachedNewsItems => _fetched?.Where(static item =>
        item.IsMeantFor(CurrentBundleVersion.versionCode, BuildInfo.Platform, BuildInfo.Store, [], DateTime.UtcNow)
        && !(item.ChangedBuild <= FirstBuild));

    public static NewsItem? DisplayNewsItem { get; private set; }

    public static bool ShouldUpdate =>
        !TypedPreferences.HasKey(UpdatedKey)
        || _fetched == null
        || !long.TryParse(TypedPreferences.GetString(UpdatedKey), CultureInfo.InvariantCulture, out long updated)
        || DateTime.Now.Ticks - updated >= RefreshInterval * TimeSpan.TicksPerSecond;

    /// <summary>None if the item has no picture, or one that isn't there.</summary>
    public static Sprite? CachedNewsImageTexture => DisplayNewsItem?.ImageURL is { Length: > 0 } picture && Assets.Exists(picture) ? Assets.Sprite(picture) : null;

    /// <summary>With which the player began. Whoever had news before this was written down has an older one.</summary>
    private static int FirstBuild
    {
        get
        {
            if (!TypedPreferences.HasKey(FirstBuildKey))
                TypedPreferences.SetInt(FirstBuildKey, TypedPreferences.HasKey(UpdatedKey) ? 0 : CurrentBundleVersion.versionCode);

            return TypedPreferences.GetInt(FirstBuildKey);
        }
    }

    /// <summary>Each installation has a code of its own. It is made when a link first needs it.</summary>
    public static string PersistentCode
    {
        get
        {
            if (TypedPreferences.GetString(CodeKey) is { Length: > 0 } known)
                return known;

            string code = GenerateCode();
            Log.Debug("Generated code " + code);
            TypedPreferences.SetString(CodeKey, code);
            return code;
        }
    }

    public static void UpdateNewsItems()
    {
        LastUpdated = null;
        _fetched = ParseManager.Client.FindNews();
        IReadOnlyList<NewsItem> items = [.. CachedNewsItems!];

        // The first one welcomes those who have never seen any.
        int highest = TypedPreferences.HasKey(UpdatedKey) ? Math.Max(1, items.Sum(static item => item.Weight)) : 1;
        DisplayNewsItem = Pick(items, _rng.Next(1, highest + 1));
        LastUpdated = DateTime.Now;
    }

    public static void StoreUpdatedTime()
    {
        TypedPreferences.SetString(UpdatedKey, DateTime.Now.Ticks.ToString(CultureInfo.InvariantCulture));
        TypedPreferences.Save();
    }

    /// <summary>A step beyond either end leads to the other one.</summary>
    public static void DisplayRelativeItem(int offset)
    {
        List<NewsItem> items = [.. CachedNewsItems ?? []];

        if (items.FindIndex(static item => item.ObjectId == DisplayNewsItem?.ObjectId) is not (>= 0 and var place))
            return;

        int wanted = place + offset;
        DisplayNewsItem = items[wanted >= items.Count ? 0 : wanted < 0 ? ^1 : wanted];
    }

    public static string? ReplaceURLTemplates(string? url)
    {
        url = url?.Replace(SourceTemplate, Source);
        return url?.Contains(CodeTemplate) == true ? url.Replace(CodeTemplate, PersistentCode) : url;
    }

    /// <summary>Four random bytes with three numbers between them that follow from them: a typing error shows.</summary>
    public static string GenerateCode()
    {
        byte[] random = new byte[4];
        Random.Shared.NextBytes(random);
        int first = (random[0] * 13 + random[1] * 7 + 419) % 0x1000;
        int second = (random[1] * 5 + random[2] * 11 + 61) % 0x100;
        int third = (random[2] * 3 + random[3] * 17 + 97) % 0x100;
        return $"{random[0]:X2}{first:X3}{random[1]:X2}{second:X2}{random[2]:X2}{third:X2}{random[3]:X2}";
    }

    /// <param name="items">With their weights.</param>
    /// <param name="chance">From 1 to the sum of the weights.</param>
    internal static NewsItem? Pick(IReadOnlyList<NewsItem> items, int chance)
    {
        foreach (var item in items)
        {
            if (item.Weight >= chance)
                return item;

            chance -= item.Weight;
        }

        if (items.Count > 0)
            Log.Warning("Somehow didn't select a news item!");

        return items.Count > 0 ? items[^1] : null;
    }

    /// <summary>As after a new start of the program.</summary>
    internal static void Forget() => (_fetched, DisplayNewsItem, LastUpdated) = (null, null, null);
}
