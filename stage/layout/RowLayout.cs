/*
 * Lays children out along one axis, which the virtual Axis picks: 0 gives a row from the left, 1 a
 * column from the top down. Needed reports the length the children take, Share sets each child's
 * length, and Arrange reads those lengths back from the rectangles to place them. Share must
 * therefore have run for both axes before Arrange.
 */
namespace Quillmarsh.Stage;

/// <summary>Children side by side, the first on the left.</summary>
public class RowLayout : LayoutGroup
{
    /// <summary>0 along x, 1 along y.</summary>
    private protected virtual int Axis => 0;

    protected override void Arrange(IReadOnlyList<Node> children)
    {
        var inner = Inner;
        bool isRow = Axis == 0;
        float free = inner.Size[Axis] - TotalLength(children);
        // Y points up, so a column starts at the top edge and counts down. With 300 inside, two
        // children of 100 and spacing 10, free is 90, and an alignment of 0.5 starts a row 45 in.
        // A negative free lets the children stick out by the same shares.
        float at = isRow ? inner.X + free * ChildAlignment.X : inner.Top - free * (1 - ChildAlignment.Y);

        for (int i = 0; i < children.Count; i++)
        {
            var size = children[i].Rect!.Size;

            if (isRow)
            {
                PlaceCorner(children[i], at, inner.Y + (inner.Height - size.Y) * ChildAlignment.Y);
                at += size.X + Spacing;
            }
            else
            {
                PlaceCorner(children[i], inner.X + (inner.Width - size.X) * ChildAlignment.X, at - size.Y);
                at -= size.Y + Spacing;
            }
        }
    }

    /// <summary>Where the group is too small, children go down towards their minimum.</summary>
    internal override void Share(int axis)
    {
        float lacking = axis == Axis && !FitsChildren ? NaturalTotal(axis) - Inner.Size[axis] : 0;
        float spare = lacking > 0 ? SpareTotal(axis) : 0;
        // Lacking 30 with spares of 40 and 20 gives 0.5, so the children lose 20 and 10. The cap
        // at 1 keeps them at their minimum even if that still doesn't fit.
        float share = spare > 0 ? Math.Min(1, lacking / spare) : 0;

        foreach (var child in Arranged)
            SetLength(child.Rect!, axis, NaturalLength(child, axis) - Spare(child, axis) * share);
    }

    /// <summary>
    /// Null when children exist but none has a length above 0; an empty group needs 0.
    /// </summary>
    private protected override float? Needed(int axis)
    {
        float total = 0, longest = 0;
        bool isKnown = false;

        foreach (var child in Arranged)
        {
            float length = IsStretched(child.Rect!, axis) ? AskedLength(child, axis) : NaturalLength(child, axis);
            isKnown |= length > 0;
            total += length + Spacing;
            longest = Math.Max(longest, length);
        }

        if (Arranged.Count == 0)
            return 0;

        // The loop adds one Spacing too many, after the last child.
        return !isKnown ? null : axis == Axis ? total - Spacing : longest;
    }

    /// <summary>
    /// Measures the sizes already set, whereas NaturalTotal adds up lengths before any shrinking.
    /// </summary>
    private float TotalLength(IReadOnlyList<Node> children)
    {
        float total = Spacing * Math.Max(0, children.Count - 1);

        for (int i = 0; i < children.Count; i++)
            total += children[i].Rect!.Size[Axis];

        return total;
    }

    private float NaturalTotal(int axis)
    {
        float total = Spacing * Math.Max(0, Arranged.Count - 1);

        foreach (var child in Arranged)
            total += NaturalLength(child, axis);

        return total;
    }

    private float SpareTotal(int axis)
    {
        float total = 0;

        foreach (var child in Arranged)
            total += Spare(child, axis);

        return total;
    }

    /// <summary>What a child can give: only one that names a minimum and prefers more.</summary>
    private static float Spare(Node child, int axis) =>
        child.Get<LayoutItem>() is { IsLive: true } item && item.Minimum[axis] > 0 ? Math.Max(0, item.Preferred[axis] - item.Minimum[axis]) : 0;
}
