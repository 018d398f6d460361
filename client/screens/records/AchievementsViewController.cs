using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All achievements and how far the player has come with each.</summary>
public sealed class AchievementsViewController : ViewController
{
    public Label CountLabel = null!;

    /// <summary>One for each achievement, in their order.</summary>
    public AchievementRow[] Rows = [];

    protected override void OnStarted()
    {
        for (int i = 0; i < Rows.Length; i++)
            Rows[i].Configure(Achievement.All[i]);

        CountLabel.Text = $"{Rows.Count(static row => row.IsEarned)} of {Rows.Length}";
    }
}
