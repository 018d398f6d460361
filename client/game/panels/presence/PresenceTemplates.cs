/*
 * Builds the sheet on which PresencePanel shows a spirit's tracks, from nodes with fixed measures.
 * Create picks a wide or a narrow layout; both make the ground, add the panel through AddTracks
 * and then hang the destroyed row and the button on that view. The spaces come later:
 * PresencePanel makes them from the Space template when it is configured with a spirit, and calls
 * back here for lines and presence. The view's nodes must therefore be set before its Configure
 * runs.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sheet with a spirit's presence tracks, and the spaces of these.</summary>
internal static class PresenceTemplates
{
    /// <summary>
    /// The unscaled side. PresencePanel multiplies it by NodeScale to place the spaces and scales
    /// the nodes themselves by the same factor, so both stay in step.
    /// </summary>
    public const float NodeSide = 54;

    /// <summary>Of all sheets that may lie over cards.</summary>
    public static readonly Color SheetGround = Color.Hex("0D262F");

    /// <summary>Presence on a track, as large as its space allows.</summary>
    private const float PresenceScale = 0.84f;
    /// <summary>
    /// Raises the presence above the middle of its space.
    /// </summary>
    private const float PresenceHeight = 11;

    private const float NarrowestNames = 700;

    private static readonly Template<PresenceTrackNodeView> Space = new("Space", root =>
    {
        const float rim = 2, value = 36, pair = 26;
        root.Rect!.SetSize(NodeSide, NodeSide);
        var view = root.Add<PresenceTrackNodeView>();
        view.LiftedLight = root.Cover("Lifted", -14).Show(Assets.Sprite(UiPictures.Halo)).Node;
        view.LiftedLight.Get<Image>()!.Color = Palette.Gold.WithAlpha(0.7f);
        // The first light runs between full and faint Veil; the second has the same colour at both
        // ends and so stays an even gold.
        view.HighlightGraphics = [AddLight(root, Palette.Veil, Palette.Veil.WithAlpha(0.2f)), AddLight(root, Palette.Gold, Palette.Gold)];
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.Disc));
        (ground.Color, ground.CatchesPointer) = (Palette.Ink, true);
        view.GroundImage = root.Cover("Inside", rim).Show(Assets.Sprite(UiPictures.Disc));
        view.BorderImage = root.Cover("Border", rim).Show(Assets.Sprite(UiPictures.Ring));
        view.PresenceParent = root.Cover("Presence");
        view.PresenceParent.Rect!.AnchoredPosition = new(0, PresenceHeight);
        view.PresenceParent.LocalScale = new(PresenceScale);

        // Hits go through to the presence.
        view.Value = root.Cover("Value");
        view.SmallGround = view.Value.Cover("Ground", 3).Show(Assets.Sprite(UiPictures.Disc)).Node;
        view.SmallGround.Get<Image>()!.Color = Palette.Ink;
        view.SmallGround.Cover("Rim").Show(Assets.Sprite(UiPictures.Ring)).Color = Palette.Mist.WithAlpha(0.5f);
        // Centred: (54 - 36) / 2 leaves 9 on each side.
        view.MainImage = view.Value.Image("Icon", (Sprite?)null, (NodeSide - value) / 2, (NodeSide - value) / 2, value, value);
        view.MainLabel = view.Value.Line("", 0, 0, NodeSide, NodeSide, 29, Weight.Bold, Color.White);
        // Left edges at 3 and 54 - 26 - 3 = 25. The first icon ends at 29, so the two overlap by
        // 4.
        view.DoubleIcons = [.. new[] { 3, NodeSide - pair - 3 }.Select(left => view.Value.Image("Icon", (Sprite?)null, left, (NodeSide - pair) / 2, pair, pair))];
        // A child of the first icon: it goes wherever that one goes and is hidden with it.
        view.DoubleIconLabel = view.DoubleIcons[0].Node.Line("", 0, 0, pair, pair, 25, Weight.Bold, Color.White);
        // The label lies inside the tooltip, so its text is seen only while the tooltip is open.
        view.BottomLabel = AddTooltip(root);
        return view;
    });

    /// <summary>Tracks at the left; what is destroyed, and the button, at the right.</summary>
    public static PresencePanel Create(Node parent, float left, float top, float width, float height)
    {
        if (width < NarrowestNames)
            return CreateNarrow(parent, left, top, width, height);

        const float names = 122, side = 128;
        var root = AddSheet(parent, left, top, width, height);
        // Both rows are centred together, then moved down by 4. A height of 200 gives row = 96 and
        // first = 29; the second row runs from 125 to 179, which leaves 21 below.
        float row = height / 2 - 4, first = (height - row - NodeSide) / 2 + 4;
        // The tracks get what names and side column leave: 442 of 700. The 84 is only the widest
        // step; with six columns PresencePanel closes it to (442 - 54) / 5 = 77.6. The names below
        // use the same first and row, or they would no longer stand beside their tracks.
        var view = AddTracks(root, names, first, width - names - side - 8, new(84, row), scale: 1);
        AddName(root, first, "Energy");
        AddName(root, first + row, "Cards");
        // Stays empty unless the spirit has a presence limit; PresencePanel writes it. The narrow
        // sheet has no such label.
        view.HeadingLabel = root.Line("", width - side, 8, side - 10, 20, Palette.Caption, Weight.SemiBold, Palette.Bone, align: 0);
        AddDestroyed(root, view, "Destroyed", new(width - side, 28), new(width - side, 46), side - 10);
        AddSpecialPlace(root, view, width - side, 82, side - 10);
        AddReposition(root, view, width - side + 8, height - 59, side - 18, 50);
        return view;
    }

    /// <summary>Signs instead of names, and everything else in a line at the foot.</summary>
    private static PresencePanel CreateNarrow(Node parent, float left, float top, float width, float height)
    {
        // The rows don't follow the height here. The second one ends at 20 + 55 + 42.12 = 117.12
        // and the destroyed row begins at height - 38, so a sheet lower than about 156 makes them
        // overlap.
        const float names = 46, first = 20, row = 55, scale = 0.78f, side = NodeSide * scale;
        var root = AddSheet(parent, left, top, width, height);
        var view = AddTracks(root, names, first, width - names - 12, new(70, row), scale);
        root.Image("Energy", "icons/Energy", 10, first + side / 2 - 14, 28, 28);
        root.Image("Cards", "icons/CardPlayThisTurn", 10, first + row + side / 2 - 14, 28, 28);
        // The row starts at 92 and ends at width - 198, 18 before the button.
        AddDestroyed(root, view, "Destroyed", new(12, height - 28), new(92, height - 38), width - 290);
        AddReposition(root, view, width - 180, height - 33, 172, 29);
        return view;
    }

    /// <summary>Only the tracks, on whatever lies below.</summary>
    public static PresencePanel AddTracks(Node root, float left, float top, float width, Vector2 step, float scale)
    {
        // Leaves DestroyedGrid unset, yet PresencePanel.Configure empties it without a null check:
        // a caller has to set it first. Caption, heading, special place and button may stay null.
        var view = root.Add<PresencePanel>();
        view.Tracks = root.Box("Tracks", left, top, width, step.Y * 2);
        view.Spacing = step;
        view.NodeScale = scale;
        view.PresenceTrackNodeViewPrefab = Space;
        return view;
    }

    /// <summary>A row that closes up when it is full.</summary>
    public static Node AddPresenceRow(Node parent, float left, float top, float width)
    {
        const float scale = 0.6f;
        // Widened by 1 / scale so that the scaled row is as wide as asked: 118 becomes 196.7 and
        // shrinks back to 118. The height of 60 shows as 36.
        var row = parent.Box("Presence", left, top, width / scale, 60);
        // From the upper left corner the row shrinks without moving away from it. Place follows
        // because the box was first laid out with another pivot.
        row.Rect!.Pivot = new(0, 1);
        row.Rect.Place(left, top, width / scale, 60);
        row.LocalScale = new(scale);
        row.Add<HandLayout>(l =>
        {
            l.RotationFactor = 0;
            l.YFactor = 0;
            l.ChildAlignment = new(0, 0.5f);
        });
        return row;
    }

    /// <summary>As on the flat map, and it can be dragged from here.</summary>
    /// <param name="presence">Of any spirit.</param>
    /// <param name="parent">Its middle is the place.</param>
    /// <param name="lights">Show that it can be moved.</param>
    public static PieceView? CreatePresence(PresenceController presence, Node parent, HighlightGraphic?[] lights)
    {
        var view = PieceViewFactory.CreatePieceView(presence, parent, use3D: false);

        // The factory may have no view for this presence; nothing is set up then, and the caller
        // gets null.
        if (view == null)
            return null;

        view.Node.Name = presence.Identifier!;
        // Set before UpdateInteractions, so that the update already finds the lights.
        view.HighlightGraphics = lights;
        view.UpdateInteractions();
        return view;
    }

    /// <summary>
    /// Left and top are the middle of the row's first space, and the length reaches the middle of
    /// its last one. Half the thickness of 3 is taken off the top to centre the line.
    /// </summary>
    public static void AddLine(Node tracks, SpiritController spirit, float length, float left, float top)
    {
        var line = tracks.Image("Line", (Sprite?)null, left, top - 1.5f, length, 3);
        line.Color = Palette.OfSpirit(spirit.Identifier).WithAlpha(0.5f);
    }

    private static Node AddSheet(Node parent, float left, float top, float width, float height)
    {
        var root = parent.Box("Presence", left, top, width, height);
        // Takes the pointer, so that a hit between the spaces stays on the sheet.
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm));
        (ground.Color, ground.CatchesPointer) = (SheetGround, true);
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.5f);
        return root;
    }

    /// <summary>
    /// Top is that of the track's spaces; the two lines end at 48, within the 54 of a space.
    /// </summary>
    private static void AddName(Node root, float top, string name)
    {
        root.Line(name, 24, top + 6, 96, 24, Palette.SmallestRules, Weight.SemiBold, Palette.Bone, align: 0);
        root.Line("per turn", 24, top + 28, 96, 20, Palette.Caption, Weight.Regular, Palette.Mist, align: 0);
    }

    private static void AddDestroyed(Node root, PresencePanel view, string name, Vector2 caption, Vector2 row, float width)
    {
        // Kept as a node because PresencePanel switches it off while nothing is destroyed.
        view.DestroyedCaption = root.Line(name, caption.X, caption.Y, 90, 20, Palette.Caption, Weight.Medium, Palette.Mist, align: 0).Node;
        // Emptied at each update of the panel: whatever else is put in here is lost.
        view.DestroyedGrid = AddPresenceRow(root, row.X, row.Y, width);
    }

    /// <summary>Only spirits with a rule for it have one.</summary>
    private static void AddSpecialPlace(Node root, PresencePanel view, float left, float top, float width)
    {
        var place = root.Box("Special Place", left, top, width, 36);
        // The row's scaled height, 60 * 0.6 = 36, fills the place exactly.
        view.SpecialRuleLocationView = place.Add<SpecialRuleLocationView>(special => special.OverflowPresenceParent = AddPresenceRow(place, 0, 0, width));
    }

    private static void AddReposition(Node root, PresencePanel view, float left, float top, float width, float height)
    {
        var button = root.Image("Reposition", UiPictures.ChipForm, left, top, width, height);
        (button.Color, button.CatchesPointer) = (Palette.Tide, true);
        button.Node.Cover("Edge").Show(Assets.Sprite(UiPictures.ChipRim)).Color = Palette.Veil;
        view.RepositionButtonLabel = button.Node.Cover("Text", 3).Add<Label>(label =>
        {
            label.Size = Palette.Caption;
            label.Weight = Weight.SemiBold;
            label.Leading = 1.15f;
            label.CatchesPointer = false;
            label.Alignment = new(0.5f);
        });
        view.RepositionButton = button.Node.Add<Button>(b => b.Bindings.Add((view, view.RepositionClicked)));
        // Passed as a method, so the text can follow the mode. It reads RepositionButtonLabel,
        // which must be set by then.
        TextTooltip.Add(button.Node, view.DescribeReposition);
        // Hidden until a decision offers presence that is on the island; PresencePanel shows it
        // then.
        button.Node.SetActive(false);
    }

    /// <summary>Around a space whose presence can be taken, or was clicked and waits for a land.</summary>
    private static HighlightGraphic AddLight(Node root, Color from, Color to)
    {
        var node = root.Cover("Highlight", -15);
        node.SetActive(false);
        node.Show(Assets.Sprite(UiPictures.Halo));
        // The inset of 12 counts from the halo, which reaches 15 beyond the space, so the ring
        // lies 3 outside its edge.
        node.Cover("Ring", 12).Show(Assets.Sprite(UiPictures.Ring)).Color = from;
        return node.Add<HighlightGraphic>(h => (h.HighlightStartColor, h.HighlightEndColor) = (from, to));
    }

    /// <summary>What the space gives, in words.</summary>
    private static Label AddTooltip(Node root)
    {
        const float width = 170, height = 66;
        var tooltip = Node.Ui("Tooltip", root);
        tooltip.Rect!.SetSize(width, height);
        tooltip.Show(Assets.Sprite("frames/tooltip"));
        // The side is chosen at each showing: below for a space above the middle, where y is
        // positive, otherwise above.
        root.AddTooltip(tooltip).OnShow += () => tooltip.HangOn(below: root.Position.Y > 0, gap: 4);
        return tooltip.Cover("Text", 6).Add<Label>(label =>
        {
            label.Size = 17;
            label.MinimumSize = Palette.Caption;
            label.Leading = 1.15f;
            label.Alignment = new(0.5f);
            label.CatchesPointer = false;
        });
    }
}
