using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The strokes that all pictures are made of. None has an even width.</summary>
internal static class Pen
{
    /// The left and the right half of something symmetrical.
    public static readonly int[] Sides = [1, -1];

    public static Shape Nothing => new();

    /// <summary>Straight lines between the points.</summary>
    public static Shape Poly(params IReadOnlyList<Spot> points)
    {
        var shape = new Shape().From(points[0]);
        for (int i = 1; i < points.Count; i++)
            shape.Line(points[i]);
        return shape.Close();
    }

    /// <summary>A closed smooth curve through the points.</summary>
    public static Shape Smooth(params IReadOnlyList<Spot> points) => new Shape().From(points[0]).Through(points, isClosed: true).Close();

    /// <summary>From the first point in bends: control point, end, control point, end …</summary>
    public static Shape Bends(params IReadOnlyList<Spot> points)
    {
        var shape = new Shape().From(points[0]);
        for (int i = 1; i + 1 < points.Count; i += 2)
            shape.Bend(points[i], points[i + 1]);
        return shape.Close();
    }

    /// <summary>From the first point in curves: two control points and the end, again and again.</summary>
    public static Shape Curves(params IReadOnlyList<Spot> points)
    {
        var shape = new Shape().From(points[0]);
        for (int i = 1; i + 2 < points.Count; i += 3)
            shape.Curve(points[i], points[i + 1], points[i + 2]);
        return shape.Close();
    }

    /// <summary>An outline in the notation of SVG.</summary>
    public static Shape Drawn(string outline) => new Shape().Add(outline);

    public static Shape Circle(double x, double y, double radius) => new Shape().Circle((x, y), radius);

    public static Shape Box(double left, double top, double width, double height) =>
        Poly((left, top), (left + width, top), (left + width, top + height), (left, top + height));

    /// <summary>A flat pointed streak: glitter on water, clouds.</summary>
    public static Shape Lens(double x, double y, double width, double height) =>
        Bends((x - width / 2, y), (x, y - height), (x + width / 2, y), (x, y + height), (x - width / 2, y));

    /// <summary>A pointed leaf from a point in a direction.</summary>
    public static Shape Leaf(double x, double y, double angle, double length, double width)
    {
        var (cos, sin) = (Math.Cos(angle), Math.Sin(angle));
        Spot At(double along, double across) => (x + along * cos - across * sin, y + along * sin + across * cos);
        return Bends((x, y), At(length * 0.45, -width), At(length, 0), At(length * 0.45, width), (x, y));
    }

    /// <summary>A stroke along a smooth curve whose width runs from 'start' over 'middle' to 'end'.</summary>
    public static Shape Wisp(IReadOnlyList<Spot> points, double start, double end, double? middle = null, int n = 14)
    {
        var curve = Sample(points, n);
        var (left, right) = (new Spot[n + 1], new Spot[n + 1]);
        for (int i = 0; i <= n; i++)
        {
            var (from, to, spot) = (curve[Math.Max(0, i - 1)], curve[Math.Min(n, i + 1)], curve[i]);
            var (x, y) = (to.X - from.X, to.Y - from.Y);
            double length = Math.Sqrt(x * x + y * y);
            length = length == 0 ? 1 : length;
            double half = WidthAt((double)i / n, start, end, middle) / 2;
            left[i] = (spot.X - y / length * half, spot.Y + x / length * half);
            right[n - i] = (spot.X + y / length * half, spot.Y - x / length * half);
        }

        return new Shape().From(left[0]).Through(left).Line(right[0]).Through(right).Close();
    }

    /// <summary>n + 1 points on the smooth curve through the given ones.</summary>
    public static Spot[] Sample(IReadOnlyList<Spot> points, int n)
    {
        int last = points.Count - 1;
        Spot At(int i) => points[Math.Clamp(i, 0, last)];
        var found = new Spot[n + 1];
        for (int k = 0; k <= n; k++)
        {
            double place = Math.Min((double)k / n * last, last - 1e-6);
            int i = (int)place;
            double t = place - i;
            var (a, b, c, d) = (At(i - 1), At(i), At(i + 1), At(i + 2));
            found[k] = (Blend(a.X, b.X, c.X, d.X, t), Blend(a.Y, b.Y, c.Y, d.Y, t));
        }

        return found;
    }

    /// <summary>The points, mirrored to the left for −1.</summary>
    public static Spot[] At(int side, params Spot[] points) => Array.ConvertAll(points, p => (side * p.X, p.Y));

    /// <summary>The points, made larger and moved; a negative side mirrors them.</summary>
    public static Spot[] Moved(double x, double y, double scale, Spot[] points, int side = 1) =>
        Array.ConvertAll(points, p => (x + p.X * scale * side, y + p.Y * scale));

    /// <summary>The points, turned, made larger and moved.</summary>
    public static Spot[] Turned(double x, double y, double scale, double angle, params Spot[] points)
    {
        var (cos, sin) = (Math.Cos(angle), Math.Sin(angle));
        return Array.ConvertAll(points, p => (x + (p.X * cos - p.Y * sin) * scale, y + (p.X * sin + p.Y * cos) * scale));
    }

    /// <summary>The right half of an outline, from top to bottom, and its mirror image upwards.</summary>
    public static Spot[] Both(params Spot[] half) => [.. half, .. At(-1, half[1..^1]).Reverse()];

    public static Spot On(double angle, double radius, Spot center = default) => On(angle, radius, radius, center);

    /// <summary>A point on an ellipse.</summary>
    public static Spot On(double angle, double width, double height, Spot center = default) =>
        (center.X + Math.Cos(angle) * width, center.Y + Math.Sin(angle) * height);

    private static double WidthAt(double t, double start, double end, double? middle)
    {
        if (middle is not { } widest)
            return start + (end - start) * t;
        double rim = t < 0.5 ? start : end;
        return rim + (widest - rim) * Math.Sin(t * Math.PI);
    }

    private static double Blend(double a, double b, double c, double d, double t) =>
        0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
