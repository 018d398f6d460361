using System.Numerics;

namespace Quillmarsh.Emberveil.View;

/// <summary>How a board lies on the island: its middle, and its turn in degrees.</summary>
public readonly record struct BoardPose(Vector2 Middle, float Turn)
{
    /// <summary>A point of the board's own frame as it lies on the island.</summary>
    public Vector2 ToIsland(Vector2 point)
    {
        var (sin, cos) = MathF.SinCos(Turn * MathF.PI / 180);
        return Middle + new Vector2(point.X * cos - point.Y * sin, point.X * sin + point.Y * cos);
    }

    /// <summary>Where this board lies once another one, which it holds on to, has come from one place to the next.</summary>
    public BoardPose Follow(BoardPose from, BoardPose to)
    {
        var offset = new BoardPose(default, -from.Turn).ToIsland(Middle - from.Middle);
        return new(to.ToIsland(offset), Turn - from.Turn + to.Turn);
    }
}
