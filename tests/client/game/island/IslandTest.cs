using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>An island on the screen, built as the game does it.</summary>
public abstract class IslandTest : ViewTest
{
    private const string Spirit = "RiverSurgesInSunlight";

    protected GameController Game { get; private set; } = null!;
    protected IslandView Island { get; private set; } = null!;

    protected IEnumerable<(LandController Land, LandView View)> Lands => Game.IslandController.LandControllers.Select(land => (land, Island.FindLandView(land)!));

    /// <param name="boards">Their identifiers, with blanks between them.</param>
    /// <param name="layout">Joins such as "A2-B0"; without it, boards lie as usual.</param>
    /// <param name="style">How the island is drawn.</param>
    protected void Show(string boards, string? layout = null, BoardStyle style = BoardStyle.Textured3D)
    {
        string[] names = boards.Split(' ');
        bool isThematic = names[0].Length > 1;
        var joins = layout?.Split(' ').Select(join => (join.Split('-')[0], join.Split('-')[1])).ToList();
        var game = new Game(names, isThematic ? null : joins ?? DefaultBoardLayout.Create(names), [Spirit], randomSeed: 1);
        Game = new(game) { StartRoutine = routine => Stage.Routines.Start(routine) };
        Island = CreateIsland(Game, Root, style);
        Frame();
    }
}
