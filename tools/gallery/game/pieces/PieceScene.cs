/*
 * Builds a world with strips of ground under a tilted camera and lets a subclass put piece views
 * on them. Build makes the game first, then the camera and the strips, and calls PlacePieces last,
 * because Create and FindBlight take controllers from Game and Spot hangs its nodes under the
 * strips. A subclass hands such a controller to Place, while PlacePresence makes its own.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>For scenes that put pieces on plain strips of ground, one for each terrain, seen as in the game.</summary>
public abstract class PieceScene : GameScene
{
    protected const int Rows = 4;

    private const float RowHeight = 1.15f;
    private const float Pitch = 25;

    private static readonly Color[] Grounds = [Color.Hex("2C9A62"), Color.Hex("8A8FB0"), Color.Hex("E6BE63"), Color.Hex("3AA7A4")];

    private Node[] _rows = [];

    public override bool NeedsGpu => true;

    /// <summary>Of the camera: about 6 is near, 31 is how four boards are seen.</summary>
    protected abstract float Distance { get; }

    protected GameController Game { get; private set; } = null!;

    protected override void Build(Node canvas)
    {
        Game = new(PlayableContent.CreateGame(1, ["A"], ["RiverSurgesInSunlight"])) { StartRoutine = static routine => Stage.Stage.Current.Routines.Start(routine) };
        var world = canvas.Scene!.Add("World");
        // The camera sits on a circle of radius Distance round the origin, so the middle of the
        // strips stays that far away whatever the pitch. At 8 it stands at about y = -3.4 and z =
        // 7.25.
        float pitch = Pitch * MathF.PI / 180;
        var camera = new Node("Island Camera", world)
        {
            LocalPosition = new(0, -MathF.Sin(pitch) * Distance, MathF.Cos(pitch) * Distance),
            LocalEuler = new(Pitch, 0, 0),
        };
        canvas.Cover("World").Add<WorldView>(view => view.Camera = camera.Add<Camera>());
        _rows = [.. Enumerable.Range(0, Rows).Select(row => AddRow(world, row))];
        PlacePieces();
    }

    protected abstract void PlacePieces();

    /// <summary>A quarter of those that have rules.</summary>
    protected static IEnumerable<string> SpiritsOf(int row) => PlayableContent.SpiritIdentifiers.Where((_, i) => i % Rows == row);

    protected static void Lift(PieceView view) => view.Node.LocalPosition = new(0, 0, view.ZOffset);

    /// <summary>A spot on a strip.</summary>
    protected Node Spot(int row, float x)
    {
        var spot = new Node("Spot", _rows[row]) { LocalPosition = new(x, -0.25f, 0) };
        spot.Add<Placement>();
        return spot;
    }

    protected PieceView Place(PieceController piece, int row, float x)
    {
        var view = PieceViewFactory.CreatePieceView(piece, Spot(row, x), use3D: true)!;
        Lift(view);
        return view;
    }

    /// <summary>A pile; more than one make a sacred site. The uppermost is returned.</summary>
    protected PresenceView PlacePresence(string spirit, int row, float x, int number)
    {
        var spot = Spot(row, x);
        // Game has a single spirit, so a game is made here just to get the presence of the one
        // asked for.
        var controllers = new GameController(PlayableContent.CreateGame(1, ["A"], [spirit])).SpiritControllers[0].PresenceControllers;
        PresenceView? top = null;

        foreach (var presence in controllers.Take(number))
        {
            bool isFirst = top == null;
            top = (PresenceView)PieceViewFactory.CreatePieceView(presence, spot, use3D: true)!;
            // In a pile of three the first view gets true and true, the other two false and true;
            // a single piece gets false twice.
            top.ShowSacredSiteIndicator(isFirst && number > 1, number > 1);
            top.Node.LocalPosition = new(0, 0, top.ZOffset * spot.Children.Count);
        }

        // Null if number is 0, so callers must ask for at least one.
        return top!;
    }

    protected IslandPieceController Create(IslandPieceType type, int damage = 0, int extraHealth = 0)
    {
        var piece = Game.CreateIslandPiece(type);
        // The maximum is raised first, so that the damage is set on a piece that already has its
        // final health.
        piece.ModifyMaxHealth(extraHealth);
        piece.IslandPiece.SetDamageTaken(damage);
        return piece;
    }

    protected BlightPieceController FindBlight() => Game.BlightCardController!.BlightLocation.AllBlightPieceControllers.First();

    private static Node AddRow(Node world, int row)
    {
        const float width = 40, half = RowHeight / 2;
        // Row 0 is at the top. The centres lie at 1.725, 0.575, -0.575 and -1.725, one RowHeight
        // apart, so the strips touch.
        var node = new Node("Row", world) { LocalPosition = new(0, ((Rows - 1) / 2f - row) * RowHeight, 0) };
        node.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Mesh.Build(ground => ground.Quad(new(-width, -half, 0), new(width, -half, 0), new(width, half, 0), new(-width, half, 0), Grounds[row]));
            renderer.Materials = [new()];
        });
        return node;
    }
}
