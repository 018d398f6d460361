using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>The light of all glows: a rim with an empty middle, cut into nine parts when drawn.</summary>
internal sealed class GlowPicture
{
    /// <summary>Units from the lit rectangle to the end of the light.</summary>
    public const float Reach = 40;

    private const float Inside = 8;
    private const float Middle = 8;
    private const float Side = 2 * (Reach + Inside) + Middle;

    public Sprite Sprite { get; } = new(AssetStore.Current, "Glow", new(Side), Paint, PictureKind.Soft, new Vector4(Reach + Inside));

    private static void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var lit = new SKRect(Reach, Reach, Side - Reach, Side - Reach);

        // A wide light, twice for its strength, and a narrow one along the edge.
        foreach (float blur in new[] { Reach / 2.4f, Reach / 2.4f, Reach / 6 })
        {
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Outer, blur);
            paint.MaskFilter = filter;
            canvas.DrawRoundRect(lit, 6, 6, paint);
        }
    }
}
