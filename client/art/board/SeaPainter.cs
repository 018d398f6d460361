/*
 * Paints the open sea in layers, each over the one before: a vertical gradient on the whole
 * canvas, a round glow at the upper left, streaks of foam and, if a height is given, a rose with
 * its lines. Measures are in the units of Size, with y growing downwards, and the caller brings
 * the canvas.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints the open sea behind the flat map.</summary>
internal static class SeaPainter
{
    public static readonly Vector2 Size = new(1920, 1080);

    /// <param name="canvas">Of this size.</param>
    /// <param name="palette">Of the island.</param>
    /// <param name="roseHeight">Old charts have a rose, at this share of the height from the upper edge.</param>
    public static void Paint(SKCanvas canvas, BoardPalette palette, float? roseHeight = null)
    {
        var colors = palette.Sea.Select(color => GroundBrush.Ink(color)).ToArray();
        // The three stops need exactly three colours in palette.Sea.
        using var ground = SKShader.CreateLinearGradient(new(0, 0), new(0, Size.Y), colors, [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ground, IsDither = true };
        canvas.DrawPaint(paint);
        var glow = GroundBrush.Ink(palette.Glow, 0.12f);
        // Fades to the same colour at alpha 0, so only the strength changes towards the rim and
        // not the hue.
        using var light = SKShader.CreateRadialGradient(new(Size.X * 0.3f, Size.Y * 0.3f), Size.X * 0.48f, [glow, glow.WithAlpha(0)], SKShaderTileMode.Clamp);
        paint.Shader = light;
        canvas.DrawPaint(paint);
        var brush = new GroundBrush(canvas);
        var random = new SceneRandom(9);

        for (int i = 0; i < 150; i++)
            brush.Lens(
                new((float)random.Between(0, Size.X), (float)random.Between(0, Size.Y)),
                (float)random.Between(40, 170), (float)random.Between(0.8, 2), palette.Foam, 0.12f);

        // Only null leaves the rose out; 0 would put its middle on the upper edge.
        if (roseHeight is { } height)
            PaintRose(brush, palette, new Vector2(0.066f, height) * Size);
    }

    /// <summary>Lines leave it in all directions.</summary>
    private static void PaintRose(GroundBrush brush, BoardPalette palette, Vector2 middle)
    {
        for (int i = 0; i < 32; i++)
        {
            var along = Direction(i * MathF.PI / 16 + 0.06f);
            // 2400 is more than the picture's diagonal of about 2203, so a line runs off the
            // picture from any middle within it.
            using var line = GroundBrush.PathOf([middle + along * 84, middle + along * 2400]);
            brush.Line(line, i % 4 == 0 ? 1.6f : 1, palette.Foam, i % 4 == 0 ? 0.13f : 0.07f);
        }

        foreach (float radius in new[] { 74f, 30f })
            brush.Ring(middle, radius, 1.5f, palette.Glow, 0.5f);

        // Counts down so that the longest point, 0, comes last and lies over its neighbours.
        for (int i = 15; i >= 0; i--)
        {
            // The order of the tests matters, as 0 passes the later ones too: 0 gives 88, 4 gives
            // 72, 2 gives 52 and 1 gives 30.
            float length = i == 0 ? 88 : i % 4 == 0 ? 72 : i % 2 == 0 ? 52 : 30;
            // With y growing downwards, minus a quarter turn makes point 0 look up.
            var along = Direction(i * MathF.PI / 8 - MathF.PI / 2);
            var (width, alpha) = i % 4 == 0 ? (15, 0.9f) : (10, 0.55f);
            brush.Wisp([middle + along * 8, middle + along * (8 + length * 0.25f), middle + along * length], width, i == 0 ? Color.Hex("FFF1CF") : palette.Glow, alpha);
        }
    }

    private static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
