using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pictures of the galleries, kept in a small form beside the tests: half the size, as WebP.</summary>
public static class StoredPicture
{
    public const string Ending = ".webp";

    private const int Quality = 80;

    /// <summary>A difference in one colour that an eye notices.</summary>
    private const int Clear = 40;
    private const int Tile = 32;

    // How much may differ: of the whole picture and of one tile. A small thing that is missing is little in the whole, but much in its surroundings.
    private const double MostOfPicture = 0.01, MostOfTile = 0.3;

    public static void Save(SKBitmap picture, string file)
    {
        using var small = Shrink(picture);
        using var data = small.Encode(SKEncodedImageFormat.Webp, Quality);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>What an eye would notice between a picture and the one stored in the file; none if they look alike.</summary>
    public static string? FindDifference(SKBitmap picture, string file)
    {
        using var stored = SKBitmap.Decode(file);

        if (stored == null)
            return "There is no stored picture yet.";

        using var small = Shrink(picture);
        return (small.Width, small.Height) == (stored.Width, stored.Height) ? Compare(small, stored) : "The sizes differ.";
    }

    private static SKBitmap Shrink(SKBitmap picture)
    {
        var small = new SKBitmap(picture.Info.WithSize(picture.Width / 2, picture.Height / 2));
        picture.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return small;
    }

    private static string? Compare(SKBitmap picture, SKBitmap stored)
    {
        int all = 0, most = 0;
        var place = SKPointI.Empty;

        for (int top = 0; top < picture.Height; top += Tile)
        {
            for (int left = 0; left < picture.Width; left += Tile)
            {
                int different = CountDifferent(picture, stored, left, top);
                all += different;

                if (different > most)
                    (most, place) = (different, new(left, top));
            }
        }

        double share = (double)all / (picture.Width * picture.Height);

        if (share >= MostOfPicture)
            return $"{share:P1} of the pixels differ clearly.";

        return most < MostOfTile * Tile * Tile ? null : $"Something at {place.X * 2}, {place.Y * 2} looks different.";
    }

    private static int CountDifferent(SKBitmap picture, SKBitmap stored, int left, int top)
    {
        int count = 0;

        for (int y = top; y < Math.Min(top + Tile, picture.Height); y++)
        {
            for (int x = left; x < Math.Min(left + Tile, picture.Width); x++)
            {
                var (a, b) = (picture.GetPixel(x, y), stored.GetPixel(x, y));

                if (Math.Abs(a.Red - b.Red) > Clear || Math.Abs(a.Green - b.Green) > Clear || Math.Abs(a.Blue - b.Blue) > Clear)
                    count++;
            }
        }

        return count;
    }
}
