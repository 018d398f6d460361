/*
 * Builds the large and the small face of a power card, the small innate power and the threshold
 * row used on the large face. Both card faces create a PowerCardView that owns a PowerView, while
 * the innate power is a PowerView itself. Helpers add the parts that several of them share, such
 * as cost, highlights, achievement mark and aiming arrow. Sprites and texts that depend on the
 * card are left empty here and filled in when the view is configured. The order of calls matters
 * where a helper reads a field that an earlier one has set, such as PowerView or Tooltip.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The faces of power cards and of innate powers.</summary>
internal static class PowerCardTemplates
{
    /// <summary>
    /// Three cells take 456 of the target bar's 476. The last cell gets the remaining 20, see
    /// Caption and Value.
    /// </summary>
    private const float TargetCell = 152;
    private const float ValueSize = 23, ValueHeight = 34, ValueRim = 12;
    private const float RowWidth = 466;
    /// <summary>
    /// How far the warm ground is inset from the mark below it, which leaves the mark visible as a
    /// rim.
    /// </summary>
    private const float RowRim = 1.5f;
    private const float RowGap = 10;
    /// <summary>
    /// X is the left side and Z the right, as the sum for TextWidth in Threshold shows.
    /// </summary>
    private static readonly Vector4 RowPadding = new(14, 7, 10, 7);
    private static readonly Color RowGround = Color.Hex("DCCDA8"), MetGround = Color.Hex("FFE9A6"), Bar = Color.Hex("F07A2C");

    public static readonly Template<CardView> Full = new("PowerCardFront", root =>
    {
        var view = CardParts.Begin<PowerCardView>(root, CardParts.Full);
        CardParts.AddArt(root, view, 72, 100, 412, 262);
        view.FrameImage = CardParts.Frame(root);
        (view.FastFrame, view.SlowFrame) = (Assets.Sprite("frames/power-card-fast"), Assets.Sprite("frames/power-card-slow"));
        AddCost(root, view, 12, 12, 84);
        view.TitleLabel = root.Label("Title", 112, 16, 366, 72, Palette.CardTitle, Weight.SemiBold);
        view.TitleLabel.Alignment = new(0, 0.5f);
        view.TitleLabel.Leading = 1.14f;
        view.TitleLabel.MinimumSize = Palette.CardTitleOfTwoLines;
        // Every element gets an image, whether the card has it or not, 32.5 apart: 102, 134.5,
        // 167. There is no ElementGrid on this face, so PowerCardView only disables the images
        // that don't apply and the others keep their places.
        view.ElementImages = [.. Constants.AllElementTypes.Select((element, i) => AddBead(root, element, 102 + i * 32.5f))];
        // Has to come before AddAchievement, which writes to this PowerView.
        view.PowerView = AddPower(root, view);
        view.PowerTypeImage = root.Image("Type", (Sprite?)null, 20, 676, 18, 18);
        view.PowerTypeLabel = root.Line("", 46, 674, 200, 22, Palette.SmallestRules, Weight.Medium, Palette.Mist, align: 0);
        AddAchievement(view.PowerView, root, new(1, 1), new(-40, -336), 42);
        (view.MinorPowerSprite, view.MajorPowerSprite) = (Assets.Sprite("frames/DeckBackSmall-Minor"), Assets.Sprite("frames/DeckBackSmall-Major"));
        CardParts.End(root, view, UiPictures.FullCardForm, UiPictures.FullCardHighlight);
        CardChoices.AddButton(root, view, left: 114, top: 318, scale: 2);
        return view;
    });

    public static readonly Template<CardView> Small = new("PowerSmallCardFront", root =>
    {
        var view = CardParts.Begin<PowerCardView>(root, CardParts.Small);
        view.CardImageAtlasPath = UiPictures.SmallArt;
        view.CardImage = root.Cover("Art").Show(null);
        view.FrameImage = CardParts.Frame(root);
        (view.FastFrame, view.SlowFrame) = (Assets.Sprite("frames/small-card-fast"), Assets.Sprite("frames/small-card-slow"));
        AddCost(root, view, -5, -5, 38);
        // With a grid, PowerCardView switches whole nodes off, so the remaining signs close up.
        // Cell, columns and alignment are only starting values, as ArrangeElements sets them anew
        // for each card: five elements make two lines, at most three in a line, with cells of 17.
        view.ElementGrid = root.Box("Elements", 0, 71, 100, 25).Add<GridLayout>(g =>
        {
            g.Cell = new(25);
            g.Columns = 4;
            g.ChildAlignment = new(0.5f, 0);
        });
        // PowerCardView parses the node's name back into an ElementType. Another name would make
        // Enum.Parse throw.
        view.ElementImages = [.. Constants.AllElementTypes.Select(element => view.ElementGrid.Node.Image(element.ToString(), "icons/" + element, 0, 0, 25, 25))];
        view.PowerView = root.Add<PowerView>();
        CardParts.End(root, view, UiPictures.SmallCardForm, UiPictures.SmallCardHighlight);
        AddAchievement(view.PowerView, root, new(1), new(-12, -12), 30);

        // Apart from those of the card: both are switched on their own.
        view.PowerView.RestingImages = [view.CardImage, view.FrameImage];
        // The order counts: the first is for a power that can be used, the second for one being
        // aimed.
        view.PowerView.HighlightGraphics = AddHighlights(root, UiPictures.SmallCardHighlight);
        view.PowerView.EffectIndicatorHighlight = root.Highlight(UiPictures.SmallCardHighlight, Palette.Veil);
        view.NameLabel = CardParts.AddName(root);
        CardChoices.AddButton(root, view);
        CardParts.AddTooltip(root, view, isAbove: false);
        // AddTooltip has to run first, as it provides the Tooltip used here. The power is looked
        // up through a function because PowerCard is still null while the card is built.
        SpeedNote.Add(view.Tooltip!.Node, () => view.PowerCard?.PowerController);
        CardChoices.AddEffects(root, view, showSpirit: false);
        AddAim(root, view.PowerView);
        return view;
    });

    /// <summary>Stands among the cards in play, one diamond for each threshold.</summary>
    public static readonly Template<PowerView> Innate = new("InnatePowerSmall", root =>
    {
        // An innate power has no CardParts.Begin to prepare its root, so size, canvas group and
        // shadow are set up here.
        root.Rect!.SizeDelta = new(100);
        root.Add<CanvasGroup>(g => g.Flatten = true);
        // A negative inset makes the shadow larger than the card on all sides.
        root.Cover("Shadow", -UiPictures.SmallShadowRoom).Show(Assets.Sprite(UiPictures.SmallCardShadow));
        var view = root.Add<InnatePowerView>();
        view.MainImage = root.Cover("Art").Show(null);
        view.MainImageAtlas = Assets.Atlas(UiPictures.InnateArt);
        view.EdgeImage = root.Cover("Edge").Show(Assets.Sprite(UiPictures.InnateEdge));
        view.EdgeImage.CatchesPointer = true;
        view.TargetBarView = root.Add<TargetBarView>();
        (view.TargetBarView.SpeedAtlas, view.TargetBarView.SpeedImage) = (Assets.Atlas("Support"), root.Image("Speed", (Sprite?)null, 6, 5, 27, 27));
        view.ThresholdMarks = root.Box("Thresholds", 0, 70, 100, 24);
        view.ThresholdMarks.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (3, new(0.5f, 0.5f)));
        // Unlike on the small card, the frame is left out: only the picture counts as resting.
        view.RestingImages = [view.MainImage];
        view.HighlightGraphics = AddHighlights(root, UiPictures.InnateHighlight);
        view.EffectIndicatorHighlight = root.Highlight(UiPictures.InnateHighlight, Palette.Veil);
        view.TutorialEffects = [root.TutorialLight(UiPictures.InnateHighlight)];
        view.NameLabel = CardParts.AddName(root);
        AddTooltip(root, view);
        AddAim(root, view);
        return view;
    });

    private static void AddAchievement(PowerView view, Node root, Vector2 anchor, Vector2 offset, float size) =>
        (view.AchievementIndicator, view.AchievementSpriteAtlas) = (AchievementMark.Add(root, anchor, offset, size), AchievementMark.Pictures);

    /// <summary>Can be used, is being aimed.</summary>
    private static HighlightGraphic[] AddHighlights(Node root, string picture) => [root.Highlight(picture, Palette.Veil), root.Highlight(picture, Palette.Gold)];

    /// <summary>The whole power with its thresholds, above or below the small one.</summary>
    private static void AddTooltip(Node root, InnatePowerView view)
    {
        const float scale = 0.86f, gap = 40;
        // The large panel is created along with the small power and fills the field that the lines
        // below and UpdateToolTipLocation work with.
        view.TooltipPowerView = AimedPowerPanel.CreateFramed(root);
        var tooltip = view.TooltipPowerView.Node;
        tooltip.LocalScale = new(scale);
        (view.BottomTooltipLocation, view.TopTooltipLocation) = (Place(below: true), Place(below: false));
        // Both places exist before the handler is attached. It runs each time the tooltip shows,
        // so the side is chosen anew.
        root.AddTooltip(tooltip).OnShow += view.UpdateToolTipLocation;
        SpeedNote.Add(tooltip, () => view.Power);

        // Makes an empty node that only marks a position, below or above the small power at the
        // distance of the gap.
        Node Place(bool below)
        {
            var node = Node.Ui(below ? "Tooltip Below" : "Tooltip Above", root);
            // The size is copied once, while building. A later change of the tooltip's size
            // doesn't reach this node.
            node.Rect!.SizeDelta = tooltip.Rect!.SizeDelta;
            node.HangOn(below, gap);
            return node;
        }
    }

    /// <summary>The line and arrow that the player drags to the target.</summary>
    private static void AddAim(Node root, PowerView view)
    {
        // The glow hangs on the line, the sign and the energy cost on the arrow. Line and arrow
        // are both children of the root, so they can be moved and switched apart from each other.
        const float lineWidth = 24, arrow = 64;
        view.TargetingAtlas = Assets.Atlas("Support");
        view.TargetingLine = Node.Ui("Line", root).Add<Line>(l => l.Width = lineWidth);
        view.TargetingGlowImage = Node.Ui("Glow", view.TargetingLine.Node).Show(Assets.Sprite(UiPictures.Halo));
        view.TargetingGlowImage.Node.Rect!.SizeDelta = new(arrow * 2);
        view.TargetingGlowImage.Color = Color.White.WithAlpha(PowerView.GlowHigh);
        view.TargetingImage = Node.Ui("Arrow", root).Show(null);
        view.TargetingImage.Node.Rect!.SizeDelta = new(arrow);
        view.TargetingSignImage = Node.Ui("Sign", view.TargetingImage.Node).Show(null);
        (view.TargetingSignImage.Node.Rect!.SizeDelta, view.TargetingSignImage.Node.Rect.AnchoredPosition) = (new(22), new(3, 0));
        // Begins 32 above the arrow's top edge and is 36 high, so it overlaps the arrow by 4.
        view.TargetingEnergyCostIndicator = view.TargetingImage.Node.Image("Energy", "icons/Energy", 0, -arrow / 2, 36, 36).Node;
        view.LineOffset = arrow;
        // Nothing is aimed at first. The energy cost is switched off by itself too, so that
        // showing the arrow doesn't bring it along.
        view.TargetingLine.Node.SetActive(false);
        view.TargetingImage.Node.SetActive(false);
        view.TargetingEnergyCostIndicator.SetActive(false);
    }

    /// <summary>The ring tells the speed, the number in it the cost.</summary>
    private static void AddCost(Node root, PowerCardView view, float left, float top, float size)
    {
        // PowerCardView.UpdateCostDisplay supplies both sprite and number, and recolours the
        // number when the cost differs from the printed one.
        view.CostSpeedImage = root.Image("Cost", (Sprite?)null, left, top, size, size);

        // The ring leaves room for the sign of the speed at its lower right.
        float ring = size * 62 / 64;
        // The number is centred on the ring, not on the whole picture: at size 84 its box is
        // 81.375 wide and its text 45.36 high.
        view.CostLabel = root.Line("", left, top, ring, ring, size * 0.54f, Weight.Bold, Color.White);
    }

    /// <summary>Each element hangs in its own place on the thread, so that a hand is compared at a glance.</summary>
    private static Image AddBead(Node root, ElementType element, float top)
    {
        // The bead is centred behind the sign: 26.5 + 5 equals 14 + 17.5, and likewise 12.5 + 5
        // equals 17.5 downwards. It is a node of its own and stays visible when the element is
        // disabled.
        root.Image("Bead", UiPictures.Bead, 26.5f, top + 12.5f, 10, 10);
        return root.Image(element.ToString(), "icons/" + element, 14, top, 35, 35);
    }

    /// <summary>
    /// The PowerView sits on the card's root, while its body and thresholds share one column on the
    /// paper.
    /// </summary>
    private static PowerView AddPower(Node root, PowerCardView card)
    {
        var view = root.Add<PowerView>();
        view.TargetBarView = AddTargetBar(root);
        var paper = root.Box("Paper", 17, 450, RowWidth, 220);
        paper.Add<ColumnLayout>(c => (c.Spacing, c.ChildAlignment) = (3, new(0.5f, 0)));
        view.BodyLabel = paper.Label("Body", 0, 0, 440, 200, Palette.LargestRules, Weight.Regular, Palette.PaperInk);
        (view.BodyLabel.MinimumSize, view.BodyLabel.Leading) = (Palette.SmallestRules, 1.36f);
        // The preferred 222 exceeds the paper's 220, so the body asks for all the room. Where
        // thresholds need some of it, 40 is the least that the body keeps.
        view.BodyLabel.Node.Add<LayoutItem>(i => (i.Minimum, i.Preferred) = (new(0, 40), new(0, 222)));
        view.ElementOptionContainer = paper.Box("Thresholds", 0, 0, RowWidth, 0);
        // The container starts with a height of 0 and grows with the rows put into it.
        view.ElementOptionLayoutGroup = view.ElementOptionContainer.Add<ColumnLayout>(c => (c.Spacing, c.FitsChildren) = (3, true));
        // Threshold is declared further down and static fields are initialized in textual order.
        // Reading it here is fine because this runs only when a card is built, not while Full is
        // initialized.
        view.ElementOptionTemplate = Threshold;
        // Set only on the large face. The small card's PowerView gets no container and no template
        // for thresholds.
        view.ShowElementOptions = true;
        return view;
    }

    private static TargetBarView AddTargetBar(Node root)
    {
        var bar = root.Box("Target Bar", 12, 372, 476, 64);
        var view = bar.Add<TargetBarView>();
        view.SpeedAtlas = Assets.Atlas("Support");
        Caption(bar, 0, "Speed");
        view.SpeedImage = bar.Image("Speed", (Sprite?)null, 32, 28, 30, 30);
        view.SpeedLabel = bar.Line("", 67, 26, 80, ValueHeight, ValueSize, Weight.SemiBold, Color.White, align: 0);
        Caption(bar, 1, "Range");
        view.RangeLabel = Value(bar, 1);
        // This heading is kept, unlike the other two, so that its wording can follow the kind of
        // target.
        view.TargetTypeLabel = Caption(bar, 2, "Target");
        view.TargetLabel = Value(bar, 2);
        return view;
    }

    /// <summary>
    /// The integer division gives 0 for cells 0 and 1 and 1 for cell 2. The last cell is thus 172
    /// wide and ends at 304 + 172 = 476, the width of the bar.
    /// </summary>
    private static Label Caption(Node bar, int cell, string text) =>
        bar.Line(text, cell * TargetCell, 5, TargetCell + 20 * (cell / 2), 22, Palette.SmallestRules, Weight.Medium, Color.White.WithAlpha(0.85f));

    private static Label Value(Node bar, int cell)
    {
        // The rim is taken off on both sides: 128 remain in the middle cell and 148 in the last.
        var label = bar.Line("", cell * TargetCell + ValueRim, 26, TargetCell - 2 * ValueRim + 20 * (cell / 2), ValueHeight, ValueSize, Weight.SemiBold, Color.White);
        label.MinimumSize = Palette.SmallestRules;
        return label;
    }

    /// <summary>A threshold that is reached turns warm and gets a rim in the spirit's colour.</summary>
    private static readonly Template<ElementOptionView> Threshold = new("Threshold", root =>
    {
        root.Rect!.Place(0, 0, RowWidth, 40);
        root.Add<LayoutItem>(i => i.Preferred = new(RowWidth, 0));
        root.Add<RowLayout>(r =>
        {
            r.FitsChildren = true;
            r.Padding = RowPadding;
            r.ChildAlignment = new(0, 0.5f);
            r.Spacing = RowGap;
        });
        var view = root.Add<ElementOptionView>();
        Ground(root.Cover("Ground"), RowGround);
        // The warm ground lies inside the mark and has a colour of its own, so colouring the mark
        // changes only the rim.
        var mark = Ground(root.Cover("Can Use"), Color.White);
        view.CanUseIndicator = mark;
        mark.Node.Cover("Warm", RowRim).Show(Assets.Sprite(UiPictures.RowForm)).Color = MetGround;
        var bar = mark.Node.Cover("Bar");
        // Pins the bar to the left edge while it still stretches with the row's height. SizeDelta
        // then means 4 wide and 12 less than the row is high.
        bar.Rect!.AnchorMax = new(0, 1);
        bar.Rect.SizeDelta = new(4, -12);
        bar.Rect.AnchoredPosition = new(5, 0);
        bar.Show(null).Color = Bar;
        view.IgnoreToggle = mark.Node.Add<Toggle>();
        view.ElementsLabel = root.Label("Cost", 0, 0, 60, 26, Palette.Rules, Weight.Bold, Palette.PaperInk);
        view.ElementsLayoutElement = view.ElementsLabel.Node.Add<LayoutItem>();
        view.BodyLabel = root.Label("Effect", 0, 0, 200, 26, Palette.Rules, Weight.Medium, Palette.PaperInk);
        view.BodyLabel.Leading = 1.25f;
        // The two layout items divide TextWidth between elements and effect. It is what padding
        // and gap leave of the row: 466 - 14 - 10 - 10 = 432.
        view.BodyLayoutElement = view.BodyLabel.Node.Add<LayoutItem>();
        (view.TextWidth, view.MostElementsInLine) = (RowWidth - RowPadding.X - RowPadding.Z - RowGap, 4);
        (view.ElementsWidthFactor, view.ReducedElementsWidthFactor) = (45, 41);
        view.ReducedBodyThreshold = 90;
        view.ReducedBodyFontSize = Palette.SmallestRules;
        view.ReducedElementsFontSize = Palette.SmallestRules;
        (view.AchievementIndicator, view.AchievementSpriteAtlas) = (AchievementMark.Add(root, new(1, 0.5f), new(-19, 0), 26), AchievementMark.Pictures);
        return view;
    });

    private static Image Ground(Node node, Color color)
    {
        // Without this the row layout would treat the ground as a column and set it beside the
        // texts.
        node.Add<LayoutItem>(i => i.Ignore = true);
        var image = node.Show(Assets.Sprite(UiPictures.RowForm));
        image.Color = color;
        return image;
    }
}
