using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Every frame: whole pictures scaled, nine-patches stretched to a small, a wide, a high and a large rectangle.</summary>
public sealed class FramesScene : GalleryScene
{
    private static readonly float[] Scales = [0.12f, 0.2f, 0.34f];

    public override string Name => "pictures-frames";

    protected override void Build(Node canvas) => IconsScene.Grid(canvas, "frames", 12, 159, 95, Cell);

    private static void Cell(Node cell, Sprite frame)
    {
        if (frame.Cuts != default)
        {
            Stretched(cell, frame, 0, 0, 40, 34);
            Stretched(cell, frame, 46, 0, 100, 34);
            Stretched(cell, frame, 0, 40, 40, 48);
            Stretched(cell, frame, 46, 40, 100, 48);
            return;
        }

        float left = 0, largest = Math.Min(1, 90 / (frame.Size.Y * Scales[^1]));
        foreach (float scale in Scales)
        {
            float factor = scale * largest * Math.Min(1, 150 / (frame.Size.X * largest * Scales.Sum()));
            factor = frame.Size.X < 90 ? scale * 2 : factor;
            cell.Image(frame, left, 0, frame.Size.X * factor, frame.Size.Y * factor);
            left += frame.Size.X * factor + 3;
        }
    }

    /// The room for glow and shadow hangs out of the rectangle.
    private static void Stretched(Node cell, Sprite frame, float left, float top, float width, float height) =>
        cell.Image(frame, left - frame.Room, top - frame.Room, width + 2 * frame.Room, height + 2 * frame.Room);
}
