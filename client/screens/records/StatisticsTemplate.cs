/*
 * Builds the statistics screen: a navigation bar, a dark panel with the table, a note below it and
 * a message for players without counted games. The table and the message are handed to
 * StatisticsViewController through its fields.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the screen with all statistics.</summary>
internal static class StatisticsTemplate
{
    private const float Left = 60, Top = NavigationBarTemplate.Height + 8, Width = 1920 - 2 * Left, Height = 880;
    private const float Padding = 30, Edge = 24;

    public static void Build(Scene scene)
    {
        var screen = scene.AddScreen<StatisticsViewController>(ScreenPictures.Night);
        screen.Node.AddScreenShade();
        var frame = screen.Node.AddFrame();
        frame.AddNavigationBar(screen, "Statistics");
        var panel = frame.Image("Table", "frames/panel-ink", Left, Top, Width, Height).Node;
        // The table gets 1800 - 60 = 1740 by 880 - 48 = 832, heads included.
        screen.StatisticsPanel = panel.AddStatistics(Padding, Edge, Width - 2 * Padding, Height - 2 * Edge);
        // A child of the panel, but placed 12 below its lower edge.
        panel.Line("Games with easier rules don't count here.", 0, Height + 12, Width, 30, Palette.SmallestRules, Weight.Regular, Palette.Mist);
        screen.NothingYet = AddNothingYet(frame);
    }

    /// <summary>A beginner plays without a blight card and would wonder.</summary>
    private static Node AddNothingYet(Node frame)
    {
        // Centred in the frame, at 510 from the left and 410 from the top.
        const float width = 900, height = 260;
        var panel = frame.Image("Nothing Yet", "frames/panel-ink", (1920 - width) / 2, (1080 - height) / 2, width, height).Node;
        panel.Line("No games counted yet", 40, 44, width - 80, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone);
        // The wording is chosen once, by the level at the time the screen is built.
        var text = panel.Label("Text", 90, 112, width - 180, 110, Palette.Rules + 1);
        text.Text = GameConstants.GetPlayerExperienceLevel() == PlayerExperienceLevel.Beginner
            ? "A beginner's games have no blight card. That makes them easier, so they don't count here. From the next level on, they will."
            : "Finish a game without the options that make it easier, and it will appear here.";
        (text.Alignment, text.Leading) = (new(0.5f, 1), 1.4f);
        return panel;
    }
}
