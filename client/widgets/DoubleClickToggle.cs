/*
 * Holds a click back until DoubleClickTimeout has passed and only then lets the base toggle handle
 * it. A second click within that time cancels the waiting one and raises OnDoubleClick instead,
 * without reaching the base.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>A toggle that waits for a second click before it changes.</summary>
public sealed class DoubleClickToggle : Toggle
{
    /// <summary>Seconds.</summary>
    public float DoubleClickTimeout = 0.35f;

    /// <summary>With a mouse, it is an ordinary toggle.</summary>
    public bool MobileOnly = true;

    private float? _lastClickTime;
    private PointerEvent? _lastPointerEventData;

    public event Action? OnDoubleClick;

    public override void OnPointerClick(PointerEvent e)
    {
        if (MobileOnly && !Platform.IsMobilePlatform)
        {
            base.OnPointerClick(e);
            return;
        }

        // Without an earlier click the difference is null and the comparison false. Clicks at 10.0
        // and 10.2 are 0.2 apart, below 0.35, and make a double click.
        if (Clock.Now - _lastClickTime < DoubleClickTimeout)
        {
            Forget();
            CancelScheduled(nameof(SingleClick));
            OnDoubleClick?.Invoke();
            return;
        }

        (_lastClickTime, _lastPointerEventData) = (Clock.Now, e);
        Schedule(nameof(SingleClick), DoubleClickTimeout, SingleClick);
    }

    private void SingleClick()
    {
        // Taken out before Forget clears it.
        var e = _lastPointerEventData!;
        Forget();
        base.OnPointerClick(e);
    }

    private void Forget() => (_lastClickTime, _lastPointerEventData) = (null, null);
}
