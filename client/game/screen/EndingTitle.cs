using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The word that a game ends with. It comes over the island and stays where it is until the last screen stands.</summary>
public sealed class EndingTitle : Component
{
    /// <summary>Above what covers the screen meanwhile, below all windows.</summary>
    private const int Order = 1;

    // Shares of the time in which a colour covers the screen or leaves it. A dark band on a plain colour would look like a fault,
    // and the word changes its own colour when the ground is between light and dark.
    private const float ShadeShare = 0.5f, WordShare = 0.1f, DarkFrom = 0.75f, LightFrom = 0.12f;

    private Label _word = null!;
    private Image _shade = null!;
    private Color _color;

    public static EndingTitle Add(Node parent, bool isVictory)
    {
        var root = parent.Cover("Ending Title");
        root.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, Order));
        var shade = root.Cover("Shade").Show(Assets.Sprite("menu/foot"));
        var rect = shade.Node.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 0));
        (rect.SizeDelta, rect.AnchoredPosition) = (new(0, 260), default);
        shade.Node.LocalScale = new(1, -1, 1);

        var frame = root.AddFrame("Upper Part");
        frame.Rect!.Pin(new(0.5f, 1));
        (string word, string color) = isVictory ? ("THE ISLAND ENDURES", "FFE9B4") : ("THE ISLAND IS LOST", "F2C9C4");
        var label = frame.Line(word, 160, 46, 1600, 100, 70, Weight.Light, Color.Hex(color));
        label.Tracking = 18;
        root.LetPointerPass();
        return root.Add<EndingTitle>(title => (title._word, title._shade, title._color) = (label, shade, label.Color));
    }

    /// <summary>A colour begins to cover the screen: the word can be read on it, too.</summary>
    public void GoInto(Color cover, float seconds)
    {
        _shade.ColorTo(Color.White.WithAlpha(0), seconds * ShadeShare);
        _word.ColorTo(FindColorOn(cover), seconds * WordShare).After(seconds * DarkFrom);
    }

    /// <summary>As it was left by <see cref="GoInto"/>.</summary>
    public void WaitIn(Color cover) => (_shade.Color, _word.Color) = (Color.White.WithAlpha(0), FindColorOn(cover));

    /// <summary>The colour leaves the screen again.</summary>
    public void ComeBack(float seconds)
    {
        _shade.ColorTo(Color.White, seconds).With(Ease.CubicOut);
        _word.ColorTo(_color, seconds * WordShare).After(seconds * LightFrom);
    }

    private Color FindColorOn(Color cover) => cover.R + cover.G + cover.B > 1.5f ? Palette.PaperInk : _color;
}
