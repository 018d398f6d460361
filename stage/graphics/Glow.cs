using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Soft light around the rectangle, for highlights and for whatever the player should notice.</summary>
public class Glow : Image
{
    public Glow() => CatchesPointer = false;

    /// <summary>How far the light reaches, in canvas units.</summary>
    public float Radius { get; set => Set(ref field, value); } = 24;

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (Sprite != null)
        {
            base.Emit(list, toScreen, scale, alpha);
            return;
        }

        if (Radius <= 0)
            return;

        // The rim of the picture has one width; drawn in larger or smaller units it gets the wanted one.
        float unit = Radius / GlowPicture.Reach;
        var box = Node.Rect!.Local;
        var grown = new Box((box.X - Radius) / unit, (box.Y - Radius) / unit, (box.Width + 2 * Radius) / unit, (box.Height + 2 * Radius) / unit);
        list.Picture(Stage.Current.Part<GlowPicture>().Sprite, Matrix3x2.CreateScale(unit) * toScreen, grown, Color, alpha);
    }
}
