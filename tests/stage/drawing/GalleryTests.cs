using Quillmarsh.Emberveil.Gallery;
using SkiaSharp;

namespace Quillmarsh.Stage.Tests;

/// <summary>Compares the gallery with its stored pictures; "tools/gallery … --store" renews them after a wanted change.</summary>
public sealed class GalleryTests : IDisposable
{
    public static TheoryData<string> Names => [.. GalleryScene.All.Where(s => !s.NeedsCard).Select(s => s.Name)];

    public void Dispose() => Stage.Reset();

    [Theory]
    [MemberData(nameof(Names))]
    public void LooksAsStored(string name)
    {
        using var painted = GalleryScene.All.Single(s => s.Name == name).Paint();
        AssertStored(name, painted);
    }

    [GpuFact]
    public void TheWorldLooksAsStored()
    {
        using var gpu = new OffscreenPainter();
        using var painted = new WorldScene().Paint(gpu);
        AssertStored("world", painted);
    }

    private static void AssertStored(string name, SKBitmap painted) =>
        Assert.Null(StoredPicture.FindDifference(painted, Path.Combine(AppContext.BaseDirectory, "gallery", "stored", name + StoredPicture.Ending)));
}
