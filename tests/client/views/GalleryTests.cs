/*
 * Paints gallery scenes, shrinks them and compares them with the pictures in the stored folder.
 * Each stored picture is a test of its own, found by its file name, which must also be the name of
 * a scene. Compare goes over both pictures tile by tile and returns the share of different pixels
 * in the whole, the share in the worst tile and where that tile is.
 */
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Tests.Client.Views;

/// <summary>Compares scenes of the gallery with their stored pictures; "Emberveil gallery … --store" renews them after a wanted change.</summary>
[Collection("Stage")]
public sealed class GalleryTests : IDisposable
{
    /// <summary>A difference in one colour that an eye notices.</summary>
    private const int Clear = 40;
    private const int Tile = 32;

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "gallery", "stored");

    /// <summary>
    /// The files decide what is tested: a scene without a stored picture isn't compared. The
    /// ordinal order is the same under every culture.
    /// </summary>
    public static TheoryData<string> Stored => [.. Directory.GetFiles(Folder, "*" + StoredPicture.Ending).Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    public void Dispose() => Quillmarsh.Stage.Stage.Reset();

    [Theory]
    [MemberData(nameof(Stored))]
    public void LooksAsStored(string name)
    {
        // Single throws if no scene, or more than one, has the name, so a picture whose scene was
        // renamed fails here.
        using var painted = GalleryScene.All.Single(scene => scene.Name == name).Paint(new(1920, 1080));
        using var picture = StoredPicture.Shrink(painted);
        using var stored = SKBitmap.Decode(Path.Combine(Folder, name + StoredPicture.Ending));

        // Compare reads the same coordinates in both pictures, so their sizes have to agree first.
        Assert.Equal((stored.Width, stored.Height), (picture.Width, picture.Height));
        var (share, worst, place) = Compare(picture, stored);
        Assert.True(share < 0.01, $"{share:P1} of the pixels differ clearly.");
        // A tile has 32 * 32 = 1024 pixels, so 308 different ones are too many. The place is
        // doubled to lead back to the scene before shrinking.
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

                // Among equal tiles the first one stays; without any difference the place remains
                // empty.
                if (different > most)
                    (most, place) = (different, new(left, top));
            }
        }

        return ((double)all / (picture.Width * picture.Height), (double)most / (Tile * Tile), place);
    }

    private static int CountDifferent(SKBitmap picture, SKBitmap stored, int left, int top)
    {
        int count = 0;

        // Tiles at the right and lower edges may reach beyond the picture and are cut off there.
        for (int y = top; y < Math.Min(top + Tile, picture.Height); y++)
        {
            for (int x = left; x < Math.Min(left + Tile, picture.Width); x++)
            {
                var (a, b) = (picture.GetPixel(x, y), stored.GetPixel(x, y));

                // One channel is enough, and a difference of exactly 40 doesn't count yet: 100
                // against 140 is equal, against 141 it isn't. Alpha is ignored.
                if (Math.Abs(a.Red - b.Red) > Clear || Math.Abs(a.Green - b.Green) > Clear || Math.Abs(a.Blue - b.Blue) > Clear)
                    count++;
            }
        }

        return count;
    }
}
