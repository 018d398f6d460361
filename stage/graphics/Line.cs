using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A line through any number of points, in the node's units around its pivot.</summary>
public class Line : Graphic, ILateStep
{
    /// <summary>Corners sharper than this are cut off, or their point would lie far away. Cosine of half the bend.</summary>
    private const float SharpestCorner = 0.4f;

    private int _pointCount;
    private Vector2 _pointMark;

    public Line() => CatchesPointer = false;

    /// <summary>May be changed at any time.</summary>
    public List<Vector2> Points { get; } = [];

    public float Width { get; set => Set(ref field, value); } = 4;

    /// <summary>Stretched over each part of the line. None = plain.</summary>
    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>The list can't tell that it was changed, so its points are compared by a mark.</summary>
    void ILateStep.LateStep()
    {
        var mark = Vector2.Zero;

        for (int i = 0; i < Points.Count; i++)
            mark += Points[i] * (i + 1.37f);

        if (_pointCount == Points.Count && _pointMark == mark)
            return;

        (_pointCount, _pointMark) = (Points.Count, mark);
        MarkChanged();
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (Points.Count < 2 || Width <= 0 || scale <= 0)
            return;

        float half = Width / 2;
        var sprite = Sprite;

        if (sprite == null)
        {
            int core = LineEdges.CoreFor(Width * scale);
            sprite = Stage.Current.Part<LineEdges>()[core];
            half *= (core + 2f) / core;
        }

        for (int i = 0; i + 1 < Points.Count; i++)
        {
            var (from, to) = (Points[i], Points[i + 1]);
            var (start, end) = (SideAt(i, i) * half, SideAt(i, i + 1) * half);
            list.Corners(sprite, toScreen, from - start, to - end, to + end, from + start, Color, alpha);

            if (i > 0 && IsSharp(i))
                FillCorner(list, toScreen, i, Width / 2, alpha);
        }
    }

    /// <summary>From a point to the left rim of a line of half width 1. Where two parts meet in a blunt corner, they share it.</summary>
    private Vector2 SideAt(int part, int point)
    {
        var left = Left(part);
        int neighbour = point == part ? part - 1 : part + 1;

        if (neighbour < 0 || neighbour + 1 >= Points.Count || IsSharp(point))
            return left;

        var middle = Vector2.Normalize(left + Left(neighbour));
        return middle / Vector2.Dot(middle, left);
    }

    private bool IsSharp(int point) => (Left(point - 1) + Left(point)).Length() / 2 < SharpestCorner;

    /// <summary>The wedge between the square ends of two parts.</summary>
    private void FillCorner(DrawList list, in Matrix3x2 toScreen, int point, float half, float alpha)
    {
        var (before, after) = (Left(point - 1), Left(point));

        // The bend opens on the side away from where the line goes on.
        float outer = Vector2.Dot(before, Direction(point)) > 0 ? -half : half;
        var corner = Points[point];
        list.Corners(null, toScreen, corner, corner + before * outer, corner + after * outer, corner, Color, alpha);
    }

    private Vector2 Left(int part)
    {
        var direction = Direction(part);
        return new(-direction.Y, direction.X);
    }

    private Vector2 Direction(int index)
    {
        var way = Points[index + 1] - Points[index];
        return way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way);
    }
}
