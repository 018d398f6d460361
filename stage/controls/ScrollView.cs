using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Moves a large content behind a window: by dragging, with the wheel, with scroll bars.</summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll, ILateStep
{
    /// <summary>What happens at the ends of the content.</summary>
    public enum Edge
    {
        /// <summary>It can be pulled beyond and springs back.</summary>
        Elastic,
        Clamped,
        Free
    }

    private const float Spring = 14;
    private const float WheelPace = 18;
    private const float Standstill = 2;

    /// <summary>Set by the builder: knobs of the bars, children of their tracks. Their length shows how much is seen.</summary>
    public Rect? HorizontalKnob, VerticalKnob;

    private Rect? _window;
    private Vector2 _velocity;
    private Vector2 _wheelLeft;
    private Vector2 _lastPointer;
    private Vector2 _draggedThisFrame;

    public Rect Content { get; set; } = null!;

    /// <summary>What is seen of it; at first the node's own rectangle. A <see cref="Mask"/> belongs to it.</summary>
    public Rect Window { get => _window ?? Node.Rect!; set => _window = value; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Edge Edges { get; set; }

    /// <summary>Canvas units a notch.</summary>
    public float WheelStep { get; set; } = 120;

    /// <summary>Share of the speed that is left a second after letting go; 0 stops at once.</summary>
    public float Inertia { get; set; } = 0.1f;

    /// <summary>The player holds the content.</summary>
    public bool IsDragged { get; private set; }

    /// <summary>(0, 0) = lower left end of the content, (1, 1) = upper right end.</summary>
    public Vector2 Normalized
    {
        get => new(ShareOf(0), ShareOf(1));
        set
        {
            var (content, window) = (ContentBox, Window.Local);
            _velocity = _wheelLeft = Vector2.Zero;
            var wanted = new Vector2(window.X, window.Y) - value * (content.Size - window.Size);
            var move = wanted - new Vector2(content.X, content.Y);
            Content.AnchoredPosition += ToContentParent(Room(content, window, move) * Directions);
        }
    }

    /// <summary>The content in the units of the window.</summary>
    private Box ContentBox
    {
        get
        {
            var box = Content.Local;
            var toWindow = Content.Node.World * Inverse(Window.Node.World);
            var a = Vector3.Transform(new(box.X, box.Y, 0), toWindow);
            var b = Vector3.Transform(new(box.Right, box.Top, 0), toWindow);
            return new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Abs(b.X - a.X), Math.Abs(b.Y - a.Y));
        }
    }

    private Vector2 Directions => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public virtual void OnBeginDrag(PointerEvent e)
    {
        IsDragged = true;
        _velocity = _wheelLeft = _draggedThisFrame = Vector2.Zero;
        _lastPointer = Window.FromScreen(e.Position);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDragged)
            return;

        var pointer = Window.FromScreen(e.Position);
        var move = (pointer - _lastPointer) * Directions;
        _lastPointer = pointer;
        var missing = Missing();

        for (int axis = 0; axis < 2; axis++)
            if (missing[axis] * move[axis] < 0)
                move[axis] *= Resistance(missing[axis], axis);

        _draggedThisFrame += move;
        Move(move, isFree: Edges != Edge.Clamped);
    }

    public virtual void OnEndDrag(PointerEvent e) => IsDragged = false;

    public virtual void OnScroll(PointerEvent e, float steps)
    {
        var (content, window) = (ContentBox, Window.Local);
        bool fits = (!Vertical || content.Height <= window.Height) && (!Horizontal || content.Width <= window.Width);

        // Nothing to scroll here: perhaps there is in a view around this one.
        if (fits && Node.Parent?.GetInParents<IScroll>() is { } outer)
        {
            outer.OnScroll(e, steps);
            return;
        }

        bool goesAside = Horizontal && (!Vertical || Node.Stage!.Keyboard.IsShiftDown);
        _wheelLeft += goesAside ? new(steps * WheelStep, 0) : new(0, Vertical ? -steps * WheelStep : 0);
    }

    /// <summary>All moves by dragging, wheel, inertia and edges come through here.</summary>
    protected virtual void MoveContent(Vector2 anchored) => Content.AnchoredPosition = anchored;

    void ILateStep.LateStep()
    {
        float seconds = Node.Stage!.RealDelta;

        if (seconds <= 0)
            return;

        if (IsDragged)
        {
            _velocity = Vector2.Lerp(_velocity, _draggedThisFrame / seconds, 0.4f);
            _draggedThisFrame = Vector2.Zero;
        }
        else
        {
            Glide(seconds);
            Return(seconds);
        }

        ShowKnob(HorizontalKnob, 0);
        ShowKnob(VerticalKnob, 1);
    }

    internal override void OnTurnedOff()
    {
        IsDragged = false;
        _velocity = _wheelLeft = Vector2.Zero;
    }

    /// <summary>A knob was moved by this share of its track.</summary>
    internal void MoveByKnob(int axis, float share)
    {
        var move = Vector2.Zero;
        move[axis] = -share * ContentBox.Size[axis];
        _velocity = _wheelLeft = Vector2.Zero;
        Move(move, isFree: false);
    }

    /// <summary>What is left of a throw or of the wheel.</summary>
    private void Glide(float seconds)
    {
        if (_velocity != Vector2.Zero)
        {
            GlideBy(_velocity * seconds);
            _velocity *= MathF.Pow(Inertia, seconds);

            if (_velocity.Length() < Standstill || Inertia <= 0)
                _velocity = Vector2.Zero;
        }

        if (_wheelLeft == Vector2.Zero)
            return;

        var step = _wheelLeft.Length() < 0.5f ? _wheelLeft : _wheelLeft * (1 - MathF.Exp(-WheelPace * seconds));
        _wheelLeft -= step;
        GlideBy(step);
    }

    /// <summary>Not beyond the ends. What was pulled there before is left to <see cref="Return"/>, or it would jump back.</summary>
    private void GlideBy(Vector2 move) =>
        Shift((Edges == Edge.Free ? move : Room(ContentBox, Window.Local, move) - Missing()) * Directions);

    /// <summary>Also when the content shrinks or the window grows.</summary>
    private void Return(float seconds)
    {
        if (Edges == Edge.Free)
            return;

        var missing = Missing() * Directions;

        if (missing.Length() < 0.01f)
            return;

        bool isNear = missing.Length() < 0.5f;
        Shift(Edges == Edge.Clamped || isNear ? missing : missing * (1 - MathF.Exp(-Spring * seconds)));
    }

    private void Move(Vector2 move, bool isFree)
    {
        if (!isFree)
            move = Room(ContentBox, Window.Local, move);

        Shift(move * Directions);
    }

    private void Shift(Vector2 move)
    {
        if (move != Vector2.Zero)
            MoveContent(Content.AnchoredPosition + ToContentParent(move));
    }

    /// <summary>How far the content stands off its ends.</summary>
    private Vector2 Missing() => Room(ContentBox, Window.Local, Vector2.Zero);

    /// <summary>The part of a move that keeps the window filled. A content that is smaller stays where its anchors are.</summary>
    private Vector2 Room(in Box content, in Box window, Vector2 move)
    {
        var anchor = (Content.AnchorMin + Content.AnchorMax) / 2;
        var (free, start) = (window.Size - content.Size, new Vector2(window.X - content.X, window.Y - content.Y));
        return new(Room(free.X, start.X, move.X, anchor.X), Room(free.Y, start.Y, move.Y, anchor.Y));
    }

    private static float Room(float free, float start, float move, float anchor) =>
        free >= 0 ? start + free * anchor : Math.Clamp(move, start + free, start);

    /// <summary>The farther it is pulled, the harder it gets.</summary>
    private float Resistance(float missing, int axis) =>
        Edges == Edge.Elastic ? 0.55f * Math.Clamp(1 - Math.Abs(missing) / (Window.Size[axis] * 0.5f), 0, 1) : 1;

    private float ShareOf(int axis)
    {
        var (content, window) = (ContentBox, Window.Local);
        float hidden = content.Size[axis] - window.Size[axis];
        float before = axis == 0 ? window.X - content.X : window.Y - content.Y;
        return hidden > 0.01f ? Math.Clamp(before / hidden, 0, 1) : axis;
    }

    private Vector2 ToContentParent(Vector2 inWindow)
    {
        var toParent = Window.Node.World * Inverse(Content.Node.Parent!.World);
        var moved = Vector3.TransformNormal(new(inWindow, 0), toParent);
        return new(moved.X, moved.Y);
    }

    private static Matrix4x4 Inverse(in Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;

    private void ShowKnob(Rect? knob, int axis)
    {
        if (knob == null)
            return;

        if (knob.Node.Get<ScrollKnob>() == null)
            PrepareKnob(knob, axis);

        float seen = Math.Min(1, Window.Size[axis] / Math.Max(1, ContentBox.Size[axis]));
        float start = ShareOf(axis) * (1 - seen);
        var (low, high) = (knob.AnchorMin, knob.AnchorMax);
        (low[axis], high[axis]) = (start, start + seen);
        (knob.AnchorMin, knob.AnchorMax) = (low, high);
        knob.Node.Parent!.SetActive(seen < 1);
    }

    /// <summary>Along its track, it is as long as its anchors say, whatever length it was built with.</summary>
    private void PrepareKnob(Rect knob, int axis)
    {
        var (size, place) = (knob.SizeDelta, knob.AnchoredPosition);
        size[axis] = place[axis] = 0;
        (knob.SizeDelta, knob.AnchoredPosition) = (size, place);
        knob.Node.Add<ScrollKnob>(k => (k.View, k.Axis) = (this, axis));
    }
}
