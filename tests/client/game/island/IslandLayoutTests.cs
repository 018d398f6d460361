using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>How the boards come to lie, and what the player sees of them.</summary>
public sealed class IslandLayoutTests : IslandTest
{
    public static TheoryData<string, string?> Islands
    {
        get
        {
            var islands = new TheoryData<string, string?>
            {
                { "A", null }, { "B C", null }, { "A B C", null }, { "D C A", null }, { "A B C D", null }, { "C A D B", null },
                { "NorthWest NorthEast West East", null }, { "East NorthEast", null }, { "West NorthWest", null }, { "East West NorthWest", null },
            };

            foreach (string first in new[] { "A0", "A1", "A2" })
                foreach (string second in new[] { "D0", "D1", "D2" })
                    islands.Add("A D", $"{first}-{second}");

            return islands;
        }
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void LandsThatTouchOnTheScreenTouchInTheRules(string boards, string? layout)
    {
        Show(boards, layout);
        var outlines = Lands.ToDictionary(pair => pair.Land, pair => FindOutline(pair.Land));

        foreach (var (land, outline) in outlines)
            foreach (var (other, otherOutline) in outlines)
            {
                if (land == other)
                    continue;

                // Where lands meet in a mere point, a rule of its own decides.
                if (ShareABorder(outline, otherOutline))
                    Assert.True(Game.IslandController.AreAdjacent(land, other), $"{land} touches {other}.");
                else if (!outline.Exists(point => otherOutline.Exists(next => Vector2.Distance(point, next) < 0.01f)))
                    Assert.False(Game.IslandController.AreAdjacent(land, other), $"{land} doesn't touch {other}.");
            }
    }

    /// <summary>North is up: the oceans of the old map lie in the west and in the east.</summary>
    [Theory]
    [InlineData("NorthWest NorthEast West East", "-1 1 -1 1")]
    [InlineData("East NorthEast", "1 1")]
    [InlineData("East West", "1 -1")]
    public void TheOldMapLiesAsItIsPrinted(string boards, string sidesOfTheOceans)
    {
        Show(boards);
        var sides = Lands.Where(pair => pair.Land.IsOcean).Select(pair => Math.Sign(FindMiddle(pair.View).X - pair.View.Node.Parent!.Position.X));
        Assert.Equal(sidesOfTheOceans, string.Join(' ', sides));
    }

    [Theory]
    [InlineData("A", 1920, 1080)]
    [InlineData("A B", 1280, 720)]
    [InlineData("A B C", 1920, 1080)]
    [InlineData("A B C D", 3440, 1440)]
    [InlineData("A B C D", 1024, 768)]
    [InlineData("NorthWest NorthEast West East", 1920, 1080)]
    [InlineData("NorthWest NorthEast West", 1280, 1024)]
    public void TheIslandFillsTheRoomBetweenThePanels(string boards, int width, int height)
    {
        Show(boards);
        Stage.Resize(width, height);
        Frame();
        AssertFills(Island.Boards.SelectMany(board => board.FindCorners()).Select(corner => Island.Camera!.ToScreen(corner)));
    }

    [Theory]
    [InlineData("A", 1920, 1080)]
    [InlineData("A B", 1280, 720)]
    [InlineData("A B C D", 1024, 768)]
    [InlineData("NorthWest NorthEast West East", 1920, 1080)]
    public void SoDoesTheMap(string boards, int width, int height)
    {
        Show(boards, style: BoardStyle.Classic2D);
        Stage.Resize(width, height);
        Frame();
        Frame();
        var home = Island.IslandBoardParent.World;
        AssertFills(Island.Boards.SelectMany(board => board.FindCorners()).Select(corner => Quillmarsh.Stage.Camera.Interface.ToScreen(Vector3.Transform(corner, home))));
    }

    private void AssertFills(IEnumerable<Vector2> corners)
    {
        // Canvas units that the spirits' band and the display strip leave, with a little air; peaks need some of it.
        const float above = 245, below = 210, air = 110;
        var points = corners.Select(corner => corner / Stage.Scale).ToList();
        var size = Stage.CanvasSize;
        float left = points.Min(p => p.X), right = points.Max(p => p.X), low = points.Min(p => p.Y), high = points.Max(p => p.Y);

        Assert.True(left >= 0 && right <= size.X && low >= below - 1 && high <= size.Y - above + 1, $"{left}-{right}, {low}-{high} is too large for {size}.");
        Assert.True(right - left > size.X - air || high - low > size.Y - above - below - air, $"{left}-{right}, {low}-{high} leaves too much of {size}.");
    }

    private List<Vector2> FindOutline(LandController land)
    {
        var board = Island.Boards.Single(view => view.IslandBoard == land.OwnerBoard).Node.World;
        return [.. LandOutlines.Get(land.OwnerBoard!.Identifier!)[land.LandNumber].Select(point => Vector3.Transform(new Vector3(point, 0), board)).Select(p => new Vector2(p.X, p.Y))];
    }

    private static Vector3 FindMiddle(LandView view) => Vector3.Transform(view.GetCenterLocalPosition(), view.Node.World);

    private static bool ShareABorder(List<Vector2> outline, List<Vector2> other)
    {
        for (int i = 0; i < outline.Count; i++)
            for (int j = 0; j < other.Count; j++)
                if (GetOverlap(outline[i], outline[(i + 1) % outline.Count], other[j], other[(j + 1) % other.Count]) > 0.05f)
                    return true;

        return false;
    }

    /// <summary>The length that two edges on the same line have in common.</summary>
    private static float GetOverlap(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        const float tolerance = 0.01f;
        float length = Vector2.Distance(a, b);

        // Most edges are far away.
        if (Vector2.Distance(a, c) > length + Vector2.Distance(c, d) + tolerance)
            return 0;

        Vector2 along = (b - a) / length, across = new(-along.Y, along.X);

        if (MathF.Abs(Vector2.Dot(across, c - a)) > tolerance || MathF.Abs(Vector2.Dot(across, d - a)) > tolerance)
            return 0;

        float start = Vector2.Dot(along, c - a), end = Vector2.Dot(along, d - a);
        return MathF.Min(length, MathF.Max(start, end)) - MathF.Max(0, MathF.Min(start, end));
    }
}
