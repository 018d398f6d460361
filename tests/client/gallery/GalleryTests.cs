/*
 * Makes one test case from each picture in the stored folder, paints the gallery scene of the same
 * name and compares the two. A scene without a stored picture is therefore not tested.
 */
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Views;

/// <summary>Compares scenes of the gallery with their stored pictures; "Emberveil gallery … --store" renews them after a wanted change.</summary>
[Collection("Stage")]
public sealed class GalleryTests : IDisposable
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "gallery", "stored");

    public static TheoryData<string> Stored => [.. Directory.GetFiles(Folder, "*" + StoredPicture.Ending).Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    public void Dispose() => Quillmarsh.Stage.Stage.Reset();

    [Theory]
    [MemberData(nameof(Stored))]
    public void LooksAsStored(string name)
    {
        // Single throws if no scene or more than one has the name, so a renamed scene needs its
        // picture renamed too.
        using var painted = GalleryScene.All.Single(scene => scene.Name == name).Paint(new(1920, 1080));
        Assert.Null(StoredPicture.FindDifference(painted, Path.Combine(Folder, name + StoredPicture.Ending)));
    }
}
