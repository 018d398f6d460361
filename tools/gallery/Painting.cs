/*
 * Picks the scenes that the options ask for and writes a picture of every page, either as plain
 * PNG files or as stored pictures for the tests. Run owns the painter for the GPU and walks
 * through the pages in rising order, which films rely on, because a scene keeps its stage from one
 * page to the next. Draw paints a page and decides whether its file is written.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Draws scenes into files.</summary>
internal static class Painting
{
    /// <returns>Whether there was anything to draw.</returns>
    public static bool Run(GalleryOptions options)
    {
        var scenes = GalleryScene.All.Where(scene => IsWanted(scene, options)).ToList();
        Directory.CreateDirectory(options.Folder);
        using var gpu = options.UsesGpu ? new OffscreenPainter() : null;

        foreach (var scene in scenes)
        {
            // A scene that can't be painted is skipped with a message, and the others go on.
            if (scene.NeedsGpu && gpu == null)
                Console.Error.WriteLine(scene.Name + " needs --gl");
            else
                for (scene.Page = 0; scene.Page < scene.Pages; scene.Page++)
                    Draw(scene, gpu, options);
        }

        // Counts the scenes that were chosen, even those skipped for want of the GPU.
        return scenes.Count > 0;
    }

    private static bool IsWanted(GalleryScene scene, GalleryOptions options)
    {
        if (options.Names.Count > 0)
            return options.Names.Any(name => scene.Name.StartsWith(name, StringComparison.Ordinal));

        // Without names, storing renews only scenes whose file is there already, and plain drawing
        // leaves out scenes of several pages.
        return options.Stores ? File.Exists(Path.Combine(options.Folder, scene.Name + StoredPicture.Ending)) : scene.Pages == 1;
    }

    private static void Draw(GalleryScene scene, OffscreenPainter? gpu, GalleryOptions options)
    {
        string file = FindFile(scene, options);

        // The tests paint with the GPU only what needs it.
        using var picture = scene.Paint(options.Stores && !scene.NeedsGpu ? null : gpu, options.Size);

        // What still looks the same stays, so that only wanted changes are committed.
        if (options.Stores && options.Names.Count == 0 && StoredPicture.FindDifference(picture, file) == null)
            return;

        if (options.Stores)
            StoredPicture.Save(picture, file);
        else
            SkiaPainter.Save(picture, file);

        Console.WriteLine(file);
    }

    /// <summary>
    /// Pages count from 1 in the name: the first of several ends in "-01", while a scene of one
    /// page gets no number.
    /// </summary>
    private static string FindFile(GalleryScene scene, GalleryOptions options) =>
        Path.Combine(options.Folder, scene.Name + (scene.Pages == 1 ? "" : $"-{scene.Page + 1:00}") + (options.Stores ? StoredPicture.Ending : ".png"));
}
