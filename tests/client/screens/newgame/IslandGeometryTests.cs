/*
 * Checks IslandGeometry by trying out whole sets of islands. FindIslands joins board after board,
 * side to side, and gives every island of a size; one test counts them, the other searches from
 * the default layout, by the turns and drops of Edit, until nothing new appears. Describe writes
 * an island as text for comparison, and DescribeShape does so regardless of how the whole is
 * turned.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ScreensNewGame;

/// <summary>How boards can lie together, without any view.</summary>
public sealed class IslandGeometryTests
{
    private const float Side = 220;

    private static readonly IslandGeometry Geometry = CreateGeometry();

    /// <summary>The first board stays where it is, the others are alike.</summary>
    [Theory]
    [InlineData(2, 9)]
    [InlineData(3, 76)]
    [InlineData(4, 590)]
    public void ThereAreSoManyIslands(int boards, int islands) => Assert.Equal(islands, FindIslands(boards).Count);

    /// <summary>However the whole island is turned, by drops and turns the player gets from the usual one to each that can lie at all.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void PlayerReachesEveryIsland(int boards)
    {
        var all = FindIslands(boards).Select(DescribeShape).ToHashSet();
        string[] names = [.. GameConstants.AvailableBalancedBoards.Take(boards)];
        // The search starts from the layout that the player is given.
        List<List<PlacedBoard>> found = [Geometry.Arrange(names, DefaultBoardLayout.Create(names))];
        HashSet<string> known = [DescribeShape(found[0])];

        // The list grows while the loop runs, so each new shape gets its own edits. Add refuses
        // shapes that are known, and with a limited number of shapes the loop ends.
        for (int i = 0; i < found.Count; i++)
            found.AddRange(Edit(found[i]).Where(island => known.Add(DescribeShape(island))).ToList());

        // Every possible shape must be among those reached; further ones would be allowed.
        Assert.Superset(all, known);
    }

    private static IEnumerable<List<PlacedBoard>> Edit(List<PlacedBoard> island)
    {
        // Turn and the check for loose boards both work on joints, so these are first found from
        // the poses.
        var layout = Geometry.FindLayout(island)!;

        foreach (var board in island)
        {
            if (Geometry.Turn(board.Name, [.. island.Select(other => other.Name)], layout) is { } turned)
                yield return Geometry.Arrange([.. island.Select(other => other.Name)], turned);

            var others = island.Where(other => other != board).ToList();

            // Nobody can take a board that holds others together.
            if (Geometry.Arrange([.. others.Select(other => other.Name)], [.. layout.Where(pair => pair.First[..^1] != board.Name && pair.Second[..^1] != board.Name)]).Count < others.Count)
                continue;

            // Tries 25 by 25 places, 55 apart, up to 660 from the first of the other boards each
            // way. Refused drops and those that fall back to the default layout are no way to a
            // certain island and are left out.
            for (int x = -12; x <= 12; x++)
                for (int y = -12; y <= 12; y++)
                    if (Geometry.PlanDrop(board with { Pose = new(others[0].Pose.Middle + new Vector2(x, y) * Side / 4, board.Pose.Turn) }, others) is { Refusal: DropRefusal.None, IsDefaultLayout: false } plan)
                        yield return [.. others, board with { Pose = plan.Pose }];
        }
    }

    /// <summary>The same for an island that is turned as a whole.</summary>
    private static string DescribeShape(List<PlacedBoard> island) => island.Select(first =>
        Describe([.. island.Select(board => board with { Pose = board.Pose.Follow(first.Pose, default) })])).Min(StringComparer.Ordinal)!;

    /// <summary>
    /// The view only lends its calculation of how two sides join; the positions are scaled to Side.
    /// </summary>
    private static IslandGeometry CreateGeometry()
    {
        var island = new NewGameIslandView { AdjacentBoardPositions = IslandTemplates.FindNeighbours(Side / 8) };
        return new((bottom, top) => island.JoinTransform(bottom, top, thematic: false), Side);
    }

    /// <summary>
    /// The first board is fixed at the default pose. Islands that differ only in the order of
    /// joining are dropped after each round, which keeps the next one small. Two boards give 3
    /// times 3 sides, so 9 islands.
    /// </summary>
    private static List<List<PlacedBoard>> FindIslands(int boards)
    {
        List<List<PlacedBoard>> islands = [[new("A", default)]];

        for (int count = 1; count < boards; count++)
            islands = [.. islands.SelectMany(Enlarge).DistinctBy(Describe)];

        return islands;
    }

    /// <summary>
    /// Joins the next letter to each side of each board, with each of its own sides. FindPairs
    /// gives null where the new board can't lie. There are four letters, so an island may have at
    /// most three boards here.
    /// </summary>
    private static IEnumerable<List<PlacedBoard>> Enlarge(List<PlacedBoard> island) =>
        from board in island
        from side in Enumerable.Range(0, 3)
        from other in Enumerable.Range(0, 3)
        let added = new PlacedBoard("ABCD"[island.Count].ToString(), Geometry.Join(board.Pose, side, other))
        where Geometry.FindPairs(added, island) != null
        select island.Append(added).ToList();

    /// <summary>
    /// Leaves out the names and sorts the places, so boards that change places make no new island.
    /// The factor on the turn cancels the scale of Round, leaving whole degrees from 0 to 359: -90
    /// becomes 270.
    /// </summary>
    private static string Describe(List<PlacedBoard> island) =>
        string.Join(' ', island.Select(board => $"{Round(board.Pose.Middle.X)},{Round(board.Pose.Middle.Y)},{(Round(board.Pose.Turn * Side / 20) + 720) % 360}").Order(StringComparer.Ordinal));

    /// <summary>
    /// Counts in twentieths of a side, 11 units each, so that small errors of calculation vanish:
    /// 220 and 221 both give 20.
    /// </summary>
    private static int Round(float place) => (int)MathF.Round(place / Side * 20);
}
