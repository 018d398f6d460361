using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a tooltip when the pointer rests on the view, and keeps it on the screen.</summary>
public class TooltipHelper : Component, IPointerEnter, IPointerExit, IStep
{
    /// <summary>From every edge of the screen.</summary>
    public const float ScreenRim = 12;

    public Node Tooltip = null!;

    /// <summary>Frames until the tooltip's size is known.</summary>
    public int LayoutFrameDelay = 1;

    private Vector3? _originalLocalPosition;
    private (Vector2 Anchor, Vector2 Pivot) _originalHold;
    private float _suppressTimeout;

    /// <summary>Of the pointer in the last frame; none right after the view has appeared.</summary>
    private Vector2? _pointer;

    /// <summary>The view has come to the resting pointer, not the pointer to the view. The player hasn't asked for anything.</summary>
    private bool _waitsForMove;

    /// <summary>The tooltip opens now: the time to choose its place.</summary>
    public event Action? OnShow;

    public void OnPointerEnter(PointerEvent e)
    {
        if (_suppressTimeout > 0 || e.Dragged != null || Dragged.View != null)
            return;

        _waitsForMove = _pointer == null || _pointer == Pointer.Position;

        if (!_waitsForMove)
            Prepare();
    }

    public void OnPointerExit(PointerEvent e)
    {
        _waitsForMove = false;
        HideTooltip();
    }

    void IStep.Step()
    {
        if (_waitsForMove && _pointer is { } place && place != Pointer.Position)
        {
            _waitsForMove = false;
            Prepare();
        }

        _pointer = Pointer.Position;
        _suppressTimeout -= Clock.Delta;

        // Whoever clicks wants to see what the click does.
        if (Pointer.WentDown())
            CancelScheduled(nameof(ShowTooltip));
    }

    /// <summary>For this many seconds no tooltip opens: the player has just chosen something under the pointer.</summary>
    public void Suppress(float duration)
    {
        _suppressTimeout = duration;
        HideTooltip();
    }

    public void ShowTooltip()
    {
        if (_suppressTimeout > 0 || !IsLive)
            return;

        Log.Debug("ShowTooltip " + Node.Name);
        Tooltip.SetActive(true);
        RememberPlace();
        SetAlpha(0);
        OnShow?.Invoke();
        Start(MoveOnScreen());
    }

    public void HideTooltip()
    {
        StopRoutines();
        Tooltip.SetActive(false);
        CancelScheduled(nameof(ShowTooltip));

        if (_originalLocalPosition is not { } position)
            return;

        // It may have been hung on another side of its owner.
        Tooltip.Rect?.Pin(_originalHold.Anchor, _originalHold.Pivot);
        Tooltip.LocalPosition = position;
        _originalLocalPosition = null;
    }

    protected override void OnDisabled()
    {
        (_pointer, _waitsForMove) = (null, false);
        HideTooltip();
    }

    private void RememberPlace()
    {
        if (_originalLocalPosition != null)
            return;

        _originalLocalPosition = Tooltip.LocalPosition;

        if (Tooltip.Rect is { } rect)
            _originalHold = (rect.AnchorMin, rect.Pivot);
    }

    private void Prepare()
    {
        Log.Debug("Invoking Showtooltip after " + GameConstants.TooltipShowDelay);
        Schedule(nameof(ShowTooltip), GameConstants.TooltipShowDelay, ShowTooltip);
    }

    private Routine MoveOnScreen()
    {
        for (int i = 0; i < LayoutFrameDelay; i++)
            yield return null;

        if (Tooltip.Rect is { } rect)
            rect.MoveOnScreen(Camera.Interface, ScreenRim);

        SetAlpha(1);
    }

    private void SetAlpha(float alpha)
    {
        if (Tooltip.Get<CanvasGroup>() is { } group)
            group.Alpha = alpha;
    }
}
