using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Places the children of its node. Hidden and ignored ones are skipped, and only what differs is moved.</summary>
public abstract class LayoutGroup : Component
{
    private readonly List<Node> _children = [];
    private readonly List<LocalPlace> _before = [];

    private readonly record struct LocalPlace(Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector2 Size)
    {
        public LocalPlace(Node node)
            : this(node.LocalPosition, node.LocalRotation, node.LocalScale, node.Rect!.Size)
        {
        }
    }

    /// <summary>Between neighbours; negative values overlap them.</summary>
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set => Set(ref field, value); }

    /// <summary>(0, 0) lower left … (1, 1) upper right.</summary>
    public Vector2 ChildAlignment { get; set => Set(ref field, value); } = new(0, 1);

    /// <summary>The node takes the size of its children, except where its own or their anchors stretch.</summary>
    public bool FitsChildren { get; set => Set(ref field, value); }

    /// <summary>The children that take part, after the last pass.</summary>
    internal List<Node> Arranged => _children;

    /// <summary>The rectangle without the padding.</summary>
    protected Box Inner
    {
        get
        {
            var box = Node.Rect!.Local;
            return new(box.X + Padding.X, box.Y + Padding.W, box.Width - Padding.X - Padding.Z, box.Height - Padding.Y - Padding.W);
        }
    }

    /// <summary>Called every frame in which something changed, when all sizes are known.</summary>
    protected abstract void Arrange(IReadOnlyList<Node> children);

    /// <summary>For everything below, too. Otherwise it happens at the end of the frame.</summary>
    public void ArrangeNow() => new LayoutPass().Run(Node);

    /// <summary>In the next frame, too: for places that change by themselves.</summary>
    protected void ArrangeAgain() => Node.MarkChanged();

    internal void Gather()
    {
        _children.Clear();

        foreach (var child in Node.ChildList)
            if (child is { IsActive: true, Rect: not null } && child.Get<LayoutItem>() is not { IsLive: true, Ignore: true })
                _children.Add(child);
    }

    /// <summary>A group may place its children in several steps. Only where they stand in the end counts as a change, or the picture would never come to rest.</summary>
    internal void Place()
    {
        _before.Clear();

        foreach (var child in _children)
            _before.Add(new(child));

        var stage = Node.Stage!;
        stage.IsPlacing = true;

        try
        {
            stage.Try(this, static group => group.Arrange(group._children));
        }
        finally
        {
            stage.IsPlacing = false;
        }

        for (int i = 0; i < _children.Count; i++)
            if (_before[i] != new LocalPlace(_children[i]))
                _children[i].MarkChanged();
    }

    /// <summary>From the innermost group outwards: the node's own length, 0 for the width and 1 for the height.</summary>
    internal void Fit(int axis)
    {
        if (FitsChildren && !IsStretched(Node.Rect!, axis) && AskedLength(Node, axis) == 0 && Needed(axis) is { } length)
            SetLength(Node.Rect!, axis, length + (axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W));
    }

    /// <summary>From the outermost group inwards: the lengths of the children.</summary>
    internal abstract void Share(int axis);

    /// <summary>What the children need without padding; none if they follow the node's own size.</summary>
    private protected abstract float? Needed(int axis);

    private protected static bool IsStretched(Rect rect, int axis) => rect.AnchorMin[axis] != rect.AnchorMax[axis];

    /// <summary>What the layout item of a node says, or 0.</summary>
    private protected static float AskedLength(Node node, int axis) =>
        node.Get<LayoutItem>() is { IsLive: true } item ? Math.Max(item.Minimum[axis], item.Preferred[axis]) : 0;

    /// <summary>Of the layout item; otherwise the height of a text follows from its width; otherwise it is as built.</summary>
    private protected static float NaturalLength(Node node, int axis)
    {
        float asked = AskedLength(node, axis);

        if (asked > 0)
            return asked;

        if (axis == 1 && !IsStretched(node.Rect!, axis) && node.Get<Label>() is { Wraps: true, MinimumSize: 0 } label)
            return label.PreferredSize.Y;

        return node.Rect!.Size[axis];
    }

    private protected static void SetLength(Rect rect, int axis, float length)
    {
        var size = rect.Size;

        if (size[axis] == length)
            return;

        size[axis] = length;
        rect.SetSize(size.X, size.Y);
    }

    /// <summary>By the lower left corner of the child, in the units of the group.</summary>
    private protected static void PlaceCorner(Node child, float left, float bottom)
    {
        var rect = child.Rect!;
        var pivot = new Vector2(left, bottom) + rect.Pivot * rect.Size;
        child.LocalPosition = new(pivot, child.LocalPosition.Z);
    }
}
