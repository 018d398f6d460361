/*
 * Paints the plain signs of the interface from circles, short paths and gradients. AddSigns, which
 * Register calls last, ties each address to a size and a painter. The painters use fixed
 * coordinates within that size, so a size and the numbers in its painter must change together.
 * Fill, Stroke and Down make a new paint on each call, and the painter disposes of it.
 */
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

// Small signs, each a few strokes.
public static partial class UiPictures
{
    /// <summary>
    /// PaintBand lays this colour over the art of spirits as well, so a change here reaches more
    /// than the signs.
    /// </summary>
    private static readonly SKColor Ink = new(0x08, 0x16, 0x1C);

    private static void AddSigns()
    {
        Assets.AddPicture(Bead, new(10), PaintBead);
        Assets.AddPicture(Dot, new(28), PaintDot);
        Assets.AddPicture(Disc, new(64), PaintDisc);
        Assets.AddPicture(Ring, new(64), PaintRing);
        Assets.AddPicture(Halo, new(64), PaintHalo, PictureKind.Soft);
        Assets.AddPicture(PieceRing, new(88), PaintPieceRing);
        Assets.AddPicture(Pointer, new(13, 20), PaintPointer);

        // Its soft rim would grow with it: only the middle is stretched to the width of the screen.
        Assets.AddPicture(StripGround, new(16, 122), PaintStrip, PictureKind.Soft, border: 4);
        Assets.AddPicture(Hexagon, new(160), PaintHexagon);
        Assets.AddPicture(Medal, new(164), PaintMedal);
        Assets.AddPicture(Diamond, new(22, 24), PaintDiamond);
        Assets.AddPicture(InnateEdge, new(100), PaintInnateEdge);
        // Two borders of 28 leave 8 of the 64 units in the middle to stretch.
        Assets.AddPicture(PaperForm, new(64), PaintPaper, border: 28);
    }

    private static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    private static SKPaint Stroke(SKColor color, float width) =>
        new() { Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, IsAntialias = true };

    /// <summary>
    /// Runs from top to bottom. The height has to be that of the picture, because stops are
    /// fractions of it: with 100, a stop at 0.5 lies at y = 50. Stops go in rising order.
    /// </summary>
    private static SKPaint Down(float height, params (float At, SKColor Color)[] stops) => new()
    {
        Shader = SKShader.CreateLinearGradient(
            new(0, 0), new(0, height), [.. stops.Select(stop => stop.Color)], [.. stops.Select(stop => stop.At)], SKShaderTileMode.Clamp),
        IsAntialias = true,
    };

    private static void PaintBead(SKCanvas canvas)
    {
        using var rim = Fill(Ink);
        using var middle = Fill(new(0x5E, 0x7C, 0x7C));
        // Half a unit stays free around the rim for its smoothed edge; the middle then leaves 1.5
        // units of ink showing.
        canvas.DrawCircle(5, 5, 4.5f, rim);
        canvas.DrawCircle(5, 5, 3, middle);
    }

    private static void PaintDot(SKCanvas canvas)
    {
        using var ink = Fill(Ink);
        canvas.DrawCircle(14, 14, 14, ink);
    }

    private static void PaintDisc(SKCanvas canvas)
    {
        using var white = Fill(SKColors.White);
        canvas.DrawCircle(32, 32, 31.5f, white);
    }

    private static void PaintRing(SKCanvas canvas)
    {
        using var line = Stroke(SKColors.White, 2.8f);
        // A stroke lies half on each side of its circle, so this one reaches 30 + 1.4 = 31.4, just
        // inside the edge of the disc at 31.5.
        canvas.DrawCircle(32, 32, 30, line);
    }

    private static void PaintHalo(SKCanvas canvas)
    {
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(32, 32), 32, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(32, 32, 32, light);
    }

    private static void PaintPieceRing(SKCanvas canvas)
    {
        // The light is strongest at 0.82 * 44 = 36, about where the ring runs, and is gone at 44,
        // so the circle ends without a visible step.
        using var light = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(44, 44), 44, [SKColors.White.WithAlpha(110), SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(0)], [0, 0.82f, 1], SKShaderTileMode.Clamp),
        };

        // Between dark edges it is seen on pale sand, too.
        using var edge = Stroke(Ink.WithAlpha(190), 8);
        // Both strokes follow radius 37. The dark one covers 33 to 41 and the white one 34.75 to
        // 39.25, which leaves 1.75 units dark on either side. White must therefore be drawn last.
        using var rim = Stroke(SKColors.White, 4.5f);
        canvas.DrawCircle(44, 44, 44, light);
        canvas.DrawCircle(44, 44, 37, edge);
        canvas.DrawCircle(44, 44, 37, rim);
    }

    private static void PaintPointer(SKCanvas canvas)
    {
        using var path = SKPath.ParseSvgPathData("M0 1L12 10L0 19Z");
        using var fill = Fill(SKColors.White);
        canvas.DrawPath(path, fill);
    }

    private static void PaintStrip(SKCanvas canvas)
    {
        using var ground = Down(122, (0, new(0x14, 0x34, 0x3E)), (1, Ink));
        using var edge = Fill(new(0x7F, 0xE8, 0xD4, 70));
        canvas.DrawRect(0, 0, 16, 122, ground);
        // At 1.5 units high, the light line stays within the border of 4 and keeps its thickness
        // when the strip is stretched.
        canvas.DrawRect(0, 0, 16, 1.5f, edge);
    }

    private static void PaintHexagon(SKCanvas canvas)
    {
        // With half of its edge the outer form reaches 76 + 2.5 = 78.5 from the centre, which
        // still fits into the 80 units there are.
        using var outer = HexagonPath(76);
        using var inner = HexagonPath(64);
        using var fill = Fill(new(0x2B, 0x23, 0x50));
        using var edge = Stroke(new(0xA9, 0x8B, 0xFF), 5);
        using var line = Stroke(new(0xC3, 0xAE, 0xFF), 1.5f);
        canvas.DrawPath(outer, fill);
        canvas.DrawPath(outer, edge);
        canvas.DrawPath(inner, line);
    }

    /// <summary>
    /// The centre is fixed at 80, half the side registered for the hexagon. The caller owns the
    /// path and disposes of it.
    /// </summary>
    private static SKPath HexagonPath(float radius)
    {
        using var builder = new SKPathBuilder();

        for (int i = 0; i < 6; i++)
        {
            // Starting at 30 degrees puts corners at the very top and bottom and makes the left
            // and right sides upright. For radius 76 the first corner is at about (145.8, 118).
            float angle = MathF.PI / 6 + i * MathF.PI / 3;
            var corner = new SKPoint(80 + radius * MathF.Cos(angle), 80 + radius * MathF.Sin(angle));

            if (i == 0)
                builder.MoveTo(corner);
            else
                builder.LineTo(corner);
        }

        builder.Close();
        return builder.Detach();
    }

    private static void PaintMedal(SKCanvas canvas)
    {
        using var shadow = Fill(new(0x02, 0x09, 0x0C, 90));
        using var rim = Fill(new(0xDF, 0xA6, 0x8E));
        using var middle = Fill(new(0x14, 0x30, 0x3A));
        // From the outside in, each circle covers the one before: 4 units of shadow remain
        // visible, then 3 of the rim.
        canvas.DrawCircle(82, 82, 81, shadow);
        canvas.DrawCircle(82, 82, 77, rim);
        canvas.DrawCircle(82, 82, 74, middle);
    }

    private static void PaintDiamond(SKCanvas canvas)
    {
        using var rim = SKPath.ParseSvgPathData("M11 1L21 12L11 23L1 12Z");
        using var middle = SKPath.ParseSvgPathData("M11 4L18.5 12L11 20L3.5 12Z");
        using var ink = Fill(Ink);
        using var white = Fill(SKColors.White);
        canvas.DrawPath(rim, ink);
        canvas.DrawPath(middle, white);
    }

    private static void PaintInnateEdge(SKCanvas canvas)
    {
        using var form = Leaf.Innate.ToPath(SKRect.Create(100, 100));
        // Drawn in by 1.5, half the stroke's width, so that the outer side of the line meets the
        // edge of the form instead of being cut off by the picture.
        using var line = Leaf.Innate.Grow(-1.5f).ToPath(SKRect.Create(1.5f, 1.5f, 97, 97));
        using var shade = Down(100, (0, Ink.WithAlpha(0)), (0.5f, Ink.WithAlpha(26)), (1, Ink.WithAlpha(230)));
        using var edge = Stroke(SKColors.White, 3);
        canvas.DrawPath(form, shade);
        canvas.DrawPath(line, edge);
    }

    private static void PaintPaper(SKCanvas canvas)
    {
        using var form = new Leaf(22, 6).ToPath(SKRect.Create(64, 64));
        using var paper = Down(64, (0, new(0xFB, 0xF5, 0xE5)), (1, new(0xED, 0xE1, 0xC6)));
        canvas.DrawPath(form, paper);
    }
}
