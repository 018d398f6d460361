/*
 * Draws the chosen scenes into files in a folder and answers with an exit code. Run splits the
 * arguments into options, folder and names, picks the scenes from GalleryScene.All, and calls Draw
 * for each page of each one. One OffscreenPainter, made only for --gl, serves all the drawings and
 * is disposed at the end.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Draws scenes of the game into picture files, for those who work on its look.</summary>
public static class GalleryCommand
{
    private const int Done = 0, Failed = 1, WrongUse = 2;

    private static readonly Vector2 UsualSize = new(1920, 1080);

    /// <returns>An exit code for the program.</returns>
    public static int Run(IReadOnlyList<string> arguments)
    {
        var options = arguments.Where(argument => argument.StartsWith("--", StringComparison.Ordinal)).ToList();
        // Options may stand anywhere; the first other argument is the folder. Except also drops
        // repeats, so a name equal to the folder's is lost.
        var names = arguments.Except(options).Skip(1).ToList();

        if (arguments.Except(options).FirstOrDefault() is not { } folder || FindSize(options) is not { } size)
        {
            Console.Error.WriteLine("""
                Emberveil gallery <folder> [names] [--gl] [--1280x720]   draws scenes into PNG files; --gl uses OpenGL, which scenes with the island need
                Emberveil gallery <folder> all                           draws every card of the game, page by page
                Emberveil gallery tests/client/gallery/stored [names] --store   renews the pictures that the tests compare with
                """);
            return WrongUse;
        }

        // A name is a beginning: "island-map" also draws "island-map-one". Without names, scenes
        // of several pages stay out.
        var scenes = GalleryScene.All.Where(scene => names.Count == 0 ? scene.Pages == 1 : names.Exists(name => scene.Name.StartsWith(name, StringComparison.Ordinal))).ToList();

        if (scenes.Count == 0)
        {
            Console.Error.WriteLine("There is no such scene. Known: " + string.Join(", ", GalleryScene.All.Select(scene => scene.Name)));
            return Failed;
        }

        Directory.CreateDirectory(folder);
        using var card = options.Contains("--gl") ? new OffscreenPainter() : null;

        // Page is set before each drawing, because the scene builds its content from it.
        foreach (var scene in scenes)
            for (scene.Page = 0; scene.Page < scene.Pages; scene.Page++)
                Draw(scene, size, card, folder, isStored: options.Contains("--store"));

        return Done;
    }

    private static void Draw(GalleryScene scene, Vector2 size, OffscreenPainter? card, string folder, bool isStored)
    {
        // Only this scene is left out; the others are still drawn, and Run still returns Done.
        if (scene.NeedsCard && card == null)
        {
            Console.Error.WriteLine(scene.Name + " needs --gl");
            return;
        }

        // Pages count from 0 but files from 1: the first page of "all" becomes "all-01".
        string name = scene.Pages == 1 ? scene.Name : $"{scene.Name}-{scene.Page + 1:00}";
        string file = Path.Combine(folder, name + (isStored ? StoredPicture.Ending : ".png"));
        using var picture = scene.Paint(size, card);

        if (isStored)
            StoredPicture.Save(picture, file);
        else
            SkiaPainter.Save(picture, file);

        Console.WriteLine(file);
    }

    /// <summary>None for an option that is no size and nothing else.</summary>
    private static Vector2? FindSize(List<string> options)
    {
        var size = UsualSize;

        foreach (string option in options.Except(["--gl", "--store"]))
        {
            // "--1280x720" loses its dashes and splits into 1280 and 720. An unknown option fails
            // here as well, which makes Run show the usage.
            if (option[2..].Split('x') is not [var width, var height] || !int.TryParse(width, out int x) || !int.TryParse(height, out int y) || x <= 0 || y <= 0)
                return null;

            size = new(x, y);
        }

        return size;
    }
}
