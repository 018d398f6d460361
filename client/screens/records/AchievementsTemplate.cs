using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the list of achievements, in two columns.</summary>
internal static class AchievementsTemplate
{
    private const int Columns = 2;
    private const float Left = 60, Top = NavigationBarTemplate.Height + 8, Gap = 20, Spacing = 8;
    private const float Width = (1920 - 2 * Left - Gap) / Columns, Height = 82;

    public static void Build(Scene scene)
    {
        var screen = scene.AddScreen<AchievementsViewController>(ScreenPictures.Night);
        screen.Node.AddScreenShade();
        var frame = screen.Node.AddFrame();
        frame.AddNavigationBar(screen, "Achievements");
        screen.CountLabel = frame.Line("", 1920 - Left - 300, 34, 300, 52, 30, Weight.Light, Palette.Gold, align: 1);
        int lines = (Achievement.All.Count + Columns - 1) / Columns;
        screen.Rows = [.. Achievement.All.Select((achievement, i) => AddRow(frame, achievement, i / lines, i % lines))];
    }

    private static AchievementRow AddRow(Node frame, Achievement achievement, int column, int line)
    {
        const float text = 92, percent = 110, edge = 28, words = Width - text - percent - 2 * edge;
        var root = frame.Image(achievement.Identifier, "frames/panel-ink", Left + column * (Width + Gap), Top + line * (Height + Spacing), Width, Height).Node;
        return root.Add<AchievementRow>(row =>
        {
            row.MarkImage = root.Image("Mark", UiPictures.Diamond, 32, (Height - 36) / 2, 36, 36);
            row.TitleLabel = root.Line("", text, 12, words, 30, 22, Weight.SemiBold, Palette.Bone, align: 0);
            row.TextLabel = root.Line("", text, 42, words, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist, align: 0);
            row.TextLabel.MinimumSize = Palette.Caption;
            row.PercentLabel = root.Line("", Width - percent - edge, 16, percent, 32, 22, Weight.Medium, Palette.Bone, align: 1);
            row.ProgressImage = AddBar(root, Width - percent - edge, percent);
        });
    }

    private static Image AddBar(Node root, float left, float width)
    {
        var track = root.Image("Track", (Sprite?)null, left, 54, width, 5);
        track.Color = Palette.Mist.WithAlpha(0.2f);
        var bar = track.Node.Cover("Progress").Show(null);
        bar.Color = Palette.Gold;
        return bar;
    }
}
