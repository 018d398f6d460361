using System.Numerics;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// The shape of a board in its own frame: x to the right, y up, the middle of the board at 0.
/// Lands that touch share the points of their border; the sides of the board are straight.
/// </summary>
public sealed class BoardShape
{
    internal BoardShape(IReadOnlyList<Vector2> corners, IReadOnlyList<IReadOnlyList<Vector2>> outlines)
    {
        Corners = corners;
        Outlines = outlines;
    }

    /// <summary>Clockwise: side 0 runs from the first to the second corner, side 3 is the ocean's.</summary>
    public IReadOnlyList<Vector2> Corners { get; }

    /// <summary>By land number, the ocean first; each a simple polygon, counter-clockwise.</summary>
    public IReadOnlyList<IReadOnlyList<Vector2>> Outlines { get; }
}
