using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Emberveil.View;

/// <summary>The ground of one land: whether a point lies on it, and how far from its border.</summary>
internal sealed class LandArea
{
    private readonly Vector2[] _outline;

    public LandArea(IEnumerable<Vector2> outline)
    {
        _outline = [.. outline];
        (Low, High) = (_outline[0], _outline[0]);

        foreach (var point in _outline)
            (Low, High) = (Vector2.Min(Low, point), Vector2.Max(High, point));
    }

    /// <summary>Counter-clockwise.</summary>
    public IReadOnlyList<Vector2> Outline => _outline;

    public Vector2 Low { get; }
    public Vector2 High { get; }
    public Vector2 Size => High - Low;

    // Scenery tries thousands of places: this can't wait until the runtime finds it worth its while.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool Contains(Vector2 point)
    {
        bool inside = false;

        for (int i = 0, before = _outline.Length - 1; i < _outline.Length; before = i++)
        {
            Vector2 a = _outline[before], b = _outline[i];

            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }

        return inside;
    }

    /// <summary>The point that is farthest from the border.</summary>
    public Vector2 FindMiddle()
    {
        const int steps = 24;
        var (middle, farthest) = (Low + Size / 2, 0f);

        for (int x = 1; x < steps; x++)
        {
            for (int y = 1; y < steps; y++)
            {
                var point = Low + Size * new Vector2(x, y) / steps;

                if (Contains(point) && DistanceToBorder(point) is var distance && distance > farthest)
                    (middle, farthest) = (point, distance);
            }
        }

        return middle;
    }

    /// <summary>The sizes of the largest upright rectangles around a point: first those that rows of pieces fill best, then wide and narrow ones.</summary>
    public Vector2[] FindRoomsAround(Vector2 middle) => Array.ConvertAll([1.7f, 1.3f, 2.2f, 1, 3, 0.75f, 0.5f], shape => FindRoomAround(middle, new(shape, 1)));

    private Vector2 FindRoomAround(Vector2 middle, Vector2 shape)
    {
        const int steps = 12;
        float small = 0, large = Size.Y;

        for (int i = 0; i < steps; i++)
        {
            float height = (small + large) / 2;
            (small, large) = HasRoom(middle, shape * height) ? (height, large) : (small, height);
        }

        return shape * small;
    }

    private bool HasRoom(Vector2 middle, Vector2 size)
    {
        const int samples = 6;

        for (int x = 0; x <= samples; x++)
            for (int y = 0; y <= samples; y++)
                if (!Contains(middle + size * (new Vector2(x, y) / samples - new Vector2(0.5f))))
                    return false;

        return true;
    }

    /// <summary>From either side.</summary>
    public float DistanceToBorder(Vector2 point) => Vector2.Distance(point, FindBorder(point));

    /// <summary>The point of the border that lies nearest.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector2 FindBorder(Vector2 point)
    {
        float nearest = float.MaxValue;
        var found = point;

        for (int i = 0, before = _outline.Length - 1; i < _outline.Length; before = i++)
        {
            Vector2 a = _outline[before], along = _outline[i] - a;
            float share = Math.Clamp(Vector2.Dot(point - a, along) / Math.Max(1e-9f, along.LengthSquared()), 0, 1);
            float distance = Vector2.DistanceSquared(point, a + along * share);

            if (distance < nearest)
                (nearest, found) = (distance, a + along * share);
        }

        return found;
    }
}
