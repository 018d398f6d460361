using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Children in cells of one size, in lines from the upper left.</summary>
public class GridLayout : LayoutGroup
{
    /// <summary>Each child gets this size.</summary>
    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);

    /// <summary>0 = as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    protected override void Arrange(IReadOnlyList<Node> children)
    {
        if (children.Count == 0)
            return;

        var inner = Inner;
        int columns = CountColumns(children.Count);
        var free = inner.Size - TotalSize(children.Count, columns);
        float left = inner.X + free.X * ChildAlignment.X;
        float top = inner.Top - free.Y * (1 - ChildAlignment.Y);

        for (int i = 0; i < children.Count; i++)
            PlaceCorner(children[i], left + i % columns * (Cell.X + Spacing), top - Cell.Y - i / columns * (Cell.Y + Spacing));
    }

    internal override void Share(int axis)
    {
        foreach (var child in Arranged)
            SetLength(child.Rect!, axis, Cell[axis]);
    }

    /// <summary>The width is only known if the number of columns is.</summary>
    private protected override float? Needed(int axis)
    {
        // An empty grid must not lose it either: the next children would stand in one column.
        if (axis == 0 && Columns <= 0)
            return null;

        return Arranged.Count == 0 ? 0 : TotalSize(Arranged.Count, CountColumns(Arranged.Count))[axis];
    }

    private int CountColumns(int children)
    {
        if (Columns > 0)
            return Math.Min(Columns, children);

        // A little tolerance: a width that was computed for five columns holds five.
        int fitting = (int)((Inner.Width + Spacing + 0.01f) / Math.Max(1, Cell.X + Spacing));
        return Math.Clamp(fitting, 1, children);
    }

    private Vector2 TotalSize(int children, int columns)
    {
        int lines = (children + columns - 1) / columns;
        return new Vector2(columns, lines) * (Cell + new Vector2(Spacing)) - new Vector2(Spacing);
    }
}
