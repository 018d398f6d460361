using System.Buffers;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Copies surfaces to the GPU, and later only what has changed on them.</summary>
internal sealed class GlTextures : IDisposable
{
    private const int StripBytes = 1 << 20;

    private readonly GraphicsDevice _device;

    public GlTextures(GraphicsDevice device)
    {
        _device = device;
        White = new(device, 1, 1);
        White.SetData([Xna.Color.White]);
    }

    /// <summary>One pixel, for plain areas.</summary>
    public Texture2D White { get; }

    public Texture2D Find(Surface surface)
    {
        if (surface.Texture is not Texture2D texture || texture.GraphicsDevice != _device)
        {
            surface.Texture?.Dispose();
            texture = new(_device, surface.Width, surface.Height, surface.HasMipmaps, SurfaceFormat.Color);
            surface.Texture = texture;
            Upload(texture, surface, new(0, 0, surface.Width, surface.Height));
        }
        else if (!surface.Changed.IsEmpty)
        {
            Upload(texture, surface, surface.Changed);
        }

        return texture;
    }

    public void Dispose() => White.Dispose();

    private static void Upload(Texture2D texture, Surface surface, SKRectI part)
    {
        if (surface.HasMipmaps)
            UploadLevels(texture, surface.Pixels);
        else
            Upload(texture, 0, surface.Pixels, part);

        surface.MarkTaken();
    }

    /// <summary>Each level is half as large as the one before.</summary>
    private static void UploadLevels(Texture2D texture, SKBitmap pixels)
    {
        Upload(texture, 0, pixels, pixels.Info.Rect);
        var larger = pixels;

        for (int level = 1; level < texture.LevelCount; level++)
        {
            var smaller = new SKBitmap(pixels.Info.WithSize(Math.Max(1, larger.Width / 2), Math.Max(1, larger.Height / 2)));
            larger.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
            Upload(texture, level, smaller, smaller.Info.Rect);

            if (larger != pixels)
                larger.Dispose();

            larger = smaller;
        }

        if (larger != pixels)
            larger.Dispose();
    }

    /// <summary>In strips: a copy of a whole board would stay in memory for the next one.</summary>
    private static void Upload(Texture2D texture, int level, SKBitmap pixels, SKRectI part)
    {
        int row = part.Width * 4, rows = Math.Max(1, StripBytes / row);
        byte[] strip = ArrayPool<byte>.Shared.Rent(row * Math.Min(rows, part.Height));
        var source = pixels.GetPixelSpan();

        for (int top = part.Top; top < part.Bottom; top += rows)
        {
            int height = Math.Min(rows, part.Bottom - top);

            for (int y = 0; y < height; y++)
                source.Slice((top + y) * pixels.RowBytes + part.Left * 4, row).CopyTo(strip.AsSpan(y * row));

            texture.SetData(level, new Xna.Rectangle(part.Left, top, part.Width, height), strip, 0, row * height);
        }

        ArrayPool<byte>.Shared.Return(strip);
    }
}
