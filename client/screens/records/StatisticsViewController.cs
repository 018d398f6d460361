/*
 * Shows the player's statistics table, or a substitute when nothing is recorded, and lets the
 * right navigation button step through the time ranges for the numbers of all players. The chosen
 * range lives in the preferences as an index, not in a field. A click therefore stores the next
 * index first and then refreshes the label and the table, which both read it back. The static
 * debug methods stand apart from the screen and clear recorded progress.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All victories, defeats and numbers of the player.</summary>
public sealed class StatisticsViewController : ViewController, IStep
{
    private const string HistoryKey = "StatisticsHistoryAmountIndex";

    public StatisticsPanel StatisticsPanel = null!;

    /// <summary>In place of a table full of zeros.</summary>
    public Node NothingYet = null!;

    /// <summary>Days that count for the numbers of all players, and what the button calls them.</summary>
    public int[] HistoryValues = [0];
    /// <summary>
    /// Runs parallel to HistoryValues: one index picks from both, and it is clamped by the length
    /// of HistoryValues alone, so every value needs a label at the same position.
    /// </summary>
    public string[] HistoryLabels = ["All Time"];

    /// <summary>The choice may be older than the choices.</summary>
    private int HistoryIndex => Math.Clamp(TypedPreferences.GetInt(HistoryKey), 0, HistoryValues.Length - 1);

    /// <summary>
    /// Checked each step, so no other range can be asked for with the button while the panel is
    /// still loading.
    /// </summary>
    void IStep.Step() => NavigationBar!.RightButton!.Interactable = !StatisticsPanel.IsLoading;

    public void ToggleGlobalHistory()
    {
        // With three ranges the index runs 0, 1, 2, 0. A stored 7 is first clamped to 2 and so
        // goes on to 0.
        TypedPreferences.SetInt(HistoryKey, (HistoryIndex + 1) % HistoryValues.Length);
        UpdateRightButton();
        UpdateTable(HistoryValues[HistoryIndex]);
    }

    public void UpdateTable(int globalHistoryAmount) => StatisticsPanel.Configure(null, showLocalTotal: true, showGlobalTotal: true, globalHistoryAmount);

    public void UpdateRightButton() => NavigationBar!.SetRightButtonVisible(SocialHelper.HasGlobalStats, HistoryLabels[HistoryIndex]);

    /// <summary>For developers.</summary>
    public static void DebugResetStats()
    {
        Log.Debug("DebugResetStats");
        IEnumerable<string> records = [.. Constants.AvailableSpiritIdentifiers, .. Constants.AvailableAdversaryIdentifiers, .. Constants.AvailableScenarioIdentifiers];

        // Wins and losses are kept under a prefix plus the identifier, so every spirit, adversary
        // and scenario has two entries to clear besides the titled and the element statistics.
        foreach (string stat in (IEnumerable<string>)
            [
                .. DIZivuvaDedere.StatTitles.Keys,
                .. records.Select(static record => DIZivuvaDedere.Stat_Wins_Prefix + record),
                .. records.Select(static record => DIZivuvaDedere.Stat_Losses_Prefix + record),
                .. Constants.AllElementTypes.Select(DIZivuvaDedere.GetElementStat),
            ])
            SocialHelper.DebugClearStat(stat);

        TypedPreferences.Save();
    }

    /// <summary>For developers.</summary>
    public static void DebugResetAchievements()
    {
        Log.Debug("DebugResetAchievements");
        SocialHelper.DebugClearAllAchievements();

        foreach (string achievement in DIZivuvaDedere.Collections)
            SocialHelper.DebugClearAchievementHashsetProgress(achievement);

        TypedPreferences.Save();
    }

    protected override void OnStarted()
    {
        bool hasAny = StatisticsRows.HasAny;
        // The parent is switched, not the panel itself, so that whatever surrounds the table
        // disappears with it.
        StatisticsPanel.Node.Parent!.SetActive(hasAny);
        NothingYet.SetActive(!hasAny);
        NavigationBar!.RightButtonClicked += ToggleGlobalHistory;
        UpdateTable(HistoryValues[HistoryIndex]);
        UpdateRightButton();
    }
}
