using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>An upright rectangle, y up; X and Y are its lower left corner.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;

    /// <summary>The part that both cover; without one, a box without size.</summary>
    public Box Cut(Box other)
    {
        float left = Math.Max(X, other.X), bottom = Math.Max(Y, other.Y);
        return new(left, bottom, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Top, other.Top) - bottom));
    }
}
