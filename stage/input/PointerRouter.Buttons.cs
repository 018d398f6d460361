/*
 * Turns the raw state of each button into events for interface nodes. A press looks up, from the
 * node under the pointer, who will get the release, the click and the drag, and keeps them in the
 * ButtonState. Later moves and the release go by these and not by what lies under the pointer by
 * then; only click and drop also ask what is there. Each button's one PointerEvent is refilled at
 * a press, and its Dragged node decides whether a drag goes on.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Presses, clicks and drags.</summary>
internal sealed partial class PointerRouter
{
    /// <summary>Pixels that a hand may tremble before a press becomes a drag.</summary>
    private const float DragDistance = 10;

    private float _scrolled;
    private Action<IScroll, PointerEvent>? _scroll;

    private void TakePress(ButtonState button)
    {
        if (button.IsDown)
            return;

        button.IsDown = button.WentDown = true;
        button.Forget();
        var e = button.Event;
        e.PressPosition = Position;
        e.Pressed = Over;
        e.Dragged = null;
        e.ResetPressCamera();
        button.UpTarget = Nearest<IPointerUp>(Over, e);
        button.ClickTarget = Nearest<IPointerClick>(Over, e);
        // An IDrag anywhere up the chain wins over a nearer node that has only IBeginDrag.
        button.DragTarget = e.Button == 0 ? Nearest<IDrag>(Over, e) ?? Nearest<IBeginDrag>(Over, e) : null;

        if (e.Button == 0)
            stage.Keyboard.SetFocus(Over?.GetInParents<IFocus>() is { CanBeUsed: true } focus ? focus : null);

        Send(Nearest<IPointerDown>(Over, e), e, static (IPointerDown target, PointerEvent e) => target.OnPointerDown(e));

        if (e.Button == 0)
            PressInWorld();
    }

    /// <summary>Up; then click or drop; then the end of the drag.</summary>
    private void TakeRelease(ButtonState button)
    {
        if (!button.IsDown)
            return;

        button.IsDown = false;
        button.WentUp = true;
        var e = button.Event;
        Send(button.UpTarget, e, static (IPointerUp target, PointerEvent e) => target.OnPointerUp(e));

        // A drag that its view ended early lands in the other branch but gives no click, since
        // BeginDrag has cleared ClickTarget.
        if (button.IsDragging && e.Dragged != null)
        {
            Send(Nearest<IDrop>(Over, e), e, static (IDrop target, PointerEvent e) => target.OnDrop(e));
            Send(e.Dragged, e, static (IEndDrag target, PointerEvent e) => target.OnEndDrag(e));
        }
        else if (button.ClickTarget != null && button.ClickTarget == Nearest<IPointerClick>(Over, e))
        {
            // Asked before the click is sent, as its handler may disable the control.
            HasUsedControl |= e.Button == 0 && button.ClickTarget.Get<Control>() is { IsLive: true, CanBeUsed: true };
            Send(button.ClickTarget, e, static (IPointerClick target, PointerEvent e) => target.OnPointerClick(e));
        }

        if (e.Button == 0)
            ReleaseInWorld();

        button.Forget();
        e.Pressed = e.Dragged = null;
    }

    /// <summary>Away from all that would take a click or a drop. What is dragged doesn't follow there.</summary>
    private void LetGo(ButtonState button)
    {
        if (!button.IsDown)
            return;

        MoveTo(Nowhere);
        TakeRelease(button);
        // The targets still hear of the release, but WentUp doesn't report it for this frame.
        button.WentUp = false;
    }

    private void Drag(ButtonState button)
    {
        var e = button.Event;

        if (!button.IsDown || button.DragTarget == null)
            return;

        if (!button.IsDragging)
        {
            // Measured straight from the press: 6 right and 8 up is exactly 10 and still a press,
            // 6 and 9 begins a drag.
            if (Vector2.Distance(Position, e.PressPosition) <= DragDistance || !BeginDrag(button))
                return;
        }

        // Its view may have ended the drag by clearing it.
        if (e.Dragged != null)
            Send(e.Dragged, e, static (IDrag target, PointerEvent e) => target.OnDrag(e));
    }

    /// <summary>False if the view refuses. Then the press may still become a click.</summary>
    private bool BeginDrag(ButtonState button)
    {
        var e = button.Event;
        // Set before the event, so that the handler can clear it to refuse.
        e.Dragged = button.DragTarget;
        button.IsDragging = true;
        Send(e.Dragged, e, static (IBeginDrag target, PointerEvent e) => target.OnBeginDrag(e));

        if (e.Dragged == null)
        {
            // Not asked again until the next press.
            button.DragTarget = null;
            button.IsDragging = false;
            return false;
        }

        button.ClickTarget = null;
        return true;
    }

    private void TakeScroll(float steps)
    {
        Wheel += steps;
        var e = _buttons[0].Event;
        _scrolled = steps;
        // The delegate is made once and kept, so it reads the steps from the field; a captured
        // parameter would stay at its first value. Turns of 1 and 2 in a frame send 1, then 2,
        // while Wheel grows by 3.
        Send(Nearest<IScroll>(Over, e), e, _scroll ??= (target, e) => target.OnScroll(e, _scrolled));
    }
}
