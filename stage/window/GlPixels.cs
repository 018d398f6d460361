using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Brings pictures back from the graphics card.</summary>
internal static class GlPixels
{
    /// <summary>Opaque ones lose what they have of transparency.</summary>
    public static SKBitmap Read(Texture2D texture, SKAlphaType alpha)
    {
        byte[] data = new byte[texture.Width * texture.Height * 4];
        texture.GetData(data);

        if (alpha == SKAlphaType.Opaque)
            for (int i = 3; i < data.Length; i += 4)
                data[i] = 255;

        var picture = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, alpha));
        Marshal.Copy(data, 0, picture.GetPixels(), data.Length);
        return picture;
    }
}
