/*
 * Builds the two large panels above the display strip, one for fear and one for the invaders, and
 * stores them in the HUDView, which opens and closes them. AddPanel makes the common frame,
 * inactive and with an area around it that closes it. CreateFear and CreateInvaders then fill in
 * the labels and the card rows that their panel needs. The rows are LocationViews whose boxes and
 * spacing are corrected for cards that are built 100 wide and shown smaller, so scale, offset and
 * spacing belong together.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The panels that open from the display strip: everything about fear, and everything that the invaders are up to.</summary>
internal static class InspectorTemplates
{
    private const float Edge = 32, Gap = 10;
    private const float FearWidth = 1160, FearHeight = 372;
    /// <summary>
    /// The width for n columns has one gap fewer than columns: four give 4 * 284 - 22 + 64 = 1178,
    /// and a fifth adds 284.
    /// </summary>
    private const float SlotWidth = 262, SlotGap = 22, InvaderHeight = 372;

    /// <summary>With the discard pile.</summary>
    public static float GetInvaderWidth(int slots) => slots * (SlotWidth + SlotGap) - SlotGap + 2 * Edge;

    /// <summary>Over the strip, but above everything else that the player looks at.</summary>
    public static void Create(Node parent, HUDView hud)
    {
        // As high as the strip and at the same edge, because the panels are pinned to its upper
        // side: this height is what keeps them off the strip.
        var place = hud.InspectorParent = Node.Ui("Inspectors", parent);
        place.Rect!.AnchorMin = new(0, 0);
        place.Rect.AnchorMax = new(1, 0);
        place.Rect.Pivot = new(0.5f, 0);
        place.Rect.SizeDelta = new(0, HudTemplate.Height);
        hud.FearInspectorPanel = CreateFear(place);
        hud.InvaderInspectorPanel = CreateInvaders(place);
    }

    private static FearInspectorPanel CreateFear(Node parent)
    {
        // The panel is still inactive here, so its fields can be filled one after the other before
        // it is first shown.
        var view = AddPanel<FearInspectorPanel>(parent, "Fear Inspector", FearWidth, FearHeight);
        var root = view.Node;
        root.Image("Hexagon", UiPictures.Hexagon, Edge, 26, 84, 84);
        view.TerrorLevelLabel = HudTemplate.AddTerrorLevel(root, Edge, 26);
        view.TitleLabel = root.Line("", 136, 24, 420, 46, 34, Weight.Light, Palette.Bone, align: 0);
        view.VictoryLabel = root.Label("Victory", 136, 66, 544, 54, Palette.Rules, Weight.Medium);
        (view.VictoryLabel.Alignment, view.VictoryLabel.MinimumSize) = (new(0, 0.5f), Palette.Caption);
        root.Caption("Until the next card", 700, 26, 300, Palette.Fear);
        view.FearLabel = root.Line("", 700, 52, 150, 54, 42, Weight.Bold, Color.Hex("D9CCFF"), align: 0);
        view.FearBar = root.Box("Fear Bar", 850, 74, 270, 14);
        AddLine(root, 128, FearWidth);
        view.DeckLabel = root.Caption("", Edge, 144, 700);
        view.QuestionLabel = root.Line("", 560, 134, 428, 36, Palette.Rules, Weight.SemiBold, Palette.Gold, align: 1);
        // The button runs from 1008 to 1128, up to the margin. The question before it is aligned
        // to the right and ends at 988, so the two read as one line.
        view.SkipButton = PromptButtonTemplate.Create(root, width: 120, height: 34);
        view.SkipButton.Rect!.Place(FearWidth - Edge - 120, 134, 120, 34);
        // Three rows share AddCards: the deck over the full inner width of 1160 - 64 = 1096, and
        // below it the earned cards up to 552 and the resolved ones from 600. The deck is smaller,
        // with 0.62 against 0.78, to fit between its caption and the next one at 246.
        view.FearInspectorDeckView = AddCards(root, Edge, 172, FearWidth - 2 * Edge, scale: 0.62f, topFirst: true);
        root.Caption("Earned fear cards", Edge, 246, 400);
        view.FearInspectorEarnedView = AddCards(root, Edge, 272, 520, scale: 0.78f, topFirst: true);
        // Lies in the same place as the row of cards, so it may only be seen while that row is
        // empty.
        view.NoneEarnedLabel = AddNone(root, Edge, "None yet");
        root.Caption("Resolved", 600, 246, 400);
        view.FearInspectorDiscardView = AddCards(root, 600, 272, FearWidth - 600 - Edge, scale: 0.78f, topFirst: true);
        // AddCards makes rows of card backs. Resolved cards are known, so this row is turned to
        // the front afterwards.
        view.FearInspectorDiscardView.CardViewType = CardViewFactory.CardViewType.SmallCardFront;
        view.NoneResolvedLabel = AddNone(root, 600, "None yet");
        return view;
    }

    private static InvaderInspectorPanel CreateInvaders(Node parent)
    {
        // The width is that of four columns, while five are created below: four slots and the
        // discard pile. GetInvaderWidth is public, so the width can be set again for another
        // number of columns.
        var view = AddPanel<InvaderInspectorPanel>(parent, "Invader Inspector", GetInvaderWidth(slots: 4), InvaderHeight);
        // The inset of 24 on each side explains the column height of InvaderHeight - 48.
        var row = view.Node.Cover("Slots", 24);
        row.Add<RowLayout>(layout => (layout.Spacing, layout.ChildAlignment) = (SlotGap, new(0.5f, 1)));
        (view.ExploreSlotView, view.ExploreLabel) = AddSlot(row, "Explore", CardViewFactory.CardViewType.SmallCardBack);
        (view.BuildSlotView, view.BuildLabel) = AddSlot(row, "Build");
        (view.RavageSlotView, view.RavageLabel) = AddSlot(row, "Ravage");
        (view.HighImmigrationSlotView, view.HighImmigrationLabel) = AddSlot(row, "High Immigration");
        var discard = row.Box("Discard", 0, 0, SlotWidth, InvaderHeight - 48);
        discard.Caption("Discarded", 0, 0, SlotWidth);
        const float scale = 0.7f;
        // Cards shrink around their centre, so at 0.7 each has an empty rim of 50 * 0.3 = 15. The
        // box starts 15 further left and higher and is 30 wider, which puts the visible edge of
        // the first card at 0 and 34.
        var cards = discard.Box("Cards", -50 * (1 - scale), 34 - 50 * (1 - scale), SlotWidth + 100 * (1 - scale), InvaderHeight - 90);
        cards.Add<GridLayout>(grid =>
        {
            grid.Cell = new(100);
            // The cell keeps the full 100, so the spacing takes back the two rims: 8 - 30 = -22.
            // Cards then follow each other every 78, which is 70 of card and 8 of visible gap.
            grid.Spacing = 8 - 100 * (1 - scale);
            grid.Columns = 3;
        });
        view.DiscardView = discard.Add<LocationView>(v =>
        {
            v.CardParent = cards;
            v.ShowAllCards = true;
            v.CardScale = scale;
            v.ReverseOrder = true;
        });
        view.DiscardView.CardViewType = CardViewFactory.CardViewType.SmallCardFront;
        return view;
    }

    private static (LocationView View, Label Label) AddSlot(Node row, string name, CardViewFactory.CardViewType type = CardViewFactory.CardViewType.SmallCardFront)
    {
        // Declared as a float on purpose: card / 100 below gives a scale of 1.26, where whole
        // numbers would give 1.
        const float card = 126;
        var node = row.Box(name, 0, 0, SlotWidth, InvaderHeight - 48);
        node.Caption(name, 0, 0, SlotWidth);
        var place = node.Box("Place", 0, 34, card, card);
        place.Cover("Empty").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Mist.WithAlpha(0.25f);
        var cards = place.Cover("Cards");
        cards.Add<RowLayout>(layout => layout.ChildAlignment = new(0.5f));
        // Starts at 34 + 126 + 10 = 170, below the card. Longer texts may shrink down to the size
        // of a caption.
        var label = node.Label("Meaning", 0, 34 + card + Gap, SlotWidth, 166, Palette.SmallestRules, color: Palette.Mist);
        (label.Leading, label.MinimumSize) = (1.35f, Palette.Caption);
        return (node.Add<LocationView>(v =>
        {
            v.CardParent = cards;
            v.ShowTopCard = true;
            v.CardScale = card / 100;
            v.CardViewType = type;
        }), label);
    }

    /// <summary>They move together when there are many.</summary>
    private static LocationView AddCards(Node root, float left, float top, float width, float scale, bool topFirst)
    {
        // Cards are made larger than they are shown.
        var cards = root.Box("Cards", left - 50 * (1 - scale), top, width + 100 * (1 - scale), 100 * scale);
        cards.Add<HandLayout>(layout =>
        {
            // With both factors at 0 the hand lies as a straight, level row instead of a fan.
            layout.RotationFactor = 0;
            layout.YFactor = 0;
            // The visible gap less the two rims: at 0.62 this is 10 - 38 = -28, so a card follows
            // every 72, 62 of them visible.
            layout.RegularSpacing = Gap - 100 * (1 - scale);
            layout.ChildAlignment = new(0, 0.5f);
        });
        return cards.Add<LocationView>(v =>
        {
            v.CardParent = cards;
            v.ShowAllCards = true;
            v.CardScale = scale;
            v.CardViewType = CardViewFactory.CardViewType.SmallCardBack;
            v.ReverseOrder = topFirst;
        });
    }

    /// <summary>
    /// The top of 272 is that of the earned and resolved rows. It has to be changed together with
    /// theirs.
    /// </summary>
    private static Label AddNone(Node root, float left, string text) => root.Line(text, left, 272, 300, 60, Palette.Rules, Weight.Light, Palette.Mist, align: 0);

    private static void AddLine(Node root, float top, float width) =>
        root.Image("Line", (Sprite?)null, Edge, top, width - 2 * Edge, 1.5f).Color = Palette.Veil.WithAlpha(0.25f);

    /// <summary>A click anywhere else closes it, and so does the back key. The strip stays within reach.</summary>
    private static T AddPanel<T>(Node parent, string name, float width, float height)
        where T : MultiInspectorPanel, new()
    {
        const float everywhere = 4000;
        var root = Node.Ui(name, parent);
        // The lower edge of the panel sits on the upper edge of its parent, so the panel grows
        // upwards from the strip whatever its height.
        root.Rect!.Pin(new(0.5f, 1), new(0.5f, 0));
        root.Rect.SizeDelta = new(width, height);
        root.SetActive(false);
        var outside = Node.Ui("Outside", root);
        // Pinned to the lower edge of the panel, the area reaches 4000 upwards and 2000 to each
        // side but not below, where the strip is. As a child of the panel it comes and goes with
        // it.
        outside.Rect!.Pin(new(0.5f, 0));
        outside.Rect.SizeDelta = new(everywhere);
        outside.Add<Image>(image => image.Color = Color.Clear);
        outside.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (root, true));
        root.DenseGround("frames/panel-deep");
        root.Add<SoftSwitch>();
        return root.Add<T>(panel => panel.Outside = outside);
    }
}
