using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The drawer above the display strip that says what the player can do, with the buttons of prompts at its right end.</summary>
public static class HintTemplate
{
    public const float ButtonGap = 12;

    /// <summary>Who can decide together.</summary>
    public const int MostSpirits = 4;

    /// <summary>Of a drawer with one line.</summary>
    public const float Height = 70;

    /// <summary>Of a drawer with one or two lines, and what stays free at its sides.</summary>
    public const float Width = 850, Edge = 16;

    private const float MostHeight = 420, AboveStrip = 16, Gap = 10;
    internal const float EmblemSide = 42;
    private const float HandleWidth = 30, HandleHeight = 46;

    private static readonly Template<HintItem> Item = new("Hint", root =>
    {
        // Buttons make the lines narrower: an answered one that is fading keeps its place.
        root.Rect!.Pin(new(0, 0));
        root.Rect.SizeDelta = new(Width - 2 * Edge, EmblemSide);
        root.Add<RowLayout>(row =>
        {
            row.Spacing = Gap;
            row.ChildAlignment = new(0, 0.5f);
            row.FitsChildren = true;
            row.Padding = new(0, 3, 0, 3);
        });
        var view = root.Add<HintItem>(item => (item.Width, item.Gap) = (Width - 2 * Edge, Gap));
        view.CauseImage = root.Image("Cause", (Sprite?)null, 0, 0, EmblemSide, EmblemSide);
        view.CauseImage.Node.SetActive(false);
        view.SpiritImages = [.. Enumerable.Range(0, MostSpirits).Select(_ => root.Image("Spirit", (Sprite?)null, 0, 0, EmblemSide, EmblemSide))];

        foreach (var image in view.SpiritImages)
            image.Node.SetActive(false);

        view.HintLabel = root.Label("Text", 0, 0, 560, 30, 21, Weight.Medium);
        view.HintLabel.Leading = 1.25f;
        return view;
    });

    /// <summary>Buttons stand there side by side, the outermost last.</summary>
    public static (HintPanel Panel, Node Buttons) Create(Node parent)
    {
        var root = Node.Ui("Hints", parent);
        root.Rect!.Pin(new(0.5f, 0));
        (root.Rect.SizeDelta, root.Rect.AnchoredPosition) = (new(Width, Height), new(0, HudTemplate.Height + AboveStrip));
        var view = root.Add<HintPanel>(panel => (panel.HintItemPrefab, panel.ShowHideOffset) = (Item, Width));
        view.WholeGroup = root.Add<CanvasGroup>();
        root.Add<HintColumns>(columns => columns.Panel = view);
        AddHandle(root, view);
        (view.HintParent, view.Lines) = AddDrawer(root);
        view.DrawerGroup = view.HintParent.Add<CanvasGroup>(static group => group.Flatten = true);
        var buttons = view.Buttons = root.Box("Buttons", 0, 10, Width - 12, 50);
        buttons.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (ButtonGap, new(1, 0.5f)));
        return (view, buttons);
    }

    /// <summary>For a strip at the upper edge: the drawer lies below it and grows downwards.</summary>
    public static void Invert(HintPanel panel)
    {
        foreach (var part in new[] { panel.Node, panel.HintParent.Parent!, panel.HintParent, panel.Lines })
            part.Rect!.Mirror();

        panel.GrowsDownwards = true;
    }

    /// <summary>It lies beside the handle, and grows upwards.</summary>
    private static (Node Drawer, Node Lines) AddDrawer(Node root)
    {
        var window = Lowest(Node.Ui("Window", root), Width, MostHeight, left: 0);
        window.Add<Mask>();
        var drawer = Lowest(Node.Ui("Drawer", window), Width, Height, left: -Width);
        drawer.Show(Assets.Sprite("frames/panel-deep")).CatchesPointer = true;
        var lines = Lowest(Node.Ui("Lines", drawer), Width, Height, left: 0);
        lines.Add<ColumnLayout>(column => (column.FitsChildren, column.Padding) = (true, new(Edge, 11, Edge, 11)));
        return (drawer, lines);
    }

    private static void AddHandle(Node root, HintPanel view)
    {
        var handle = root.Image("Handle", UiPictures.CellForm, -HandleWidth - 4, (Height - HandleHeight) / 2, HandleWidth, HandleHeight);
        (handle.Color, handle.CatchesPointer) = (Palette.Deep.WithAlpha(0.9f), true);
        handle.Node.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.4f);
        var arrow = Node.Ui("Arrow", handle.Node);
        arrow.Rect!.SizeDelta = new(10, 16);
        view.ShowHideButtonImage = arrow.Show(Assets.Sprite(UiPictures.Pointer));
        view.ShowHideButtonImage.Color = Palette.Mist;
        view.ShowHideButton = handle.Node.Add<Button>(button => button.Bindings.Add((view, view.ShowHideClicked)));
        handle.Node.SetActive(false);
        TextTooltip.Add(handle.Node, static () => ("Hints", "Shows or hides this line."));
    }

    private static Node Lowest(Node node, float width, float height, float left)
    {
        node.Rect!.Pin(new(0, 0));
        (node.Rect.SizeDelta, node.Rect.AnchoredPosition) = (new(width, height), new(left, 0));
        return node;
    }
}
