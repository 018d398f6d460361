/*
 * Builds the strip at the lower edge and holds the labels and buttons that Spectator writes to and
 * listens to. The fields are null until Create has filled them, so a panel has to come from there.
 * News runs through two lines, the latest above the one before it, and Room tells the island's
 * view how much space to leave.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The line below the island: where the game stands, what has just happened, and how fast it goes.</summary>
public class SpectatorPanel : Component
{
    /// <summary>
    /// Room is reckoned from these two: its second value is 84 + 2 * 24 = 132, so a higher panel
    /// takes more from the island.
    /// </summary>
    private const float Height = 84, Margin = 24;

    private const float Width = 1760;
    private const float TextLeft = 380, TextWidth = 740;
    private const float ButtonWidth = 140, ButtonHeight = 48, ButtonGap = 8;

    /// <summary>What it leaves to the island.</summary>
    public static readonly MapRoom Room = new(Margin, Height + 2 * Margin);

    public Label StateLabel = null!;
    public Label NewsLabel = null!;
    public Label OldNewsLabel = null!;
    public Button PauseButton = null!;
    public Button SpeedButton = null!;
    public Button SoundButton = null!;
    public Button NextButton = null!;

    /// <summary>In the middle of the lower edge, on every screen.</summary>
    public static SpectatorPanel Create(Node canvas)
    {
        var node = Node.Ui("Spectator Panel", canvas);
        (node.Rect!.AnchorMin, node.Rect.AnchorMax, node.Rect.Pivot) = (new(0.5f, 0), new(0.5f, 0), new(0.5f, 0));
        (node.Rect.SizeDelta, node.Rect.AnchoredPosition) = (new(Width, Height), new(0, Margin));
        node.Cover("Ground").Show(Assets.Sprite("frames/panel-deep"));
        // Reckoned from the right edge: 1760 - 4 * 148 - 14 = 1154, while the news ends at 380 +
        // 740 = 1120. A wider button or text has to keep that gap. The top is (84 - 48) / 2 = 18.
        float buttons = Width - 4 * (ButtonWidth + ButtonGap) - 14, top = (Height - ButtonHeight) / 2;
        var panel = node.Add<SpectatorPanel>();
        panel.StateLabel = node.Line("", 28, 0, TextLeft - 52, Height, 24, Weight.Light, Palette.Bone, align: 0);
        panel.NewsLabel = node.Line("", TextLeft, 12, TextWidth, 32, 19, Weight.Medium, Palette.Bone, align: 0);
        panel.OldNewsLabel = node.Line("", TextLeft, 42, TextWidth, 30, 16, Weight.Regular, Palette.Mist, align: 0);
        panel.PauseButton = node.Button("Pause", buttons, top, ButtonWidth, ButtonHeight);
        panel.SpeedButton = node.Button("Speed", buttons + ButtonWidth + ButtonGap, top, ButtonWidth, ButtonHeight);
        panel.SoundButton = node.Button("Sound On", buttons + 2 * (ButtonWidth + ButtonGap), top, ButtonWidth, ButtonHeight);
        panel.NextButton = node.Button("Next Game", buttons + 3 * (ButtonWidth + ButtonGap), top, ButtonWidth, ButtonHeight);
        (panel.StateLabel.MinimumSize, panel.NewsLabel.MinimumSize, panel.OldNewsLabel.MinimumSize) = (18, 15, 15);
        return panel;
    }

    public void Tell(string news)
    {
        // The old line has to be copied before the new one is written, or both would show the same
        // news.
        OldNewsLabel.Text = NewsLabel.Text;
        NewsLabel.Text = news;
    }

    public void Clear() => NewsLabel.Text = OldNewsLabel.Text = "";

    public static void SetText(Button button, string text)
    {
        var labels = new List<Label>();
        // The first label found below the button is taken as its caption; a button without one
        // would throw at the index.
        button.Node.GetInChildren(labels);
        labels[0].Text = text;
    }
}
