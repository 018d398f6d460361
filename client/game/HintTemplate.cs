using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The bar above the display strip that says what the player can do, with the buttons of prompts at its right end.</summary>
public static class HintTemplate
{
    private const float Width = 850, Height = 70;
    private const float AboveStrip = 16;

    /// <summary>Who can decide together.</summary>
    public const int MostSpirits = 4;

    /// <summary>Buttons stand there side by side, the outermost last.</summary>
    public static (HintItem Hint, Node Buttons) Create(Node parent)
    {
        var root = Node.Ui("Hint", parent);
        (root.Rect!.AnchorMin, root.Rect.AnchorMax, root.Rect.Pivot) = (new(0.5f, 0), new(0.5f, 0), new(0.5f, 0));
        (root.Rect.SizeDelta, root.Rect.AnchoredPosition) = (new(Width, Height), new(0, HudTemplate.Height + AboveStrip));
        root.Cover("Ground").Show(Assets.Sprite("frames/panel-deep")).CatchesPointer = true;
        var line = root.Box("Line", 16, 0, Width - 32, Height);
        line.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (10, new(0, 0.5f)));
        var item = root.Add<HintItem>();
        item.SpiritImages = [.. Enumerable.Range(0, MostSpirits).Select(_ => line.Image("Spirit", (Sprite?)null, 0, 0, 42, 42))];

        foreach (var image in item.SpiritImages)
            image.Node.SetActive(false);

        item.HintLabel = line.Label("Text", 0, 0, 560, 58, 21, Weight.Medium);
        (item.HintLabel.Alignment, item.HintLabel.MinimumSize, item.HintLabel.Leading) = (new(0, 0.5f), Palette.SmallestRules, 1.25f);
        var buttons = root.Box("Buttons", 0, 10, Width - 12, 50);
        buttons.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (12, new(1, 0.5f)));
        return (item, buttons);
    }
}
