using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Orders pieces on a land: in rows around its middle, and as large as the land has room for.</summary>
internal sealed class SpotLattice
{
    /// <summary>The ground that a piece of full size takes, with some air: across and in depth. Rows stand so far apart that none hides the one behind.</summary>
    private static readonly Vector2 Cell = new(0.9f, 0.88f);

    /// <summary>From the foot of a piece to the corners of what must stand on the land: half its width, a little in front, more behind, where it leans.</summary>
    private static readonly Vector2[] Corners = [new(-0.3f, -0.06f), new(0.3f, -0.06f), new(-0.3f, 0.2f), new(0.3f, 0.2f)];

    private static readonly float[] Scales = [1, 0.92f, 0.84f, 0.76f, 0.68f, 0.6f, 0.52f, 0.45f, 0.38f, 0.32f];

    /// <summary>Rows and columns are shifted by shares of a cell until they lie best.</summary>
    private const int Shifts = 6;

    /// <summary>Pieces lean back: to look centred, they stand nearer to the player.</summary>
    private const float Forwards = 0.2f;

    private const float BorderShare = 0.2f;

    /// <summary>Pieces would rather stand side by side than behind each other.</summary>
    private const float DepthWeight = 1.3f;

    /// <summary>Rather than to be hidden, a piece stands farther from the middle.</summary>
    private const float HidingWeight = 8;

    private readonly IReadOnlyList<Vector2> _ground;
    private readonly IReadOnlyList<(Vector2 Place, float Height)> _scenery;
    private readonly IReadOnlyList<Box> _badges;
    private readonly float _reach;
    private readonly Vector2 _low;
    private readonly Vector2 _high;
    private readonly Vector2 _middle;
    private readonly Dictionary<int, (float, Vector2[])> _known = [];

    /// <summary>By scale and shift, as they were asked for.</summary>
    private readonly List<Vector2>[]?[] _rows = new List<Vector2>[]?[Scales.Length];

    /// <param name="ground">Points of a grid where pieces may stand.</param>
    /// <param name="interval">Of the grid.</param>
    /// <param name="scenery">What grows on the land. Pieces stand where it doesn't hide them.</param>
    /// <param name="badges">Lie over all pieces.</param>
    public SpotLattice(IReadOnlyList<Vector2> ground, float interval, IReadOnlyList<(Vector2 Place, float Height)> scenery, IReadOnlyList<Box> badges)
    {
        (_ground, _reach, _scenery, _badges) = (ground, interval * 0.51f, scenery, badges);
        (_low, _high) = (new(float.MaxValue), new(float.MinValue));

        foreach (var point in ground)
            (_low, _high) = (Vector2.Min(_low, point), Vector2.Max(_high, point));

        _middle = FindMiddle(interval);
    }

    /// <summary>One place for each piece, and the size that they have there. Fewer places if the land can't hold them all.</summary>
    public (float Scale, IReadOnlyList<Vector2> Places) Find(int pieces) =>
        _known.TryGetValue(pieces, out var found) ? found : _known[pieces] = Search(pieces);

    private (float, Vector2[]) Search(int pieces)
    {
        for (int i = 0; i < Scales.Length; i++)
            if (FindPlaces(pieces, i) is { } places)
                return (Scales[i], places);

        return (Scales[^1], [.. GetRows(Scales.Length - 1).MaxBy(static rows => rows.Count)!]);
    }

    /// <summary>Around the middle, but not behind each other; of all rows that have enough. None if no rows do.</summary>
    private Vector2[]? FindPlaces(int pieces, int scale)
    {
        Vector2[]? best = null;
        float least = float.MaxValue;

        foreach (var rows in GetRows(scale))
        {
            if (rows.Count < pieces)
                continue;

            var (places, cost) = Choose(rows, pieces, Scales[scale]);

            if (cost < least)
                (best, least) = (places, cost);
        }

        return best;
    }

    private (Vector2[] Places, float Cost) Choose(List<Vector2> rows, int pieces, float scale)
    {
        var free = rows.ToList();
        var chosen = new List<Vector2>();
        float total = 0;

        while (chosen.Count < pieces)
        {
            var (place, cost) = free.Select(place => (Place: place, Cost: FromMiddle(place) + HidingWeight * FindHidden(place))).MinBy(static entry => entry.Cost);
            total += cost;
            free.Remove(place);
            chosen.Add(place);
        }

        return ([.. chosen], total);

        float FindHidden(Vector2 place) => chosen.Sum(other => PieceSilhouette.FindHidden(place / scale, other / scale));
    }

    private List<Vector2>[] GetRows(int scale)
    {
        if (_rows[scale] is { } known)
            return known;

        var cell = Cell * Scales[scale];
        return _rows[scale] = [.. Enumerable.Range(0, Shifts * Shifts).Select(i => FindRows(Scales[scale], cell, cell * new Vector2(i % Shifts, i / Shifts) / Shifts))];
    }

    /// <summary>The nearest to the middle come first.</summary>
    private List<Vector2> FindRows(float scale, Vector2 cell, Vector2 shift)
    {
        var places = new List<Vector2>();
        int row = 0;

        for (float y = _low.Y + shift.Y - cell.Y; y <= _high.Y + cell.Y; y += cell.Y, row++)
        {
            // Every second row stands in the gaps of the one before.
            float start = _low.X + shift.X - (row % 2 == 0 ? cell.X : cell.X / 2);

            for (float x = start; x <= _high.X + cell.X; x += cell.X)
                if (IsFree(new(x, y), scale))
                    places.Add(new(x, y));
        }

        places.Sort((a, b) => FromMiddle(a).CompareTo(FromMiddle(b)));
        return places;
    }

    private bool IsFree(Vector2 place, float scale)
    {
        if (!IsGround(place, _reach))
            return false;

        // Smaller pieces may stand nearer to the border.
        float reach = _reach + (1 - scale) * BorderShare;

        foreach (var corner in Corners)
            if (!IsGround(place + corner * scale, reach))
                return false;

        foreach (var (item, height) in _scenery)
            if (Hides(item, height, place, scale))
                return false;

        foreach (var badge in _badges)
            if (Covers(badge, place, scale))
                return false;

        return true;
    }

    /// <summary>More than the foot of a piece.</summary>
    private static bool Covers(Box badge, Vector2 place, float scale)
    {
        const float halfWidth = 0.28f, foot = -0.12f, top = 0.75f;
        return badge.X < place.X + halfWidth * scale && badge.Right > place.X - halfWidth * scale
            && badge.Y < place.Y + top * scale && badge.Top > place.Y + foot * scale;
    }

    /// <summary>Something in front of a piece covers more than its doorstep.</summary>
    private static bool Hides(Vector2 item, float height, Vector2 place, float scale)
    {
        const float doorstep = 0.16f, halfPiece = 0.28f, halfItem = 0.3f;
        float inFront = place.Y - item.Y;
        return inFront > 0
            && height - inFront > doorstep * scale
            && MathF.Abs(place.X - item.X) < halfPiece * scale + halfItem * height;
    }

    private float FromMiddle(Vector2 place)
    {
        var way = place - _middle;
        return way.X * way.X + way.Y * way.Y * DepthWeight * DepthWeight;
    }

    private bool IsGround(Vector2 place, float reach)
    {
        foreach (var point in _ground)
            if (MathF.Abs(point.X - place.X) <= reach && MathF.Abs(point.Y - place.Y) <= reach)
                return true;

        return false;
    }

    /// <summary>The point that is farthest from everything outside; of several, the one between them.</summary>
    private Vector2 FindMiddle(float interval)
    {
        var outside = new List<Vector2>();

        for (float x = _low.X - interval; x <= _high.X + interval * 1.5f; x += interval)
            for (float y = _low.Y - interval; y <= _high.Y + interval * 1.5f; y += interval)
                if (!IsGround(new(x, y), _reach))
                    outside.Add(new(x, y));

        var rooms = _ground.Select(point => (Point: point, Room: outside.Min(other => Vector2.Distance(point, other)))).ToList();
        float most = rooms.Max(entry => entry.Room) - interval / 2;
        var best = rooms.FindAll(entry => entry.Room >= most);
        return best.Aggregate(Vector2.Zero, (sum, entry) => sum + entry.Point) / best.Count - new Vector2(0, Forwards);
    }
}
