/*
 * Draws Shape outlines on a canvas that the caller owns and that is not disposed here. For a
 * gradient, a caller first builds a shader with Down, Across or Around and then hands it to Fill,
 * which disposes it after drawing, so each call needs a new one.
 */
using SkiaSharp;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Fills shapes with colours and gradients.</summary>
internal sealed class SceneBrush(SKCanvas canvas)
{
    public SKCanvas Canvas => canvas;

    public void Fill(Shape shape, SKColor color, double opacity = 1)
    {
        // WithAlpha replaces the alpha of the colour instead of multiplying it, so only the
        // opacity counts.
        using var paint = new SKPaint { IsAntialias = true, ColorF = ((SKColorF)color).WithAlpha((float)opacity) };
        using var path = shape.ToPath();
        canvas.DrawPath(path, paint);
    }

    /// <summary>The gradient is used up.</summary>
    public void Fill(Shape shape, SKShader gradient, double opacity = 1)
    {
        using var path = shape.ToPath();
        // With a shader the paint's colour only lends its alpha, which scales the whole gradient.
        using var paint = new SKPaint { IsAntialias = true, Shader = gradient, ColorF = new(1, 1, 1, (float)opacity) };
        canvas.DrawPath(path, paint);
        gradient.Dispose();
    }

    /// <summary>From one height to another.</summary>
    public static SKShader Down(double from, double to, params (double Place, SKColor Color, double Alpha)[] stops) => Linear(0, from, 0, to, stops);

    /// <summary>From one side to another.</summary>
    public static SKShader Across(double from, double to, params (double Place, SKColor Color, double Alpha)[] stops) => Linear(from, 0, to, 0, stops);

    /// <summary>
    /// Place 0 is the centre and 1 the radius. Clamp carries the last stop on outwards, so a glow
    /// has to end with alpha 0.
    /// </summary>
    public static SKShader Around(double x, double y, double radius, params (double Place, SKColor Color, double Alpha)[] stops) =>
        SKShader.CreateRadialGradient(new((float)x, (float)y), (float)radius, Colors(stops), Places(stops), SKShaderTileMode.Clamp);

    private static SKShader Linear(double x, double y, double toX, double toY, (double Place, SKColor Color, double Alpha)[] stops) =>
        SKShader.CreateLinearGradient(new((float)x, (float)y), new((float)toX, (float)toY), Colors(stops), Places(stops), SKShaderTileMode.Clamp);

    /// <summary>
    /// Alpha runs from 0 to 1, so 0.6 becomes 153; the cast to byte does not clamp values outside.
    /// </summary>
    private static SKColor[] Colors((double Place, SKColor Color, double Alpha)[] stops) =>
        Array.ConvertAll(stops, s => s.Color.WithAlpha((byte)Math.Round(s.Alpha * 255)));

    private static float[] Places((double Place, SKColor Color, double Alpha)[] stops) => Array.ConvertAll(stops, s => (float)s.Place);
}
