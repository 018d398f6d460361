using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>The rectangle of an interface node: tied to shares of its parent's rectangle, in canvas units with y up.</summary>
public sealed class Rect
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 _size;
    private Vector2 _anchorOffset;

    internal Rect(Node node) => Node = node;

    public Node Node { get; }

    /// <summary>Shares of the parent, (0, 0) = lower left.</summary>
    public Vector2 AnchorMin { get; set => Set(ref field, value); } = Middle;

    public Vector2 AnchorMax { get; set => Set(ref field, value); } = Middle;

    /// <summary>The point of the rectangle that is placed, and about which it turns and scales.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value); } = Middle;

    /// <summary>The pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition { get; set => Set(ref field, value); }

    /// <summary>Size = parent's size × (AnchorMax − AnchorMin) + SizeDelta.</summary>
    public Vector2 SizeDelta { get; set => Set(ref field, value); } = new(100);

    public Vector2 Size
    {
        get
        {
            Node.Settle();
            return _size;
        }
    }

    /// <summary>The rectangle around the pivot.</summary>
    public Box Local
    {
        get
        {
            Node.Settle();
            return new(-Pivot.X * _size.X, -Pivot.Y * _size.Y, _size.X, _size.Y);
        }
    }

    /// <summary>Keeps the anchors.</summary>
    public void SetSize(float width, float height) => SizeDelta = new Vector2(width, height) - ParentSize * (AnchorMax - AnchorMin);

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> four)
    {
        var box = Local;
        var world = Node.World;
        four[0] = Vector3.Transform(new Vector3(box.X, box.Y, 0), world);
        four[1] = Vector3.Transform(new Vector3(box.X, box.Top, 0), world);
        four[2] = Vector3.Transform(new Vector3(box.Right, box.Top, 0), world);
        four[3] = Vector3.Transform(new Vector3(box.Right, box.Y, 0), world);
    }

    /// <summary>A screen point in the node's own units, around the pivot.</summary>
    public Vector2 FromScreen(Vector2 screen)
    {
        HitTest.TryToLocal(Node.World, Stage.Current.ToCanvas(screen), out var local);
        return local;
    }

    /// <summary>Ties the rectangle to the parent's upper left corner and measures from there. The pivot stays.</summary>
    public Rect Place(float left, float top, float width, float height)
    {
        AnchorMin = AnchorMax = new(0, 1);
        SizeDelta = new(width, height);
        AnchoredPosition = new(left + width * Pivot.X, -top - height * (1 - Pivot.Y));
        return this;
    }

    /// <summary>Hangs on a point of the parent, as a share of its size. The size and the distance to the point stay.</summary>
    /// <param name="anchor">Of the parent.</param>
    /// <param name="pivot">Of this rectangle. None: the same share.</param>
    public Rect Pin(Vector2 anchor, Vector2? pivot = null)
    {
        AnchorMin = anchor;
        AnchorMax = anchor;
        Pivot = pivot ?? anchor;
        return this;
    }

    /// <summary>Follows the parent's size, with the same distance to all four sides.</summary>
    public Rect Fill(float inset = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new(-2 * inset);
        AnchoredPosition = new Vector2(inset) * (Vector2.One - 2 * Pivot);
        return this;
    }

    /// <summary>Puts the pivot to a place relative to that of the parent.</summary>
    internal void MoveTo(Vector2 local)
    {
        Node.Settle();
        AnchoredPosition = local - _anchorOffset;
    }

    /// <summary>Computes the size and gives the pivot's place relative to that of the parent.</summary>
    internal Vector2 Resolve(Rect? parent)
    {
        var parentSize = parent?._size ?? default;
        var parentPivot = parent?.Pivot ?? default;
        var span = AnchorMax - AnchorMin;
        _size = parentSize * span + SizeDelta;
        _anchorOffset = (AnchorMin + span * Pivot - parentPivot) * parentSize;
        return _anchorOffset + AnchoredPosition;
    }

    private Vector2 ParentSize => Node.Parent?.Rect?.Size ?? default;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;

        field = value;
        Node.MarkMoved();
    }
}
