using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The pictures of cards, powers and spirit panels. Each is one line of the text "scenes/cards" and known as "scenes/" and its name.</summary>
public static class CardPictures
{
    private const string Folder = "scenes";

    /// A little larger than the window of a full card, so that a lifted card is sharp, too.
    private const float Master = 1.1f;
    private static readonly Vector2 Size = new Vector2(512, 325) * Master;

    /// <summary>The name of each picture and the line that describes it.</summary>
    public static IEnumerable<(string Name, string Scene)> All =>
        from line in (Assets.Text(Folder + "/cards") ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        where line[0] != '#'
        let parts = line.Split('|', StringSplitOptions.TrimEntries)
        select (parts[0], parts[^1]);

    public static void Register()
    {
        foreach (var (name, scene) in All)
            Add(name, scene);

        // Views ask for the atlas that a card belongs to; names are unique across all of them.
        foreach (string atlas in (string[])["*Major", "*Minor", "*Unique"])
            Assets.AddAtlas(atlas, Folder);
    }

    /// <summary>Paints the picture of a line into any size, as wide a part of the world as fits: for screens and banners.</summary>
    public static void Paint(SKCanvas canvas, string line, Vector2 size)
    {
        double scale = size.Y / ScenePainter.UsualHeight;
        canvas.Save();
        canvas.ClipRect(new(0, 0, size.X, size.Y));
        canvas.Scale((float)scale);
        ScenePainter.Paint(canvas, SceneLine.Parse(line), size.X / scale);
        canvas.Restore();
    }

    private static void Add(string name, string line)
    {
        try
        {
            var scene = SceneLine.Parse(line);
            Assets.AddPicture(Folder + "/" + name, Size, canvas => Paint(canvas, scene), PictureKind.Picture);
        }
        catch (FormatException error)
        {
            Log.Error($"The picture {name} can't be painted: {error.Message}");
        }
    }

    private static void Paint(SKCanvas canvas, SceneLine scene)
    {
        canvas.Scale(Size.X / (float)ScenePainter.UsualWidth, Size.Y / (float)ScenePainter.UsualHeight);
        ScenePainter.Paint(canvas, scene);
    }
}
