using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Brings pictures back from the GPU.</summary>
internal static unsafe class GlPixels
{
    // As OpenGL has them.
    private const uint RedGreenBlueAlpha = 0x1908, UnsignedBytes = 0x1401;

    /// <summary>Opaque ones lose what they have of transparency. Changes the render target.</summary>
    public static SKBitmap Read(RenderTarget2D target, SKAlphaType alpha)
    {
        var picture = new SKBitmap(new SKImageInfo(target.Width, target.Height, SKColorType.Rgba8888, alpha));
        target.GraphicsDevice.SetRenderTarget(target);

        // Straight to where they stay: GetData would leave two more copies to the collector.
        var read = (delegate* unmanaged<int, int, int, int, uint, uint, nint, void>)Sdl.FindGlFunction("glReadPixels");
        read(0, 0, target.Width, target.Height, RedGreenBlueAlpha, UnsignedBytes, picture.GetPixels());
        target.GraphicsDevice.SetRenderTarget(null);

        if (alpha == SKAlphaType.Opaque)
            MakeOpaque(picture.GetPixelSpan());

        return picture;
    }

    private static void MakeOpaque(Span<byte> pixels)
    {
        for (int i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
    }
}
