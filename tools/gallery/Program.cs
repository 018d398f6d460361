using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

string known = "Known: " + string.Join(", ", GalleryScene.All.Select(s => s.Name));
bool usesCard = args.Contains("--gl");
bool stores = args.Contains("--store");
args = [.. args.Where(a => a is not ("--gl" or "--store"))];

if (args.Length == 0)
{
    Console.Error.WriteLine("gallery <folder> [names] [--gl]   draws the scenes of the stage into PNG files, with --gl by OpenGL. " + known);
    Console.Error.WriteLine("gallery tests/stage/gallery/stored [names] --store   renews the pictures that the tests compare with");
    Console.Error.WriteLine("gallery bench   measures a full game screen with OpenGL");
    return 2;
}

if (args[0] == "bench")
    return Bench.Run();

var scenes = GalleryScene.All.Where(s => args.Length == 1 || args.Skip(1).Any(name => s.Name.StartsWith(name, StringComparison.Ordinal))).ToList();

if (scenes.Count == 0)
{
    Console.Error.WriteLine("There is no such scene. " + known);
    return 1;
}

Directory.CreateDirectory(args[0]);
using var card = usesCard ? new OffscreenPainter() : null;

foreach (var scene in scenes)
{
    if (scene.NeedsCard && !usesCard)
    {
        Console.Error.WriteLine(scene.Name + " needs --gl");
        continue;
    }

    string file = Path.Combine(args[0], scene.Name + (stores ? StoredPicture.Ending : ".png"));
    using var picture = scene.Paint(card);

    if (stores)
        StoredPicture.Save(picture, file);
    else
        SkiaPainter.Save(picture, file);

    Console.WriteLine(file);
}

return 0;
