using System.Globalization;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Finds texts that are too small to be read at ease.</summary>
internal static class TextCommand
{
    /// <summary>Pixels on a screen of 1920 × 1080.</summary>
    public const float SmallestSize = 14;

    /// <returns>1 if there are any.</returns>
    public static int Run(string[] names)
    {
        int count = 0;

        foreach (var scene in GalleryScene.All.Where(scene => names.Length == 0 ? scene.Pages == 1 : names.Any(name => scene.Name.StartsWith(name, StringComparison.Ordinal))))
            for (scene.Page = 0; scene.Page < scene.Pages; scene.Page++)
                count += Tell(scene);

        return Math.Min(1, count);
    }

    private static int Tell(GalleryScene scene)
    {
        var texts = scene.FindSmallTexts(SmallestSize);
        Console.WriteLine($"{scene.Name}{(scene.Pages > 1 ? $" {scene.Page + 1}" : "")}: {texts.Count}");

        foreach (var (text, size) in texts.DistinctBy(static text => text.Text))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {size:0.0}  {text}"));

        return texts.Count;
    }
}
