using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Brings pictures back from the GPU.</summary>
internal static class GlPixels
{
    /// <summary>Opaque ones lose what they have of transparency.</summary>
    public static SKBitmap Read(Texture2D texture, SKAlphaType alpha) => Fetch(texture, alpha)();

    /// <summary>The rest of the work is left to whoever needs the picture, once.</summary>
    public static Func<SKBitmap> Fetch(Texture2D texture, SKAlphaType alpha)
    {
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, alpha);

        // Not from the pool, which would keep what is as large as a board.
        byte[]? data = new byte[info.BytesSize];
        texture.GetData(data);

        // Whoever keeps the picture keeps this, too: it must not hold the pixels a second time.
        return () => Unpack(Interlocked.Exchange(ref data, null)!, info);
    }

    private static SKBitmap Unpack(byte[] data, SKImageInfo info)
    {
        if (info.IsOpaque)
            for (int i = 3; i < info.BytesSize; i += 4)
                data[i] = 255;

        var picture = new SKBitmap(info);
        Marshal.Copy(data, 0, picture.GetPixels(), info.BytesSize);
        return picture;
    }
}
