using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>Moving the map by hand, and the game that brings it near and back.</summary>
public sealed class IslandCameraTests : IslandTest
{
    private IslandCamera Eye => Island.IslandCamera!;
    private Camera Camera => Island.Camera!;

    [Fact]
    public void TheMapFollowsThePointer()
    {
        Show("A B");
        var start = Eye.Node.Position;
        DragTo(300, 200);
        Assert.True(Eye.Node.Position.X < start.X - 0.5f && Eye.Node.Position.Y < start.Y - 0.5f, "The island goes with the hand, so the camera goes the other way.");
    }

    [Theory]
    [InlineData(Key.Left)]
    [InlineData(Key.Right)]
    [InlineData(Key.Up)]
    [InlineData(Key.Down)]
    public void TheIslandNeverLeavesTheScreen(Key key)
    {
        Show("A B C");
        Player.Scroll(3);
        Wait(1);

        for (int i = 0; i < 400; i++)
            Player.Press(key);

        var (origin, direction) = Camera.Ray(Stage.ScreenSize / 2);
        var middle = origin - direction * (origin.Z / direction.Z);
        Assert.True(Island.Boards.Any(board => Vector3.Distance(board.Node.Position, middle) < 8), $"Only sea is left at {middle}.");
    }

    [Fact]
    public void TheWheelZoomsSoftlyAndWithinLimits()
    {
        Show("A");
        float start = Camera.FieldOfView;
        Player.Click(new Vector2(960, 540));
        Player.Scroll(1);
        Assert.InRange(start - Camera.FieldOfView, 0.1f, Eye.ZoomSpeedMouse - 0.1f);
        Wait(1);
        Assert.Equal(start - Eye.ZoomSpeedMouse, Camera.FieldOfView, 0.01f);

        for (int i = 0; i < 60; i++)
            Player.Scroll(1);

        Wait(1);
        Assert.Equal(Eye.ZoomBounds.X, Camera.FieldOfView, 0.01f);
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D, 0)]
    [InlineData(BoardStyle.Textured3D, 2)]
    [InlineData(BoardStyle.Classic2D, 0)]
    [InlineData(BoardStyle.Classic2D, 2)]
    public void AMapStaysWhereItIsLetGo(BoardStyle style, int zoom)
    {
        Show("A B", style: style);
        var corners = Island.Boards.SelectMany(board => board.FindCorners()).ToList();
        Player.Scroll(zoom);
        Wait(1);
        var start = FindOnScreen(corners, style)[0];
        DragTo(300, 200);
        Wait(1);
        var place = FindOnScreen(corners, style)[0];
        Assert.True(Vector2.Distance(start, place) > 50, "The map hasn't gone with the hand.");
        Wait(2);
        Assert.Equal(0, Vector2.Distance(place, FindOnScreen(corners, style)[0]), 2f);
    }

    /// <summary>A quick hand has left the panel before the frame is over.</summary>
    [Fact]
    public void APanelDoesNotDragTheMapUnderIt()
    {
        Show("A");
        var panel = Player.FindPlace(Add<Image>(Root, 300, 200, 100, 100))!.Value;
        var start = Eye.Node.Position;
        Player.Fling(panel, new(900, 500), new(1200, 300));
        Assert.Equal(start, Eye.Node.Position);
        Player.Fling(new(900, 500), new(950, 500), new(1200, 300));
        Assert.NotEqual(start, Eye.Node.Position);
    }

    /// <summary>A map that was dragged under the panels must not stay there for years.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ZoomingOutBringsTheWholeIslandBack(BoardStyle style)
    {
        Show("A B", style: style);
        Player.MoveTo(Stage.ScreenSize / 2);
        Player.Scroll(3);
        Wait(1);
        DragTo(300, 200);
        Player.MoveTo(Stage.ScreenSize / 2);
        Player.Scroll(-3);
        Wait(1);
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);

        foreach (var corner in FindOnScreen([.. Island.Boards.SelectMany(board => board.FindCorners())], style))
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));

        Assert.True(low.X > 0 && low.Y > 0 && high.X < Stage.ScreenSize.X && high.Y < Stage.ScreenSize.Y, $"From {low} to {high}.");
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ALandComesNearAndTheWholeIslandReturns(BoardStyle style)
    {
        Show("A B", style: style);
        var land = Island.FindLandView(Game.IslandController.GetLandByIdentifier("JungleA1"))!;
        var corners = Island.Boards.SelectMany(board => board.FindCorners()).ToList();
        var before = FindOnScreen(corners, style);
        float distance = Vector2.Distance(before[0], before[1]);

        Run(Island.ZoomToLand(land.Land, force: true));
        var near = FindOnScreen([.. corners], style);
        Assert.True(Vector2.Distance(near[0], near[1]) > distance * 1.4f, "The land has not come nearer.");

        Run(Island.ResetCamera(force: true));
        Assert.All(before.Zip(FindOnScreen(corners, style)), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 0.5f, $"{pair} differ."));
    }

    /// <summary>With the hearts above them: what a panel hides can't be chosen.</summary>
    [Theory]
    [InlineData("A", 1280, 720, BoardStyle.Textured3D)]
    [InlineData("C D", 2560, 1080, BoardStyle.Textured3D)]
    [InlineData("NorthWest", 1024, 768, BoardStyle.Textured3D)]
    [InlineData("NorthWest NorthEast West East", 1280, 720, BoardStyle.Classic2D)]
    public void AllPiecesOfANearLandStandBetweenThePanels(string boards, int width, int height, BoardStyle style)
    {
        const float above = 245, below = 210, heart = 24;
        var kinds = Enum.GetValues<IslandPieceType>();
        Show(boards, style: style);
        Stage.Resize(width, height);
        var lands = Lands.Where(static pair => !pair.Land.IsOcean).ToList();

        foreach (var (land, _) in lands)
        {
            for (int i = land.AllPieceControllers.Count(); i < 6; i++)
            {
                var piece = Game.CreateIslandPiece(kinds[i % kinds.Length]);
                land.Location.AddPiece(piece.Piece);
                Island.AddPiece(piece, land, updateCountLabel: true);
            }
        }

        Wait(0.6f);

        foreach (var (land, view) in lands)
        {
            Run(Island.ZoomToLand(land, force: true));
            var pieces = new List<PieceView>();
            view.Node.GetInChildren(pieces);

            foreach (var piece in pieces)
            {
                float low = See(piece, Vector3.Zero), high = See(piece, piece.DamageSelectionOrigin) + heart;
                Assert.True(low > below && high < Stage.CanvasSize.Y - above, $"{piece.Piece} on {land} is seen from {low} to {high}.");
            }
        }

        float See(PieceView piece, Vector3 point) => (Island.Camera ?? Camera.Interface).ToScreen(Vector3.Transform(point, piece.Node.World)).Y / Stage.Scale;
    }

    [Fact]
    public void APanelHoldsTheMap()
    {
        Show("A");
        var panel = Add<BasicBlockingPanel>(Root, width: 10, height: 10);
        Island.SetBlockingPanels([panel]);
        var start = Eye.Node.Position;
        DragTo(300, 200);
        Assert.Equal(start, Eye.Node.Position);
        panel.Node.SetActive(false);
        DragTo(300, 200);
        Assert.NotEqual(start, Eye.Node.Position);
    }

    [Fact]
    public void AMapThatStandsStillCostsNothing()
    {
        Show("A B");
        Wait(2);
        Stage.Draw();
        long bytes = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 200; i++)
            Frame();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Assert.False(Stage.HasChanged);
    }

    private List<Vector2> FindOnScreen(List<Vector3> corners, BoardStyle style) =>
        [.. corners.Select(corner => style == BoardStyle.Classic2D ? Camera.Interface.ToScreen(Vector3.Transform(corner, Island.IslandBoardParent.World)) : Camera.ToScreen(corner))];

    private void Run(Routine routine)
    {
        var handle = Island.Start(routine);
        Player.Until(() => handle.IsDone, seconds: 8);
    }

    /// <summary>From a land to a place of the screen.</summary>
    private void DragTo(float x, float y)
    {
        var mark = Add<BaseView>(Root, x, y, 10, 10);
        Player.Drag(Lands.First(pair => pair.Land.LandNumber == 5).View, mark);
        mark.Node.Destroy();
        Frame();
    }
}
