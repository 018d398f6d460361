using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Soft light around the rectangle, for highlights and for whatever the player should notice.</summary>
public class Glow : Image
{
    private float _radius = 24;

    public Glow() => CatchesPointer = false;

    /// <summary>How far the light reaches, in canvas units.</summary>
    public float Radius
    {
        get => _radius;
        set
        {
            if (_radius == value)
                return;

            _radius = value;
            MarkChanged();
        }
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (Sprite != null)
        {
            base.Emit(list, toScreen, scale, alpha);
            return;
        }

        if (_radius <= 0)
            return;

        // The rim of the picture has one width; drawn in larger or smaller units it gets the wanted one.
        float unit = _radius / GlowPicture.Reach;
        var box = Node.Rect!.Local;
        var grown = new Box((box.X - _radius) / unit, (box.Y - _radius) / unit, (box.Width + 2 * _radius) / unit, (box.Height + 2 * _radius) / unit);
        list.Picture(Stage.Current.Part<GlowPicture>().Sprite, Matrix3x2.CreateScale(unit) * toScreen, grown, Color, alpha);
    }
}
