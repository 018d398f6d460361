/*
 * Defines the templates from which spirits, boards and the island are made, and the measures by
 * which they are laid out. Each template pairs a name with a build method that fills a root node
 * and sets the fields of its view; pictures that depend on the spirit, the board or the map are
 * left empty at first. The island gets the other two templates and can make boards and spirits
 * from them. The functions for sizes and places turn shelf positions and board shapes into canvas
 * units, and have to agree with what the build methods set up.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds what can be moved on the new-game screen: the island, its boards and the spirits.</summary>
internal static class NewGameTemplates
{
    /// <summary>Of a board, on an island that isn't enlarged.</summary>
    public const float SideLength = 220;

    /// <summary>
    /// Turns lengths of BoardShapes into canvas units, so that a side of BalancedSideLength becomes
    /// 220. Boards, their lights and the neighbour positions share this factor; with different ones
    /// they would no longer meet.
    /// </summary>
    public const float UnitsPerLength = SideLength / BoardShapes.BalancedSideLength;

    public static readonly Template<NewGameSpiritItemView> Spirit = new("Spirit", BuildSpirit);
    public static readonly Template<IslandBoardView> Board = new("Board", BuildBoard);
    /// <summary>
    /// BuildIsland reads Spirit and Board. Static fields are set in the order of the text, so both
    /// stand before this one.
    /// </summary>
    public static readonly Template<NewGameIslandView> Island = new("Island View", BuildIsland);

    private const int MostBoards = 4;

    /// <summary>The height of the usual boards as a share of their side.</summary>
    private const float Slope = 0.8660254f;

    // The shelf of spirits, two in a row.
    private const float ColumnStep = 184, RowStep = 168;
    /// <summary>
    /// Five rows of 168 take 840 of the shelf's 850 and hold ten spirits. Eleven need six rows, so
    /// FindShelfScale gives 5 / 6 = 0.83. With none, the division by zero gives infinity, and Min
    /// turns that into 1.
    /// </summary>
    private const int UsualRows = 5;

    /// <summary>The middle of a tile, from the upper left corner of the shelf.</summary>
    public static Vector2 FindTilePlace(int index) =>
        new(NewGamePictures.TileSize.X / 2 + index % 2 * ColumnStep, -NewGamePictures.TileSize.Y / 2 - index / 2 * RowStep);

    /// <summary>With more spirits than usual all tiles are smaller.</summary>
    public static float FindShelfScale(int count) => Math.Min(1, UsualRows / MathF.Ceiling(count / 2f));

    /// <summary>The place of a spirit that stands on the island.</summary>
    public static void AddEmptyPlace(Node parent, string spirit, Vector2 place)
    {
        var node = AddTileNode(parent, "Place of " + spirit);
        // Expects a position as FindTilePlace returns it, counted from the upper left corner.
        node.Rect!.AnchoredPosition = place;
        // The art and the rim are faint, to set the place apart from a tile. If there is no atlas,
        // the sprite passed on is null.
        node.Cover("Art").Show(Assets.Atlas(NewGamePictures.Tiles)?[spirit]).Color = Color.White.WithAlpha(0.3f);
        node.Cover("Rim").Show(Assets.Sprite(NewGamePictures.TileRim)).Color = Palette.OfSpirit(spirit).WithAlpha(0.45f);
        node.Line("On the island", 4, 0, NewGamePictures.TileSize.X - 8, NewGamePictures.TileSize.Y, 17, Weight.SemiBold, Palette.Bone);
    }

    /// <summary>On the shelf. The usual boards lean: side by side they need less room than they are wide.</summary>
    public static Vector2 GetBoardSize(bool isThematic) => isThematic
        ? new Vector2(BoardShapes.ThematicWidth, BoardShapes.ThematicHeight) * UnitsPerLength
        : new(SideLength, SideLength * Slope);

    /// <summary>So far a row of boards is wider than they need side by side.</summary>
    public static float GetLean(bool isThematic) => isThematic ? 0 : SideLength / 2;

    /// <summary>Along a row, so that two sides lie so far apart.</summary>
    public static float FindBoardGap(bool isThematic, float distance) => isThematic ? distance : distance / Slope;

    /// <summary>
    /// The anchors are at the upper left corner, with y negative downwards. Index 3 of
    /// FindTilePlace is in the second column and second row: 184 to the right of the first tile and
    /// 168 below it.
    /// </summary>
    private static Node AddTileNode(Node parent, string name)
    {
        var node = Node.Ui(name, parent);
        node.Rect!.AnchorMin = new(0, 1);
        node.Rect.AnchorMax = new(0, 1);
        node.Rect.SizeDelta = NewGamePictures.TileSize;
        return node;
    }

    private static NewGameSpiritItemView BuildSpirit(Node root)
    {
        var view = root.Add<NewGameSpiritItemView>();
        // Same anchors and size as in AddTileNode, set here again because the template supplies
        // the root. If they differ, a tile no longer covers its place.
        root.Rect!.AnchorMin = new(0, 1);
        root.Rect.AnchorMax = new(0, 1);
        root.Rect.SizeDelta = NewGamePictures.TileSize;
        view.ShowFullSpirit = root.Add<ShowFullSpirit>(full => full.AllowLeftClick = true);
        // A spirit has two faces under one root: this tile, and the medal with its name plate
        // below. The controller calls ShowOnIsland when it puts the spirit on a board.
        view.Tile = root.Cover("Tile");
        view.MainImageAtlas = Assets.Atlas(NewGamePictures.Tiles);
        view.Tile.Cover("Ground").Show(Assets.Sprite(NewGamePictures.TileGround));
        // Has no sprite yet, as the template doesn't know the spirit. The atlas is kept in the
        // view to supply it.
        view.MainImage = view.Tile.Cover("Art").Show(null);
        view.MainImage.CatchesPointer = true;
        view.Tile.Cover("Shade").Show(Assets.Sprite(NewGamePictures.TileShade));
        var rim = view.Tile.Cover("Rim").Show(Assets.Sprite(NewGamePictures.TileRim));
        view.TitleLabel = view.Tile.Label("Title", 12, 98, 156, 44, 18, Weight.SemiBold, Color.White);
        view.TitleLabel.Alignment = new(0, 0);
        view.TitleLabel.Leading = 1.15f;
        view.TitleLabel.MinimumSize = Palette.Caption;
        view.ComplexityDots = [.. Enumerable.Range(0, 3).Select(i => AddDot(view.Tile, 128 + i * 13))];

        view.Medal = Node.Ui("Medal", root);
        view.MedalImage = view.Medal.Show(null);
        view.MedalImage.CatchesPointer = true;
        view.Medal.Rect!.SizeDelta = new(114);
        var ring = view.Medal.Cover("Rim", -5).Show(Assets.Sprite(NewGamePictures.MedalRim));
        var plate = Node.Ui("Plate", view.Medal);
        plate.Rect!.SizeDelta = new(190, 34);
        // Counted from the middle of the medal, which reaches down to -57. The plate is 34 high
        // and so lies between -67 and -101, 10 below the medal.
        plate.Rect.AnchoredPosition = new(0, -84);
        plate.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink.WithAlpha(0.92f);
        view.MedalLabel = plate.Cover("Name").Add<Label>(l =>
        {
            l.Size = 17;
            l.Weight = Weight.SemiBold;
            l.Color = Palette.Bone;
            l.CatchesPointer = false;
        });
        (view.MedalLabel.Wraps, view.MedalLabel.Alignment) = (false, new(0.5f));
        // The rims of both faces are in one list, so that the colour of the spirit can be given to
        // them together.
        view.SpiritColorGraphics = [rim, ring];

        view.ProgressionIndicator = root.Box("Progression", 10, 10, 30, 30);
        view.ProgressionIndicator.Show(Assets.Sprite(UiPictures.Dot)).CatchesPointer = true;
        view.ProgressionIndicator.Image("Sign", "icons/GainPowerCard", 3, 3, 24, 24);
        TextTooltip.Add(view.ProgressionIndicator, static () => ("Power cards in a fixed order", "Whenever this spirit gains a card, it gets the next one from a list that suits it. Click the spirit to change this."));
        return view;
    }

    /// <summary>
    /// Two dots in one: a ground 12 wide and, 2 further in, a white dot 8 wide. The inner one is
    /// returned, so changes to ComplexityDots leave the ground as it is. The three start at 128,
    /// 141 and 154.
    /// </summary>
    private static Image AddDot(Node tile, float left)
    {
        tile.Image("Dot", UiPictures.Dot, left, 12, 12, 12);
        return tile.Image("Complexity", NewGamePictures.WhiteDot, left + 2, 14, 8, 8);
    }

    /// <summary>
    /// Returned as an IslandBoardView, the type of the template that the island takes, though the
    /// component is a NewGameBoardItemView with a spirit and a turn button.
    /// </summary>
    private static IslandBoardView BuildBoard(Node root)
    {
        // Starts with the size of the usual boards, 220 by 220 * 0.866 = 190.5. The lean of 110
        // isn't part of it; GetLean gives that for a whole row.
        root.Rect!.SizeDelta = GetBoardSize(isThematic: false);
        root.Add<CanvasGroup>(group => group.Flatten = true);
        var view = root.Add<NewGameBoardItemView>();
        view.UnitsPerLength = UnitsPerLength;
        view.ClickImage = Node.Ui("Ground", root).Add<Image>(image => image.Color = Color.Clear);
        view.ShowFullIslandBoard = root.Add<ShowFullIslandBoard>(full => (full.MainView, full.AllowLeftClick) = (view, true));
        view.Halo = Node.Ui("Halo", root).Show(null);
        view.MainImage = Node.Ui("Picture", root).Show(null);
        // The order matters to whoever reads by index: the lights of the sides come first, each at
        // the number of its side, and the one for a spirit is last, at index OceanSide.
        view.HighlightGraphics = [.. Enumerable.Range(0, IslandGeometry.OceanSide).Select(side => AddSideLight(root, side)), AddPlaceLight(root)];

        // Title, spirit and turn button hang on this node and not on the root, so that they can be
        // turned together, apart from the picture.
        view.Upright = Node.Ui("Upright", root);
        view.Upright.Rect!.SizeDelta = default;
        view.TitleLabel = Node.Ui("Title", view.Upright).Add<Label>(l =>
        {
            l.Size = 25;
            l.Weight = Weight.SemiBold;
            l.Color = Palette.Bone;
            l.CatchesPointer = false;
            l.Wraps = false;
            l.Alignment = new(0.5f);
        });
        view.TitleLabel.Node.LocalPosition = new(0, -126, 0);
        // The controller hangs the spirit here and lets it glide to position zero, so this node
        // decides where a spirit rests on its board.
        view.SpiritParent = Node.Ui("Spirit", view.Upright);
        view.SpiritParent.Rect!.SizeDelta = default;
        view.SpiritParent.LocalPosition = new(0, 14, 0);
        // Has to come after Upright is set, as the button is hung there.
        view.RotateButton = AddRotateButton(view);
        return view;
    }

    private static Button AddRotateButton(NewGameBoardItemView view)
    {
        var node = Node.Ui("Turn", view.Upright);
        node.Rect!.SizeDelta = new(44);
        node.LocalPosition = new(60, 34, 0);
        node.Show(Assets.Sprite(UiPictures.Dot)).CatchesPointer = true;
        node.Cover("Sign", 7).Show(Assets.Sprite(NewGamePictures.TurnSign));
        return node.Add<Button>(button => button.Bindings.Add((view, view.RotateClicked)));
    }

    private static HighlightGraphic AddSideLight(Node board, int side)
    {
        // The corners of board A serve for whichever board is built. Side n runs from corner n to
        // corner n + 1, so there must be a corner at index OceanSide.
        var corners = BoardShapes.Get("A").Corners;
        var (from, to) = (corners[side], corners[side + 1]);
        var way = to - from;
        var node = Node.Ui("Side " + side, board);
        node.Rect!.SizeDelta = new(SideLength, 40);
        // The middle between the two corners, turned from board lengths into canvas units.
        node.LocalPosition = new((from + to) / 2 * UnitsPerLength, 0);
        // Turns the light along its side, in degrees: a side that goes straight up, with way (0,
        // 1), gives 90.
        node.LocalEuler = new(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        return AddLight(node, NewGamePictures.SideLight, Palette.Veil);
    }

    private static HighlightGraphic AddPlaceLight(Node board)
    {
        var node = Node.Ui("Takes Spirit", board);
        // The size is given in board lengths, so it takes the same factor as the corners.
        node.Rect!.SizeDelta = NewGamePictures.GetPlaceSize(isThematic: false) * UnitsPerLength;
        return AddLight(node, NewGamePictures.GetPlace(isThematic: false), Palette.Gold);
    }

    private static HighlightGraphic AddLight(Node node, string picture, Color color)
    {
        // Hidden until something switches the light on. The two colours differ in their alpha
        // alone, so the light pulses without changing its hue.
        node.SetActive(false);
        node.Show(Assets.Sprite(picture));
        return node.Add<HighlightGraphic>(light => (light.HighlightStartColor, light.HighlightEndColor) = (color, color.WithAlpha(Palette.PulseLow)));
    }

    private static NewGameIslandView BuildIsland(Node root)
    {
        // Between the panels; whatever is let go in it comes to the island.
        root.Rect!.Place(462, 128, 990, 656);
        root.Add<Image>(image => image.Color = Color.Clear);
        var place = AddEmptyIsland(root);
        var boards = Node.Ui("Boards", root);
        boards.Rect!.SizeDelta = default;
        // Boards are built at 220 a side and enlarged by this node. Positions below it therefore
        // count in units before the zoom.
        boards.LocalScale = new(NewGameIslandView.LargestZoom);
        return root.Add<NewGameIslandView>(view =>
        {
            (view.IslandBoardParent, view.EmptyPlace) = (boards, place);
            view.BoardViewPrefab = Board;
            view.SpiritItemPrefab = Spirit;
            // Found with the factor of the boards themselves, so that a neighbour's sides meet.
            view.AdjacentBoardPositions = IslandTemplates.FindNeighbours(UnitsPerLength);
            // Halo and previews are children of the boards' node, so they share its zoom and need
            // no scale of their own.
            view.Halo = Node.Ui("Halo", boards).Show(null);
            view.Halo.Enabled = false;
            view.Previews = [.. Enumerable.Range(0, MostBoards).Select(_ => AddPreview(boards))];
        });
    }

    /// <summary>Where the first board will lie.</summary>
    private static Image AddEmptyIsland(Node island)
    {
        // The picture depends on the map: the controller calls ShowEmptyPlace with it after
        // creating an island.
        var place = Node.Ui("Empty", island).Show(null);
        place.Color = Palette.Veil.WithAlpha(0.75f);
        var text = Node.Ui("Text", place.Node);
        text.Rect!.SizeDelta = new(400, 50);
        text.Line("Drag a board here", 0, 0, 400, 50, 28, Weight.Medium, Palette.Bone);
        return place;
    }

    private static Image AddPreview(Node boards)
    {
        // Made in advance, MostBoards of them, hidden and without a picture, so that a drag needs
        // no new nodes.
        var node = Node.Ui("Preview", boards);
        node.SetActive(false);
        var image = node.Show(null);
        image.Color = Palette.Veil;
        return image;
    }
}
