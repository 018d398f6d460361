/*
 * Lays out both sides of a spirit's panel as node trees in fixed units, measured from the top left
 * corner with y growing downwards. Each template starts with Begin, which sizes the root, adds the
 * SpiritView and draws picture and frame. The parts of that side come next, and End closes with
 * the dimmer. The steps share no state but the root and the view: each adds nodes and stores what
 * the view needs later in the view's members. Later nodes lie over earlier ones, so the order of
 * the calls is also the order of drawing. Texts and pictures that depend on the spirit are left
 * empty here.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Both sides of a spirit's panel at full size: everything about the spirit, and its story.</summary>
internal static class FullSpiritTemplates
{
    /// <summary>
    /// Begin gives the root this size, and both hands take their places from it. The other places
    /// are plain numbers that were fitted to it, so a new size means going through them all.
    /// </summary>
    private const float Width = 900, Height = 600;
    private const float TextSize = 18, TextLeading = 1.25f;

    /// <summary>Can still be read where the manual shows the panel smaller.</summary>
    private const float SmallText = 17.2f;

    public static readonly Template<SpiritView> Front = new("SpiritPanelFront", root => BuildFront(root, AddHand));

    /// <summary>With whole cards beside it instead of below.</summary>
    public static readonly Template<SpiritView> FrontInLibrary = new("SpiritPanelInLibrary", root => BuildFront(root, AddHandBeside));

    public static readonly Template<SpiritView> Back = new("SpiritPanelBack", root =>
    {
        // The title covers the foot of the picture: it hangs lower than its window, so that heads aren't cut off.
        var view = Begin(root, "frames/spirit-panel-back", new(16, 16), new(868, 260));
        // Begin has put the picture into MainImage, the member of the front. On this side it has
        // to be found in MainImageBack, and MainImage is emptied so that one picture isn't held as
        // both.
        view.MainImageBack = view.MainImage;
        view.MainImage = null;
        var shade = root.Image("Shade", (Sprite?)null, 16, 176, 868, 60);
        shade.Color = Palette.Ink.WithAlpha(0.6f);
        view.TitleLabel = root.Line("", 36, 180, 620, 52, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.ArtistLabel = root.Line("", 660, 192, 206, 30, Palette.Caption, Weight.Medium, Palette.Mist, align: 1);
        AddStory(root, view);
        AddRatings(root, view);
        return End(root, view);
    });

    /// <summary>
    /// The two fronts differ only in the hand: whatever is passed as addHand has to set
    /// view.HandView. It all comes after Begin because the plate for destroyed presence and long
    /// rules lie over the picture and must be drawn later than it.
    /// </summary>
    private static SpiritView BuildFront(Node root, Action<Node, SpiritView> addHand)
    {
        var view = Begin(root, "frames/spirit-panel-front", new(16, 72), new(300, 226));
        view.EmblemImage = root.Image("Emblem", (Sprite?)null, 16, 14, 44, 44);
        view.TitleLabel = root.Line("", 70, 12, 560, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        // The title ends at 70 + 560 = 630, just before the first number at 648. A long name is
        // therefore allowed to shrink, down to this size.
        view.TitleLabel.MinimumSize = 24;
        (view.EnergyView, view.EnergyLabel) = AddNumber(root, 648, "Energy", "Energy", Palette.Gold);
        (view.EnergyPerTurnView, view.EnergyPerTurnLabel) = AddNumber(root, 728, "Energy", "per turn", Palette.Gold);
        (view.CardPlaysPerTurnView, view.CardPlaysPerTurnLabel) = AddNumber(root, 808, "CardPlayThisTurn", "plays", Palette.Bone);
        AddTracks(root, view);
        view.SpecialRulesLabel = AddRules(root);
        AddGrowth(root, view);
        AddInnatePowers(root, view);
        addHand(root, view);
        return End(root, view);
    }

    /// <summary>
    /// Picture first, then the frame over it, then the edge. The edge is a picture of its own so
    /// that the spirit's colour can tint it without touching the frame. Its name is the frame's
    /// with "-edge" added, so a new frame needs both pictures.
    /// </summary>
    private static SpiritView Begin(Node root, string frame, Vector2 artPlace, Vector2 artSize)
    {
        root.Rect!.SizeDelta = new(Width, Height);
        root.Add<CanvasGroup>(group => group.Flatten = true);
        root.Cover("Shadow", -UiPictures.FullShadowRoom).Show(Assets.Sprite(UiPictures.FullCardShadow));
        var view = root.Add<SpiritView>();
        view.MainImage = root.Image("Art", (Sprite?)null, artPlace.X, artPlace.Y, artSize.X, artSize.Y);
        view.MainImage.Cover = true;
        view.MainImageAtlas = Assets.Atlas(UiPictures.WideArt);
        root.Cover("Frame").Show(Assets.Sprite(frame)).CatchesPointer = true;
        view.SpiritColorGraphics = [root.Cover("Edge").Show(Assets.Sprite(frame + "-edge"))];
        return view;
    }

    /// <summary>
    /// Has to be the last step, or the parts added after it would stay bright while the panel is
    /// darkened in a flip. It begins fully transparent. It covers the root's own rectangle, so a
    /// hand that lies outside isn't darkened by it.
    /// </summary>
    private static SpiritView End(Node root, SpiritView view)
    {
        view.DimmerImage = root.Cover("Dimmer").Show(Assets.Sprite(UiPictures.WideCardForm));
        view.DimmerImage.Color = Color.Black.WithAlpha(0);
        return view;
    }

    /// <summary>
    /// A cell is 74 wide and the callers place them 80 apart, which leaves 6 between them. The name
    /// is both the node's name and the caption under the number. Each cell carries a view of its
    /// own, so it can be addressed apart from the panel.
    /// </summary>
    private static (BaseView View, Label Label) AddNumber(Node root, float left, string icon, string name, Color color)
    {
        var cell = root.Image(name, UiPictures.CellForm, left, 6, 74, 56);
        cell.Color = Color.Hex("17343D");
        cell.Node.Image("Sign", "icons/" + icon, 6, 5, 26, 26);
        var label = cell.Node.Line("", 34, 4, 38, 28, 22, Weight.Bold, color, align: 0);
        cell.Node.Line(name, 0, 32, 74, 20, SmallText, Weight.SemiBold, Palette.Mist);
        return (cell.Node.Add<BaseView>(), label);
    }

    private static void AddTracks(Node root, SpiritView view)
    {
        const float left = 330, top = 72, row = 94;
        var tracks = root.Box("Presence", left, top, 554, 196);
        tracks.Caption("Energy per turn", 18, 3, 300).Size = SmallText;
        // The distance of the rows is also handed to the tracks below. Each caption thus keeps the
        // same place over its track when the distance changes: 3 for the first, 3 + 94 = 97 for
        // the second.
        tracks.Caption("Card plays", 18, 3 + row, 300).Size = SmallText;
        view.PresencePanel = PresenceTemplates.AddTracks(tracks, 18, 34, 518, new(76, row), scale: 1.04f);
        view.PresencePanel.HeadingLabel = tracks.Line("", 340, 6, 196, 21, SmallText, Weight.SemiBold, Palette.Mist, align: 1);

        // The tracks leave no room beside them: destroyed presence lies in a corner of the picture.
        var corner = root.Image("Destroyed", UiPictures.CellForm, 24, 80, 200, 42);
        corner.Color = Palette.Ink.WithAlpha(0.66f);
        corner.Node.Line("Destroyed", 10, 0, 86, 42, SmallText, Weight.Medium, Palette.Bone, align: 0);
        // The whole plate counts as the caption. The word and the row of presence are its
        // children, so they are shown and hidden with it.
        view.PresencePanel.DestroyedCaption = corner.Node;
        view.PresencePanel.DestroyedGrid = PresenceTemplates.AddPresenceRow(corner.Node, 98, 3, 96);
    }

    private static void AddGrowth(Node root, SpiritView view)
    {
        view.GrowthPanel = GrowthTemplates.CreateSigns(root, 28, 474, 276, 102);
        // The heading and the choice stand above the panel's own box, at 474 - 26 = 448, in the
        // gap under the rules, whose lower edge is at 432.
        view.GrowthPanel.HeadingLabel = view.GrowthPanel.Node.Caption("Growth", 6, -26, 270);
        view.GrowthPanel.HeadingLabel.Size = SmallText;
        // Shares the line with the heading: it starts at 104 and is aligned to the right, so the
        // heading has to stay short. A long choice shrinks instead of reaching over it.
        view.GrowthPanel.ChoiceLabel = view.GrowthPanel.Node.Line("", 104, -26, 170, 24, SmallText, Weight.SemiBold, Palette.Mist, align: 1);
        view.GrowthPanel.ChoiceLabel.MinimumSize = Palette.Caption;
    }

    private static void AddInnatePowers(Node root, SpiritView view)
    {
        var room = root.Box("Innate Powers", 340, 288, 534, 288);
        // The list grows with the powers in it, while the room around it stays as it is and tells
        // FitInside how much may be used. With the pivot at the top left, that corner stays put
        // when the list is resized. It is placed again because the pivot was changed after the
        // first placing.
        var list = view.InnatePowersPanel = room.Box("List", 0, 0, 534, 288);
        list.Rect!.Pivot = new(0, 1);
        list.Rect.Place(0, 0, 534, 288);
        list.Add<ColumnLayout>(column => (column.Spacing, column.FitsChildren) = (8, true));
        list.Add<FitInside>(fit => fit.Room = room.Rect!);
        (view.InnatePowerPrefab, view.FindSmallInnatePowerPrefab) = (InnatePowerTemplates.Single, InnatePowerTemplates.FindOneOfTwo);
    }

    /// <summary>Whole cards below the panel: it moves up to show them.</summary>
    private static void AddHand(Node root, SpiritView view)
    {
        // Room for the four cards with which a spirit begins, side by side. Their own places are wider than what is seen of them.
        const float scale = 0.6f, gap = 12, card = 500, width = card + 3 * (card * scale + gap), top = Height + 40;
        // One card keeps its full place of 500 and the other three add 500 * 0.6 + 12 = 312 each,
        // so the hand is 1436 wide. It is centred under the panel and begins at (900 - 1436) / 2 =
        // -268, well outside on both sides.
        var hand = root.Box("Hand", (Width - width) / 2, top, width, 700 * scale);
        var cards = hand.Cover("Cards");
        cards.Add<HandLayout>(l =>
        {
            l.RotationFactor = 0;
            l.YFactor = 0;
            // Negative, since the places are 500 wide but the cards are seen at 300: 12 - 500 *
            // 0.4 = -188. From one card to the next that makes 500 - 188 = 312, which leaves the
            // wanted gap of 12. The scale has to be the same as CardScale below.
            l.RegularSpacing = gap - card * (1 - scale);
            l.ChildAlignment = new(0.5f);
        });
        view.HandView = hand.Add<HandView>(v =>
        {
            v.CardParent = cards;
            v.ShowAllCards = true;
            v.ShowsPointedCardWhole = true;
            v.CardScale = scale;
            v.CardViewType = CardViewFactory.CardViewType.FullCardFront;
        });
        view.HandView.LocationButton = hand.Add<Button>();
    }

    /// <summary>Two in a line and large enough to be read: the player scrolls to the others.</summary>
    private static void AddHandBeside(Node root, SpiritView view)
    {
        const float left = Width + 24, width = 928, height = 876, inset = 10, gap = 18, bar = 28;
        // What is left of the width after the scroll bar, both insets and the gap is shared by two
        // cards: (928 - 28 - 20 - 18) / 2 = 431 for a card of 500, so 0.862.
        const float scale = (width - bar - 2 * inset - gap) / 2 / 500;
        // Starts above the panel by the inset, so that the first row of cards is level with the
        // panel's upper edge.
        var hand = root.Box("Hand", left, -inset, width, height);
        hand.Add<Mask>();
        hand.Add<Image>(static image => image.Color = Color.Clear);
        var cards = hand.Box("Cards", 0, 0, width / scale, height / scale);
        cards.Rect!.Pivot = new(0, 1);
        cards.Rect.Place(0, 0, width / scale, height / scale);
        // Here the box is scaled and not each card, so CardScale isn't set. Sizes inside it are
        // divided by the scale to come out as meant on the panel: a gap of 18 is written as about
        // 20.9.
        cards.LocalScale = new(scale);
        cards.Add<GridLayout>(grid =>
        {
            (grid.Cell, grid.Columns, grid.Spacing, grid.FitsChildren) = (new(500, 700), 2, gap / scale, true);
            grid.Padding = new(inset / scale);
        });
        var knob = hand.ScrollBar(width - 20, inset, height - 2 * inset);
        hand.Add<ScrollView>(scroll => (scroll.Content, scroll.VerticalKnob) = (cards.Rect, knob));
        view.HandView = hand.Add<HandView>(v =>
        {
            v.CardParent = cards;
            v.ShowAllCards = true;
            v.CardViewType = CardViewFactory.CardViewType.FullCardFront;
        });
    }

    private static void AddRatings(Node root, SpiritView view)
    {
        const float left = 568, top = 248, bars = 236, highest = 76, stretch = 2.2f, mostComplex = 105, line = 272;
        root.Caption("Complexity", left + 22, top + 14, 160);
        view.ComplexityLabel = root.Line("", left + 180, top + 12, 114, 24, TextSize, Weight.SemiBold, Palette.Gold, align: 1);
        root.Image("Complexity Scale", (Sprite?)null, left + 22, top + 44, line, 8).Color = Palette.Mist.WithAlpha(0.2f);
        var complexity = root.Box("Complexity Bar", left + 22, top + 44, 36, 8);
        complexity.Rect!.Pivot = new(0, 0.5f);
        complexity.Rect.Place(left + 22, top + 44, 36, 8);
        // The bar is stretched from its left end, so that a width of 105 fills the whole line of
        // 272. The 36 it starts with is seen as about 93.
        complexity.LocalScale = new(line / mostComplex, 1, 1);
        view.ComplexityImage = complexity.Show(null);
        view.ComplexityImage.Color = Palette.Gold;
        view.OffenseSummaryImage = AddBar(0, "Offense", Palette.Invader);
        view.ControlSummaryImage = AddBar(1, "Control", Palette.Slow);
        view.FearSummaryImage = AddBar(2, "Fear", Palette.Fear);
        view.DefenseSummaryImage = AddBar(3, "Defense", Palette.Veil);
        view.UtilitySummaryImage = AddBar(4, "Utility", Palette.Gold);

        Image AddBar(int i, string name, Color color)
        {
            float x = left + 14 + i * 58;
            root.Line(name, x - 4, top + bars + 56, 64, 22, 14, Weight.SemiBold, Palette.Mist);
            var bar = root.Box(name, x + 12, top + bars + 50 - highest, 32, highest);
            // Stands on its lower edge and is stretched upwards from there: 76 * 2.2 makes about
            // 167 at full height. Its foot is at 248 + 236 + 50 = 534, and the name is centred
            // below it.
            bar.Rect!.Pivot = new(0.5f, 0);
            bar.Rect.Place(x + 12, top + bars + 50 - highest, 32, highest);
            bar.LocalScale = new(1, stretch, 1);
            var image = bar.Show(null);
            image.Color = color;
            return image;
        }
    }

    /// <summary>One after the other, with the room that each needs.</summary>
    private static void AddStory(Node root, SpiritView view)
    {
        const float left = 36, top = 260, width = 500, height = 312;
        var room = root.Box("Texts", left, top, width, height);
        var list = room.Box("List", 0, 0, width, height);
        list.Rect!.Pivot = new(0, 1);
        list.Rect.Place(0, 0, width, height);
        list.Add<ColumnLayout>(column => (column.Spacing, column.FitsChildren) = (12, true));
        list.Add<FitInside>(fit => fit.Room = room.Rect!);
        view.StoryLabel = Add(null);
        view.SetupLabel = Add("Setup");
        view.PlayStyleLabel = Add("Play Style");

        // The order of the calls is the order in the column. Parts and labels begin with no
        // height, and the layouts give them what their text needs. The list as a whole is then
        // kept within the room by FitInside.
        Label Add(string? caption)
        {
            var part = list.Box(caption ?? "Story", 0, 0, width, 0);
            part.Add<ColumnLayout>(column => column.FitsChildren = true);

            if (caption != null)
                part.Caption(caption, 0, 0, width);

            var label = part.Label("Text", 0, 0, width, 0, TextSize);
            label.Leading = TextLeading;
            return label;
        }
    }

    /// <summary>Long rules reach up over the picture.</summary>
    private static Label AddRules(Node root)
    {
        const float left = 15, bottom = 432, width = 302, height = 122, edge = 19, above = 10;
        var ground = root.Box("Rules", left, bottom - height, width, height);
        // The pivot is at the lower left, so the box keeps its foot at 432 and grows upwards. It
        // begins at 310, and the picture ends at 298: more than 12 units of growth cover part of
        // it.
        ground.Rect!.Pivot = new(0, 0);
        ground.Rect.Place(left, bottom - height, width, height);
        ground.Show(Assets.Sprite(UiPictures.CellForm)).Color = Color.Hex("102A33");
        var text = ground.Cover("Text");
        (text.Rect!.SizeDelta, text.Rect.AnchoredPosition) = (new(-2 * edge, -2 * above), default);
        var label = text.Add<Label>(l =>
        {
            l.Size = TextSize;
            l.MinimumSize = 14.5f;
            l.Leading = TextLeading;
        });
        ground.Add<GrowingText>(growing => growing.Label = label);
        return label;
    }
}
