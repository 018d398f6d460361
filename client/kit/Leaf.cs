using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The form of everything on the screen: a rectangle with wide corners at the top left and bottom right and tight ones between.</summary>
public readonly record struct Leaf(float TopLeft, float TopRight)
{
    public static readonly Leaf FullCard = new(54, 18);
    public static readonly Leaf SmallCard = new(22, 8);
    public static readonly Leaf WideCard = new(44, 14);
    public static readonly Leaf Row = new(8, 8);
    public static readonly Leaf Cell = new(20, 6);
    public static readonly Leaf Panel = new(24, 6);
    public static readonly Leaf Chip = new(13, 4);

    /// <summary>Innate powers lean the other way: no card looks like them.</summary>
    public static readonly Leaf Innate = new(8, 22);

    public float Widest => Math.Max(TopLeft, TopRight);

    /// <summary>For an outline that runs so far outside.</summary>
    public Leaf Grow(float by) => new(TopLeft + by, TopRight + by);

    public Leaf Scale(float by) => new(TopLeft * by, TopRight * by);

    public SKPath ToPath(SKRect box)
    {
        using var corners = new SKRoundRect();
        SKPoint wide = new(TopLeft, TopLeft), tight = new(TopRight, TopRight);
        corners.SetRectRadii(box, [wide, tight, wide, tight]);
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(corners);
        return builder.Detach();
    }
}
