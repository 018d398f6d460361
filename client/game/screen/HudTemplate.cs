/*
 * Builds the strip with its phase, invader slots, fear, blight, decks and buttons, and returns the
 * HUDView that holds references to them. Create makes the full-width ground first, then a block of
 * fixed width in which the Add methods place their parts by absolute coordinates. Each of them
 * stores what it makes in the view, and the later steps read it from there, so their order
 * matters. Labels start empty and cards are absent: the code here only sets up the places, and the
 * components added to them show the state of the game.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip along the lower edge of the game screen.</summary>
public static partial class HudTemplate
{
    /// <summary>
    /// The hint drawer and the inspectors take their distance from the lower edge from this number,
    /// so a change moves them too: the drawer starts at 122 + 16 = 138.
    /// </summary>
    public const float Height = 122;

    /// <summary>
    /// Cards are built 100 wide, so at 0.8 one fills the slot side of 80 in AddSlot. Change both
    /// together.
    /// </summary>
    private const float SlotScale = 0.8f;
    private static readonly Color FearNumber = Color.Hex("D9CCFF");
    private static readonly Color Healthy = Color.Hex("9BE39A"), Blighted = Color.Hex("E6A0C4");

    public static HUDView Create(Node parent)
    {
        var root = Node.Ui("Display", parent);
        // The anchors stretch from the left to the right edge, so the width of 0 in SizeDelta
        // means no difference from the parent, while the height is absolute.
        root.Rect!.AnchorMin = new(0, 0);
        root.Rect.AnchorMax = new(1, 0);
        root.Rect.Pivot = new(0.5f, 0);
        root.Rect.SizeDelta = new(0, Height);
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.StripGround));
        ground.CatchesPointer = true;

        // On a wider screen the parts stay together in the middle.
        var parts = Node.Ui("Parts", root);
        // All the coordinates below count within these 1920, whatever the width of the screen. The
        // menu button, the last part, ends at 1906.
        parts.Rect!.SizeDelta = new(1920, Height);
        var view = root.Add<HUDView>(strip => strip.Ground = ground);
        AddPhase(parts, view);
        AddInvaders(parts, view);
        AddFear(parts, view);
        AddBlight(parts, view);
        view.MinorPowerDeckView = SpiritPanelTemplate.AddPile<PowerDeckView>(parts, 1452, 36, 50, "frames/DeckBackSmall-Minor");
        view.MajorPowerDeckView = SpiritPanelTemplate.AddPile<PowerDeckView>(parts, 1536, 36, 50, "frames/DeckBackSmall-Major");
        PowerDeckButtons.Add(view.MinorPowerDeckView, aside: 10);
        PowerDeckButtons.Add(view.MajorPowerDeckView, aside: -3);
        view.UndoButton = parts.Button("Undo", 1656, 40, 128, 60);
        view.MenuButton = parts.Button("Menu", 1796, 40, 110, 60);
        // Must follow the parts above: it puts tooltips and clicks on the earned fear pile, both
        // decks and the undo button, which would still be null before.
        AddZones(parts, view);
        AddModifiers(parts, view);
        view.RuleNotices = RuleNoticeTemplate.Create(parts, view);
        return view;
    }

    private static void AddPhase(Node root, HUDView view)
    {
        view.StateLabel = root.Caption("", 30, 30, 316);
        view.StepLabel = root.Line("", 28, 52, 316, 54, Palette.PhaseLabel, Weight.Light, Palette.Bone, align: 0);
        // A long step name may shrink down to 24 to stay within its 316.
        view.StepLabel.MinimumSize = 24;
    }

    /// <summary>The cards wander from left to right.</summary>
    private static void AddInvaders(Node root, HUDView view)
    {
        // The row ends at 768, just before the fear zone at 774. The slots stand on its lower
        // edge, from 34 to 114, which leaves their captions room above.
        var row = root.Box("Invaders", 326, 0, 442, 114);
        view.InvaderSlots = row.Add<RowLayout>(layout => layout.ChildAlignment = new(0.5f, 0));
        // The order of these calls is the order on the screen, and the first slot is treated
        // differently: it shows the back of its card and has no arrow.
        view.ExploreSlotView = AddSlot(row, view, "Explore", StateType.Explore, StripTexts.DescribeExplore);
        AddLastCards(view.ExploreSlotView.Node, view);
        view.BuildSlotView = AddSlot(row, view, "Build", StateType.Build, static rules => StripTexts.DescribeBuild(rules, StateType.Build, "Build"));
        view.RavageSlotView = AddSlot(row, view, "Ravage", StateType.Ravage, StripTexts.DescribeRavage);
        view.HighImmigrationSlotView = AddSlot(
            row, view, "Immigration", StateType.HighImmigration, static rules => StripTexts.DescribeBuild(rules, StateType.HighImmigration, "High Immigration"));
        // Takes the caption as the last child of the slot, which holds because AddSlot adds it
        // last. Another child after it, like the sign that the explore slot gets, would make this
        // find the wrong node.
        view.HighImmigrationLabel = view.HighImmigrationSlotView.Node.Children[^1].Get<Label>()!;

        // The long word stands between two neighbours.
        view.HighImmigrationLabel.Tracking = Palette.CaptionTracking / 3;
    }

    /// <summary>On the lower part of the card.</summary>
    private static void AddLastCards(Node slot, HUDView hud)
    {
        const float width = 62, height = 23;
        // Centred in the slot, since (80 - 62) / 2 = 9, and ending at 76 of 80. It starts hidden
        // and lets the pointer pass, so that the slot keeps its tooltip and click. The component
        // sits on the slot, which stays active, and not on the sign.
        var sign = slot.Image("Last Cards", UiPictures.ChipForm, 9, 53, width, height);
        sign.Color = Palette.Ink;
        var label = sign.Node.Line("", 0, 0, width, height, Palette.SmallestRules, Weight.Bold, Palette.Threat);
        sign.Node.LetPointerPass();
        sign.Node.SetActive(false);
        slot.Add<LastCards>(last => (last.HUDView, last.CountLabel) = (hud, label));
    }

    private static InvaderSlotView AddSlot(Node row, HUDView hud, string name, StateType step, Func<GameController, (string Title, string Text)> describe)
    {
        const float side = 80;
        // Has to be read before the node is added to the row, or no slot would count as the first.
        bool isFirst = row.Children.Count == 0;
        var node = row.Box(name, 0, 0, side, side);
        node.Add<LayoutItem>(item => item.Preferred = new(side));
        node.Add<Image>(image => image.Color = Color.Clear);
        node.Cover("Empty").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Mist.WithAlpha(0.25f);

        // The arrow lies in the gap to the left, from -25 to -12, and so points from the neighbour
        // before it.
        if (!isFirst)
            node.Image("Arrow", UiPictures.Pointer, -25, 30, 13, 20).Color = Color.Hex("B9866A");

        var cards = node.Cover("Cards");
        cards.Add<RowLayout>(r => r.ChildAlignment = new(0.5f, 0.5f));
        var view = node.Add<InvaderSlotView>(v =>
        {
            v.HUDView = hud;
            v.CardParent = cards;
            v.ShowTopCard = true;
            v.CardScale = SlotScale;
            v.CardViewType = isFirst ? CardViewFactory.CardViewType.SmallCardBack : CardViewFactory.CardViewType.SmallCardFront;
        });
        node.Add<Clicker>().LeftClick += view.Clicked;
        // The text is put together at each call, with a flag for the card that lies on top at that
        // time. An empty slot passes null for it.
        TextTooltip.Add(node, () => StripTexts.AddFlag(describe(hud.GameController!), view.Location?.TopCard), gap: 36).Node.Add<LandsAhead>(lands => lands.Step = step);
        // 20 wider than the slot on both sides, so that a word longer than 80 stays centred above
        // it.
        node.Caption(name, -20, -24, side + 40, align: 0.5f);
        return view;
    }

    private static void AddFear(Node root, HUDView view)
    {
        view.FearSign = root.Image("Fear", "icons/Fear", 778, 34, 66, 66).Node;
        view.FearLabel = root.Line("", 856, 32, 190, 54, 42, Weight.Bold, FearNumber, align: 0);
        view.FearBar = root.Box("Fear Bar", 856, 88, 168, 14);
        // Hexagon and label get the same corner, because AddTerrorLevel works out the margin
        // itself.
        view.TerrorLevelImage = root.Image("Terror Level", UiPictures.Hexagon, 1038, 28, 84, 84);
        view.TerrorLevelLabel = AddTerrorLevel(root, 1038, 28);
        view.EarnedFearView = SpiritPanelTemplate.AddPile<EarnedFearView>(root, 1142, 36, 50, "frames/DeckBackSmall-Fear");
        AddOpenFear(view.EarnedFearView);
    }

    /// <summary>Within its hexagon, also the long name of the last one.</summary>
    internal static Label AddTerrorLevel(Node root, float left, float top)
    {
        // 14 stay free on both sides of the 84 wide hexagon. The inspector uses the same method,
        // so its label fits in the same way.
        var label = root.Line("", left + 14, top, 56, 84, 32, Weight.Bold, Color.White);
        label.MinimumSize = Palette.Caption;
        return label;
    }

    /// <summary>The card that takes effect lies on its pile, below the number.</summary>
    private static void AddOpenFear(LocationView pile)
    {
        var cards = pile.Node.Cover("Cards");
        // One place above the stack puts the cards over it but under what follows, the number. The
        // pile must already have its stack.
        cards.SiblingIndex = pile.Stack!.SiblingIndex + 1;
        cards.Add<RowLayout>(r => r.ChildAlignment = new(0.5f, 0.5f));
        pile.CardParent = cards;
        pile.ShowAllCards = true;
        pile.CardScale = SlotScale;
        // The lift is counted in the units of the scaled card: 70 / 0.8 = 87.5 of them are as high
        // as a drawer with one line, and 24 more make 111.5.
        pile.EffectsLift = HintTemplate.Height / SlotScale + 24;
        pile.CardViewType = CardViewFactory.CardViewType.SmallCardBack;
    }

    private static void AddBlight(Node root, HUDView view)
    {
        view.BlightSign = root.Image("Blight", "icons/Blight", 1256, 36, 62, 62).Node;
        // Both labels start in the healthy colour. The view gets both colours below, so that it
        // can change them with the state.
        view.BlightLabel = root.Line("", 1330, 34, 110, 50, 42, Weight.Bold, Healthy, align: 0);
        view.BlightStateLabel = root.Line("", 1332, 84, 110, 24, 17, Weight.SemiBold, Healthy, align: 0);
        (view.HealthyTextColor, view.BlightedTextColor) = (Healthy, Blighted);
    }
}
