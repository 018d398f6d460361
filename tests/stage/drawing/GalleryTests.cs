using Quillmarsh.Emberveil.Gallery;
using SkiaSharp;

namespace Quillmarsh.Stage.Tests;

/// <summary>Compares the gallery with its stored pictures; "tools/gallery … --store" renews them after a wanted change.</summary>
public sealed class GalleryTests : IDisposable
{
    /// <summary>A difference in one colour that an eye notices.</summary>
    private const int Clear = 40;
    private const int Tile = 32;

    public static TheoryData<string> Names => [.. GalleryScene.All.Where(s => !s.NeedsCard).Select(s => s.Name)];

    public void Dispose() => Stage.Reset();

    [Theory]
    [MemberData(nameof(Names))]
    public void LooksAsStored(string name)
    {
        using var painted = GalleryScene.All.Single(s => s.Name == name).Paint();
        AssertStored(name, painted);
    }

    [CardFact]
    public void TheWorldLooksAsStored()
    {
        using var card = new OffscreenPainter();
        using var painted = new WorldScene().Paint(card);
        AssertStored("world", painted);
    }

    private static void AssertStored(string name, SKBitmap painted)
    {
        using var picture = StoredPicture.Shrink(painted);
        string file = Path.Combine(AppContext.BaseDirectory, "gallery", "stored", name + StoredPicture.Ending);
        using var stored = SKBitmap.Decode(file);

        Assert.True(stored != null, $"{name} has no stored picture yet.");
        Assert.Equal((stored.Width, stored.Height), (picture.Width, picture.Height));
        var (share, worst, place) = Compare(picture, stored);
        Assert.True(share < 0.01, $"{share:P1} of the pixels differ clearly.");
        Assert.True(worst < 0.3, $"Something at {place.X * 2}, {place.Y * 2} looks different.");
    }

    /// <summary>A small thing that is missing is little in the whole picture, but much in its own surroundings.</summary>
    private static (double Share, double Worst, SKPointI Place) Compare(SKBitmap picture, SKBitmap stored)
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

        return ((double)all / (picture.Width * picture.Height), (double)most / (Tile * Tile), place);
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
