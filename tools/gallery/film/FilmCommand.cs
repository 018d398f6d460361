/*
 * Takes the films whose names begin with one of the given words and shoots them one after the
 * other with the same painter. Each film is drawn into contact sheets, and on request each picture
 * is saved by itself as well. The exit code is 0 when done, and 2 when the arguments can't be read
 * or fit no film.
 */
using System.Globalization;
using System.Numerics;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Films transitions of the game for whoever mends them: what pops, blinks or jumps shows in one of the pictures.</summary>
internal static class FilmCommand
{
    /// <summary>
    /// At 60 frames a second, every third one gives 20 pictures a second.
    /// </summary>
    private const int FramesEach = 3;

    /// <summary>Without names it only tells them: all films take minutes.</summary>
    public static int Run(IReadOnlyList<string> arguments)
    {
        var options = GalleryOptions.Parse([.. arguments]);
        var films = Films.All.Where(film => options?.Names.Any(name => film.Name.StartsWith(name, StringComparison.Ordinal)) == true).ToList();

        if (options == null || films.Count == 0)
        {
            Console.Error.WriteLine("gallery film <folder> <names>. There are: " + string.Join(", ", Films.All.Select(film => film.Name)));
            return 2;
        }

        Directory.CreateDirectory(options.Folder);
        using var gpu = new OffscreenPainter();

        foreach (var film in films)
            Shoot(film, gpu, options);

        return 0;
    }

    private static void Shoot(Film film, OffscreenPainter gpu, GalleryOptions options)
    {
        using var sheets = new FilmSheets(film, Path.Combine(options.Folder, film.Name));
        // Turns canvas units into pixels. The smaller ratio counts: 960 x 540 gives 0.5.
        float scale = Math.Min((options.Size ?? film.Scene.Size).X / 1920, (options.Size ?? film.Scene.Size).Y / 1080);
        // A film of 1.5 seconds has 1.5 * 60 / 3 = 30 pictures, from 0.00 to 1.45.
        int count = (int)MathF.Ceiling(film.Seconds * 60 / FramesEach);
        int number = 0;

        foreach (var picture in film.Scene.Film(gpu, options.Size, FramesEach).Take(count))
        {
            float seconds = number++ * FramesEach / 60f;

            using (picture)
            {
                sheets.Add(picture, scale, seconds);

                if (options.KeepsEach)
                    SkiaPainter.Save(picture, Path.Combine(options.Folder, string.Create(CultureInfo.InvariantCulture, $"{film.Name}-at-{seconds:00.00}.png")));
            }
        }
    }
}
