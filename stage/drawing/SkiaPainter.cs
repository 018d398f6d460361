/*
 * Replays a draw list onto a Skia bitmap, command by command in the order of the list. Runs of
 * quads go through PaintQuads, which splits them by blend mode and turns each run into an indexed
 * triangle mesh; layers use the save stack of the canvas, so their begin and end must come in
 * pairs. Paint leaves the bitmap to its caller to dispose, and Save only encodes it.
 */
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Paints a draw list on the processor: pictures of the interface without window or GPU. Leaves out blur and the world.</summary>
public static class SkiaPainter
{
    /// <summary>A run has 16-bit corner numbers.</summary>
    private const int QuadsAtOnce = 16_000;

    public static SKBitmap Paint(DrawList list, Color background)
    {
        var picture = new SKBitmap(new SKImageInfo(list.Width, list.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new SKColorF(background.R, background.G, background.B, background.A));
        // The list has y up, bitmaps have it down.
        canvas.Translate(0, list.Height);
        // The scale applies before the shift, so a point at y ends up at height - y: in a picture
        // 100 high, y = 30 lands on 70.
        canvas.Scale(1, -1);

        foreach (ref readonly var command in list.Commands)
        {
            switch (command.Kind)
            {
                case DrawKind.Quads:
                    PaintQuads(canvas, command, list.Vertices.Slice(command.First, command.Count));
                    break;
                case DrawKind.BeginLayer:
                    // The layer collects what follows and is faded once as a whole on Restore, so
                    // overlapping quads don't show through each other.
                    using (var paint = new SKPaint { ColorF = new(1, 1, 1, command.Alpha) })
                        canvas.SaveLayer(paint);

                    break;
                case DrawKind.EndLayer:
                    canvas.Restore();
                    break;
            }
        }

        return picture;
    }

    /// <summary>Writes a picture as PNG.</summary>
    public static void Save(SKBitmap picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    private static void PaintQuads(SKCanvas canvas, in DrawCommand command, ReadOnlySpan<Vertex> corners)
    {
        canvas.Save();
        // In the flipped canvas the smaller y comes first, so Bottom stands where the rectangle
        // expects its top.
        canvas.ClipRect(new(command.Clip.Left, command.Clip.Bottom, command.Clip.Right, command.Clip.Top));
        var surface = command.Surface!;
        var sampling = surface.HasMipmaps ? new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear) : new SKSamplingOptions(SKFilterMode.Linear);
        using var shader = surface.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);

        for (int start = 0, end; start < corners.Length; start = end)
        {
            bool isAdded = IsAdded(corners, start);

            // A run ends where light changes to cover or back, since one draw call has one blend
            // mode. It also ends at 64,000 corners, whose highest number, 63,999, still fits a
            // ushort. Corners must come in fours, or the slice in IsAdded throws.
            for (end = start + 4; end < corners.Length && end - start < QuadsAtOnce * 4 && IsAdded(corners, end) == isAdded;)
                end += 4;

            using var paint = new SKPaint { Shader = shader, BlendMode = isAdded ? SKBlendMode.Plus : SKBlendMode.SrcOver };
            using var vertices = Vertices(corners[start..end], surface);
            canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        }

        canvas.Restore();
    }

    /// <summary>Light without cover.</summary>
    private static bool IsAdded(ReadOnlySpan<Vertex> corners, int first)
    {
        foreach (ref readonly var corner in corners.Slice(first, 4))
        {
            if (corner.Color >> 24 != 0)
                return false;
        }

        return true;
    }

    private static SKVertices Vertices(ReadOnlySpan<Vertex> corners, Surface surface)
    {
        var places = new SKPoint[corners.Length];
        var pixels = new SKPoint[corners.Length];
        var colors = new SKColor[corners.Length];

        for (int i = 0; i < corners.Length; i++)
        {
            places[i] = new(corners[i].X, corners[i].Y);
            // An image shader is addressed in pixels of the image, not in shares.
            pixels[i] = new(corners[i].U * surface.Width, corners[i].V * surface.Height);
            colors[i] = Unmultiplied(corners[i].Color);
        }

        var numbers = new ushort[corners.Length / 4 * 6];

        for (int quad = 0; quad < corners.Length / 4; quad++)
        {
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];

            for (int i = 0; i < order.Length; i++)
                numbers[quad * 6 + i] = (ushort)(quad * 4 + order[i]);
        }

        return SKVertices.CreateCopy(SKVertexMode.Triangles, places, pixels, colors, numbers);
    }

    /// <summary>
    /// Skia multiplies the colour by its alpha again, so alpha is divided out here. Added light has
    /// alpha 0 and would vanish, so its brightest part serves as alpha: red 100, green 50, blue 0
    /// becomes 255, 128, 0 with alpha 100, which multiplies back to 100, 50, 0.
    /// </summary>
    private static SKColor Unmultiplied(uint color)
    {
        var (red, green, blue, alpha) = (color & 255, color >> 8 & 255, color >> 16 & 255, color >> 24);
        uint full = alpha != 0 ? alpha : Math.Max(red, Math.Max(green, blue));

        if (full == 0)
            return SKColors.Transparent;

        byte Part(uint value) => (byte)Math.Min(255, (value * 255 + full / 2) / full);
        return new(Part(red), Part(green), Part(blue), (byte)full);
    }
}
