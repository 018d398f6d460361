/*
 * Keeps counters and leaderboard scores as whole numbers in the preferences, each under a prefix
 * joined to its identifier. Counters can be used before initialization and without a signed-in
 * user, while the two methods that change leaderboards first ask CanUseLeaderboards. IncrementStat
 * leaves the call to Save to SaveStats; IncrementLeaderboard makes it itself.
 */
namespace Quillmarsh.Emberveil.View;

// Counters of this machine. Nobody else's are known: there are neither global ones nor leaderboards.
public partial class SocialHelper
{
    /// <summary>
    /// Keeps a counter apart from an achievement's collection of the same name, which lies under
    /// the bare identifier. With another prefix, GetStat would no longer find the numbers stored so
    /// far.
    /// </summary>
    public const string StatPrefKeyPrefix = "Stat_";
    public const string LeaderboardPrefKeyPrefix = "Social_";

    /// <summary>No service that is used here has the numbers of all players.</summary>
    public static bool HasGlobalStats => false;

    public static void IncrementStat(string identifier, int amount = 1) =>
        TypedPreferences.SetInt(StatPrefKeyPrefix + identifier, TypedPreferences.GetInt(StatPrefKeyPrefix + identifier) + amount);

    /// <summary>0 for what was never counted.</summary>
    public static int? GetStat(string identifier) => TypedPreferences.GetInt(StatPrefKeyPrefix + identifier);

    public static int? GetGlobalStat(string identifier) => null;

    /// <summary>One number for each day.</summary>
    public static IReadOnlyList<int>? GetGlobalStatHistory(string identifier) => null;

    public static void SaveStats() => TypedPreferences.Save();

    public static void DebugClearStat(string identifier) => TypedPreferences.DeleteKey(StatPrefKeyPrefix + identifier);

    public static void IncrementLeaderboard(string identifier, int increment)
    {
        if (!CanUseLeaderboards(nameof(IncrementLeaderboard)))
            return;

        string key = LeaderboardPrefKeyPrefix + identifier;
        // A missing score counts as 0, so a first increment of 5 stores 5.
        int score = TypedPreferences.GetProtectedInt(key, 0);
        Log.Debug($"IncrementLeaderboard: Old score was {score}, new score is {score + increment}");
        TypedPreferences.SetProtectedInt(key, score + increment);
        TypedPreferences.Save();
    }

    /// <summary>
    /// Stores nothing: past the check, the score only appears in the log.
    /// </summary>
    public static void RecordLeaderboardScore(string identifier, int score)
    {
        if (CanUseLeaderboards(nameof(RecordLeaderboardScore)))
            Log.Error($"RecordLeaderboardScore: ReportScore {score} for {identifier} failed.");
    }

    public static void ShowLeaderboardUI() => Log.Debug("There are no leaderboards.");

    /// <summary>
    /// Initialization is tested first, because IsAuthenticated would log an error of its own
    /// without it. The caller's name goes into the message.
    /// </summary>
    private static bool CanUseLeaderboards(string caller)
    {
        if (!_initialized)
            Log.Error($"SocialHelper.{caller} called before initialization!");
        else if (!IsAuthenticated())
            Log.Warning($"SocialHelper.{caller}: Not authenticated!");
        else
            return true;

        return false;
    }
}
