/*
 * Keeps the id, filters and scores of one board; loading leaves them untouched and the callback
 * uncalled.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>A list of scores that is never filled.</summary>
public class DesktopSocialLeaderboard(string id) : DesktopSocialPart
{
    public string id = id;
    public bool loading;
    public uint maxRange;
    public (int From, int Count) range;
    public DesktopSocialScore[] scores = [];
    public int timeScope, userScope;
    public string[] _userFilter = [];
    public DesktopSocialScore? _localUserScore;

    public string? title => null;
    /// <summary>
    /// While no score is set, each read makes a new one with rank 0 and value 0 and doesn't keep
    /// it, so changes to it are lost.
    /// </summary>
    public DesktopSocialScore localUserScore => _localUserScore ?? new(id, DesktopSocial.Instance.localUser.id, 0, 0);

    public void SetUserFilter(string[] userIDs) => _userFilter = userIDs;
    public virtual void LoadScores(Action<bool>? callback) { }
}
