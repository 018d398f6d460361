/*
 * Turns outlines, curves and strokes in world units into antialiased shapes on a Skia canvas. The
 * canvas must already be scaled and flipped by its owner, as HaloPainter and LandLights do,
 * because widths and radii are passed on unchanged. Lens and Wisp build a closed path and end in
 * Fill, while CalmLine resamples a path, smooths it with Rounded and ends in Line. Paths from
 * PathOf and Rounded belong to the caller, who disposes them; paints live for one call.
 */
using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints in units of the world, as the viewer sees them: x to the right, y away from him.</summary>
internal sealed class GroundBrush(SKCanvas canvas)
{
    public SKCanvas Canvas => canvas;

    /// <summary>
    /// The alpha multiplies the colour's own: a colour at 0.5 drawn with 0.5 ends at 0.25, stored
    /// as 64.
    /// </summary>
    public static SKColor Ink(Color color, float alpha = 1) =>
        new(Part(color.R), Part(color.G), Part(color.B), Part(color.A * alpha));

    public static SKPath PathOf(IEnumerable<Vector2> outline)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. outline.Select(point => new SKPoint(point.X, point.Y))], true);
        return builder.Detach();
    }

    /// <summary>A closed smooth curve through the points.</summary>
    public static SKPath Rounded(IReadOnlyList<Vector2> points)
    {
        using var builder = new SKPathBuilder();
        int count = points.Count;
        // The points only steer the curve, which touches the middles between them. It therefore
        // starts between the last point and the first; an empty list throws here.
        var start = (points[^1] + points[0]) / 2;
        builder.MoveTo(start.X, start.Y);

        for (int i = 0; i < count; i++)
        {
            // For the square (0,0), (2,0), (2,2), (0,2) the first piece runs from (0,1) to (1,0),
            // pulled towards (0,0). The modulo brings the last piece back to the start.
            var next = (points[i] + points[(i + 1) % count]) / 2;
            builder.QuadTo(points[i].X, points[i].Y, next.X, next.Y);
        }

        builder.Close();
        return builder.Detach();
    }

    public void Fill(SKPath path, Color color, float alpha = 1, float blur = 0)
    {
        using var paint = NewPaint(color, alpha, blur);
        canvas.DrawPath(path, paint);
    }

    public void Fill(SKPath path, SKShader shader)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
        // The brush takes the shader over, so a caller can't use it for a second path.
        shader.Dispose();
    }

    public void Line(SKPath path, float width, Color color, float alpha = 1, float blur = 0)
    {
        using var paint = NewPaint(color, alpha, blur);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawPath(path, paint);
    }

    /// <summary>A line without corners: it only keeps what is larger than a step.</summary>
    public void CalmLine(SKPath path, float width, float step, Color color, float alpha)
    {
        using var measure = new SKPathMeasure(path, false);

        do
        {
            int count = (int)(measure.Length / step);

            // In a do-while loop this jumps to the condition, so the next contour still gets its
            // turn. With a step of 0.43, contours shorter than 1.72 are left out.
            if (count < 4)
                continue;

            var points = new Vector2[count];

            // Dividing by the count spreads the rest evenly, and the last point stops one gap
            // before the end, where Rounded closes the curve.
            for (int i = 0; i < count; i++)
                points[i] = measure.GetPosition(i * measure.Length / count) is var point ? new(point.X, point.Y) : default;

            using var calm = Rounded(points);
            Line(calm, width, color, alpha);
        }
        while (measure.NextContour());
    }

    public void Oval(Vector2 middle, Vector2 radius, Color color, float alpha = 1, float blur = 0)
    {
        using var paint = NewPaint(color, alpha, blur);
        canvas.DrawOval(middle.X, middle.Y, radius.X, radius.Y, paint);
    }

    public void Ring(Vector2 middle, float radius, float width, Color color, float alpha)
    {
        using var paint = NewPaint(color, alpha, blur: 0);
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, width);
        canvas.DrawCircle(middle.X, middle.Y, radius, paint);
    }

    /// <summary>A flat pointed streak, such as light on water.</summary>
    public void Lens(Vector2 middle, float width, float height, Color color, float alpha = 1)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(middle.X - width / 2, middle.Y);
        // A quadratic curve gets only halfway to its control point, so the two halves together are
        // as thick as the height.
        builder.QuadTo(middle.X, middle.Y - height, middle.X + width / 2, middle.Y);
        builder.QuadTo(middle.X, middle.Y + height, middle.X - width / 2, middle.Y);
        builder.Close();
        using var path = builder.Detach();
        Fill(path, color, alpha);
    }

    /// <summary>A stroke that swells towards its middle and ends in points.</summary>
    public void Wisp(IReadOnlyList<Vector2> points, float width, Color color, float alpha = 1)
    {
        int last = points.Count - 1;
        var (left, right) = (new Vector2[last + 1], new Vector2[last + 1]);

        for (int i = 0; i <= last; i++)
        {
            // The direction runs from the point before to the point after, and one-sided at the
            // ends. It needs two points or more, with no zero distance between those two, or the
            // result is not a number.
            var along = Vector2.Normalize(points[Math.Min(i + 1, last)] - points[Math.Max(i - 1, 0)]);
            // The clamp leaves the ends about 6% of the width, and the middle has all of it. The
            // right side is filled from the back, so that left and right join into one outline.
            var across = new Vector2(-along.Y, along.X) * (width / 2 * MathF.Sin(MathF.PI * Math.Clamp(i / (float)last, 0.02f, 0.98f)));
            (left[i], right[last - i]) = (points[i] + across, points[i] - across);
        }

        using var path = PathOf([.. left, .. right]);
        Fill(path, color, alpha);
    }

    private static byte Part(float share) => (byte)Math.Clamp(MathF.Round(share * 255), 0, 255);

    private static SKPaint NewPaint(Color color, float alpha, float blur)
    {
        var paint = new SKPaint { IsAntialias = true, Color = Ink(color, alpha) };

        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);

        return paint;
    }
}
