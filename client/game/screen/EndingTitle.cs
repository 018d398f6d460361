using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The word that a game ends with. It comes over the island and stays where it is until the last screen stands.</summary>
public static class EndingTitle
{
    /// <summary>Above what covers the screen meanwhile, below all windows.</summary>
    private const int Order = 1;

    public static Node Add(Node parent, bool isVictory)
    {
        var root = parent.Cover("Ending Title");
        root.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, Order));

        // It has to be read on white, too.
        var shade = root.Cover("Shade").Show(Assets.Sprite("menu/foot"));
        var rect = shade.Node.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 0));
        (rect.SizeDelta, rect.AnchoredPosition) = (new(0, 260), default);
        shade.Node.LocalScale = new(1, -1, 1);

        var frame = root.AddFrame("Upper Part");
        frame.Rect!.Pin(new(0.5f, 1));
        (string word, string color) = isVictory ? ("THE ISLAND ENDURES", "FFE9B4") : ("THE ISLAND IS LOST", "F2C9C4");
        frame.Line(word, 160, 46, 1600, 100, 70, Weight.Light, Color.Hex(color)).Tracking = 18;
        root.LetPointerPass();
        return root;
    }
}
