using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A few copies of a picture that drift over the rectangle: sparks, leaves, foam.</summary>
public class Drift : Graphic, IStep
{
    /// <summary>Share of the way on which a copy appears and disappears.</summary>
    private const float Fading = 0.2f;

    public Drift() => CatchesPointer = false;

    public Sprite? Sprite { get; set => Set(ref field, value); }

    public int Count { get; set => Set(ref field, value); } = 12;

    /// <summary>Canvas units a second.</summary>
    public Vector2 Speed { get; set => Set(ref field, value); } = new(12, 20);

    void IStep.Step()
    {
        if (Sprite != null && Count > 0 && Speed != Vector2.Zero && Clock.Delta > 0)
            MarkPulsing();
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (Sprite == null)
            return;

        var box = Node.Rect!.Local;

        if (box.Width <= 0 || box.Height <= 0)
            return;

        for (int i = 0; i < Count; i++)
            EmitOne(list, toScreen, alpha, box, i);
    }

    private void EmitOne(DrawList list, in Matrix3x2 toScreen, float alpha, in Box box, int number)
    {
        float pace = 0.6f + 0.8f * Chance(number, 1);
        var way = Speed * (pace * Clock.Now) / box.Size;
        var place = new Vector2(Share(Chance(number, 2) + way.X), Share(Chance(number, 3) + way.Y));

        // It goes through the far side and comes back on the near one, both unseen.
        float seen = (Speed.X == 0 ? 1 : Presence(place.X)) * (Speed.Y == 0 ? 1 : Presence(place.Y));
        var size = Sprite!.Size * (0.5f + 0.5f * pace);
        var corner = new Vector2(box.X, box.Y) + place * box.Size - size / 2;
        list.Picture(Sprite, toScreen, new(corner.X, corner.Y, size.X, size.Y), Color, alpha * seen);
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
