/*
 * Turns dragging a scroll bar's knob into shares of its track for the ScrollView to apply.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>The part of a scroll bar that is dragged.</summary>
internal sealed class ScrollKnob : Component, IBeginDrag, IDrag
{
    public ScrollView View = null!;
    public int Axis;

    private Vector2 _last;

    private Rect Track => Node.Parent!.Rect!;

    public void OnBeginDrag(PointerEvent e) => _last = Track.FromScreen(e.PressPosition);

    public void OnDrag(PointerEvent e)
    {
        var now = Track.FromScreen(e.Position);
        // A move of 10 along a track of 200 gives 0.05; Max avoids dividing by zero.
        View.MoveByKnob(Axis, (now - _last)[Axis] / Math.Max(1, Track.Size[Axis]));
        _last = now;
    }
}
