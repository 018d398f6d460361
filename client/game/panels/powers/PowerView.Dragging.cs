using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player drags an arrow from the power to its target, or clicks the power and then the target.
public partial class PowerView : IPointerEnter, IPointerExit, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>A tooltip of the aimed power would only say again what its panel says.</summary>
    private const float TooltipPause = 0.5f;

    /// <summary>Let the pointer through while anything is dragged.</summary>
    public Graphic[] DragDisableRaycasts = [];

    /// <summary>Seconds for which a click counts that came while something else was still being shown.</summary>
    private const float Patience = 3;

    private BaseView? _previousDraggingView;

    /// <summary>What is left of them.</summary>
    private float _patience;

    /// <summary>The arrow follows the pointer although no button is held.</summary>
    private bool _isAimedByClick;

    private bool IsDragged => DraggingView == this;

    /// <summary>Let go where it was taken.</summary>
    private bool IsUnderPointer => Rect is { } rect && rect.Local.Contains(rect.FromScreen(Pointer.Position));

    public void DraggedOnTarget(PowerTargetController target) => TargetingEnergyCostIndicator?.SetActive(
        CanUsePower() && CanPowerTarget(target) && _usePowerActivation!.GetEnergyCostForPowerTarget(target) != null);

    public void DraggedOffTarget(PowerTargetController target) => TargetingEnergyCostIndicator?.SetActive(false);

    public override void Step()
    {
        base.Step();

        if (IsDragged && !Pointer.IsDown())
        {
            Log.Warning("PowerView.Update forcing end drag: " + Node.Name);
            EndDrag();
            DraggingView = null;
        }

        foreach (var graphic in DragDisableRaycasts)
            graphic.CatchesPointer = DraggingView == null;

        FollowClicks();
        RememberClick();

        if (DraggingView == _previousDraggingView && _shownMoment == FindMoment())
            return;

        _previousDraggingView = DraggingView;
        UpdateInteractions();
    }

    /// <summary>A power that can't be used is read instead.</summary>
    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button != 0 || Node.Get<CardView>() is { CardButton.Interactable: true })
            return;

        if (FindReplies() is [.., var (_, reply)])
            reply.Answer?.Invoke();
        else if (CanUsePower())
            _usePowerActivationView!.ToggleAiming(_usePowerActivation!);
        else if (Node.GetInParents<GameViewController>() is { IsShowingEvent: true, GameController.StateController.IsPowerState: true })
            _patience = Patience;
        else
            Node.Get<TooltipHelper>()?.ShowTooltip();
    }

    /// <summary>The power before was still at work when the player clicked this one. Whoever clicks elsewhere has changed his mind.</summary>
    private void RememberClick()
    {
        if (_patience <= 0)
            return;

        bool isNew = _patience == Patience;
        _patience = Pointer.WentDown() && !isNew ? 0 : _patience - Clock.RealDelta;

        if (_patience <= 0 || !CanUsePower() || Node.GetInParents<GameViewController>() is { IsShowingEvent: true })
            return;

        _patience = 0;

        if (!_usePowerActivationView!.IsAimed(_usePowerActivation))
            _usePowerActivationView.ToggleAiming(_usePowerActivation!);
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (DraggingView != null || !CanUsePower())
            return;

        Log.Debug("PowerView.OnBeginDrag use power: " + Node.Name);
        DraggingView = this;
        _usePowerActivationView!.BeginDrag(_usePowerActivation!, this);
        FollowClicks();
        SetInFront(true);
        ShowAim();
        HideTooltip();
    }

    public virtual void OnDrag(PointerEvent e)
    {
        // The power before may still have been at work when the player took hold of this one.
        if (!IsDragged)
            OnBeginDrag(e);

        if (IsDragged)
            MoveAim();
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!IsDragged)
            return;

        Log.Debug("PowerView.OnEndDrag: " + Node.Name);
        EndDrag();
        DraggingView = null;
    }

    public virtual void OnPointerEnter(PointerEvent e) => HighlightEffects(true);
    public virtual void OnPointerExit(PointerEvent e) => HighlightEffects(false);

    protected override void OnEnabled() => UpdateOptionViews();

    /// <summary>The decision view knows whether a click has begun the aiming or ended it; another panel of the spirit may have taken over since.</summary>
    private void FollowClicks()
    {
        if (TargetingLine == null)
            return;

        bool isAimed = CanUsePower() && _usePowerActivationView!.IsAimed(_usePowerActivation);

        if (isAimed != _isAimedByClick)
        {
            _isAimedByClick = isAimed;
            SetInFront(isAimed, useGraphicRaycaster: true);
            Node.Get<TooltipHelper>()?.Suppress(isAimed ? float.MaxValue : TooltipPause);
            UpdateInteractions();
        }

        if (isAimed && (_usePowerActivationView!.IsReading || IsUnderPointer))
            HideAim();
        else if (isAimed)
            FollowPointer();
        else if (!IsDragged)
            HideAim();
    }

    private void FollowPointer()
    {
        if (!TargetingLine!.Node.IsActive)
            ShowAim();

        MoveAim();
    }

    /// <summary>Drops on panels and on the flat island come through their own handlers; lands of the world are found here.</summary>
    private void EndDrag()
    {
        SetInFront(false);
        HideAim();

        if (_usePowerActivation is not { } activation)
            return;

        _usePowerActivationView!.EndDrag(activation, this);

        if (!CanUsePower())
            return;

        // A click with a trembling hand.
        if (IsUnderPointer)
            _usePowerActivationView.ToggleAiming(activation);
        else if (FindLandUnderPointer() is { Location: LandController target } land && land.AcceptsDroppedView(this, activation))
            UsePowerOnLand(target);
        else
            _usePowerActivationView.ExplainRefusal(activation);
    }

    private LocationView? FindLandUnderPointer()
    {
        // What lies behind a panel isn't meant.
        if (Pointer.IsOverInterface || _usePowerActivationView?.IslandView?.Camera is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node.GetInParents<LocationView>() : null;
    }

    private void HighlightEffects(bool show)
    {
        if (DraggingView != null && show)
            return;

        foreach (var indicator in _effectIndicators)
            indicator.ShowHighlight(show);
    }
}
