using System.Buffers;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Copies surfaces to the graphics card, and later only what has changed on them.</summary>
internal sealed class GlTextures : IDisposable
{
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
        surface.MarkTaken();

        if (surface.HasMipmaps)
            UploadLevels(texture, surface.Pixels);
        else
            Upload(texture, 0, surface.Pixels, part);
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

    private static void Upload(Texture2D texture, int level, SKBitmap pixels, SKRectI part)
    {
        int row = part.Width * 4, size = row * part.Height;
        byte[] buffer = ArrayPool<byte>.Shared.Rent(size);
        var source = pixels.GetPixelSpan();

        for (int y = 0; y < part.Height; y++)
            source.Slice((part.Top + y) * pixels.RowBytes + part.Left * 4, row).CopyTo(buffer.AsSpan(y * row));

        texture.SetData(level, new Xna.Rectangle(part.Left, part.Top, part.Width, part.Height), buffer, 0, size);
        ArrayPool<byte>.Shared.Return(buffer);
    }
}
