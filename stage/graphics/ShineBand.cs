using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>The band of a <see cref="Shine"/>: a strip of a white copy of the picture, soft on both sides.</summary>
internal sealed class ShineBand : Graphic
{
    private const float Width = 0.3f;
    private const float Strength = 0.4f;

    public ShineBand() => CatchesPointer = false;

    /// <summary>0 and 1: outside, on the left and on the right.</summary>
    public float Place
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            MarkPulsing();
        }
    } = 1;

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (Place is <= 0 or >= 1 || Node.Get<Image>() is not { Sprite: { } sprite } image)
            return;

        float middle = Place * (1 + Width) - Width / 2;
        float strength = Strength * alpha * image.Color.A;
        Half(list, toScreen, sprite, middle - Width / 2, middle, 0, strength);
        Half(list, toScreen, sprite, middle, middle + Width / 2, strength, 0);
    }

    /// <summary>Cut at the sides of the picture, where the alpha is what it would be there.</summary>
    private void Half(DrawList list, in Matrix3x2 toScreen, Sprite sprite, float from, float to, float alphaFrom, float alphaTo)
    {
        float left = Math.Max(from, 0), right = Math.Min(to, 1);

        if (right <= left)
            return;

        float slope = (alphaTo - alphaFrom) / (to - from);
        list.Strip(sprite.White, toScreen, Node.Rect!.Local, left, right, Color, alphaFrom + slope * (left - from), alphaFrom + slope * (right - from));
    }
}
