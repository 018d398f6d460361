using System.Numerics;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Cuts a board into lands. It works on a plain rectangle: X is the distance from the ocean's side, Y the way along it.
/// </summary>
internal sealed class BoardShapeBuilder(
    (float Inland, float Along)[] seeds,
    Vector2 size,
    Func<float, float> getCoast,
    Func<Vector2, Vector2> place,
    int? marksPerSide)
{
    private const int Ocean = 0;
    private const int Outside = -1;
    private const float PointDistance = 0.35f;
    private const float SamePointDistance = 0.01f;
    private const float RoughnessOfBorders = 0.16f;

    private readonly List<Vector2> _junctions = [];

    /// <summary>One side of a land: where it begins and what lies beyond it. It ends where the next one begins.</summary>
    private readonly record struct Edge(Vector2 Start, int Beyond);

    public BoardShape Build()
    {
        var outlines = new List<List<Vector2>> { new() };
        var coast = new List<List<Vector2>>();

        for (int land = 1; land <= seeds.Length; land++)
        {
            var edges = CutLand(land);
            var outline = new List<Vector2>();

            for (int i = 0; i < edges.Count; i++)
            {
                var border = DrawBorder(land, edges[i].Beyond, edges[i].Start, edges[(i + 1) % edges.Count].Start);
                outline.AddRange(border.SkipLast(1));

                if (edges[i].Beyond == Ocean)
                    coast.Add(border);
            }

            outlines.Add(outline);
        }

        outlines[Ocean] = DrawOcean(coast);
        Vector2[] corners = [new(0, size.Y), size, new(size.X, 0), Vector2.Zero];
        return new BoardShape(Place(corners), [.. outlines.Select(o => Place(o.Select(Roughen)))]);
    }

    private Vector2[] Place(IEnumerable<Vector2> points) => [.. points.Select(place)];

    private List<Edge> CutLand(int land)
    {
        var seed = GetSeed(land);
        List<Edge> edges = [new(Vector2.Zero, Outside), new(new(size.X, 0), Outside), new(size, Outside), new(new(0, size.Y), Outside)];

        for (int other = 1; other <= seeds.Length; other++)
            if (other != land)
            {
                var otherSeed = GetSeed(other);
                edges = CutOff(edges, other, point => Vector2.Distance(point, seed) - Vector2.Distance(point, otherSeed));
            }

        edges = [.. CutOff(edges, Ocean, point => getCoast(point.Y) - point.X).Select(e => e with { Start = FindJunction(e.Start) })];
        return [.. edges.Where((edge, i) => edge.Start != edges[(i + 1) % edges.Count].Start)];
    }

    private Vector2 GetSeed(int land) => new(seeds[land - 1].Inland, seeds[land - 1].Along);

    /// <summary>Takes away what belongs to a neighbour: all points with a depth above 0.</summary>
    private static List<Edge> CutOff(List<Edge> edges, int neighbour, Func<Vector2, float> getDepth)
    {
        var rest = new List<Edge>();

        for (int i = 0; i < edges.Count; i++)
        {
            var start = edges[i].Start;
            var end = edges[(i + 1) % edges.Count].Start;
            bool isStartKept = IsKept(start);

            if (isStartKept)
                rest.Add(edges[i]);

            if (isStartKept != IsKept(end))
                rest.Add(new Edge(FindCut(start, end), isStartKept ? neighbour : edges[i].Beyond));
        }

        return rest;

        bool IsKept(Vector2 point) => getDepth(point) < 1e-4f;

        Vector2 FindCut(Vector2 start, Vector2 end)
        {
            var (kept, lost) = IsKept(start) ? (start, end) : (end, start);

            for (int i = 0; i < 24; i++)
            {
                var middle = (kept + lost) / 2;
                (kept, lost) = IsKept(middle) ? (middle, lost) : (kept, middle);
            }

            return kept;
        }
    }

    /// <summary>All lands that meet in a point get the very same point; on a side with marks it lies between two of them.</summary>
    private Vector2 FindJunction(Vector2 point)
    {
        if (marksPerSide.HasValue && IsOnLandSide(point))
            point = new(MathF.Round(point.X), MathF.Round(point.Y));

        foreach (var junction in _junctions)
            if (Vector2.Distance(junction, point) < SamePointDistance)
                return junction;

        _junctions.Add(point);
        return point;
    }

    private bool IsOnLandSide(Vector2 point) =>
        point.Y < SamePointDistance || point.Y > size.Y - SamePointDistance || point.X > size.X - SamePointDistance;

    private List<Vector2> DrawBorder(int land, int beyond, Vector2 start, Vector2 end)
    {
        if (beyond == Outside)
            return [start, end];

        if (beyond == Ocean)
            return DrawCoast(start, end);

        // Both lands draw the border in the same direction, so that their points are equal to the last digit.
        if (beyond < land)
        {
            var border = DrawBorder(beyond, land, end, start);
            border.Reverse();
            return border;
        }

        int count = CountSteps(Vector2.Distance(start, end));
        return [.. Enumerable.Range(0, count + 1).Select(i => Vector2.Lerp(start, end, i / (float)count))];
    }

    private static int CountSteps(float length) => Math.Max(1, (int)MathF.Round(length / PointDistance));

    private List<Vector2> DrawCoast(Vector2 start, Vector2 end)
    {
        // The coast is steep at its ends: steps of equal length come from many small ones.
        const int FineSteps = 256;
        var border = new List<Vector2> { start };
        var last = start;

        for (int i = 1; i < FineSteps; i++)
        {
            float along = start.Y + (end.Y - start.Y) * i / FineSteps;
            var point = new Vector2(getCoast(along), along);

            if (Vector2.Distance(point, last) < PointDistance || Vector2.Distance(point, end) < PointDistance / 2)
                continue;

            border.Add(point);
            last = point;
        }

        border.Add(end);
        return border;
    }

    /// <summary>The coasts of all lands, walked the other way round, and the ocean's own side.</summary>
    private List<Vector2> DrawOcean(List<List<Vector2>> coasts)
    {
        var outline = new List<Vector2>();

        foreach (var coast in coasts.OrderBy(c => c[^1].Y))
            outline.AddRange(Enumerable.Reverse(coast).SkipLast(1));

        outline.Add(coasts.MaxBy(c => c[0].Y)![0]);

        foreach (var corner in new[] { new Vector2(0, size.Y), Vector2.Zero })
            if (Vector2.Distance(outline[^1], corner) > SamePointDistance && Vector2.Distance(outline[0], corner) > SamePointDistance)
                outline.Add(corner);

        return outline;
    }

    /// <summary>One smooth noise for the whole board keeps neighbours together; it fades towards the straight sides.</summary>
    private Vector2 Roughen(Vector2 point)
    {
        var (x, y) = (point.X, point.Y);
        float distanceFromSides = MathF.Min(MathF.Min(x, size.X - x), MathF.Min(y, size.Y - y));
        float strength = RoughnessOfBorders * Math.Clamp(distanceFromSides * 1.4f, 0, 1);
        return point + strength * new Vector2(
            MathF.Sin(y * 2.3f + x * 0.7f) + MathF.Sin(y * 5.1f + 1) / 2,
            MathF.Sin(x * 2.1f + y * 0.6f + 2) + MathF.Sin(x * 4.7f) / 2);
    }
}
