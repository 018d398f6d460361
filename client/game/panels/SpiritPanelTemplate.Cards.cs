/*
 * Builds the cards of a spirit panel: hand, play area, piles and effect icons. The Fill methods
 * choose between one row, with AddCards and AddPiles, and two rows, with AddStackedCards and
 * AddStackedPiles. The views made here are stored on the SpiritView. FillFocused afterwards looks
 * up the SpiritCardBand on the same root, so AddCards has to run before that. Both kinds of piles
 * are built by AddPile, which sets no caption; AddNamedPile adds one.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Cards in play, hand, piles and the icons of effects.
public static partial class SpiritPanelTemplate
{
    /// <summary>
    /// A container is 100 times its scale high: a stacked row takes 70, and a step of 78 leaves 8
    /// before the next row.
    /// </summary>
    private const float CardScale = 1.12f, StackedScale = 0.7f, StackedStep = 78;
    /// <summary>
    /// FillSingle and FillFocused count this gap into the width they reserve: two piles of 62 need
    /// 140.
    /// </summary>
    private const float PileGap = 16;
    private const int MostEffects = 6, MostStackedEffects = 4;
    private const float EffectSide = 32, EffectStep = 36;

    /// <summary>Both groups in one row.</summary>
    private static void AddCards(Node root, SpiritView view, float left, float top, float right, float captionTop)
    {
        // Must sit on the root itself, where FillFocused looks for it to set the sheets and the
        // width beside them.
        var band = root.Add<SpiritCardBand>();
        (band.Left, band.Width) = (left, right - left);
        // Both captions start at the same left and both containers at 0. Their places along the
        // row are not settled here: the band gets the parts together with its left end and width.
        band.PlayAreaCaption = root.Caption("In play", left, captionTop, 200).Node;
        band.HandCaption = root.Caption("Hand", left, captionTop, 200).Node;
        band.Divider = AddDivider(root, left, top);
        band.PlayArea = view.PlayAreaView = AddContainer<PlayAreaView>(root, top, CardScale);
        band.Hand = view.HandView = AddContainer<HandView>(root, top, CardScale);
        // Counted from the right end: icon 0 stands at right - 36, icon 5 at right - 216.
        view.EffectIndicators = [.. Enumerable.Range(0, MostEffects).Select(i => AddEffect(root, right - (i + 1) * EffectStep, captionTop - 5))];
        AddRevealedCards(root, view, right - 180, captionTop - 8);
    }

    /// <summary>The hand lies below the cards in play.</summary>
    private static void AddStackedCards(Node root, SpiritView view, float left, float top, float right)
    {
        var band = root.Add<SpiritCardBand>();
        band.Left = left;
        band.Width = right - left;
        band.IsStacked = true;
        band.Divider = AddDivider(root, left, top);
        band.PlayArea = view.PlayAreaView = AddContainer<PlayAreaView>(root, top, StackedScale);
        band.Hand = view.HandView = AddContainer<HandView>(root, top + StackedStep, StackedScale);
        // Two rows, filled column by column from the right: icons 0 and 1 stand at right - 36, one
        // below the other, icons 2 and 3 at right - 72.
        view.EffectIndicators = [.. Enumerable.Range(0, MostStackedEffects).Select(i => AddEffect(root, right - (i / 2 + 1) * EffectStep, top + i % 2 * EffectStep))];
        AddRevealedCards(root, view, right - 180, top + 8);
    }

    private static Node AddDivider(Node root, float left, float top)
    {
        var divider = root.Image("Divider", (Sprite?)null, left, top, 1.5f, 132);
        divider.Color = Palette.Veil.WithAlpha(0.3f);
        return divider.Node;
    }

    /// <summary>
    /// The scale sets both the height of the box and the size of the cards, so the two stay in
    /// step. The width of 100 is the same for any scale.
    /// </summary>
    private static T AddContainer<T>(Node root, float top, float scale)
        where T : LocationView, new()
    {
        var node = root.Box(typeof(T).Name, 0, top, 100, 100 * scale);
        var cards = node.Cover("Cards");
        cards.Add<HandLayout>(l =>
        {
            l.RotationFactor = 0;
            l.YFactor = 0;
            l.ChildAlignment = new(0, 0.5f);
        });
        return node.Add<T>(v =>
        {
            v.CardParent = cards;
            v.ShowAllCards = true;
            v.CardScale = scale;
            v.CardViewType = CardViewFactory.CardViewType.SmallCardFront;
        });
    }

    private static EffectIndicator AddEffect(Node root, float left, float top)
    {
        var view = LandBadges.BuildEffect(root, left);
        // Sets the whole rectangle, as BuildEffect is told only the left edge.
        view.Rect!.Place(left, top, EffectSide, EffectSide);
        // Passes the method, not its result, so the text is asked for later and can follow the
        // state of the effect.
        TextTooltip.Add(view.Node, view.Describe);
        return view;
    }

    /// <summary>Shown while new cards wait out of sight. It covers neither the hand nor a sheet: below one it is hidden, and the hint leads back to the cards.</summary>
    private static void AddRevealedCards(Node root, SpiritView view, float left, float top)
    {
        view.RestoreRevealedCardsButton = root.Button("Revealed Cards", left, top, 176, 34, size: Palette.SmallestRules);
        // Lit once here, so the button is already highlighted when its node is switched on.
        view.RestoreRevealedCardsButton.Node.Highlight(UiPictures.CellHighlight, Palette.Veil).SetHighlighted(true);
        view.RestoreRevealedCardsButton.Node.SetActive(false);
    }

    /// <summary>The deck of a spirit that doesn't draw its powers by chance stands beside what it has used.</summary>
    private static void AddPiles(Node root, SpiritView view, float left, float top, float width, float size)
    {
        var piles = root.Box("Piles", left, top, width, size * 1.22f);
        piles.Add<RowLayout>(row => (row.Spacing, row.ChildAlignment) = (PileGap, new(0.5f, 0)));
        view.ProgressionDeckView = AddNamedPile<DeckView>(piles, "Deck", size);
        view.DiscardView = AddNamedPile<DiscardView>(piles, "Discard", size);
        view.ProgressionDeckView.Node.SetActive(false);
    }

    /// <summary>Where there is no room beside the used cards, the deck stands above them.</summary>
    private static void AddStackedPiles(Node root, SpiritView view, float left, float top, float size)
    {
        // Without a caption: at size 40 it would reach from 62.8 to 82.8 below the deck's top,
        // into the discard pile, which starts 70 below.
        view.ProgressionDeckView = AddPile<DeckView>(root, left, top - 70, size, "frames/DeckBackSmall-");
        view.DiscardView = AddNamedPile<DiscardView>(root, "Discard", size);
        view.DiscardView.Rect!.Place(left, top, size, size * 1.22f);
        view.ProgressionDeckView.Node.SetActive(false);
    }

    private static T AddNamedPile<T>(Node parent, string name, float size)
        where T : LocationView, new()
    {
        var view = AddPile<T>(parent, 0, 0, size, "frames/DeckBackSmall-");
        // The caption is 80 wide and centred below the pile: at size 62 it runs from -9 to 71. As
        // a child it moves along when the caller places the pile afterwards.
        view.Node.Line(name, size / 2 - 40, size * 1.22f + 14, 80, 20, Palette.Caption, Weight.Medium, Palette.Mist);
        return view;
    }

    /// <summary>A stack with the number of its cards; an empty place while there are none.</summary>
    public static T AddPile<T>(Node parent, float left, float top, float width, string picture)
        where T : LocationView, new()
    {
        var node = parent.Box(typeof(T).Name, left, top, width, width * 1.22f);

        node.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm)).Color = Palette.Ink.WithAlpha(0.45f);
        // Ground, rim and ghost lie below the stack and show the empty place when the stack is
        // hidden. The rim catches the pointer, so an empty pile can still be clicked.
        var rim = node.Cover("Empty").Show(Assets.Sprite(UiPictures.CellRim));
        (rim.Color, rim.CatchesPointer) = (Palette.Mist.WithAlpha(0.6f), true);
        node.Cover("Ghost").Show(Assets.Sprite(picture)).Color = Color.White.WithAlpha(0.14f);
        var stack = node.Cover("Stack");

        // Runs backwards because later pictures lie on top: the card at i = 2 is 6 to the right, 6
        // up and darkest, and the front card at i = 0 comes last, untinted and without offset.
        for (int i = 2; i >= 0; i--)
        {
            var card = stack.Image("Card", picture, i * 3, -i * 3, width, width * 1.22f);
            card.Color = Color.Mix(Color.White, Palette.Ink, i * 0.3f);
            card.CatchesPointer = true;
        }

        // Added after the stack to lie above it, with its centre on the lower right corner.
        var dot = node.Image("Count", UiPictures.Dot, width - 14, width * 1.22f - 14, 28, 28).Node;
        var view = node.Add<T>();
        view.Stack = stack;
        view.CardCountLabel = dot.Line("", 0, 0, 28, 28, 17, Weight.Bold, Palette.Bone);
        view.LocationButton = node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        view.HighlightGraphics = [node.Highlight(UiPictures.SmallCardHighlight, Palette.Veil)];
        view.TutorialEffects = [node.TutorialLight(UiPictures.SmallCardHighlight)];
        return view;
    }
}
