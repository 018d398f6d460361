using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Every icon at the four sizes in use: in a text, in a panel, on a track, alone.</summary>
public sealed class IconsScene : GalleryScene
{
    private static readonly float[] Sizes = [20, 26, 36, 64];

    public override string Name => "pictures-icons";
    public override Vector2 Size => new(1920, 1080);

    protected override void Build(Node canvas) => canvas.Grid("icons", 10, 190, 84, Cell);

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
