using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>A game of one board, and pieces of it in front of the island's camera, without an island around them.</summary>
public abstract class PieceTest : ViewTest
{
    protected const string River = "RiverSurgesInSunlight";

    protected PieceTest()
    {
        Game = new(PlayableContent.CreateGame(1, ["A"], [River])) { StartRoutine = routine => Stage.Routines.Start(routine) };
        World = Root.Scene!.Add("World");
        var camera = new Node("Island Camera", World) { LocalPosition = new(0, 0, 12) }.Add<Camera>();
        Root.Cover("View").Add<WorldView>(view => view.Camera = camera);
    }

    protected GameController Game { get; }
    protected Node World { get; }

    protected SpiritController Spirit => Game.SpiritControllers[0];

    protected LandController Land(int number) => Game.IslandController.LandControllers[number];

    protected IslandPieceController Create(IslandPieceType type, LandController land, int damage = 0, int extraHealth = 0)
    {
        var piece = Game.CreateIslandPiece(type);
        land.Location.AddPiece(piece.Piece);
        piece.ModifyMaxHealth(extraHealth);
        piece.IslandPiece.SetDamageTaken(damage);
        return piece;
    }

    protected PieceView Show(PieceController piece, float x = 0)
    {
        var spot = new Node("Spot", World) { LocalPosition = new(x, 0, 0) };
        spot.Add<Placement>();
        return PieceViewFactory.CreatePieceView(piece, spot, use3D: true)!;
    }

    protected SelectPieceActivation Ask(params PieceController[] choices) =>
        Offer(new SelectPieceActivation(Game, null, null, choices, SelectPieceReason.DestroyPiece, isOptional: false));

    protected T Offer<T>(T prompt)
        where T : Activation
    {
        Game.Activate(null, [prompt]);
        return prompt;
    }

    /// <summary>The real one, with its own camera.</summary>
    protected IslandView ShowIsland()
    {
        World.Find("Island Camera")!.Destroy();
        Root.Find("View")!.Destroy();
        return CreateIsland(Game, World);
    }
}
