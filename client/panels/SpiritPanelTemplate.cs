/*
 * Builds the panel of one spirit in the band along the top of a screen 1920 wide. Create works out
 * the width from the number of spirits, adds ground, header, cards and growth to one root, and
 * stores the parts in the SpiritView it returns. The number also picks the layout: one spirit has
 * an open sheet beside its cards, two have tabs and a hidden sheet, and more than two have a
 * header of two lines and smaller cards in two rows. Texts and sprites that depend on the spirit
 * stay empty until SpiritView.Configure, and SpiritCardBand places the cards.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The panels of the spirits along the upper edge of the screen. Their width follows from how many there are.</summary>
public static class SpiritPanelTemplate
{
    public const float BandHeight = 241;

    private const float HeaderHeight = 44;
    private const float ScreenEdge = 8;
    private const float Gap = 14;
    private const float CardScale = 1.12f, StackedScale = 0.7f, StackedStep = 78;
    private const float CardTop = 84;
    /// <summary>
    /// Where the sheet of a single spirit begins. Its cards end 8 before this, at 962.
    /// </summary>
    private const float SheetLeft = 970;
    private const float ElementStep = 44;
    private const float TabStep = 44;

    /// <summary>More panels than these are too narrow for one line: their header has two.</summary>
    private const int MostWide = 2;
    /// <summary>
    /// The header of a narrow panel is two of these high, 78, which ends just above the cards at
    /// CardTop.
    /// </summary>
    private const float LineHeight = 39;

    /// <param name="parent">The screen's canvas.</param>
    /// <param name="place">0 for the first spirit.</param>
    /// <param name="count">Of all spirits.</param>
    public static SpiritView Create(Node parent, int place, int count)
    {
        // What remains after both screen edges and the gaps is split evenly: 1904 for one spirit,
        // (1904 - 14) / 2 = 945 for two, 465.5 for four. The count has to be at least 1, and place
        // has to be below it.
        float width = (1920 - 2 * ScreenEdge - Gap * (count - 1)) / count;
        var root = Node.Ui("Spirit " + (place + 1), parent);
        root.Rect!.Place(ScreenEdge + place * (width + Gap), 0, width, BandHeight);
        var view = root.Add<SpiritView>();
        // The view keeps this flag, and ShowLook later picks the short title by it, so it has to
        // be set before the view is configured.
        bool isNarrow = view.UseShortTitle = count > MostWide;
        AddGround(root, view, width, isNarrow ? 2 * LineHeight : HeaderHeight);

        // A single spirit has room for its growth beside its cards.
        float cards = count == 1 ? SheetLeft - 8 : width;

        // The 264 are what the title leaves to the rest of its line: 68 before the numbers, 182
        // for the numbers and 14 at the end. The elements move to the second line.
        if (isNarrow)
            AddHeader(root, view, title: width - 264, elements: new(16, LineHeight));
        else
            AddHeader(root, view, title: 300, elements: new(cards - 8 * ElementStep - 12, 3));

        // Gets the width of the card area, which for a single spirit is 962 and not the panel's
        // 1904. Tabs and discard pile are measured from the right end of that area.
        AddCards(root, view, cards, count);

        if (count == 1)
            AddSheet(root, view, width);
        else
            AddHiddenSheets(root, view, width);

        return view;
    }

    /// <summary>The upper edge lies beyond the screen.</summary>
    private static void AddGround(Node root, SpiritView view, float width, float header)
    {
        const float above = 40;
        // Begins 40 above the screen and is 40 higher than the band, so its lower edge still lies
        // at 241. The rim uses the same numbers and has to change with it.
        var ground = root.Image("Ground", "frames/panel-ink", 0, -above, width, BandHeight + above);
        ground.CatchesPointer = true;
        ground.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        view.MainImage = root.Image("Art", (Sprite?)null, 3, 0, 480, BandHeight - 4);
        view.MainImage.Cover = true;
        view.MainImageAtlas = Assets.Atlas(UiPictures.BandArt);
        root.Image("Header", (Sprite?)null, 3, 0, width - 6, header).Color = Palette.Ink.WithAlpha(0.5f);
        var rim = root.Image("Rim", UiPictures.PanelRim, 0, -above, width, BandHeight + above);
        rim.Color = Color.White.WithAlpha(0.9f);
        // ShowLook replaces the rim's colour by the spirit's but keeps its alpha of 0.9.
        view.SpiritColorGraphics = [rim];

        // May be clicked, may be dropped on, is dropped on.
        view.HighlightGraphics = [.. new[] { Palette.Veil, Palette.Veil, Palette.Gold }.Select(color => rim.Node.Highlight(UiPictures.PanelHighlight, color))];
        view.TutorialEffects = [rim.Node.TutorialLight(UiPictures.PanelHighlight)];
    }

    /// <param name="root">Of the panel.</param>
    /// <param name="view">Gets the labels.</param>
    /// <param name="title">Width of the title; the numbers follow.</param>
    /// <param name="elements">Where their row begins.</param>
    private static void AddHeader(Node root, SpiritView view, float title, Vector2 elements)
    {
        view.EmblemImage = root.Image("Emblem", (Sprite?)null, 14, 4, 37, 37);
        view.TitleLabel = root.Line("", 60, 4, title, 36, Palette.PanelTitleInGame, Weight.SemiBold, Palette.Bone, align: 0);
        view.TitleLabel.MinimumSize = Palette.SmallestRules;

        // Reaches from the emblem to 4 beyond the end of the title, so a click on either hits the
        // same button. The box draws nothing itself, and the clear image gives the button an area
        // to be hit.
        var focus = root.Box("Focus", 10, 2, 54 + title, 40);
        focus.Add<Image>(i => i.Color = Color.Clear);
        view.FocusToggleButton = focus.Add<Button>();

        // The numbers follow the title. With a title of 300 they begin at 368 and end at 550,
        // before the elements, which start at 581 for two spirits and at 598 for one.
        float left = 68 + title;
        var energy = root.Box("Energy", left, 4, 78, 36);
        energy.Image("Sign", "icons/Energy", 0, 0, 36, 36);
        view.EnergyLabel = energy.Line("", 40, 0, 36, 36, 29, Weight.Bold, Palette.Gold, align: 0);
        view.EnergyView = energy.Add<BaseView>();
        view.EnergyPerTurnLabel = root.Line("", left + 70, 8, 36, 32, 18, Weight.Medium, Palette.Mist, align: 0);
        var plays = root.Box("Card Plays", left + 112, 4, 70, 36);
        plays.Image("Sign", "icons/CardPlayThisTurn", 0, 2, 32, 32);
        view.CardPlaysPerTurnLabel = plays.Line("", 38, 0, 32, 36, 24, Weight.SemiBold, Palette.Bone, align: 0);
        view.CardPlaysPerTurnView = plays.Add<BaseView>();
        // The spread runs through the query at once, so the nodes are created here, one time, in
        // the order of AllElementTypes.
        view.ElementIndicators = [.. Constants.AllElementTypes.Select((element, i) => AddElement(root, element, elements.X + i * ElementStep, elements.Y))];
    }

    /// <summary>
    /// The element's own name names the node and both pictures, the full one and the one ending in
    /// "Empty". A renamed element needs renamed pictures.
    /// </summary>
    private static ElementIndicator AddElement(Node root, ElementType element, float left, float top)
    {
        var node = root.Box(element.ToString(), left, top, 36, 36);
        var view = node.Add<ElementIndicator>();
        view.ElementType = element;
        view.HighlightGraphics = [node.Highlight(UiPictures.SmallCardHighlight, Palette.Veil)];
        // Starts without a sprite, since the view holds the full and the empty one to choose from.
        // The button sits on this picture, not on the whole box.
        view.ElementImage = node.Image("Sign", (Sprite?)null, 0, 0, 33, 33);
        (view.FullSprite, view.EmptySprite) = (Assets.Sprite("icons/" + element), Assets.Sprite($"icons/{element}Empty"));
        view.AmountContainer = node.Image("Amount", UiPictures.Dot, 20, 19, 21, 21).Node;
        view.AmountLabel = view.AmountContainer.Line("", 0, 0, 21, 21, Palette.Caption, Weight.Bold, Color.White);
        view.ElementButton = view.ElementImage.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        return view;
    }

    private static void AddCards(Node root, SpiritView view, float width, int count)
    {
        // The cards lose 28 on the left and 146 on the right, where tabs and pile stand. A single
        // spirit keeps 962 - 174 = 788, enough for six cards in hand at SpiritCardBand's widest
        // step of 130.
        const float left = 28, tabs = 146;
        bool isNarrow = count > MostWide;
        var band = root.Add<SpiritCardBand>();
        (band.Left, band.Width, band.IsStacked) = (left, width - tabs - left, isNarrow);

        if (!isNarrow)
        {
            band.PlayAreaCaption = root.Caption("In play", left, 52, 200).Node;
            // Starts at the same spot as the other caption, and SpiritCardBand moves it to where
            // the hand begins.
            band.HandCaption = root.Caption("Hand", left, 52, 200).Node;
        }

        band.Divider = root.Image("Divider", (Sprite?)null, left, CardTop, 1.5f, 132).Node;
        band.Divider.Get<Image>()!.Color = Palette.Veil.WithAlpha(0.3f);
        var (scale, below) = isNarrow ? (StackedScale, StackedStep) : (CardScale, 0);
        // Side by side, both groups share one top, and the band divides the width. In a narrow
        // panel the hand lies 78 lower, from 162 to 232, still inside the band of 241.
        band.PlayArea = view.PlayAreaView = AddContainer<PlayAreaView>(root, CardTop, scale);
        band.Hand = view.HandView = AddContainer<HandView>(root, CardTop + below, scale);

        if (count > 1)
        {
            // Starts below the header. The second tab ends at 146 for two spirits and at 166 for
            // more, which leaves the pile its place at 160 or 177.
            float first = isNarrow ? 2 * LineHeight + 4 : 62;
            AddTab(root, "Growth", width - 130, first);
            AddTab(root, "Presence", width - 130, first + TabStep);
        }

        AddDiscard(root, view, width, count);
    }

    /// <summary>The word stands below the pile, or beside it where tabs take the room.</summary>
    private static void AddDiscard(Node root, SpiritView view, float width, int count)
    {
        // Left is counted back from the right end of the card area.
        var (left, top, size) = count == 1 ? (108, 88, 68) : count <= MostWide ? (66, 160, 44) : (58, 177, 32);
        view.DiscardView = AddPile<DiscardView>(root, width - left, top, size, "frames/DeckBackSmall-");
        // Below the pile, the word shares its middle, 74 from the right. Beside it, half the
        // pile's height (0.61 of its width) less half the line's 22 puts both at one level: 160 +
        // 26.84 - 11 = 175.84 for two spirits.
        var word = count == 1 ? new Vector2(width - 134, 197) : new(width - 134, top + size * 0.61f - 11);
        root.Line("Discard", word.X, word.Y, count == 1 ? 120 : 62, 22, Palette.Caption, Weight.Medium, Palette.Mist);
    }

    /// <summary>Tabs above what they show.</summary>
    private static void AddSheet(Node root, SpiritView view, float width)
    {
        root.Image("Border", (Sprite?)null, SheetLeft, 8, 1.5f, BandHeight - 18).Color = Palette.Veil.WithAlpha(0.35f);
        // Sheet contents start at 984 and end 16 before the panel's right edge, so line and growth
        // are 904 wide. The tabs above have 4 between them.
        float left = SheetLeft + 14;
        AddSheetTab(root, "Growth", left, 150, isOpen: true);
        AddSheetTab(root, "Presence", left + 154, 150, isOpen: false);
        AddSheetTab(root, "Special Rules", left + 308, 170, isOpen: false);
        root.Image("Line", (Sprite?)null, left, 45.5f, width - left - 16, 1.5f).Color = Palette.Veil.WithAlpha(0.5f);
        view.GrowthPanel = GrowthTemplates.Create(root, left, 58, width - left - 16);
        view.GrowthPanel.HeadingLabel = root.Line("", width - 216, 8, 200, 32, 18, Weight.SemiBold, Palette.Bone, align: 1);
    }

    /// <summary>Prompts wait there until the spirit gets the large panel.</summary>
    private static void AddHiddenSheets(Node root, SpiritView view, float width)
    {
        view.GrowthPanel = GrowthTemplates.Create(root, 14, 58, width - 28);
        // The panel is hidden but still set on the view, so SpiritView.Configure supplies it like
        // an open one.
        view.GrowthPanel.Node.SetActive(false);
    }

    private static void AddSheetTab(Node root, string text, float left, float width, bool isOpen)
    {
        var tab = root.Image(text, isOpen ? "frames/tab-active" : "frames/tab", left, 4, width, 42);
        tab.CatchesPointer = true;
        tab.Node.Line(text, 0, 0, width, 40, 18, Weight.SemiBold, isOpen ? Color.White : Palette.Mist);
    }

    private static T AddContainer<T>(Node root, float top, float scale)
        where T : LocationView, new()
    {
        // Left edge and width are a mere start, because SpiritCardBand.Place sets both. Its
        // spacing of step - 100 counts on places 100 wide.
        var node = root.Box(typeof(T).Name, 0, top, 100, 100 * scale);
        var cards = node.Cover("Cards");
        cards.Add<HandLayout>(l => (l.RotationFactor, l.YFactor, l.ChildAlignment) = (0, 0, new(0, 0.5f)));
        return node.Add<T>(v => (v.CardParent, v.ShowAllCards, v.CardScale, v.CardViewType) = (cards, true, scale, CardViewFactory.CardViewType.SmallCardFront));
    }

    /// <summary>A stack with the number of its cards; an empty place while there are none.</summary>
    public static T AddPile<T>(Node parent, float left, float top, float width, string picture)
        where T : LocationView, new()
    {
        var node = parent.Box(typeof(T).Name, left, top, width, width * 1.22f);

        node.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm)).Color = Palette.Ink.WithAlpha(0.45f);
        var rim = node.Cover("Empty").Show(Assets.Sprite(UiPictures.CellRim));
        (rim.Color, rim.CatchesPointer) = (Palette.Mist.WithAlpha(0.6f), true);
        // Ground, rim and ghost lie outside the stack node, so they remain when the stack is
        // hidden.
        node.Cover("Ghost").Show(Assets.Sprite(picture)).Color = Color.White.WithAlpha(0.14f);
        var stack = node.Cover("Stack");

        // Counts down so that the front card is made last and lies on top. The rearmost, i = 2, is
        // shifted 6 right and 6 up and mixed with 0.6 ink, while the front one has neither shift
        // nor tint.
        for (int i = 2; i >= 0; i--)
        {
            var card = stack.Image("Card", picture, i * 3, -i * 3, width, width * 1.22f);
            card.Color = Color.Mix(Color.White, Palette.Ink, i * 0.3f);
            card.CatchesPointer = true;
        }

        // Half of its 28 is taken off both ways, so the dot's middle sits on the lower right
        // corner of the pile.
        var dot = node.Image("Count", UiPictures.Dot, width - 14, width * 1.22f - 14, 28, 28).Node;
        var view = node.Add<T>();
        view.Stack = stack;
        view.CardCountLabel = dot.Line("", 0, 0, 28, 28, 17, Weight.Bold, Palette.Bone);
        view.LocationButton = node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        view.HighlightGraphics = [node.Highlight(UiPictures.SmallCardHighlight, Palette.Veil)];
        return view;
    }

    private static void AddTab(Node root, string text, float left, float top)
    {
        var tab = root.Image(text, UiPictures.CellForm, left, top, 112, 40);
        (tab.Color, tab.CatchesPointer) = (Color.Hex("1A3A44"), true);
        tab.Node.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.6f);
        tab.Node.Line(text, 0, 0, 112, 40, 17, Weight.SemiBold, Color.White);
    }
}
