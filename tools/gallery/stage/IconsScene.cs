using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Every icon at the four sizes in use: in a text, in a panel, on a track, alone.</summary>
public sealed class IconsScene : GalleryScene
{
    private static readonly float[] Sizes = [20, 26, 36, 64];

    public override string Name => "pictures-icons";
    public override Vector2 Size => new(1920, 1080);

    protected override void Build(Node canvas) => Grid(canvas, "icons", 10, 190, 84, Cell);

    /// <summary>All pictures of a folder, in rows from the upper left.</summary>
    internal static void Grid(Node canvas, string folder, int columns, float width, float height, Action<Node, Sprite> show)
    {
        string[] files = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", folder), "*.svg");
        Array.Sort(files, StringComparer.Ordinal);

        for (int i = 0; i < files.Length; i++)
        {
            var cell = Node.Ui(Path.GetFileNameWithoutExtension(files[i]), canvas);
            cell.Rect!.Place(10 + i % columns * width, 8 + i / columns * height, width, height);
            show(cell, Assets.Sprite(folder + "/" + cell.Name)!);
        }
    }

    private static void Cell(Node cell, Sprite icon)
    {
        float left = 0;

        foreach (float size in Sizes)
        {
            float height = size * icon.Size.Y / icon.Size.X;
            cell.Image(icon, left, 66 - height, size, height);
            left += size + 8;
        }
    }
}
