/*
 * Holds the state of one achievement in public fields, since the inherited ToString lists public
 * fields only and would leave a property out of the log.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>How far the player has come with an achievement.</summary>
public class DesktopSocialAchievement(string id, bool completed, bool hidden, double percentCompleted, DateTime lastReportedDate) : DesktopSocialPart
{
    public string id = id;
    public double percentCompleted = percentCompleted;
    public bool completed = completed;
    public bool hidden = hidden;
    public DateTime lastReportedDate = lastReportedDate;

    public virtual void ReportProgress(Action<bool>? callback) { }
}
