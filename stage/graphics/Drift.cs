using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A few copies of a picture that drift over the rectangle: sparks, leaves, foam.</summary>
public class Drift : Graphic, IStep
{
    /// <summary>Share of the way on which a copy appears and disappears.</summary>
    private const float Fading = 0.2f;

    private Sprite? _sprite;
    private int _count = 12;
    private Vector2 _speed = new(12, 20);

    public Drift() => CatchesPointer = false;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value)
                return;

            _sprite = value;
            MarkChanged();
        }
    }

    public int Count
    {
        get => _count;
        set
        {
            if (_count == value)
                return;

            _count = value;
            MarkChanged();
        }
    }

    /// <summary>Canvas units a second.</summary>
    public Vector2 Speed
    {
        get => _speed;
        set
        {
            if (_speed == value)
                return;

            _speed = value;
            MarkChanged();
        }
    }

    void IStep.Step()
    {
        if (_sprite != null && _count > 0 && _speed != Vector2.Zero && Clock.Delta > 0)
            MarkChanged();
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (_sprite == null)
            return;

        var box = Node.Rect!.Local;

        if (box.Width <= 0 || box.Height <= 0)
            return;

        for (int i = 0; i < _count; i++)
            EmitOne(list, toScreen, alpha, box, i);
    }

    private void EmitOne(DrawList list, in Matrix3x2 toScreen, float alpha, in Box box, int number)
    {
        float pace = 0.6f + 0.8f * Chance(number, 1);
        var way = _speed * (pace * Clock.Now) / box.Size;
        var place = new Vector2(Share(Chance(number, 2) + way.X), Share(Chance(number, 3) + way.Y));

        // It goes through the far side and comes back on the near one, both unseen.
        float seen = (_speed.X == 0 ? 1 : Presence(place.X)) * (_speed.Y == 0 ? 1 : Presence(place.Y));
        var size = _sprite!.Size * (0.5f + 0.5f * pace);
        var corner = new Vector2(box.X, box.Y) + place * box.Size - size / 2;
        list.Picture(_sprite, toScreen, new(corner.X, corner.Y, size.X, size.Y), Color, alpha * seen);
    }

    /// <summary>From 0 to 1, always the same for the same copy.</summary>
    private static float Chance(int number, uint use)
    {
        uint mixed = ((uint)number * 3 + use) * 2654435761;
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        mixed = (mixed ^ mixed >> 13) * 3266489917;
        return (mixed >> 8) / (float)(1 << 24);
    }

    private static float Share(float value) => value - MathF.Floor(value);

    private static float Presence(float place) => Math.Clamp(Math.Min(place, 1 - place) / Fading, 0, 1);
}
