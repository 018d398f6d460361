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

    // What may differ clearly: of the whole picture and of one tile. A small thing that is missing is little in the whole, but much in its surroundings.
    private const double MostOfPicture = 0.01, MostOfTile = 0.3;

    /// <summary>How far one colour of a tile may be off on average: pale changes are clear in no single pixel.</summary>
    private const double MostOnAverage = 12;

    public static void Save(SKBitmap picture, string file)
    {
        using var data = Encode(picture);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>What an eye would notice between a picture and the one stored in the file; none if they look alike.</summary>
    public static PictureDifference? FindDifference(SKBitmap picture, string file)
    {
        using var stored = SKBitmap.Decode(file);

        if (stored == null)
            return new("There is no stored picture yet.");

        // Through the same loss as the stored one: it blurs small bright things.
        using var data = Encode(picture);
        using var small = SKBitmap.Decode(data);
        return (small.Width, small.Height) == (stored.Width, stored.Height) ? Compare(small, stored) : new("The sizes differ.");
    }

    private static SKData Encode(SKBitmap picture)
    {
        using var small = new SKBitmap(picture.Info.WithSize(picture.Width / 2, picture.Height / 2));
        picture.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return small.Encode(SKEncodedImageFormat.Webp, Quality);
    }

    private static PictureDifference? Compare(SKBitmap picture, SKBitmap stored)
    {
        int all = 0;

        for (int top = 0; top < picture.Height; top += Tile)
        {
            for (int left = 0; left < picture.Width; left += Tile)
            {
                var (different, average) = CompareTile(picture, stored, left, top);
                all += different;

                if (different >= MostOfTile * Tile * Tile || average > MostOnAverage)
                    return new("It looks different", new(2 * left + Tile, 2 * top + Tile));
            }
        }

        double share = (double)all / (picture.Width * picture.Height);
        return share < MostOfPicture ? null : new($"{share:P1} of the pixels differ clearly.");
    }

    /// <summary>How many pixels differ clearly, and how far the colour that differs most is off on average.</summary>
    private static (int Different, double Average) CompareTile(SKBitmap picture, SKBitmap stored, int left, int top)
    {
        int right = Math.Min(left + Tile, picture.Width), bottom = Math.Min(top + Tile, picture.Height);
        int count = 0, red = 0, green = 0, blue = 0;

        for (int y = top; y < bottom; y++)
        {
            for (int x = left; x < right; x++)
            {
                var (a, b) = (picture.GetPixel(x, y), stored.GetPixel(x, y));
                int r = a.Red - b.Red, g = a.Green - b.Green, l = a.Blue - b.Blue;
                red += r;
                green += g;
                blue += l;

                if (Math.Abs(r) > Clear || Math.Abs(g) > Clear || Math.Abs(l) > Clear)
                    count++;
            }
        }

        int most = Math.Max(Math.Abs(red), Math.Max(Math.Abs(green), Math.Abs(blue)));
        return (count, (double)most / ((right - left) * (bottom - top)));
    }
}
