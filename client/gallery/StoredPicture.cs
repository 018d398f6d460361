using SkiaSharp;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The small form in which pictures of the gallery are kept beside the tests: half the size, as WebP.</summary>
public static class StoredPicture
{
    public const string Ending = ".webp";

    private const int Quality = 80;

    public static SKBitmap Shrink(SKBitmap picture)
    {
        var small = new SKBitmap(picture.Info.WithSize(picture.Width / 2, picture.Height / 2));
        picture.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return small;
    }

    public static void Save(SKBitmap picture, string file)
    {
        using var small = Shrink(picture);
        using var data = small.Encode(SKEncodedImageFormat.Webp, Quality);
        File.WriteAllBytes(file, data.ToArray());
    }
}
