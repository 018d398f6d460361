/*
 * Registers the pictures of the story panel and its answer buttons in one atlas. Register goes
 * through three tables: scenes for the panel and for the buttons, which CardPictures paints, and
 * the island buttons, which PaintIsland draws from real board shapes. Add wraps each painter so
 * that the corners are clipped first. The names are the link to NewGameStoryPanel, which looks up
 * its sprites by them.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The pictures of the story with which a new game may begin.</summary>
internal static class NewGameStoryPictures
{
    /// <summary>The atlas.</summary>
    public const string Atlas = "newgame-story";

    public static readonly Vector2 PanelSize = new(1192, 210), ButtonSize = new(280, 210);

    /// <summary>
    /// The part after "StoryParchment" is what the panel passes to Begin, so a page and its picture
    /// have to be renamed together.
    /// </summary>
    private static readonly (string Name, string Scene)[] Panels =
    [
        ("StoryParchmentNumPlayers", "dawn mountain volcano sun 64 7 birds"),
        ("StoryParchmentComplexity", "dusk jungle stag moon 30 9 motes"),
        ("StoryParchmentAdversary", "storm ocean ship ember 62 5 rain"),
    ];

    private static readonly (string Name, string Scene)[] Buttons =
    [
        ("ButtonLowComplexity", "dawn wetland wave water 70 3 motes"),
        ("ButtonModerateComplexity", "green jungle tree plant 72 8 leaves"),
        ("ButtonHighComplexity", "dream sands eye moon 70 2 motes"),
        ("ButtonAnyComplexity", "night mountain ring moon 50 6 motes"),
        ("ButtonAdversaryBlank", "mist ocean - air 50 5 snow"),
        ("ButtonPrussia", "mist ocean bird raven 30 6 birds"),
        ("ButtonEngland", "ember ocean ship fire 70 4 embers"),
        ("ButtonSweden", "dusk ocean wave sun 30 9 motes"),
    ];

    /// <summary>
    /// The position gives the number of boards: index 0 shows one, index 3 shows four.
    /// </summary>
    private static readonly string[] Islands = ["Button1Land", "Button2Lands", "Button3Lands", "Button4Lands"];

    public static void Register()
    {
        foreach (var (name, scene) in Panels)
            Add(name, PanelSize, canvas => CardPictures.Paint(canvas, scene, PanelSize));

        foreach (var (name, scene) in Buttons)
            Add(name, ButtonSize, canvas => CardPictures.Paint(canvas, scene, ButtonSize));

        for (int i = 0; i < Islands.Length; i++)
        {
            // A copy for each round: the callbacks run later and would all share i, which is 4 by
            // then.
            int boards = i + 1;
            Add(Islands[i], ButtonSize, canvas => PaintIsland(canvas, boards));
        }
    }

    private static void Add(string name, Vector2 size, Action<SKCanvas> paint) =>
        Assets.AddPicture($"{Atlas}/{name}", size, canvas =>
        {
            using var path = new Leaf(20, 20).ToPath(SKRect.Create(size.X, size.Y));
            canvas.ClipPath(path, antialias: true);
            paint(canvas);
        }, PictureKind.Picture);

    /// <summary>So many boards as they usually lie, seen from above.</summary>
    private static void PaintIsland(SKCanvas canvas, int count)
    {
        // The number of pixels per unit of the board shape, chosen so that one side of a board is
        // 72 long.
        const float sideLength = 72, unit = sideLength / BoardShapes.BalancedSideLength;
        string[] boards = [.. GameConstants.AvailableBalancedBoards.Take(count)];
        // This view is never shown; it just lends its JoinTransform, which needs the neighbour
        // positions at the same scale.
        var joins = new NewGameIslandView { AdjacentBoardPositions = IslandTemplates.FindNeighbours(unit) };
        var geometry = new IslandGeometry((bottom, top) => joins.JoinTransform(bottom, top, thematic: false), sideLength);
        var brush = new GroundBrush(canvas);
        var island = geometry.Center(geometry.Arrange(boards, DefaultBoardLayout.Create(boards)));
        canvas.DrawColor(GroundBrush.Ink(BoardPalette.Balanced.Sea[1]));
        canvas.Translate(ButtonSize.X / 2, ButtonSize.Y / 2);
        canvas.Save();
        // The pose counts in pixels and the halo in shape units, so each corner is multiplied by
        // unit for the pose and divided again afterwards.
        var halo = new HaloPainter(island.Select(board => BoardShapes.Get(board.Name).Corners.Select(corner => board.Pose.ToIsland(corner * unit) / unit)), BoardPalette.Balanced);
        // Moves the origin from the middle to the upper left corner of the halo; Top is negated
        // because the shapes count y upwards and the canvas downwards. Restore takes this back
        // before the lands are drawn.
        canvas.Translate(halo.Area.X * unit, -halo.Area.Top * unit);
        halo.Paint(canvas, unit);
        canvas.Restore();
        // From here on y points upwards, as in the outlines of the lands; without it the island
        // would be mirrored.
        canvas.Scale(1, -1);

        foreach (var board in island)
        {
            var lands = DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board.Name)!.LandDefinitions;

            // Lands and outlines are paired by position, so both lists must have the same order.
            foreach (var (land, outline) in lands.Zip(BoardShapes.Get(board.Name).Outlines))
            {
                using var path = GroundBrush.PathOf(outline.Select(point => board.Pose.ToIsland(point * unit)));
                brush.Fill(path, BoardPalette.Balanced.GetGround(land.LandType));
                brush.Line(path, 1, Palette.Ink, 0.35f);
            }
        }
    }
}
