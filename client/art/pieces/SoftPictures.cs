using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Flat quads of shadow and light that lie under pieces or shine around them.</summary>
internal static class SoftPictures
{
    private const int Size = 128;

    /// <summary>One unit wide, in the plane of the island.</summary>
    public static readonly Mesh Square = Mesh.Build(static body =>
        body.Quad(new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, 0.5f, 0), Color.White));

    public static readonly Material Shadow = new() { Texture = Disc(new(4, 16, 25), [0.62f, 0.5f, 0]), Lit = false, Blend = Blend.Alpha };

    /// <summary>Light without a colour of its own: the spirit gives it.</summary>
    public static readonly Material Glow = new() { Texture = Disc(SKColors.White, [0.62f, 0.24f, 0]), Lit = false, Blend = Blend.Add, Tint = Color.Black };

    public static readonly Material Ring = new() { Texture = PaintRing(), Lit = false, Blend = Blend.Alpha, Tint = Color.Black };

    /// <summary>Around what can be chosen: a line with soft light on both sides. Its colour comes from the highlight.</summary>
    public static readonly Material Circle = new() { Texture = PaintCircle(), Lit = false, Blend = Blend.Alpha, Tint = Color.Black };

    private static Surface Disc(SKColor color, float[] alphas) => Paint(canvas =>
    {
        const float middle = Size / 2f;
        using var shader = SKShader.CreateRadialGradient(
            new(middle, middle), middle, Array.ConvertAll(alphas, alpha => color.WithAlpha((byte)(alpha * 255))), [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, Size, Size, paint);
    });

    /// <summary>The mark of a sacred site: a wreath of leaves, on a dark rim so that it shows on every ground.</summary>
    private static Surface PaintRing() => Paint(static canvas =>
    {
        const int leaves = 12;
        using var leaf = SKPath.ParseSvgPathData("M0 -38Q7 -48 0 -60Q-7 -48 0 -38Z");
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
        canvas.Translate(Size / 2f, Size / 2f);

        foreach (var (width, color) in new[] { (5f, new SKColor(0, 0, 0, 140)), (0.5f, SKColors.White) })
        {
            (paint.StrokeWidth, paint.Color) = (width, color);

            for (int i = 0; i < leaves; i++)
            {
                canvas.DrawPath(leaf, paint);
                canvas.RotateDegrees(360f / leaves);
            }
        }
    });

    private static Surface PaintCircle() => Paint(static canvas =>
    {
        const float middle = Size / 2f, radius = 52;
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };

        foreach (var (width, alpha) in new[] { (20f, 40), (13f, 80), (6f, 255) })
        {
            (paint.StrokeWidth, paint.Color) = (width, SKColors.White.WithAlpha((byte)alpha));
            canvas.DrawCircle(middle, middle, radius, paint);
        }
    });

    private static Surface Paint(Action<SKCanvas> paint)
    {
        var surface = new Surface(Size, Size, hasMipmaps: true);
        surface.Paint(paint);
        return surface;
    }
}
