using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The player's hand on a view. The view hangs where it was taken hold of, at the size that it has where it would be let go, and glides to its place afterwards.
/// </summary>
internal sealed class DragHold(BaseView view)
{
    /// <summary>From the middle of the view to the hand, in its own units.</summary>
    private Vector3 _grip;

    /// <summary>Where the view belongs, from the first touch until it has come to rest: it may be caught on its way back.</summary>
    private Vector3? _home;

    private bool _isHeld;

    public bool IsHeld => _isHeld && BaseView.DraggingView == view;

    public void Begin(PointerEvent e)
    {
        Tweens.Kill(view.Node);
        _home ??= view.Node.LocalPosition;
        _grip = Camera.Interface.TryHitPlane(e.PressPosition, view.Node, out var hand) ? (hand - view.Node.Position) / GetScale(view.Node) : default;
        view.SetInFront(true);
        view.IgnoreLayout(true);
        BaseView.DraggingView = view;
        _isHeld = true;
    }

    /// <param name="scale">Of the view on the screen.</param>
    public void Follow(float scale)
    {
        var node = view.Node;
        node.LocalScale = new(scale / GetScale(node.Parent!));

        if (!Camera.Interface.TryHitPlane(Pointer.Position, node, out var hand))
            return;

        node.Position = hand - _grip * scale;
        node.Rect!.MoveOnScreen(Camera.Interface);
    }

    /// <param name="place">Where the view belongs now; none if that hasn't changed.</param>
    public void End(Vector3? place = null)
    {
        _isHeld = false;
        BaseView.DraggingView = null;
        view.Node.ScaleTo(1, GameConstants.CardMoveDuration);
        view.Node.MoveTo(place ?? _home ?? default, GameConstants.CardMoveDuration).Then(Rest);
    }

    /// <summary>The view has a place already.</summary>
    public void Rest()
    {
        _isHeld = false;
        _home = null;
        view.SetInFront(false);
        view.IgnoreLayout(false);
        view.Node.LocalScale = new(1);
    }

    private static float GetScale(Node node) => Vector3.TransformNormal(Vector3.UnitX, node.World).Length();
}
