/*
 * Lays out the achievements screen in a frame of 1920 by 1080. Build makes the navigation bar, the
 * count and a scrolling window, then one row for each achievement, going down the first column
 * before the second. The rows are created without texts; AchievementsViewController fills them
 * when it starts.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the list of achievements, in two columns. When there are more than the screen has room for, it can be scrolled.</summary>
internal static class AchievementsTemplate
{
    private const int Columns = 2;
    private const float Left = 48, Top = NavigationBarTemplate.Height + 8, Gap = 20, Spacing = 7, Bar = 24;
    /// <summary>
    /// Two columns share what the margins and the gap leave: (1920 - 96 - 20) / 2 = 902.
    /// </summary>
    private const float Width = (1920 - 2 * Left - Gap) / Columns, Height = 78;

    public static void Build(Scene scene)
    {
        var screen = scene.AddScreen<AchievementsViewController>(ScreenPictures.Night);
        screen.Node.AddScreenShade();
        var frame = screen.Node.AddFrame();
        frame.AddNavigationBar(screen, "Achievements");
        screen.CountLabel = frame.Line("", 1920 - Left - 300, 34, 300, 52, 30, Weight.Light, Palette.Gold, align: 1);
        var list = AddList(frame);
        int lines = (Achievement.All.Count + Columns - 1) / Columns;
        list.Rect!.SizeDelta = new(1920 - 2 * Left, lines * (Height + Spacing));
        // Must keep the order of Achievement.All, because the controller pairs rows and
        // achievements by index.
        screen.Rows = [.. Achievement.All.Select((achievement, i) => AddRow(list, achievement, i / lines, i % lines))];
    }

    private static Node AddList(Node frame)
    {
        const float height = 1080 - Top - 12;
        // Wider than the rows by Bar, so that the knob stands to the right of them and covers
        // none.
        var window = frame.Box("Window", Left, Top, 1920 - 2 * Left + Bar, height);
        window.Add<Mask>();
        window.Add<Image>(static image => image.Color = Color.Clear);
        var list = window.Box("List", 0, 0, 0, 0);
        list.Rect!.Pin(new(0, 1)).AnchoredPosition = default;
        var knob = window.ScrollBar(1920 - 2 * Left + Bar - 14, 0, height);
        window.Add<ScrollView>(scroll => (scroll.Content, scroll.VerticalKnob, scroll.Edges) = (list.Rect, knob, ScrollView.Edge.Clamped));
        return list;
    }

    private static AchievementRow AddRow(Node list, Achievement achievement, int column, int line)
    {
        // The words get what the emblem, the percentage and the edges leave: 902 - 100 - 110 - 56
        // = 636.
        const float text = 100, percent = 110, edge = 28, words = Width - text - percent - 2 * edge;
        var root = list.Image(achievement.Identifier, "frames/panel-ink", column * (Width + Gap), line * (Height + Spacing), Width, Height).Node;
        return root.Add<AchievementRow>(row =>
        {
            (row.EmblemImage, row.RingImage) = AddEmblem(root);
            row.TitleLabel = root.Line("", text, 10, words, 30, 22, Weight.SemiBold, Palette.Bone, align: 0);
            row.TextLabel = root.Line("", text, 40, words, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist, align: 0);
            row.TextLabel.MinimumSize = Palette.Caption;
            row.PercentLabel = root.Line("", Width - percent - edge, 14, percent, 32, 22, Weight.Medium, Palette.Bone, align: 1);
            row.ProgressImage = AddBar(root, Width - percent - edge, percent);
        });
    }

    private static (Image Emblem, Image Ring) AddEmblem(Node row)
    {
        // Centred by half of the difference: the disc lies (78 - 58) / 2 = 10 below the top of the
        // row, the sign (58 - 36) / 2 = 11 inside the disc.
        const float side = 58, sign = 36;
        var ground = row.Image("Emblem", UiPictures.Disc, 24, (Height - side) / 2, side, side);
        ground.Color = Palette.Ink;
        var ring = ground.Node.Cover("Ring").Show(Assets.Sprite(UiPictures.Ring));
        return (ground.Node.Image("Sign", (Sprite?)null, (side - sign) / 2, (side - sign) / 2, sign, sign), ring);
    }

    private static Image AddBar(Node root, float left, float width)
    {
        var track = root.Image("Track", (Sprite?)null, left, 52, width, 5);
        track.Color = Palette.Mist.WithAlpha(0.2f);
        // Covers the whole track at first; AchievementRow.Configure then pulls in its right
        // anchor.
        var bar = track.Node.Cover("Progress").Show(null);
        bar.Color = Palette.Gold;
        return bar;
    }
}
