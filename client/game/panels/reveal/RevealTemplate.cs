using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The floating panel for revealed cards: tabs above, four whole cards side by side below.</summary>
internal static class RevealTemplate
{
    private const float CardScale = 0.785f, CardGap = 40;
    private const float Edge = 16, TabHeight = 40, TabWidth = 460, TabGap = 6, Above = 8, Below = 12;
    private const float CardsWidth = 4 * 500 * CardScale + 3 * CardGap, CardsHeight = 700 * CardScale;
    private const float Width = CardsWidth + 2 * Edge, Height = Above + TabHeight + Above + CardsHeight + Below;

    /// <summary>Hand and growth stay in sight above it, the hint and its buttons below.</summary>
    private const float Top = SpiritPanelTemplate.BandHeight + 4;

    private static readonly Template<LocationView> Cards = new("Revealed Cards", root =>
    {
        root.Rect!.Fill();

        // Cards are made larger than they are shown. More than four overlap.
        root.Add<HandLayout>(layout =>
        {
            layout.RotationFactor = 0;
            layout.YFactor = 0;
            layout.ChildAlignment = new(0.5f);
            layout.RegularSpacing = CardGap - 500 * (1 - CardScale);
        });
        return root.Add<LocationView>(view =>
        {
            view.CardParent = root;
            view.CardScale = CardScale;
            view.CardViewType = CardViewFactory.CardViewType.FullCardFront;
        });
    });

    private static readonly Template<RevealTabButton> Tab = new("Tab", root =>
    {
        root.Rect!.SizeDelta = new(TabWidth, TabHeight);
        var ground = root.Show(Assets.Sprite(UiPictures.CellForm));
        ground.CatchesPointer = true;
        var view = root.Add<RevealTabButton>();
        (view.Image, view.UnselectedColor) = (ground, Palette.Lagoon);
        view.EmblemImage = root.Image("Spirit", (Sprite?)null, 10, 3, 34, 34);
        view.Label = root.Line("", 52, 0, TabWidth - 62, TabHeight, Palette.SmallestRules, Weight.Medium, Palette.Bone, align: 0);
        view.Label.MinimumSize = Palette.Caption;
        root.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        return view;
    });

    /// <summary>For spirits at the lower edge: the cards lie between them and the hints, a little smaller.</summary>
    public static void Invert(RevealAreaView area)
    {
        var (panel, room) = (area.DragContainer.Rect!, MapRoom.BesideSpirits(areBelow: true));
        panel.Mirror();
        panel.AnchoredPosition = new(0, room.Below);
        panel.Node.LocalScale = new((1080 - room.Above - room.Below) / Height);
    }

    public static RevealAreaView Create(Node parent, GameViewController screen)
    {
        var root = parent.Cover("Revealed Cards");
        root.SetActive(false);
        var panel = Node.Ui("Panel", root);
        panel.Rect!.Pin(new(0.5f, 1));
        (panel.Rect.SizeDelta, panel.Rect.AnchoredPosition) = (new(Width, Height), new(0, -Top));
        panel.DenseGround("frames/panel-deep");
        var view = root.Add<RevealAreaView>(area => (area.GameViewController, area.DragContainer) = (screen, panel));
        (view.LocationView, view.TabButtonPrefab) = (Cards, Tab);
        view.TabContainer = panel.Box("Tabs", Edge, Above, Width - 2 * Edge - 160, TabHeight);
        view.TabContainer.Add<RowLayout>(row => (row.Spacing, row.ChildAlignment) = (TabGap, new(0, 0)));
        view.LocationParent = panel.Box("Cards", Edge - 250 * (1 - CardScale), 2 * Above + TabHeight, CardsWidth + 500 * (1 - CardScale), CardsHeight);
        const float instruction = 240;
        view.InstructionLabel = panel.Line("Click a card to gain it.", Width - Edge - 150 - 16 - instruction, Above, instruction, TabHeight, Palette.SmallestRules, Weight.SemiBold, Palette.Gold, align: 1);
        view.InstructionLabel.Node.SetActive(false);
        view.MostTabsBesideInstruction = 3;
        panel.Button("See the Island", Width - Edge - 150, Above, 150, TabHeight, size: Palette.SmallestRules).Bindings.Add((view, view.Minimize));
        return view;
    }
}
