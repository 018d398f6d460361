using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

if (args.Length == 0)
{
    Console.Error.WriteLine("gallery <folder> [names]   draws the scenes of the stage into PNG files. Known: " + string.Join(", ", GalleryScene.All.Select(s => s.Name)));
    return 2;
}

var scenes = GalleryScene.All.Where(s => args.Length == 1 || args.Skip(1).Any(name => s.Name.StartsWith(name, StringComparison.Ordinal))).ToList();
if (scenes.Count == 0)
{
    Console.Error.WriteLine("There is no such scene. Known: " + string.Join(", ", GalleryScene.All.Select(s => s.Name)));
    return 1;
}

Directory.CreateDirectory(args[0]);
foreach (var scene in scenes)
{
    string file = Path.Combine(args[0], scene.Name + ".png");
    using var picture = scene.Paint();
    SkiaPainter.Save(picture, file);
    Console.WriteLine(file);
}

return 0;
