using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Stage.Tests;

/// <summary>Compares scenes of the gallery with their stored pictures; "tools/gallery … --store" renews them after a wanted change.</summary>
[Collection("Stage")]
public sealed class GalleryTests : IDisposable
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "gallery", "stored");

    public static TheoryData<string> PlainScenes => FindStored(needsGpu: false);
    public static TheoryData<string> WorldScenes => FindStored(needsGpu: true);

    public void Dispose() => Stage.Reset();

    [Theory]
    [MemberData(nameof(PlainScenes))]
    public void LooksAsStored(string name) => AssertStored(name, null);

    [GpuTheory]
    [MemberData(nameof(WorldScenes))]
    public void LooksAsStoredWithOpenGl(string name)
    {
        using var gpu = new OffscreenPainter();
        AssertStored(name, gpu);
    }

    private static TheoryData<string> FindStored(bool needsGpu) =>
        [.. Directory.GetFiles(Folder).Select(file => Path.GetFileNameWithoutExtension(file)).Where(name => FindScene(name).NeedsGpu == needsGpu).Order(StringComparer.Ordinal)];

    private static GalleryScene FindScene(string name) => GalleryScene.All.Single(scene => scene.Name == name);

    private static void AssertStored(string name, OffscreenPainter? gpu)
    {
        using var painted = FindScene(name).Paint(gpu);

        if (StoredPicture.FindDifference(painted, Path.Combine(Folder, name + StoredPicture.Ending)) is not { } difference)
            return;

        string present = Path.Combine(AppContext.BaseDirectory, name + "-now.png");
        SkiaPainter.Save(painted, present);
        Assert.Fail($"{name}: {difference}{(difference.Place is { } place ? $" There is {new TestPlayer(Stage.Current).NameAt(place)}." : "")} Now it looks like {present}");
    }
}
