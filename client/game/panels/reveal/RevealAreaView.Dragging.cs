using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player moves the panel away from what he wants to see. While he drags something else, it gives way by itself.
public partial class RevealAreaView : IBeginDrag, IDrag, IEndDrag
{
    private const float AsideAlpha = 0.15f;

    private bool _givesWay;

    /// <summary>Set by the builder: moves when the panel is dragged.</summary>
    public Node DragContainer = null!;

    public override void Step()
    {
        base.Step();
        KeepHandInSight();
        bool givesWay = DraggingView != null && DraggingView != this;

        if (givesWay == _givesWay)
            return;

        _givesWay = givesWay;
        Fade(givesWay ? AsideAlpha : 1, GameConstants.FadeDuration / 2);
        Node.Get<CanvasGroup>()!.BlocksPointer = !givesWay;
    }

    /// <summary>It may go while the player drags it: then it hears of no end.</summary>
    protected override void OnDisabled()
    {
        _isLeaving = false;
        Node.Get<CanvasGroup>()?.BlocksPointer = true;

        if (DraggingView == this)
            DraggingView = null;
    }

    /// <summary>The elements of its other cards decide which one a spirit takes.</summary>
    private void KeepHandInSight()
    {
        foreach (var (spirit, view) in _locationViews)
            if (view.Node.IsActive)
                GameViewController.FindSpiritView(spirit).Sheets?.KeepCardsInSight();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (DraggingView != null)
            return;

        Log.Debug("RevealAreaView.OnBeginDrag: " + Node.Name);
        RecordDragOffset(e, DragContainer);
        DraggingView = this;
        SetDraggedPosition(e, DragContainer);
    }

    public void OnDrag(PointerEvent e)
    {
        if (DraggingView == this && SetDraggedPosition(e, DragContainer) != Vector3.Zero)
            DragContainer.Rect!.MoveOnScreen(Camera.Interface);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (DraggingView != this)
            return;

        Log.Debug("RevealAreaView.OnEndDrag: " + Node.Name);
        DraggingView = null;
    }
}
