/*
 * Lays the boards of an island on a plane so that tests can ask which lands touch by geometry
 * alone. The constructor leaves the first board where it is, places the others against joined
 * sides until none is left, and then moves the land outlines to their places. Edges need the
 * finished places, so that order must stay. Closes, ShareABorder and ShareAPoint read the result.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The boards of an island laid side to side, as they are drawn.</summary>
internal sealed class IslandMap
{
    /// <summary>
    /// Turned and moved points carry rounding errors, so positions are compared by distance and not
    /// for equality.
    /// </summary>
    private const float Tolerance = 0.01f;
    private readonly Dictionary<IslandBoard, Matrix3x2> _places = [];
    private readonly Dictionary<Land, List<(Vector2 Start, Vector2 End)>> _edges = [];

    public IslandMap(Island island)
    {
        _places[island.IslandBoards[0]] = Matrix3x2.Identity;

        // A pair may come up before either of its boards has a place, so the layout is walked
        // again until all are placed. A pass that places nothing would repeat forever, which the
        // assertion stops.
        while (_places.Count < island.IslandBoards.Count)
        {
            int count = _places.Count;

            foreach (var (first, second) in island.BoardLayout!)
            {
                Place(FindSide(island, first), FindSide(island, second));
                Place(FindSide(island, second), FindSide(island, first));
            }

            Assert.True(_places.Count > count, "A board is joined to no other.");
        }

        foreach (var land in island.IslandBoards.SelectMany(b => b.Lands))
            _edges[land] = GetEdges(land);
    }

    /// <summary>Whether the sides that were joined also lie together on the map.</summary>
    public bool Closes(Island island) => island.BoardLayout!.All(pair =>
    {
        var (start, end) = GetSide(FindSide(island, pair.First));
        var (otherStart, otherEnd) = GetSide(FindSide(island, pair.Second));
        return Vector2.Distance(start, otherEnd) < Tolerance && Vector2.Distance(end, otherStart) < Tolerance;
    });

    public bool ShareABorder(Land land, Land other) => _edges[land].Exists(a => _edges[other].Exists(b => GetOverlap(a, b) > 0.1f));

    /// <summary>
    /// Each outline point is the start of one edge, so comparing starts covers all points.
    /// </summary>
    public bool ShareAPoint(Land land, Land other) => _edges[land].Exists(a => _edges[other].Exists(b => Vector2.Distance(a.Start, b.Start) < Tolerance));

    private void Place((IslandBoard Board, int Side) placed, (IslandBoard Board, int Side) next)
    {
        // In a ring the last pair finds both boards placed and is passed over; Closes then tells
        // whether that side fits too.
        if (!_places.ContainsKey(placed.Board) || _places.ContainsKey(next.Board))
            return;

        var (start, end) = GetSide(placed);
        var corners = BoardShapes.Get(next.Board.Identifier!).Corners;
        var (nextStart, nextEnd) = (corners[next.Side], corners[(next.Side + 1) % 4]);
        // The new side's start goes to the origin, is turned to run against the placed side, and
        // is moved to that side's end. For a placed side (0,0) to (1,0) and a new one (0,0) to
        // (0,1), the turn is 90 degrees and the new end lands on (0,0).
        _places[next.Board] = Matrix3x2.CreateTranslation(-nextStart) * Matrix3x2.CreateRotation(GetAngle(start - end) - GetAngle(nextEnd - nextStart)) * Matrix3x2.CreateTranslation(end);
    }

    private (Vector2 Start, Vector2 End) GetSide((IslandBoard Board, int Side) side)
    {
        var corners = BoardShapes.Get(side.Board.Identifier!).Corners;
        return (Vector2.Transform(corners[side.Side], _places[side.Board]), Vector2.Transform(corners[(side.Side + 1) % 4], _places[side.Board]));
    }

    private List<(Vector2 Start, Vector2 End)> GetEdges(Land land)
    {
        var outline = BoardShapes.Get(land.OwnerBoard.Identifier!).Outlines[land.LandNumber];
        return [.. BoardShapesTests.GetEdges([.. outline.Select(p => Vector2.Transform(p, _places[land.OwnerBoard]))])];
    }

    /// <summary>The length that two edges on the same line have in common.</summary>
    private static float GetOverlap((Vector2 Start, Vector2 End) a, (Vector2 Start, Vector2 End) b)
    {
        var direction = Vector2.Normalize(a.End - a.Start);
        var normal = new Vector2(-direction.Y, direction.X);

        if (MathF.Abs(Vector2.Dot(normal, b.Start - a.Start)) > Tolerance || MathF.Abs(Vector2.Dot(normal, b.End - a.Start)) > Tolerance)
            return 0;

        float start = Vector2.Dot(direction, b.Start - a.Start);
        float end = Vector2.Dot(direction, b.End - a.Start);
        // Edges from 0 to 4 and from 6 to 3 give 4 - 3 = 1. Edges apart on the same line give a
        // negative length, which fails the caller's limit as well.
        return MathF.Min(Vector2.Distance(a.Start, a.End), MathF.Max(start, end)) - MathF.Max(0, MathF.Min(start, end));
    }

    private static float GetAngle(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);

    /// <summary>
    /// The last character is the side and the rest the board, so NorthWest2 means side 2 of
    /// NorthWest.
    /// </summary>
    private static (IslandBoard Board, int Side) FindSide(Island island, string identifier) =>
        (island.IslandBoards.First(b => b.Identifier == identifier[..^1]), identifier[^1] - '0');
}
