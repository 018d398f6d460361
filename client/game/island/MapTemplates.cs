/*
 * Ties asset addresses to the pictures of the sea and to the builders of the flat map and its
 * boards. Register hands over the builders as callbacks: BuildMap makes the scrolling frame with
 * an empty parent for boards, and BuildBoard makes one board, calling BuildLand for each outline,
 * which calls BuildLight for each highlight colour. Board shapes are measured in lengths, and
 * sizes, positions and outlines are multiplied by UnitsPerLength on their way to the canvas, so
 * all of them must use the same factor.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the flat map with its boards and lands.</summary>
internal static class MapTemplates
{
    /// <summary>Canvas units for one of the boards' shapes.</summary>
    public const float UnitsPerLength = 100;

    /// <summary>Addresses of the boards begin so.</summary>
    public const string Boards = "Board2D/View";

    public static void Register()
    {
        Assets.AddTemplate("IslandView2D", new Template<IslandView>("IslandView2D", BuildMap));
        Assets.AddPicture("Board2D/BackgroundBalanced", SeaPainter.Size, canvas => SeaPainter.Paint(canvas, BoardPalette.Balanced), PictureKind.Picture);
        Assets.AddPicture("Board2D/BackgroundThematic", SeaPainter.Size, canvas => SeaPainter.Paint(canvas, BoardPalette.Thematic, 0.79f), PictureKind.Picture);
        Assets.AddPicture("Board2D/BackgroundThematicAboveSpirits", SeaPainter.Size, canvas => SeaPainter.Paint(canvas, BoardPalette.Thematic, 0.21f), PictureKind.Picture);
        LandLights.Register();

        // The address is Boards, a slash and the identifier; BuildMap gives the same prefix to the
        // view, so both must change together. The loop variable is new in each round, so each
        // callback keeps its own board.
        foreach (string board in BoardShapes.BoardIdentifiers)
            Assets.AddTemplate(Boards + "/" + board, new Template<IslandBoardView>("Board " + board, root => BuildBoard(root, board)));
    }

    private static IslandView BuildMap(Node root)
    {
        root.Rect!.Fill();
        var map = root.Cover("Map");
        var canvas = map.Add<Canvas>();
        map.Add<HitTester>();
        // The sea hangs on the map and not on the content, so it stays in place while the boards
        // are dragged and zoomed.
        var sea = map.Cover("Sea").Add<Image>(image => image.Cover = true);

        // IslandScrollRect shrinks this node to the room between the panels and computes the zoom
        // of the whole island from its size.
        var window = map.Cover("Window");
        var content = Node.Ui("Content", window);
        // As a child of the content, the halo moves and grows with the boards. It starts without a
        // picture.
        var halo = Node.Ui("Halo", content).Show(null);
        var scroller = map.Add<PinchableScrollRect>(scroll =>
        {
            scroll.ContentNode = content;
            scroll.Window = window.Rect!;
            // Centring on a land skips an axis that is switched off, so without this the map would
            // not travel up or down to its target.
            scroll.Vertical = true;
        });
        // It sits on the root, not on the map: EnableRendering deactivates the canvas node, and
        // the animator must not be switched off along with it.
        var animator = root.Add<IslandScrollRect>(scroll =>
        {
            scroll.Canvas = canvas;
            scroll.ScrollRect = scroller;
            scroll.ScrollRectTransform = window;
            scroll.MaskTransform = window;
        });

        return root.Add<IslandView2D>(view =>
        {
            (view.BoardViewPrefix, view.IslandBoardParent) = (Boards, Node.Ui("Boards", content));
            (view.IslandScrollRect, view.BackgroundImage) = (animator, sea);
            (view.Halo, view.SpiritHomeIndicatorPrefab) = (halo, LandBadges.FlatHome);
            // Neighbours are spaced in the same units in which BuildBoard sizes a board; another
            // factor would leave gaps or overlaps.
            view.AdjacentBoardPositions = IslandTemplates.FindNeighbours(UnitsPerLength);
            view.StartingZoomScales = [2, 2, 2, 2];
            view.StartingSizeFactors = [1, 1, 1, 1];
            view.ScrollSizeFactor = new(1.3f, 1.5f);
        });
    }

    private static IslandBoardView BuildBoard(Node root, string board)
    {
        var size = BoardPictures.GetSize(board) * UnitsPerLength;
        root.Rect!.SizeDelta = size;
        // The picture lets the pointer through, so that clicks are left to the lands.
        var picture = root.Cover("Picture").Add<Image>(image => (image.CatchesPointer, image.AlphaThreshold) = (false, 0.5f));
        // The index of an outline is the number of its land, so the order must stay. ToArray
        // builds the lands here and once; a lazy sequence would build new nodes at each pass.
        var lands = BoardShapes.Get(board).Outlines.Select((_, number) => BuildLand(root, board, number)).ToArray();
        var view = root.Add<IslandBoardView>(view =>
        {
            view.LandViews = lands;
            view.BoardImage = picture;
            view.UnitsPerLength = UnitsPerLength;
            (view.DefendIndicatorPrefab, view.LandNumberLabelPrefab) = (LandBadges.FlatDefence, LandBadges.FlatNumber);
        });
        root.Add<ShowFullIslandBoard>(full => full.MainView = view);
        return view;
    }

    private static LandView2D BuildLand(Node board, string name, int number)
    {
        // The lights cover this node and take their sprites from LandLights, so the node takes its
        // size and place from there too.
        var area = LandLights.GetArea(name, number);
        var node = Node.Ui("Land " + number, board);
        node.Rect!.SizeDelta = area.Size * UnitsPerLength;
        node.Rect.AnchoredPosition = area.Center * UnitsPerLength;
        var outline = LandOutlines.Get(name)[number];
        // Invisible, but it gives the land its clickable shape. Points are taken relative to the
        // node's centre: with the centre at (1.25, 0.5), the point (1.5, 0.75) becomes (25, 25).
        var ground = node.Add<Image>(image => (image.Color, image.Outline) = (Color.Clear, [.. outline.Select(point => (point - area.Center) * UnitsPerLength)]));
        // One light for each entry of BoardTemplates.Lights, in the same order, so an index means
        // the same colour in both.
        var lights = BoardTemplates.Lights.Select((_, index) => BuildLight(node, name, number, index)).ToArray();
        var middle = Node.Ui("Middle", node);
        // FindMiddle works on the outline and may differ from the centre of the area, hence the
        // offset. ZoomToLandView brings this node, as BoundingBox, to the middle of the window.
        middle.Rect!.AnchoredPosition = (new LandArea(outline).FindMiddle() - area.Center) * UnitsPerLength;
        var view = node.Add<LandView2D>(land =>
        {
            land.ClickImage = ground;
            land.BoundingBox = middle;
            land.HighlightGraphics = lights;
        });
        view.LocationButton = node.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        FlatPlacements.AddTo(view, middle, Vector2.Zero, new(200, 160));
        return view;
    }

    /// <summary>A light that pulses, and over it a steady crisp line.</summary>
    private static HighlightGraphic BuildLight(Node land, string board, int number, int index)
    {
        var color = BoardTemplates.Lights[index];
        var node = land.Cover("Light");
        // Hidden until something switches it on; the edge is its child and is hidden with it.
        node.SetActive(false);
        node.Show(Assets.Sprite(LandLights.GetAddress(board, number)));
        node.Cover("Edge").Show(Assets.Sprite(LandLights.GetEdgeAddress(board, number))).Color = BoardTemplates.GetEdgeColor(index);
        // Both colours differ in alpha alone: the end has full alpha for an index in SteadyLights,
        // and PulseLow for the others. The edge is not passed on, so it keeps its own colour.
        return node.Add<HighlightGraphic>(light =>
            (light.HighlightStartColor, light.HighlightEndColor) = (color, color.WithAlpha(BoardTemplates.SteadyLights.Contains(index) ? 1 : Palette.PulseLow)));
    }
}
