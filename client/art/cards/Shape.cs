using SkiaSharp;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A filled outline of one or more parts. Where parts that run in opposite directions overlap, there is a hole.</summary>
internal sealed class Shape
{
    private readonly List<Action<SKPathBuilder>> _steps = [];

    /// <summary>Adds the parts of the second shape to the first.</summary>
    public static Shape operator +(Shape shape, Shape part)
    {
        shape._steps.AddRange(part._steps);
        return shape;
    }

    public SKPath ToPath()
    {
        using var builder = new SKPathBuilder();
        foreach (var step in _steps)
            step(builder);
        return builder.Detach();
    }

    public Shape From(Spot spot) => Then(b => b.MoveTo(Point(spot)));

    public Shape Line(Spot to) => Then(b => b.LineTo(Point(to)));

    public Shape Bend(Spot control, Spot to) => Then(b => b.QuadTo(Point(control), Point(to)));

    public Shape Curve(Spot first, Spot second, Spot to) => Then(b => b.CubicTo(Point(first), Point(second), Point(to)));

    public Shape Circle(Spot center, double radius) =>
        Then(b => b.AddCircle((float)center.X, (float)center.Y, (float)radius, SKPathDirection.CounterClockwise));

    public Shape Close() => Then(b => b.Close());

    /// <summary>An outline in the notation of SVG.</summary>
    public Shape Add(string outline) => Then(b =>
    {
        using var path = SKPath.ParseSvgPathData(outline);
        b.AddPath(path);
    });

    /// <summary>A smooth curve through all points, starting at the first.</summary>
    public Shape Through(IReadOnlyList<Spot> points, bool isClosed = false)
    {
        int count = points.Count;
        Spot At(int i) => isClosed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        for (int i = 0; i < (isClosed ? count : count - 1); i++)
        {
            var (a, b, c, d) = (At(i - 1), At(i), At(i + 1), At(i + 2));
            Curve((b.X + (c.X - a.X) / 6, b.Y + (c.Y - a.Y) / 6), (c.X - (d.X - b.X) / 6, c.Y - (d.Y - b.Y) / 6), c);
        }

        return this;
    }

    private static SKPoint Point(Spot spot) => new((float)spot.X, (float)spot.Y);

    private Shape Then(Action<SKPathBuilder> step)
    {
        _steps.Add(step);
        return this;
    }
}
