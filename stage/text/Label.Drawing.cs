using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Writes glyphs and icons into the draw list.</summary>
public partial class Label
{
    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        Lay();
        bool isExact = list.AtRest && DrawList.IsUpright(toScreen) && MathF.Abs(toScreen.M11 - toScreen.M22) < 1e-3f;
        uint own = DrawList.Pack(Color, alpha, false);

        foreach (var line in _breaker!.Lines)
        {
            var origin = Origin(line);

            foreach (ref readonly var sign in SignsOf(line))
            {
                var pen = new Vector2(origin.X + sign.X, origin.Y - sign.Baseline);

                if (sign.Icon != null)
                    EmitIcon(list, toScreen, sign, pen, alpha);
                else if (isExact)
                    EmitExact(list, toScreen, sign, pen, scale, sign.Color is { } color ? DrawList.Pack(color, alpha * Color.A, false) : own);
                else
                    EmitStretched(list, toScreen, sign, pen, scale, sign.Color is { } color ? DrawList.Pack(color, alpha * Color.A, false) : own);
            }
        }
    }

    /// <summary>The icon's middle stands on the middle of the small letters.</summary>
    private void EmitIcon(DrawList list, in Matrix3x2 toScreen, in TextSign sign, Vector2 pen, float alpha)
    {
        float middle = pen.Y + sign.Size / LineBreaker.IconSize * Face.XHeight / 2;
        list.Picture(sign.Icon!, toScreen, new(pen.X, middle - sign.Size / 2, sign.Width, sign.Size), sign.Color ?? Color.White, alpha * Color.A);
    }

    private static void EmitExact(DrawList list, in Matrix3x2 toScreen, in TextSign sign, Vector2 pen, float scale, uint color)
    {
        if (color == 0)
            return;

        float x = toScreen.M11 * pen.X + toScreen.M31, y = toScreen.M22 * pen.Y + toScreen.M32;
        float pixel = MathF.Floor(x);
        int phase = (int)((x - pixel) * Face.Phases);
        var glyph = sign.Face!.Raster(sign.Glyph, sign.Size * scale, phase, sign.IsSlanted);

        if (glyph.Patch.Surface != null)
            list.Exact(glyph.Patch, pixel + glyph.Left, DrawList.Pixel(y) + glyph.Bottom, color);
    }

    /// <summary>While it moves, a few fixed sizes serve for all.</summary>
    private static void EmitStretched(DrawList list, in Matrix3x2 toScreen, in TextSign sign, Vector2 pen, float scale, uint color)
    {
        if (color == 0 || scale <= 0)
            return;

        float pixels = sign.Size * scale;

        if (!list.AtRest)
            pixels = MathF.Pow(2, MathF.Ceiling(MathF.Log2(pixels) * 4) / 4);

        var glyph = sign.Face!.Raster(sign.Glyph, pixels, 0, sign.IsSlanted);

        if (glyph.Patch.Surface == null)
            return;

        float unit = sign.Size / Face.RasterSize(pixels);
        var box = new Box(pen.X + glyph.Left * unit, pen.Y + glyph.Bottom * unit, glyph.Patch.Width * unit, glyph.Patch.Height * unit);
        list.Stretched(glyph.Patch, toScreen, box, color);
    }
}
