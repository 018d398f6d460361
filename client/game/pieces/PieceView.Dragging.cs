using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The hand of the player: solid pieces hear of it through their collider, flat ones through the interface.
public partial class PieceView : IWorldPointer, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Seconds in which a piece slips under the pointer when it is taken at its rim.</summary>
    private const float GraspTime = 0.05f;

    private static readonly string IslandCameraName = "Island Camera";

    /// <summary>Whoever accepts the drop clears it; otherwise the piece goes back.</summary>
    public bool ShouldResetOnEndDrag;

    private bool _draggingActualPiece;
    private Camera? _camera;
    private Vector2 _grasp;
    private Vector2? _mouseDownPosition;
    private bool _preventClick;

    private bool IsDraggedItself => DraggingView == this && _draggingActualPiece;

    public void OnWorldEnter() => Hover(ClickMouseOverHighlightIndex, static land => land.OnWorldEnter());

    public void OnWorldExit() => Hover(RestingHighlightIndex, static land => land.OnWorldExit());

    public void OnWorldDown()
    {
        (_mouseDownPosition, _preventClick) = (Pointer.Position, Pointer.IsOverInterface);

        if (_preventClick)
            return;

        // A piece that can be clicked, too, is dragged only when the hand moves on.
        if (CanBeClicked)
            SetHighlighted(true, ClickMouseDownHighlightIndex, true);
        else
            OnBeginDrag(null);
    }

    public void OnWorldUp()
    {
        _mouseDownPosition = null;

        if (IsDraggedItself && Rect == null)
            EndDrag("PieceView.OnWorldUp: ");
    }

    public void OnWorldClick()
    {
        bool isClick = !_preventClick && !Pointer.IsOverInterface;
        _preventClick = false;

        if (isClick)
            Clicked();
    }

    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        OnBeginDrag(e);

        // A piece that can't be dragged may still be clicked, even with a trembling hand.
        if (!IsDraggedItself)
            e.Dragged = null;
    }

    void IDrag.OnDrag(PointerEvent e) => OnDrag(e);

    public void OnEndDrag(PointerEvent e)
    {
        Refresh();

        if (DraggingView == this)
            EndDrag("PieceView.OnEndDrag: ");
    }

    /// <summary>Solid pieces begin without an event.</summary>
    public virtual void OnBeginDrag(PointerEvent? e)
    {
        if (DraggingView != null || !DragActivations.Any(static activation => activation.CanBeUsedByView))
            return;

        Log.Debug("PieceView.OnBeginDrag: " + Node.Name);
        ShouldResetOnEndDrag = true;
        SetInFront(true);
        IgnoreLayout(true);
        DraggingView = this;
        _draggingActualPiece = true;

        if (Rect != null)
        {
            Node.LocalRotation = Quaternion.Identity;
            SetDraggedPosition(e, Node);
            return;
        }

        // The pointer is to find what lies under the piece.
        if (Collider != null)
            Collider.Enabled = false;

        _camera ??= Camera.All.FirstOrDefault(static camera => camera.Node.Name == IslandCameraName);
        _grasp = FindGround() is { } ground ? Flat(Node.Position) - ground : Vector2.Zero;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDraggedItself || Rect == null)
            return;

        SetDraggedPosition(e, Node);
        Rect.MoveOnScreen(e.PressCamera);
    }

    protected virtual void PerformEndDrag()
    {
        if (_draggingActualPiece && ShouldResetOnEndDrag)
            PutBack();
    }

    /// <summary>To the middle of its spot, from wherever it was dragged.</summary>
    public void PutBack()
    {
        SetInFront(false);
        IgnoreLayout(false);
        Node.LocalPosition = Upwards(Node.LocalPosition.Z);
        Refresh();
    }

    private void EndDrag(string occasion)
    {
        Log.Debug(occasion + Node.Name);
        PerformEndDrag();
        DraggingView = null;
        _draggingActualPiece = false;

        // The answer may have replaced the view.
        if (!Node.IsDestroyed)
            UpdateInteractions();
    }

    /// <summary>A view that was hidden meanwhile hears nothing of the release.</summary>
    private void FollowPointer()
    {
        if (DraggingView != this)
            return;

        if (!Pointer.IsDown())
        {
            Log.Warning("PieceView.Update forcing end drag: " + Node.Name);
            EndDrag("PieceView.EndDrag: ");
        }
        else if (Rect == null && FindGround() is { } ground)
        {
            _grasp *= MathF.Exp(-Clock.Delta / GraspTime);
            Node.Position = new(ground + _grasp, Node.Position.Z);
        }
    }

    private void WatchPress()
    {
        if (_preventClick || _mouseDownPosition is not { } start || Vector2.Distance(start, Pointer.Position) <= GameConstants.MouseClickDriftThreshold)
            return;

        _preventClick = true;
        OnBeginDrag(null);
    }

    /// <summary>Where the pointer meets the height at which the piece stands.</summary>
    private Vector2? FindGround()
    {
        if (_camera == null)
            return null;

        var (origin, direction) = _camera.Ray(Pointer.Position);
        float distance = (Node.Position.Z - origin.Z) / direction.Z;
        return float.IsFinite(distance) && distance > 0 ? Flat(origin + direction * distance) : null;
    }

    /// <summary>Something that is dragged over the piece means the land on which it stands.</summary>
    private void Hover(int highlight, Action<LandView3D> pass)
    {
        if (DraggingView != null)
        {
            if (FindLandView() is LandView3D land)
                pass(land);
        }
        else if (CanBeClicked)
        {
            SetHighlighted(true, highlight, true);
        }
    }

    /// <summary>Hiding for a moment makes the pointer forget what began on the view.</summary>
    private void Refresh()
    {
        Node.SetActive(false);
        Node.SetActive(true);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
