/*
 * Checks the drawn outlines of the boards against the definitions the rules use. Each outline is a
 * closed polygon found by land number, and GetEdges turns it into directed edges on which the
 * border, area and crossing checks are built. Outlines all run the same way round, against the
 * board's corners, so a border shared by two lands appears once in each direction.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>What one sees of a board is what the rules say about it.</summary>
public class BoardShapesTests
{
    public static TheoryData<string> Boards => [.. BoardShapes.BoardIdentifiers];

    [Theory]
    [MemberData(nameof(Boards))]
    public void LandsShareABorderExactlyWhenTheyAreAdjacent(string board)
    {
        var outlines = BoardShapes.Get(board).Outlines;
        var lands = DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!.LandDefinitions;

        Assert.Equal(lands.Count, outlines.Count);
        // The right side is not sorted, so LandDefinitions must come in ascending land number for
        // the lists to match.
        Assert.All(lands, land => Assert.Equal(
            land.AdjacentLands.Order(),
            lands.Where(other => other != land && ShareABorder(outlines[land.Number], outlines[other.Number])).Select(other => other.Number)));
    }

    [Theory]
    [MemberData(nameof(Boards))]
    public void LandsCoverTheBoardWithoutCrossingThemselves(string board)
    {
        var shape = BoardShapes.Get(board);

        Assert.All(shape.Outlines, outline => Assert.True(GetArea(outline) > 3, "A land is too small, or its outline runs the wrong way round."));
        Assert.All(shape.Outlines, AssertSimple);
        // The corners run the other way round, which makes their area negative, hence the minus.
        // Equal totals mean the lands together fill as much as the board.
        Assert.Equal(-GetArea(shape.Corners), shape.Outlines.Sum(GetArea), 0.01f);
    }

    [Theory]
    [InlineData("A")]
    [InlineData("B")]
    [InlineData("C")]
    [InlineData("D")]
    public void LandsReachTheSidesBetweenTheirMarks(string board)
    {
        var shape = BoardShapes.Get(board);

        foreach (var side in DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!.SideDefinitions!)
        {
            int number = int.Parse(side.LandIdenifier!.AsSpan()[^1..]);
            var start = shape.Corners[side.SideNumber];
            // The step from one mark to the next. The end mark is included in the stretch, so
            // marks 2 to 4 give an edge starting 5 steps from the corner and ending 2 steps from
            // it.
            var mark = (shape.Corners[side.SideNumber + 1] - start) / BoardShapes.MarksPerSide;

            // The outline runs against the marks.
            Assert.Contains(
                GetEdges(shape.Outlines[number]),
                edge => Vector2.Distance(edge.End, start + mark * side.StartMark) < 0.001f && Vector2.Distance(edge.Start, start + mark * (side.EndMark + 1)) < 0.001f);
        }
    }

    /// <summary>
    /// The remainder closes the polygon: with three points the last edge runs from point 2 back to
    /// point 0.
    /// </summary>
    internal static IEnumerable<(Vector2 Start, Vector2 End)> GetEdges(IReadOnlyList<Vector2> outline) =>
        outline.Select((point, i) => (point, outline[(i + 1) % outline.Count]));

    /// <summary>
    /// Edges are compared by exact coordinates, so neighbours must use the very same points along
    /// their border; a split on one side alone would hide it.
    /// </summary>
    private static bool ShareABorder(IReadOnlyList<Vector2> outline, IReadOnlyList<Vector2> other) =>
        GetEdges(outline).Intersect(GetEdges(other).Select(edge => (edge.End, edge.Start))).Any();

    /// <summary>
    /// The shoelace formula, with a sign for the direction. The unit square (0,0), (1,0), (1,1),
    /// (0,1) gives 2 / 2 = 1, and -1 when walked backwards.
    /// </summary>
    private static float GetArea(IReadOnlyList<Vector2> outline) => GetEdges(outline).Sum(edge => Cross(edge.Start, edge.End)) / 2;

    private static void AssertSimple(IReadOnlyList<Vector2> outline)
    {
        var edges = GetEdges(outline).ToList();

        // Neighbouring edges share a point and are left out: j starts two further on, and the
        // condition skips the first edge with the last.
        for (int i = 0; i < edges.Count; i++)
            for (int j = i + 2; j < edges.Count; j++)
                if (i > 0 || j < edges.Count - 1)
                    Assert.False(Intersect(edges[i], edges[j]), $"The outline crosses itself between points {i} and {j}.");
    }

    /// <summary>
    /// Edges that merely touch or lie on one line give a product of 0 and do not count as crossing.
    /// </summary>
    private static bool Intersect((Vector2 Start, Vector2 End) a, (Vector2 Start, Vector2 End) b) =>
        IsBetween(a, b) && IsBetween(b, a);

    /// <summary>The ends of the second edge lie on different sides of the first.</summary>
    private static bool IsBetween((Vector2 Start, Vector2 End) a, (Vector2 Start, Vector2 End) b) =>
        Cross(a.End - a.Start, b.Start - a.Start) * Cross(a.End - a.Start, b.End - a.Start) < 0;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
