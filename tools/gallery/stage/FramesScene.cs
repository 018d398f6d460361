using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Every frame: whole pictures scaled, nine-patches stretched to a small, a wide, a high and a large rectangle.</summary>
public sealed class FramesScene : GalleryScene
{
    private const float CellWidth = 159;
    private const float CellHeight = 122;

    private static readonly float[] Shares = [0.14f, 0.22f, 0.34f, 1];

    public override string Name => "pictures-frames";
    public override Vector2 Size => new(1920, 1480);

    protected override void Build(Node canvas) => canvas.Grid("frames", 12, CellWidth, CellHeight, Cell);

    private static void Cell(Node cell, Sprite frame)
    {
        if (frame.Cuts != default)
        {
            Stretched(cell, frame, 0, 0, 46, 46);
            Stretched(cell, frame, 52, 0, 94, 46);
            Stretched(cell, frame, 0, 52, 46, 60);
            Stretched(cell, frame, 52, 52, 94, 60);
            return;
        }

        // The largest fits into the cell, the others stand beside it.
        float largest = Math.Min(1, Math.Min((CellWidth - 20) / (frame.Size.X * Shares.Sum()), (CellHeight - 10) / frame.Size.Y));
        float left = 0;

        foreach (float share in Shares)
        {
            var size = frame.Size * largest * share;
            cell.Image(frame, left, 0, size.X, size.Y);
            left += size.X + 3;
        }
    }

    /// <summary>The room for glow and shadow hangs out of the rectangle.</summary>
    private static void Stretched(Node cell, Sprite frame, float left, float top, float width, float height) =>
        cell.Image(frame, left - frame.Room, top - frame.Room, width + 2 * frame.Room, height + 2 * frame.Room);
}
