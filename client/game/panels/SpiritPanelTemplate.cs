using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The panels of the spirits, in a band along the upper edge of the screen or the lower one. Their width follows from how many there are.</summary>
public static partial class SpiritPanelTemplate
{
    public const float BandHeight = 241;
    public const float StripHeight = 44;

    private const float ScreenWidth = 1920;
    private const float ScreenEdge = 8;
    private const float Gap = 14;

    /// <summary>The outer edge of panels lies beyond the screen.</summary>
    private const float Beyond = 40;

    /// <summary>More panels than these are too narrow for one line: their header has two.</summary>
    private const int MostWide = 2;
    private const float LineHeight = 39;

    /// <summary>Where the sheets of a single spirit begin.</summary>
    private const float SheetLeft = 970;

    /// <param name="parent">The screen's canvas.</param>
    /// <param name="place">0 for the first spirit.</param>
    /// <param name="count">Of all spirits.</param>
    /// <param name="isBelow">The band lies at the lower edge.</param>
    public static SpiritView Create(Node parent, int place, int count, bool isBelow = false)
    {
        float width = (ScreenWidth - 2 * ScreenEdge - Gap * (count - 1)) / count;
        var root = Node.Ui("Spirit " + (place + 1), parent);
        root.Rect!.Pivot = new(0.5f, 1);
        PlaceInBand(root.Rect, ScreenEdge + place * (width + Gap), 0, width, BandHeight, isBelow);
        var view = root.Add<SpiritView>();
        view.UseShortTitle = count > MostWide;
        view.NormalSizeDelta = new(width, BandHeight);
        view.MinimizedSizeDelta = new(width, StripHeight);
        var frame = isBelow ? AddFrameBelow(root) : root;
        AddGround(frame, view, Beyond);
        var body = root.Box("Body", 0, 0, width, BandHeight);
        body.Add<CanvasGroup>();
        AddArt(body, view, BandHeight, isBelow);

        if (count == 1)
            FillSingle(root, body, view, width);
        else if (count <= MostWide)
            FillWide(root, body, view, width);
        else
            FillNarrow(root, body, view, width);

        if (isBelow)
            FitFrameBelow(frame, root, body);

        // A single spirit has the large panel always: of the other one nothing is seen.
        if (count == 1)
            (view.HideWhenMinimized, view.ShowWhenMinimized) = ([.. root.Children.Where(static part => part.IsActive)], []);
        else
            view.HideWhenMinimized = [body];

        AddChoiceCover(root, view);
        return view;
    }

    /// <summary>The large panel. Where there are several spirits, the strips of their own panels stand above it.</summary>
    public static SpiritView CreateFocused(Node parent, int count, bool isBelow = false)
    {
        if (count == 1)
            return Create(parent, 0, 1, isBelow);

        const float top = StripHeight + 3, width = ScreenWidth - 2 * ScreenEdge, height = BandHeight - top;
        var root = Node.Ui("Focus", parent);
        PlaceInBand(root.Rect!, ScreenEdge, top, width, height, isBelow);
        var view = root.Add<SpiritView>();
        AddGround(isBelow ? AddFrameBelow(root) : root, view, isBelow ? Beyond : 0);
        AddArt(root, view, height, isBelow);
        FillFocused(root, view, width, height);
        return view;
    }

    /// <summary>Measured from the upper left end of the band, which stays in the middle of a wider screen.</summary>
    private static void PlaceInBand(Rect rect, float left, float top, float width, float height, bool isBelow)
    {
        rect.Place(left, top, width, height);
        rect.AnchorMin = rect.AnchorMax = new(0.5f, isBelow ? 0 : 1);
        rect.AnchoredPosition += new Vector2(-ScreenWidth / 2, isBelow ? BandHeight : 0);
    }

    /// <summary>Cards at the left, the open sheet at the right.</summary>
    private static void FillSingle(Node root, Node body, SpiritView view, float width)
    {
        const float cards = SheetLeft - 8, pile = 62, piles = 2 * pile + PileGap, pilesLeft = SheetLeft - piles - 26;
        AddHeaderGround(body, width, StripHeight);
        AddHeader(root, view, title: 300, numbers: 368);
        view.FocusToggleButton!.Node.SetActive(false);
        var numbers = root.Box("Numbers", 0, 0, cards, StripHeight);
        numbers.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        AddNumberTooltips(numbers, 368);
        view.ElementIndicators = AddElements(body, view, cards - 8 * ElementStep - 12, 3, ElementStep, columns: 8);
        AddCards(body, view, left: 28, top: 84, right: pilesLeft - 12, captionTop: 52);
        AddPiles(body, view, pilesLeft, 84, piles, pile);
        body.Image("Border", (Sprite?)null, SheetLeft, 8, 1.5f, BandHeight - 18).Color = Palette.Veil.WithAlpha(0.35f);
        AddOpenSheets(body, view, SheetLeft + 14, width);
    }

    /// <summary>A sheet opens over the cards, the tabs stay beside it.</summary>
    private static void FillWide(Node root, Node body, SpiritView view, float width)
    {
        const float column = 130, sheetTop = StripHeight + 8;
        AddHeaderGround(body, width, StripHeight);
        AddHeader(root, view, title: 300, numbers: 368);
        view.ElementIndicators = AddElements(body, view, width - 8 * ElementStep - 12, 3, ElementStep, columns: 8);
        AddCards(body, view, left: 28, top: 84, right: width - column - 16, captionTop: 52);
        AddPiles(body, view, width - column, 148, 112, 40);
        AddSlidingSheets(body, view, new(18, sheetTop), new(width - column - 32, BandHeight - sheetTop - 3), hasRules: false);
        AddTab(body, view.GrowthPanel!, "Growth", width - column, 56, 112, 38);
        AddTab(body, view.PresencePanel!, "Presence", width - column, 100, 112, 38);
    }

    /// <summary>Two lines of numbers and two rows of cards.</summary>
    private static void FillNarrow(Node root, Node body, SpiritView view, float width)
    {
        const float header = 2 * LineHeight, column = 70, tabs = 158;
        AddHeaderGround(body, width, header);
        AddHeader(root, view, title: width - 272, numbers: width - 206);
        view.ElementIndicators = AddElements(body, view, 14, LineHeight, Math.Min(ElementStep, (width - tabs - 20) / 8), columns: 8);
        AddStackedCards(body, view, left: 14, top: header + 6, right: width - column - 8);
        AddStackedPiles(body, view, width - column + 11, 152, 40);
        AddSlidingSheets(body, view, new(8, header), new(width - 16, BandHeight - header - 4), hasRules: false);
        AddTab(body, view.GrowthPanel!, "Growth", width - tabs, LineHeight + 3, 68, 32);
        AddTab(body, view.PresencePanel!, "Presence", width - tabs + 72, LineHeight + 3, 80, 32);
    }

    /// <summary>Its numbers stand on the strip above. An open sheet moves the cards together.</summary>
    private static void FillFocused(Node root, SpiritView view, float width, float height)
    {
        const float column = 150, elements = 26, cards = 256, sheet = 860, pile = 56, piles = 2 * pile + PileGap, pilesLeft = 30 + piles + column;
        root.Caption("Elements", elements, 12, 200);
        view.ElementIndicators = AddElements(root, view, elements, 44, 52, columns: 4);
        root.Image("Divider", (Sprite?)null, cards - 18, 16, 1.5f, height - 32).Color = Palette.Veil.WithAlpha(0.3f);
        AddCards(root, view, cards, top: 36, right: width - pilesLeft - 12, captionTop: 9);
        AddPiles(root, view, width - pilesLeft, 40, piles, pile);
        AddSlidingSheets(root, view, new(sheet, 8), new(width - column - sheet - 8, height - 16), hasRules: true);
        var band = root.Get<SpiritCardBand>()!;
        (band.Sheets, band.WidthBesideSheet) = (view.Sheets, sheet - cards - 16);
        AddTab(root, view.GrowthPanel!, "Growth", width - column, 28, 134, 38);
        AddTab(root, view.PresencePanel!, "Presence", width - column, 74, 134, 38);
        AddTab(root, view.Sheets!.Sheets[^1], "Special Rules", width - column, 120, 134, 38);
        AddChoiceCover(root, view);
    }

    /// <summary>Upside down. What lies beyond the lower edge is cut off, also where the large panel follows on a strip.</summary>
    private static Node AddFrameBelow(Node root)
    {
        const float room = UiPictures.HighlightRoom;
        var window = root.Cover("Window");
        (window.Rect!.SizeDelta, window.Rect.AnchoredPosition) = (new(2 * room, room), new(0, room / 2));
        window.Add<Mask>();
        var frame = window.Cover("Frame");
        (frame.Rect!.SizeDelta, frame.Rect.AnchoredPosition) = (-window.Rect.SizeDelta, -window.Rect.AnchoredPosition);
        frame.LocalScale = new(1, -1, 1);
        return frame;
    }

    /// <summary>The wide corner lies at the right end of the header there.</summary>
    private static void FitFrameBelow(Node frame, Node root, Node body)
    {
        const float corner = 24, rim = 2;
        var header = body.Find("Header")!.Rect!;
        header.SizeDelta -= new Vector2(corner, rim);
        header.AnchoredPosition -= new Vector2(corner, rim) / 2;

        // The light of the strip has the form of the frame.
        var strip = root.Find("Strip")!;
        strip.SetParent(frame, keepWorld: false);
        strip.Rect!.Fill();
        Stretch(strip, Beyond);
    }

    private static void AddGround(Node root, SpiritView view, float above)
    {
        var ground = Stretch(root.Cover("Ground"), above).Show(Assets.Sprite("frames/panel-ink"));
        ground.CatchesPointer = true;
        ground.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        var rim = Stretch(root.Cover("Rim"), above).Show(Assets.Sprite(UiPictures.PanelRim));
        rim.Color = Color.White.WithAlpha(0.9f);
        view.SpiritColorGraphics = [rim];

        // May be clicked, may be dropped on, is dropped on.
        view.HighlightGraphics = [.. new[] { Palette.Veil, Palette.Veil, Palette.Gold }.Select(color => rim.Node.Highlight(UiPictures.PanelHighlight, color))];
        view.TutorialEffects = [rim.Node.TutorialLight(UiPictures.PanelHighlight)];
    }

    private static void AddChoiceCover(Node root, SpiritView view)
    {
        var cover = view.ChoiceCover = root.Cover("Choice");
        cover.Add<Image>(image => image.Color = Color.Clear);
        cover.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        cover.SetActive(false);
    }

    /// <summary>Within the rim, which the inner edge of the panel has.</summary>
    private static void AddArt(Node parent, SpiritView view, float height, bool isBelow)
    {
        const float rim = 4;
        view.MainImage = parent.Image("Art", (Sprite?)null, 3, isBelow ? rim : 0, 480, height - rim);
        view.MainImage.Cover = true;
        view.MainImageAtlas = Assets.Atlas(UiPictures.BandArt);
    }

    private static void AddHeaderGround(Node body, float width, float height) =>
        body.Image("Header", (Sprite?)null, 3, 0, width - 6, height).Color = Palette.Ink.WithAlpha(0.5f);

    /// <summary>Follows the parent's size and reaches beyond its upper edge.</summary>
    private static Node Stretch(Node node, float above)
    {
        (node.Rect!.SizeDelta, node.Rect.AnchoredPosition) = (new(0, above), new(0, above / 2));
        return node;
    }
}
