using System.Collections.Concurrent;
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The outlines of a board's lands with rounded borders. They go through the points of the rules' shapes, and two neighbours
/// share every point of their border: what touches there touches here.
/// </summary>
internal static class LandOutlines
{
    /// <summary>Points for each stretch between two of the shape.</summary>
    private const int Steps = 4;

    private static readonly ConcurrentDictionary<string, IReadOnlyList<Vector2[]>> Known = [];

    /// <summary>By land number, counter-clockwise, in the board's own frame.</summary>
    public static IReadOnlyList<Vector2[]> Get(string board) => Known.GetOrAdd(board, static name => Round(BoardShapes.Get(name)));

    private static Vector2[][] Round(BoardShape shape)
    {
        // Where three lands or two lands and the edge of the board meet, the border keeps its corner.
        var neighbours = shape.Outlines.SelectMany(Neighbours).Distinct().CountBy(pair => pair.Point);
        var corners = neighbours.Where(point => point.Value > 2).Select(point => point.Key).Concat(shape.Corners).ToHashSet();
        return [.. shape.Outlines.Select(outline => Round(outline, corners))];
    }

    private static IEnumerable<(Vector2 Point, Vector2 Next)> Neighbours(IReadOnlyList<Vector2> outline) =>
        outline.SelectMany((point, i) => new[] { (point, outline[(i + 1) % outline.Count]), (outline[(i + 1) % outline.Count], point) });

    private static Vector2[] Round(IReadOnlyList<Vector2> outline, HashSet<Vector2> corners)
    {
        var rounded = new List<Vector2>();

        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 from = At(i), to = At(i + 1);
            var before = corners.Contains(from) ? from : At(i - 1);
            var after = corners.Contains(to) ? to : At(i + 2);
            rounded.Add(from);

            // A straight stretch between two corners needs nothing in between.
            if (before == from && after == to)
                continue;

            for (int step = 1; step < Steps; step++)
                rounded.Add(Blend(before, from, to, after, step));
        }

        return [.. rounded];

        Vector2 At(int i) => outline[(i + outline.Count) % outline.Count];
    }

    /// <summary>The same point to the last digit, whichever of the two neighbours asks.</summary>
    private static Vector2 Blend(Vector2 before, Vector2 from, Vector2 to, Vector2 after, int step)
    {
        bool isBackwards = from.X > to.X || from.X == to.X && from.Y > to.Y;

        if (isBackwards)
            (before, from, to, after, step) = (after, to, from, before, Steps - step);

        float t = step / (float)Steps;
        return ((2 * from) + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t) / 2;
    }
}
