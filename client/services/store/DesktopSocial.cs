/*
 * Answers requests about achievements, scores, friends and stats with nothing: many methods have
 * empty bodies, the others return null, a blank object or an array of zeros. Callers share the one
 * object behind Instance, which also owns the one local user. Sign-in and the loading of a board
 * are handed on to the user or board passed in, whose own methods have empty bodies here too, so a
 * caller must not wait for its callback.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>Stands by for a shop on the desktop that would keep achievements and scores. The game has none and never asks it, so hardly anything happens here.</summary>
public class DesktopSocial
{
    public int _globalHistoryDays;
    public uint desktopAppID;

    private static readonly DesktopSocial socialInstance = new();

    private readonly DesktopSocialLocalUser desktopLocalUser = new();

    public static DesktopSocial Instance => socialInstance;

    public virtual DesktopSocialLocalUser localUser => desktopLocalUser;

    public virtual void ReportProgress(string id, double progress, Action<bool>? callback) { }
    public virtual void ReportScore(long score, string board, Action<bool>? callback) { }
    public virtual DesktopSocialLeaderboard CreateLeaderboard() => new("");
    public virtual void ShowAchievementsUI() { }
    public virtual void ShowLeaderboardUI() { }
    public virtual void Authenticate(DesktopSocialLocalUser user, Action<bool>? callback) => user.Authenticate(callback);
    public virtual void Authenticate(DesktopSocialLocalUser user, Action<bool, string>? callback) => user.Authenticate(callback);
    public virtual void LoadScores(DesktopSocialLeaderboard board, Action<bool>? callback) => board.LoadScores(callback);
    public virtual bool GetLoading(DesktopSocialLeaderboard board) => board.loading;
    public virtual void LoadUsers(string[] userIDs, Action<DesktopSocialUser[]>? callback) { }
    public virtual void LoadAchievementDescriptions(Action<DesktopSocialAchievementDescription[]>? callback) { }
    public virtual void LoadAchievements(Action<DesktopSocialAchievement[]>? callback) { }
    public virtual DesktopSocialAchievement CreateAchievement() => new("", completed: false, hidden: false, percentCompleted: 0, default);
    public virtual void LoadScores(string leaderboardID, Action<DesktopSocialScore[]>? callback) { }
    public virtual void LoadFriends(DesktopSocialLocalUser user, Action<bool>? callback) { }

    public virtual DesktopSocialLeaderboard? GetLeaderboard(string id) => null;
    public virtual void CacheLeaderboard(string id) { }
    public virtual void IndicateProgress(string id, uint current, uint maximum) { }
    public virtual void LoadStats() { }
    public virtual void LoadGlobalStats() { }
    public virtual void SaveStats() { }
    public virtual void IncrementStat(string stat, int amount) { }
    /// <summary>
    /// Null means that nothing is known of the stat, which a caller has to tell apart from a count
    /// of 0.
    /// </summary>
    public virtual int? GetStat(string stat) => null;
    public virtual long? GetGlobalStat(string stat) => null;
    /// <summary>
    /// A new array at each call, with one zero a day: 7 days give seven zeros, and the default of 0
    /// an empty array. A negative number of days throws an OverflowException.
    /// </summary>
    public virtual long[] GetGlobalStatHistory(string stat) => new long[_globalHistoryDays];
}
