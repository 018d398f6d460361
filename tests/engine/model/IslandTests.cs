/*
 * Compares the adjacency that the engine works out for joined boards with the geometry of
 * IslandMap and with results worked out by hand. CreateIsland turns short texts into boards and
 * side pairs, and the tests then ask the island about touching lands, corner lands, default
 * layouts and rebuilding. Errors in a layout are read from the LogCapture that each test owns.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Which lands touch, within a board and across the sides of joined boards.</summary>
public sealed class IslandTests : IDisposable
{
    private readonly LogCapture _log = new();

    public void Dispose() => _log.Dispose();

    public static TheoryData<string, string?> Islands
    {
        get
        {
            var islands = new TheoryData<string, string?> { { "NorthWest NorthEast West East", null }, { "East West", null }, { "NorthWest NorthEast West", null } };

            // Two boards joined by each of the nine pairs of sides, so that every side meets every
            // other one.
            foreach (string first in new[] { "A0", "A1", "A2" })
                foreach (string second in new[] { "D0", "D1", "D2" })
                    islands.Add("A D", $"{first}-{second}");

            // Larger islands use the default layout, written out as text so that it shows in the
            // name of the test case.
            foreach (string boards in new[] { "B C", "A B C", "C A D", "D B A", "A B C D", "C A D B", "D C B A", "B D A C" })
                islands.Add(boards, string.Join(' ', DefaultBoardLayout.Create(boards.Split(' '))!.Select(p => $"{p.First}-{p.Second}")));

            return islands;
        }
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void LandsThatTouchOnTheMapTouchInTheRules(string boards, string? layout)
    {
        var island = CreateIsland(boards, layout);
        var map = new IslandMap(island);
        var lands = island.IslandBoards.SelectMany(b => b.Lands).ToList();

        // The comparison below means something only if the joined sides lie together, also for the
        // pair that closes a ring.
        Assert.True(map.Closes(island));

        // Both orders of each pair are visited, so an adjacency entered in one direction alone
        // would fail.
        foreach (var land in lands)
            foreach (var other in lands.Where(l => l.OwnerBoard != land.OwnerBoard))
            {
                // Where lands meet in a mere point, a rule of its own decides.
                if (map.ShareABorder(land, other))
                    Assert.True(island.AreAdjacent(land, other), $"{land} should touch {other}.");
                else if (!map.ShareAPoint(land, other))
                    Assert.False(island.AreAdjacent(land, other), $"{land} should not touch {other}.");
            }

        Assert.Empty(_log.Errors);
    }

    /// <summary>In the second example all four boards meet in a point, so their four lands there touch crosswise as well.</summary>
    [Theory]
    [InlineData("A C", "A2-C2", "A3-C5 A3-C8 A4-C3 A4-C5 A8-C3")]
    [InlineData("A B C D", "A1-B1 B2-C0 C1-D1 D2-A0", "A1-D4 A6-B8 A6-C7 A6-D4 A6-D8 A7-B7 A7-B8 A8-B7 B3-C1 B3-C4 B6-C4 B6-C7 B8-C7 B8-D8 C6-D6 C6-D8 C7-D8 C8-D6")]
    public void AnExampleWorkedOutByHand(string boards, string layout, string expected)
    {
        var island = CreateIsland(boards, layout);
        var lands = island.IslandBoards.SelectMany(b => b.Lands).ToList();
        // The comparison of board numbers lists each pair once, lower board first. The text then
        // follows the order of the lands, which the expected strings must keep.
        var touching =
            from land in lands
            from other in lands
            where land.OwnerBoard.BoardNumber < other.OwnerBoard.BoardNumber && island.AreAdjacent(land, other)
            select $"{land.OwnerBoard.Title}{land.LandNumber}-{other.OwnerBoard.Title}{other.LandNumber}";

        Assert.Equal(expected, string.Join(' ', touching));
    }

    /// <summary>
    /// A closed ring gives one corner land for each board, in board order. Two boards, or three
    /// thematic ones, give none.
    /// </summary>
    [Theory]
    [InlineData("A B C", "A1-B2 B1-C2 C1-A2", "WetlandA8 MountainB8 SandsC8")]
    [InlineData("A B C D", "A1-B1 B2-C0 C1-D1 D2-A0", "WetlandA6 MountainB8 JungleC7 WetlandD8")]
    [InlineData("A B", "A2-B2", "")]
    [InlineData("NorthWest NorthEast West East", null, "MountainNorthWest9 MountainNorthEast6 MountainWest6 WetlandEast10")]
    [InlineData("NorthWest NorthEast West", null, "")]
    public void CornerLandsLieWhereSeveralBoardsMeet(string boards, string? layout, string expected)
    {
        var island = CreateIsland(boards, layout);

        Assert.Equal(expected, string.Join(' ', island.IslandBoards.SelectMany(island.GetCornerLands).Select(l => l.Identifier)));
    }

    /// <summary>
    /// The sides matter as well as the boards: A2-B0 is the default for two boards and A1-B1 is
    /// not. Leaving C1-A2 out of the ring of three also makes it a different layout.
    /// </summary>
    [Theory]
    [InlineData("A", null, true)]
    [InlineData("A B", "A2-B0", true)]
    [InlineData("A B", "A1-B1", false)]
    [InlineData("A B C", "A2-B1 B2-C1 C1-A2", true)]
    [InlineData("A B C", "A2-B1 B2-C1", false)]
    [InlineData("A B C D", "A1-B1 B2-C0 C1-D1 D2-A0", true)]
    [InlineData("NorthWest NorthEast West East", null, true)]
    [InlineData("NorthWest NorthEast", null, true)]
    public void DefaultLayoutsAreRecognised(string boards, string? layout, bool isDefault) =>
        Assert.Equal(isDefault, CreateIsland(boards, layout).IsUsingDefaultLayout());

    [Fact]
    public void ARebuiltIslandTouchesAsBefore()
    {
        var island = CreateIsland("A B C", "A1-B2 B1-C2 C1-A2");
        bool[][] before = island.LandAdjacencyMatrix;
        island.RemoveBoardFromGame(island.IslandBoards[1]);
        // Removing the same board again must change nothing: it is listed once as out of the game,
        // keeps its index in IslandBoards, and the total stays 3.
        island.RemoveBoardFromGame(island.IslandBoards[1]);

        // Without boards and layout given, the matrix is rebuilt from what the island already
        // knows. It must be a new object with equal content, and the removed board still has its
        // rows.
        island.BuildAdjacencyMatrix(null, null);

        Assert.NotSame(before, island.LandAdjacencyMatrix);
        Assert.Equal(before, island.LandAdjacencyMatrix);
        Assert.Equal([island.IslandBoards[1]], island.OutOfGameIslandBoards);
        Assert.Equal(3, island.AllIslandBoards.Count());
    }

    [Fact]
    public void ImpossibleLayoutsAreReported()
    {
        const string Message = "CreateAdjacencyMatrix: Board not found for [A1, D2]";

        // The same message is both thrown and logged. It is checked before the next island is
        // made, because the log keeps growing.
        Assert.Equal(Message, Assert.Throws<InvalidOperationException>(() => CreateIsland("A B", "A1-D2")).Message);
        Assert.Equal([Message], _log.Errors);

        // An illegal thematic layout is logged without an exception, and the message names the
        // boards in another order than they were given.
        CreateIsland("West NorthEast", null);
        Assert.Equal("This is an illegal layout for thematic boards: NorthEast, West", _log.Errors[^1]);
    }

    /// <summary>
    /// Splits A1-B2 into A1 and B2 by position, so a written layout needs board names of one
    /// letter. A null layout is passed on as null.
    /// </summary>
    private static Island CreateIsland(string boards, string? layout) =>
        IslandBoardFactory.CreateIsland(boards.Split(' '), layout?.Split(' ').Select(pair => (pair[..2], pair[3..])));
}
