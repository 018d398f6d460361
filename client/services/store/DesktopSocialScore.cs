/*
 * Carries one score in public fields, but its date is the moment of reading, so two reads of the
 * same score can differ.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>One line of a <see cref="DesktopSocialLeaderboard"/>.</summary>
public class DesktopSocialScore(string leaderboardID, string? userID, int rank, long value) : DesktopSocialPart
{
    public string leaderboardID = leaderboardID;
    public int rank = rank;
    public string? userID = userID;
    public long value = value;

    public DateTime date => DateTime.Now;
    public string formattedValue => $"{value}";

    public virtual void ReportScore(Action<bool>? callback) { }
}
