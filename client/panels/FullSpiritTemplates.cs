/*
 * Builds the node trees for the two faces of a full-size spirit panel, 900 by 600, as templates
 * with a SpiritView on the root. Both faces take the same path: Begin sets the size and adds
 * shadow, view, art and frame, the Add methods place their parts at fixed coordinates, and End
 * lays a dimmer over the result. Parts are handed over through fields of the view, several of
 * which SpiritView.Configure later fills from a spirit. A field that a face leaves null is a part
 * it lacks, and Configure passes over it.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Both sides of a spirit's panel at full size: everything about the spirit, and its story.</summary>
internal static class FullSpiritTemplates
{
    private const float Width = 900, Height = 600;
    private const float TextSize = 18;

    /// <summary>
    /// Two columns: picture, rules and growth lie between x 16 and 316, the presence tracks above
    /// the innate powers between 330 and 884. The hand hangs below the panel's own 600 units.
    /// </summary>
    public static readonly Template<SpiritView> Front = new("SpiritPanelFront", root =>
    {
        var view = Begin(root, "frames/spirit-panel-front", new(16, 72), new(300, 226));
        view.EmblemImage = root.Image("Emblem", (Sprite?)null, 16, 14, 44, 44);
        view.TitleLabel = root.Line("", 70, 12, 560, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.TitleLabel.MinimumSize = 24;
        (view.EnergyView, view.EnergyLabel) = AddNumber(root, 648, "Energy", "Energy", Palette.Gold);
        (view.EnergyPerTurnView, view.EnergyPerTurnLabel) = AddNumber(root, 728, "Energy", "per turn", Palette.Gold);
        (view.CardPlaysPerTurnView, view.CardPlaysPerTurnLabel) = AddNumber(root, 808, "CardPlayThisTurn", "plays", Palette.Bone);
        AddTracks(root, view);
        AddRules(root, view);
        AddGrowth(root, view);
        AddInnatePowers(root, view);
        AddHand(root, view);
        return End(root, view);
    });

    public static readonly Template<SpiritView> Back = new("SpiritPanelBack", root =>
    {
        var view = Begin(root, "frames/spirit-panel-back", new(16, 16), new(868, 220));
        view.MainImageBack = view.MainImage;
        // ShowLook gives a sprite to MainImage when that field is set. With the art moved to
        // MainImageBack and this field cleared, Configure leaves the picture of this side alone.
        view.MainImage = null;
        // Covers the lowest 60 units of the art, which ends at 16 + 220 = 236, so that title and
        // artist stay readable on it.
        var shade = root.Image("Shade", (Sprite?)null, 16, 176, 868, 60);
        shade.Color = Palette.Ink.WithAlpha(0.6f);
        view.TitleLabel = root.Line("", 36, 180, 620, 52, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.ArtistLabel = root.Line("", 660, 192, 206, 30, Palette.Caption, Weight.Medium, Palette.Mist, align: 1);
        // The three parts follow each other with 6 units between them: 256 to 360, 366 to 456 and
        // 462 to 580. A change to one height has to move the parts below it.
        view.StoryLabel = AddPart(root, 256, 104, caption: null);
        view.SetupLabel = AddPart(root, 366, 90, "Setup");
        view.PlayStyleLabel = AddPart(root, 462, 118, "Play Style");
        AddRatings(root, view);
        return End(root, view);
    });

    /// <summary>
    /// Has to run before the Add methods, because it creates the view they write to. The layers are
    /// stacked in the order of creation, from the shadow up to the edge.
    /// </summary>
    private static SpiritView Begin(Node root, string frame, Vector2 artPlace, Vector2 artSize)
    {
        root.Rect!.SizeDelta = new(Width, Height);
        root.Add<CanvasGroup>(group => group.Flatten = true);
        // The negative inset lets the shadow reach beyond the panel on its sides.
        root.Cover("Shadow", -UiPictures.FullShadowRoom).Show(Assets.Sprite(UiPictures.FullCardShadow));
        var view = root.Add<SpiritView>();
        view.MainImage = root.Image("Art", (Sprite?)null, artPlace.X, artPlace.Y, artSize.X, artSize.Y);
        view.MainImage.Cover = true;
        view.MainImageAtlas = Assets.Atlas(UiPictures.WideArt);
        root.Cover("Frame").Show(Assets.Sprite(frame)).CatchesPointer = true;
        // The edge is a picture of its own, named after the frame with "-edge" added, so that
        // ShowLook can tint it in the spirit's colour without tinting the frame.
        view.SpiritColorGraphics = [root.Cover("Edge").Show(Assets.Sprite(frame + "-edge"))];
        return view;
    }

    /// <summary>
    /// Has to run last, so that the dimmer lies above the parts added before it.
    /// </summary>
    private static SpiritView End(Node root, SpiritView view)
    {
        view.DimmerImage = root.Cover("Dimmer").Show(Assets.Sprite(UiPictures.WideCardForm));
        // With an alpha of 0 the dimmer is there but can't be seen until something raises it.
        view.DimmerImage.Color = Color.Black.WithAlpha(0);
        return view;
    }

    /// <summary>
    /// The name serves both as the node's name and as the word under the number. The label comes
    /// back empty, and the view sits on the whole cell, not on the number alone. Cells are 74 wide
    /// and the callers place them 80 apart, which leaves 6 between neighbours.
    /// </summary>
    private static (BaseView View, Label Label) AddNumber(Node root, float left, string icon, string name, Color color)
    {
        var cell = root.Image(name, UiPictures.CellForm, left, 6, 74, 56);
        cell.Color = Color.Hex("17343D");
        cell.Node.Image("Sign", "icons/" + icon, 6, 5, 26, 26);
        var label = cell.Node.Line("", 34, 4, 38, 28, 22, Weight.Bold, color, align: 0);
        cell.Node.Line(name, 0, 32, 74, 20, 13, Weight.SemiBold, Palette.Mist);
        return (cell.Node.Add<BaseView>(), label);
    }

    private static void AddTracks(Node root, SpiritView view)
    {
        const float left = 330, top = 72, row = 94;
        // The tracks, the heading and the row of destroyed presence share one right edge inside
        // this box: 18 + 518, 340 + 196 and 380 + 156 all give 536.
        var tracks = root.Box("Presence", left, top, 554, 196);
        tracks.Caption("Energy per turn", 18, 6, 300);
        tracks.Caption("Card plays", 18, 6 + row, 300);
        // The same row height of 94 moves the second caption and the second track, so both stay
        // together if it changes.
        view.PresencePanel = PresenceTemplates.AddTracks(tracks, 18, 34, 518, new(76, row), scale: 1.04f);
        view.PresencePanel.HeadingLabel = tracks.Line("", 340, 6, 196, 21, Palette.Caption, Weight.SemiBold, Palette.Mist, align: 1);
        view.PresencePanel.DestroyedGrid = PresenceTemplates.AddPresenceRow(tracks, 380, row - 6, 156);
    }

    /// <summary>They stand on a leaf that rises over the picture if they are long.</summary>
    private static void AddRules(Node root, SpiritView view)
    {
        const float width = 300, height = 122;
        var leaf = root.Image("Special Rules", UiPictures.CellForm, 16, 310, width, height);
        leaf.Color = Color.Hex("102A33");
        // The pivot goes to the lower left corner, so a taller leaf grows upwards from its foot at
        // 310 + 122 = 432. Where a rect stands depends on its pivot, so Place follows once more to
        // put the leaf back on the same spot.
        leaf.Node.Rect!.Pivot = new(0, 0);
        leaf.Node.Rect.Place(16, 310, width, height);
        view.SpecialRulesLabel = leaf.Node.Label("Text", 0, 0, 0, 0, TextSize);
        (view.SpecialRulesLabel.MinimumSize, view.SpecialRulesLabel.Leading) = (Palette.Caption, 1.25f);
        // The label was made without a size and takes that of the leaf, less 16 on the left and
        // right and 8 above and below: 268 by 106 at first. It grows along with the leaf.
        view.SpecialRulesLabel.Node.Rect!.Fill().SizeDelta = new(-32, -16);
        view.RisingRules = leaf.Node.Rect;
    }

    private static void AddGrowth(Node root, SpiritView view)
    {
        view.GrowthPanel = GrowthTemplates.CreateSigns(root, 28, 474, 276, 102);
        view.GrowthPanel.HeadingLabel = view.GrowthPanel.Node.Caption("Growth", 6, -26, 270);
    }

    private static void AddInnatePowers(Node root, SpiritView view)
    {
        var room = root.Box("Innate Powers", 340, 288, 534, 288);
        // The list gets taller with its children, while the room around it keeps its 534 by 288.
        // FitInside needs that fixed node to measure the list against. The pivot in the upper left
        // corner holds the first power in place.
        var list = view.InnatePowersPanel = room.Box("List", 0, 0, 534, 288);
        list.Rect!.Pivot = new(0, 1);
        list.Rect.Place(0, 0, 534, 288);
        list.Add<ColumnLayout>(column => (column.Spacing, column.FitsChildren) = (8, true));
        list.Add<FitInside>(fit => fit.Room = room.Rect!);
        (view.InnatePowerPrefab, view.SmallInnatePowerPrefab) = (InnatePowerTemplates.Single, InnatePowerTemplates.OneOfTwo);
    }

    /// <summary>Whole cards below the panel: it moves up to show them.</summary>
    private static void AddHand(Node root, SpiritView view)
    {
        // Room for the four cards with which a spirit begins, side by side. Their own places are wider than what is seen of them.
        const float scale = 0.72f, gap = 12, card = 500, width = card + 3 * (card * scale + gap), top = Height + 40;
        // The width is 500 + 3 * (360 + 12) = 1616, more than the panel's 900, so the left edge
        // lies at -358 and the hand sticks out equally on both sides.
        var hand = root.Box("Hand", (Width - width) / 2, top, width, 700 * scale);
        var cards = hand.Cover("Cards");
        // Places are 500 wide but cards are drawn 360 wide, so the spacing is negative: 12 - 140 =
        // -128. From one card to the next that makes 372, a drawn card and its gap.
        cards.Add<HandLayout>(l => (l.RotationFactor, l.YFactor, l.RegularSpacing, l.ChildAlignment) = (0, 0, gap - card * (1 - scale), new(0.5f)));
        view.HandView = hand.Add<HandView>(v =>
            (v.CardParent, v.ShowAllCards, v.CardScale, v.CardViewType) = (cards, true, scale, CardViewFactory.CardViewType.FullCardFront));
        view.HandView.LocationButton = hand.Add<Button>();
    }

    private static void AddRatings(Node root, SpiritView view)
    {
        const float left = 568, top = 248, bars = 236, highest = 76;
        root.Caption("Complexity", left + 22, top + 14, 160);
        view.ComplexityLabel = root.Line("", left + 180, top + 12, 114, 24, TextSize, Weight.SemiBold, Palette.Gold, align: 1);
        var line = root.Box("Complexity Bar", left + 22, top + 44, 36, 8);
        // The pivot at the left end lets the line grow to the right when its width is changed, and
        // Place restores its position afterwards.
        line.Rect!.Pivot = new(0, 0.5f);
        line.Rect.Place(left + 22, top + 44, 36, 8);
        view.ComplexityImage = line.Show(Assets.Sprite(UiPictures.RowForm));
        view.ComplexityImage.Color = Palette.Gold;
        view.OffenseSummaryImage = AddBar(0, "Offense", Palette.Invader);
        view.ControlSummaryImage = AddBar(1, "Control", Palette.Slow);
        view.FearSummaryImage = AddBar(2, "Fear", Palette.Fear);
        view.DefenseSummaryImage = AddBar(3, "Defense", Palette.Veil);
        view.UtilitySummaryImage = AddBar(4, "Utility", Palette.Gold);

        // Bars stand 58 apart, the first at x 594. Bar and word share the same middle, x + 28.
        // Each bar is built at the full height of 76 and without a sprite.
        Image AddBar(int i, string name, Color color)
        {
            float x = left + 14 + i * 58;
            root.Line(name, x - 4, top + bars + 56, 64, 22, 13, Weight.SemiBold, Palette.Mist);
            var bar = root.Box(name, x + 12, top + bars + 50 - highest, 32, highest);
            // Pivot at the foot: with another height the bar still stands on the line at 534, just
            // above its word at 540.
            bar.Rect!.Pivot = new(0.5f, 0);
            bar.Rect.Place(x + 12, top + bars + 50 - highest, 32, highest);
            var image = bar.Show(null);
            image.Color = color;
            return image;
        }
    }

    /// <summary>
    /// The height counts the caption too. "Setup" with 90 leaves 68 for its text, which begins 22
    /// lower, while the story without a caption keeps its full 104.
    /// </summary>
    private static Label AddPart(Node root, float top, float height, string? caption)
    {
        const float left = 36, width = 500, captionHeight = 22;

        if (caption != null)
            root.Caption(caption, left, top, width);

        float above = caption == null ? 0 : captionHeight;
        return AddText(root, left, top + above, width, height - above);
    }

    /// <summary>
    /// Text starts at 18 and may go down to 12 where it is too long for its box.
    /// </summary>
    private static Label AddText(Node root, float left, float top, float width, float height)
    {
        var label = root.Label("Text", left, top, width, height, TextSize);
        (label.MinimumSize, label.Leading) = (12, 1.25f);
        return label;
    }
}
