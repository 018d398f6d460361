using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Orders pieces on a land: in rows around its middle, and as large as the land has room for.</summary>
internal sealed class SpotLattice
{
    /// <summary>The ground that a piece of full size takes, with some air: across and in depth. Rows stand so far apart that none hides the one behind.</summary>
    private static readonly Vector2 Cell = new(0.9f, 0.88f);

    /// <summary>From the foot of a piece to the corners of what must stand on the land: half its width, a little in front, more behind, where it leans.</summary>
    private static readonly Vector2[] Corners = [new(-0.3f, -0.16f), new(0.3f, -0.16f), new(-0.3f, 0.3f), new(0.3f, 0.3f)];

    /// <summary>What must be seen of a piece: of an explorer all, of a house the middle.</summary>
    private static readonly Box Body = new(-0.24f, -0.18f, 0.48f, 0.84f);

    private static readonly float[] Scales = [1.25f, 1.12f, 1, 0.92f, 0.84f, 0.76f, 0.68f, 0.6f, 0.52f, 0.45f, 0.38f, 0.32f, 0.27f];

    /// <summary>Rows and columns are shifted by shares of a cell until they lie best.</summary>
    private const int Shifts = 6;

    /// <summary>Pieces lean back: to look centred, they stand nearer to the player.</summary>
    private const float Forwards = 0.2f;

    private const float BorderShare = 0.2f;

    /// <summary>A piece that squeezes in may stand this much nearer to the others than rows do.</summary>
    private const float Closeness = 0.88f;

    /// <summary>Pieces would rather stand side by side than behind each other.</summary>
    private const float DepthWeight = 1.3f;

    /// <summary>Rather than to be hidden, a piece stands farther from the middle.</summary>
    private const float HidingWeight = 8;

    /// <summary>Of a piece that scenery may hide. Rather nothing.</summary>
    private const float MostCovered = 0.2f;
    private const float SceneryWeight = 12;

    private readonly IReadOnlyList<Vector2> _ground;
    private readonly int _firstScale;
    private readonly HashSet<(int, int)> _cells;
    private readonly float _interval;
    private readonly IReadOnlyList<(Vector2 Foot, Box Shape)> _scenery;
    private IReadOnlyList<Box> _badges = [];
    private readonly float _reach;
    private readonly Vector2 _low;
    private readonly Vector2 _high;
    private readonly Vector2 _middle;
    private readonly Dictionary<int, (float, Vector2[])> _known = [];

    /// <summary>By scale and shift, as they were asked for.</summary>
    private readonly List<Spot>[]?[] _rows = new List<Spot>[]?[Scales.Length];

    /// <summary>A place in a row. It costs the more, the farther it is from the middle and the more of a piece something in front hides there.</summary>
    private readonly record struct Spot(Vector2 Place, float Cost);

    /// <param name="ground">Points of a grid where pieces may stand.</param>
    /// <param name="interval">Of the grid.</param>
    /// <param name="scenery">What grows on the land. Pieces stand where it doesn't hide them.</param>
    /// <param name="largestScale">Of pieces that have all the room they want.</param>
    public SpotLattice(IReadOnlyList<Vector2> ground, float interval, IReadOnlyList<(Vector2 Foot, Box Shape)> scenery, float largestScale = 1)
    {
        _firstScale = Array.FindIndex(Scales, scale => scale <= largestScale);
        _ground = ground;
        _interval = interval;
        _reach = interval * 0.51f;
        _scenery = scenery;
        (_low, _high) = (new(float.MaxValue), new(float.MinValue));

        foreach (var point in ground)
            (_low, _high) = (Vector2.Min(_low, point), Vector2.Max(_high, point));

        _cells = [.. ground.Select(FindCell)];
        _middle = FindMiddle();
    }

    /// <summary>They lie over all pieces, so no piece stands there.</summary>
    public void SetBadges(IReadOnlyList<Box> areas)
    {
        if (areas.SequenceEqual(_badges))
            return;

        _badges = areas;
        _known.Clear();
    }

    /// <summary>A piece of this size would be hidden by a badge there.</summary>
    public bool IsBelowBadge(Vector2 place, float scale)
    {
        foreach (var badge in _badges)
            if (Covers(badge, place, scale))
                return true;

        return false;
    }

    /// <summary>Places for one more piece of the given size among others, the nearest to the middle first.</summary>
    public IEnumerable<Vector2> FindGaps(float scale, IReadOnlyList<Vector2> others)
    {
        var cell = Cell * scale * Closeness;
        return GetRows(Array.IndexOf(Scales, scale))
            .SelectMany(static rows => rows)
            .Where(spot => !IsBelowBadge(spot.Place, scale) && others.All(other => ((spot.Place - other) / cell).LengthSquared() >= 1))
            .OrderBy(static spot => spot.Cost)
            .Select(static spot => spot.Place);
    }

    /// <summary>One place for each piece, and the size that they have there. Fewer places if the land can't hold them all.</summary>
    public (float Scale, IReadOnlyList<Vector2> Places) Find(int pieces) =>
        _known.TryGetValue(pieces, out var found) ? found : _known[pieces] = Search(pieces);

    private (float, Vector2[]) Search(int pieces)
    {
        for (int i = _firstScale; i < Scales.Length; i++)
            if (FindPlaces(pieces, i) is { } places)
                return (Scales[i], places);

        return (Scales[^1], [.. FindFreeRows(Scales.Length - 1).MaxBy(static rows => rows.Count)!.Select(static spot => spot.Place)]);
    }

    /// <summary>Around the middle, but not behind each other; of all rows that have enough. None if no rows do.</summary>
    private Vector2[]? FindPlaces(int pieces, int scale)
    {
        Vector2[]? best = null;
        float least = float.MaxValue;

        foreach (var rows in FindFreeRows(scale))
        {
            if (rows.Count < pieces)
                continue;

            var (places, cost) = Choose(rows, pieces, Scales[scale]);

            if (cost < least)
                (best, least) = (places, cost);
        }

        return best;
    }

    private (Vector2[] Places, float Cost) Choose(List<Spot> rows, int pieces, float scale)
    {
        var free = rows.ToList();
        var chosen = new List<Vector2>();
        float total = 0;

        while (chosen.Count < pieces)
        {
            var (spot, cost) = free.Select(spot => (Spot: spot, Cost: spot.Cost + HidingWeight * FindHidden(spot.Place))).MinBy(static entry => entry.Cost);
            total += cost;
            free.Remove(spot);
            chosen.Add(spot.Place);
        }

        return ([.. chosen], total);

        float FindHidden(Vector2 place) => chosen.Sum(other => PieceSilhouette.FindHidden(place / scale, other / scale));
    }

    private IEnumerable<List<Spot>> FindFreeRows(int scale) => _badges.Count == 0 ? GetRows(scale) : GetRows(scale).Select(rows => rows.FindAll(spot => !IsBelowBadge(spot.Place, Scales[scale])));

    private List<Spot>[] GetRows(int scale)
    {
        if (_rows[scale] is { } known)
            return known;

        var cell = Cell * Scales[scale];
        return _rows[scale] = [.. Enumerable.Range(0, Shifts * Shifts).Select(i => FindRows(Scales[scale], cell, cell * new Vector2(i % Shifts, i / Shifts) / Shifts))];
    }

    private List<Spot> FindRows(float scale, Vector2 cell, Vector2 shift)
    {
        var spots = new List<Spot>();
        int row = 0;

        for (float y = _low.Y + shift.Y - cell.Y; y <= _high.Y + cell.Y; y += cell.Y, row++)
        {
            // Every second row stands in the gaps of the one before.
            float start = _low.X + shift.X - (row % 2 == 0 ? cell.X : cell.X / 2);

            for (float x = start; x <= _high.X + cell.X; x += cell.X)
                if (FindCost(new(x, y), scale) is { } cost)
                    spots.Add(new(new(x, y), cost));
        }

        return spots;
    }

    /// <summary>None where no piece can stand.</summary>
    private float? FindCost(Vector2 place, float scale)
    {
        if (!IsGround(place, _reach))
            return null;

        // Smaller pieces may stand nearer to the border.
        float reach = _reach + (1 - scale) * BorderShare;

        foreach (var corner in Corners)
            if (!IsGround(place + corner * scale, reach))
                return null;

        float hidden = 0;

        foreach (var (foot, shape) in _scenery)
            hidden += FindCovered(foot, shape, place, scale);

        return hidden > MostCovered ? null : FromMiddle(place) + SceneryWeight * hidden * hidden;
    }

    /// <summary>More than the foot of a piece.</summary>
    private static bool Covers(Box badge, Vector2 place, float scale)
    {
        const float halfWidth = 0.28f, foot = -0.2f, top = 0.75f;
        return badge.X < place.X + halfWidth * scale && badge.Right > place.X - halfWidth * scale
            && badge.Y < place.Y + top * scale && badge.Top > place.Y + foot * scale;
    }

    /// <summary>The share of a piece that something in front of it hides.</summary>
    private static float FindCovered(Vector2 foot, Box shape, Vector2 place, float scale)
    {
        // A crown reaches forwards: it may hide a piece that stands a little before its foot.
        const float crown = 0.25f;

        if (foot.Y - crown * shape.Height >= place.Y)
            return 0;

        var piece = new Box(place.X + Body.X * scale, place.Y + Body.Y * scale, Body.Width * scale, Body.Height * scale);
        var common = piece.Cut(new(foot.X + shape.X, foot.Y + shape.Y, shape.Width, shape.Height));
        return Math.Max(0, common.Width) * Math.Max(0, common.Height) / (piece.Width * piece.Height);
    }

    private float FromMiddle(Vector2 place)
    {
        var way = place - _middle;
        return way.X * way.X + way.Y * way.Y * DepthWeight * DepthWeight;
    }

    /// <summary>A point of the ground lies within reach, along and across.</summary>
    private bool IsGround(Vector2 place, float reach)
    {
        var (from, to) = ((place - new Vector2(reach) - _low) / _interval, (place + new Vector2(reach) - _low) / _interval);

        for (int column = (int)MathF.Ceiling(from.X); column <= to.X; column++)
            for (int row = (int)MathF.Ceiling(from.Y); row <= to.Y; row++)
                if (_cells.Contains((column, row)))
                    return true;

        return false;
    }

    private (int, int) FindCell(Vector2 point) => ((int)MathF.Round((point.X - _low.X) / _interval), (int)MathF.Round((point.Y - _low.Y) / _interval));

    /// <summary>Far from everything outside; on a long land, not at one of its ends.</summary>
    private Vector2 FindMiddle()
    {
        const float balance = 0.3f;
        var outside = new List<Vector2>();

        for (float x = _low.X - _interval; x <= _high.X + _interval * 1.5f; x += _interval)
            for (float y = _low.Y - _interval; y <= _high.Y + _interval * 1.5f; y += _interval)
                if (!IsGround(new(x, y), _reach))
                    outside.Add(new(x, y));

        var centre = _ground.Aggregate(Vector2.Zero, static (sum, point) => sum + point) / _ground.Count;
        return _ground.MaxBy(point => outside.Min(other => Vector2.Distance(point, other)) - balance * Vector2.Distance(point, centre)) - new Vector2(0, Forwards);
    }
}
