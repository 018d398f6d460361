/*
 * Builds the nodes of the strip and hands them to a new HUDView. Create makes the root and its
 * ground, then a block of fixed width in which the helpers place phase, invader slots, fear and
 * blight from left to right, followed by decks and buttons. Each helper writes what it builds into
 * fields of the view, so the view has to exist before they run. State, fear and blight labels
 * start empty and get their text from HUDView.Configure.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip along the lower edge of the game screen.</summary>
public static class HudTemplate
{
    /// <summary>
    /// HintTemplate adds its own distance of 16 to this, so the hint bar starts at 138 and moves
    /// along when the height changes.
    /// </summary>
    public const float Height = 122;

    private const float SlotScale = 0.8f;
    private static readonly Color FearNumber = Color.Hex("D9CCFF"), BlightNumber = Color.Hex("F3C9DE");
    private static readonly Color Healthy = Color.Hex("9BE39A"), Blighted = Color.Hex("E6A0C4");

    public static HUDView Create(Node parent)
    {
        var root = Node.Ui("Display", parent);
        (root.Rect!.AnchorMin, root.Rect.AnchorMax, root.Rect.Pivot) = (new(0, 0), new(1, 0), new(0.5f, 0));
        // The anchors span the parent from 0 to 1 across, so a width of 0 here means exactly as
        // wide as the parent.
        root.Rect.SizeDelta = new(0, Height);
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.StripGround));
        ground.CatchesPointer = true;

        // On a wider screen the parts stay together in the middle.
        var parts = Node.Ui("Parts", root);
        // All left positions in the helpers count within these 1920 units; the last part, the menu
        // button, ends at 1796 + 110 = 1906.
        parts.Rect!.SizeDelta = new(1920, Height);
        var view = root.Add<HUDView>();
        AddPhase(parts, view);
        AddInvaders(parts, view);
        AddFear(parts, view);
        AddBlight(parts, view);
        view.MinorPowerDeckView = SpiritPanelTemplate.AddPile<PowerDeckView>(parts, 1452, 36, 50, "frames/DeckBackSmall-Minor");
        view.MajorPowerDeckView = SpiritPanelTemplate.AddPile<PowerDeckView>(parts, 1536, 36, 50, "frames/DeckBackSmall-Major");
        PowerDeckButtons.Add(view.MinorPowerDeckView);
        PowerDeckButtons.Add(view.MajorPowerDeckView);
        view.UndoButton = parts.Button("Undo", 1656, 40, 128, 60);
        view.MenuButton = parts.Button("Menu", 1796, 40, 110, 60);
        return view;
    }

    private static void AddPhase(Node root, HUDView view)
    {
        view.TurnLabel = root.Caption("", 30, 30, 330);
        view.StateLabel = root.Line("", 28, 52, 340, 54, Palette.PhaseLabel, Weight.Light, Palette.Bone, align: 0);
        view.StateLabel.MinimumSize = 24;
    }

    /// <summary>
    /// Slots repeat every 122 units. The first ends at 392 + 80 = 472, its arrow covers 486 to 499,
    /// and the next slot begins at 514. Moving one slot means moving its arrow as well.
    /// </summary>
    private static void AddInvaders(Node root, HUDView view)
    {
        view.ExploreSlotView = AddSlot(root, "Explore", 392);
        AddArrow(root, 486);
        view.BuildSlotView = AddSlot(root, "Build", 514);
        AddArrow(root, 608);
        view.RavageSlotView = AddSlot(root, "Ravage", 636);
    }

    private static LocationView AddSlot(Node root, string name, float left)
    {
        var node = root.Box(name, left, 34, 80, 80);
        node.Image("Empty", UiPictures.CellRim, 0, 0, 80, 80).Color = Palette.Mist.WithAlpha(0.25f);
        // The caption is 120 wide over a cell of 80, so it starts 20 further left to share its
        // centre: for Explore, 372 + 60 equals 392 + 40.
        root.Caption(name, left - 20, 10, 120, align: 0.5f);
        var cards = node.Cover("Cards");
        cards.Add<RowLayout>(r => r.ChildAlignment = new(0.5f, 0.5f));
        return node.Add<LocationView>(v =>
        {
            (v.CardParent, v.ShowTopCard, v.CardScale) = (cards, true, SlotScale);
            // The name is more than a caption: only the exact text "Explore" selects card backs,
            // and any other name gives fronts.
            v.CardViewType = name == "Explore" ? CardViewFactory.CardViewType.SmallCardBack : CardViewFactory.CardViewType.SmallCardFront;
        });
    }

    private static void AddArrow(Node root, float left) => root.Image("Arrow", UiPictures.Pointer, left, 64, 13, 20).Color = Color.Hex("B9866A");

    private static void AddFear(Node root, HUDView view)
    {
        view.FearSign = root.Image("Fear", "icons/Fear", 778, 34, 66, 66).Node;
        view.FearLabel = root.Line("", 856, 32, 190, 54, 42, Weight.Bold, FearNumber, align: 0);
        // HUDView.ShowFear divides this width of 168 among the teeth, so changing it changes their
        // spacing.
        view.FearBar = root.Box("Fear Bar", 856, 88, 168, 14);
        view.TerrorLevelImage = root.Image("Terror Level", UiPictures.Hexagon, 1038, 28, 84, 84);
        view.TerrorLevelLabel = root.Line("", 1038, 28, 85, 84, 32, Weight.Bold, Color.White);
        view.EarnedFearView = SpiritPanelTemplate.AddPile<LocationView>(root, 1142, 36, 50, "frames/DeckBackSmall-Fear");
        // Has to follow AddPile, since it works on the finished pile and its stack.
        AddOpenFear(view.EarnedFearView);
    }

    /// <summary>The card that takes effect lies on its pile, below the number.</summary>
    private static void AddOpenFear(LocationView pile)
    {
        var cards = pile.Node.Cover("Cards");
        // Directly after the stack, the cards are drawn over it but under the siblings that come
        // later.
        cards.SiblingIndex = pile.Stack!.SiblingIndex + 1;
        cards.Add<RowLayout>(r => r.ChildAlignment = new(0.5f, 0.5f));
        (pile.CardParent, pile.ShowAllCards, pile.CardScale, pile.CardViewType) = (cards, true, SlotScale, CardViewFactory.CardViewType.SmallCardBack);
    }

    private static void AddBlight(Node root, HUDView view)
    {
        view.BlightSign = root.Image("Blight", "icons/Blight", 1256, 36, 62, 62).Node;
        view.BlightLabel = root.Line("", 1330, 34, 110, 50, 42, Weight.Bold, BlightNumber, align: 0);
        // Healthy is only the starting colour. UpdateBlight later picks one of the two colours
        // given to the view below.
        view.BlightStateLabel = root.Line("", 1332, 84, 110, 24, 17, Weight.SemiBold, Healthy, align: 0);
        (view.HealthyTextColor, view.BlightedTextColor) = (Healthy, Blighted);
    }
}
