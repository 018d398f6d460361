namespace Quillmarsh.Emberveil.View;

// Achievements come at once or step by step: those who collect something remember among the preferences what they have.
public partial class SocialHelper
{
    private const char Separator = ',';
    private const double Complete = 100;

    public static void AwardAchievement(string identifier)
    {
        if (!_initialized)
        {
            Log.Warning("SocialHelper.AwardAchievement called before initialization: " + identifier);
            return;
        }

        AnalyticsHelper.LogAchievementUnlocked(identifier);
        IncrementAchievement(identifier, Complete);
    }

    public static void IncrementAchievement(string identifier, double percent)
    {
        if (!_initialized)
            Log.Warning("SocialHelper.IncrementAchievement called before initialization!");
        else if (!IsAuthenticated())
            Log.Warning("SocialHelper.IncrementAchievement: Not authenticated!");
        else
            ReportProgress(identifier, percent, result => Log.Debug($"IncrementAchievement ReportProgress for {identifier} {percent} result: {result}"));
    }

    /// <param name="identifier">Of the achievement.</param>
    /// <param name="current">How many there are.</param>
    /// <param name="max">How many it takes.</param>
    /// <param name="indicator">Worth a note at each multiple of it.</param>
    public static void IncrementAchievement(string identifier, int current, int max, int indicator)
    {
        Log.Debug($"IncrementAchievement {identifier}: {current}/{max}");

        if (indicator == 0 ? current == 0 : current % indicator == 0)
            Log.Debug($"Indicating achievement progress for {identifier}: {current} / {max}");

        IncrementAchievement(identifier, current * Complete / max);
    }

    public static void ReportProgress(string identifier, double percent, Action<bool> callback) => Service?.ReportProgress(GetServiceID(identifier), percent, callback);

    /// <summary>Percent.</summary>
    public static double GetProgress(string identifier) => Service?.GetProgress(GetServiceID(identifier)) ?? 0;

    public static HashSet<string> GetProgressHashset(string key) => [.. TypedPreferences.GetString(key).Split(Separator, StringSplitOptions.RemoveEmptyEntries)];

    public static void SaveProgressHashset(string key, IEnumerable<string> values) => TypedPreferences.SetString(key, string.Join(Separator, values));

    public static HashSet<string> UpdateProgressHashset(string key, string value)
    {
        var values = GetProgressHashset(key);
        values.Add(value);
        SaveProgressHashset(key, values);
        return values;
    }

    /// <summary>One more for the collection. A complete one is awarded again whenever something of it comes again, in case the service missed it.</summary>
    public static void ReportHashsetProgress(string achievement, string value, int max, int indicator)
    {
        var values = GetProgressHashset(achievement);

        if (values.Add(value))
        {
            SaveProgressHashset(achievement, values);
            IncrementAchievement(achievement, values.Count, max, indicator);
        }
        else if (values.Count >= max)
            AwardAchievement(achievement);
    }

    /// <summary>Something of the collection was undone, or has come back. A complete one stays.</summary>
    public static void CorrectHashsetProgress(string achievement, IEnumerable<string> removed, IEnumerable<string> added, int max)
    {
        var values = GetProgressHashset(achievement);

        if (values.Count >= max)
            return;

        values.ExceptWith(removed);
        values.UnionWith(added);
        SaveProgressHashset(achievement, values);
        Service?.CorrectProgress(GetServiceID(achievement), values.Count * Complete / max);
    }

    public static void DebugClearAllAchievements() => Log.Warning("No function to clear achievements on this platform");

    public static void DebugClearAchievement(string identifier) => Log.Warning($"No function to clear single achievement on this platform: {identifier}");

    public static void DebugClearAchievementHashsetProgress(string identifier) => TypedPreferences.DeleteKey(identifier);
}
