using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>Pieces find room on every land, however its board is turned.</summary>
public sealed class IslandPiecesTests : ViewTest
{
    private const int FewestSpots = 8;

    public static TheoryData<string> Boards => [.. BoardShapes.BoardIdentifiers];

    [Theory]
    [MemberData(nameof(Boards))]
    public void EveryLandKeepsSpotsBesideItsBadge(string board)
    {
        var rules = new GameController(new Game([board], null, ["RiverSurgesInSunlight"], randomSeed: 1)).IslandController.IslandBoardControllers[0];
        var world = Root.Scene!.Add("World");

        foreach (int turn in board.Length == 1 ? [0, 60, 120, 180, 240, 300] : new[] { 0, 180 })
        {
            var view = Assets.Template<IslandBoardView>("Board3D/View/" + board)!.Create(world);
            view.Node.LocalEuler = new(0, 0, turn);
            view.PlacementUpdater!.RefreshPlacements();

            // Other tests count on this short form of the rays.
            var plan = new BoardPlan(board, turn);
            Assert.Equal(plan.Lands.Select(land => SpotGrid.Find(land).Count), view.LandViews.Select(land => land.PiecePlacements.Count));

            view.Configure(rules);
            Assert.All(view.LandViews.Skip(1), land => Assert.True(land.PiecePlacements.Count >= FewestSpots, $"{land.Land} has {land.PiecePlacements.Count} spots at {turn}."));
            view.Node.Destroy();
        }
    }
}
