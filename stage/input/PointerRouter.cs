using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Turns what the mouse does into events for nodes: hovering, presses, clicks, drags, drops, the wheel.</summary>
internal sealed partial class PointerRouter(Stage stage)
{
    /// <summary>Beyond the upper left corner, where no line of sight meets the ground.</summary>
    private static readonly Vector2 Nowhere = new(-1e5f, 1e5f);

    private readonly List<PointerInput> _inputs = [];
    private readonly ButtonState[] _buttons = [new(0), new(1), new(2)];
    private readonly HitTest _hitTest = new(stage);
    private readonly List<Node> _hovered = [];
    private readonly List<Node> _chain = [];

    /// <summary>What a button holds between its press and its release.</summary>
    private sealed class ButtonState(int button)
    {
        public readonly PointerEvent Event = new(button);
        public bool IsDown, WentDown, WentUp;
        public Node? UpTarget, ClickTarget, DragTarget;
        public bool IsDragging;

        public void Forget()
        {
            UpTarget = ClickTarget = DragTarget = null;
            IsDragging = false;
        }
    }

    private enum InputKind
    {
        Move,
        Press,
        Release,
        ReleaseAll,
        Scroll
    }

    private readonly record struct PointerInput(InputKind Kind, Vector2 Position, int Button, float Steps);

    /// <summary>Outside, until the mouse moves for the first time.</summary>
    public Vector2 Position { get; private set; } = new(-1);

    /// <summary>Something waits for the next frame.</summary>
    public bool HasInput => _inputs.Count > 0;

    public float Wheel { get; private set; }

    /// <summary>In this frame, with the main button.</summary>
    public bool HasUsedControl { get; private set; }

    public bool Visible { get; set; } = true;

    /// <summary>The uppermost interface node under the pointer.</summary>
    public Node? Over { get; private set; }

    public bool HoldsInterface => _buttons[0].Event.Pressed != null;

    /// <summary>As the scene is now: it may have changed since the pointer was moved.</summary>
    private Node? FindOver() => _hitTest.Find(stage.ToCanvas(Position));

    /// <summary>The same in the middle of such a search.</summary>
    public Node? FindOverAnew() => new HitTest(stage).Find(stage.ToCanvas(Position));

    public bool IsDown(int button) => _buttons[button].IsDown;
    public bool WentDown(int button) => _buttons[button].WentDown;
    public bool WentUp(int button) => _buttons[button].WentUp;

    /// <summary>For the window: counts in the next frame. Several moves in a frame are one.</summary>
    public void Move(Vector2 position)
    {
        var move = new PointerInput(InputKind.Move, position, 0, 0);

        if (_inputs.Count > 0 && _inputs[^1].Kind == InputKind.Move)
            _inputs[^1] = move;
        else
            _inputs.Add(move);
    }

    public void Press(int button) => _inputs.Add(new(InputKind.Press, default, button, 0));
    public void Release(int button) => _inputs.Add(new(InputKind.Release, default, button, 0));

    /// <summary>The window lost the mouse: what is held is neither clicked nor dropped.</summary>
    public void ReleaseAll() => _inputs.Add(new(InputKind.ReleaseAll, default, 0, 0));

    public void Scroll(float steps) => _inputs.Add(new(InputKind.Scroll, default, 0, steps));

    public void Run()
    {
        Wheel = 0;
        HasUsedControl = false;

        foreach (var button in _buttons)
            button.WentDown = button.WentUp = false;

        // Also with a resting hand: things move under the pointer.
        if (_inputs.Count == 0 || _inputs[0].Kind != InputKind.Move)
            MoveTo(Position);

        for (int i = 0; i < _inputs.Count; i++)
            Take(_inputs[i]);

        _inputs.Clear();
    }

    /// <summary>The node is being hidden: it loses the pointer at once, and what began on it has no end.</summary>
    public void Forget(Node node)
    {
        if (_hovered.Remove(node))
            Send(node, _buttons[0].Event, static (IPointerExit target, PointerEvent e) => target.OnPointerExit(e));

        if (Over == node)
            Over = null;

        foreach (var button in _buttons)
        {
            if (button.UpTarget == node)
                button.UpTarget = null;

            if (button.ClickTarget == node)
                button.ClickTarget = null;

            if (button.DragTarget != node)
                continue;

            button.DragTarget = button.Event.Dragged = null;
            button.IsDragging = false;
        }

        ForgetInWorld(node);
    }

    private void Take(PointerInput input)
    {
        switch (input.Kind)
        {
            case InputKind.Move:
                MoveTo(input.Position);

                if (_buttons[0].Event.Delta != Vector2.Zero)
                    Drag(_buttons[0]);

                break;
            case InputKind.Press:
                TakePress(_buttons[input.Button]);
                break;
            case InputKind.Release:
                TakeRelease(_buttons[input.Button]);
                break;
            case InputKind.ReleaseAll:
                foreach (var button in _buttons)
                    LetGo(button);

                break;
            case InputKind.Scroll:
                TakeScroll(input.Steps);
                break;
        }
    }

    private void MoveTo(Vector2 position)
    {
        var delta = position - Position;
        Position = position;
        Over = FindOver();

        foreach (var button in _buttons)
        {
            button.Event.Position = position;
            button.Event.Delta = delta;
            button.Event.Over = Over;
        }

        Hover();
        HoverInWorld();
    }

    /// <summary>Handlers may hide nodes, which then lose the pointer inside the call: the list is looked at anew after each.</summary>
    private void Hover()
    {
        _chain.Clear();

        for (var node = Over; node != null; node = node.Parent)
            _chain.Add(node);

        var e = _buttons[0].Event;

        for (int i = 0; i < _hovered.Count; i++)
        {
            var node = _hovered[i];

            if (_chain.Contains(node))
                continue;

            _hovered.RemoveAt(i);
            i = -1;
            Send(node, e, static (IPointerExit target, PointerEvent e) => target.OnPointerExit(e));
        }

        // The outermost first: a panel hears of it before its button.
        for (int i = _chain.Count - 1; i >= 0; i--)
        {
            var node = _chain[i];

            if (!node.IsActiveInScene || _hovered.Contains(node))
                continue;

            _hovered.Insert(0, node);
            Send(node, e, static (IPointerEnter target, PointerEvent e) => target.OnPointerEnter(e));
        }
    }

    /// <summary>The node itself or the next above that has a component for this event.</summary>
    private static Node? Nearest<T>(Node? node, PointerEvent e)
        where T : class
    {
        for (; node != null; node = node.Parent)
            foreach (var component in node.ComponentList)
                if (component is T && component.IsLive && Reacts(component, e))
                    return node;

        return null;
    }

    /// <summary>A right click passes the controls on its way to whatever shows more about them.</summary>
    private static bool Reacts(Component component, PointerEvent e) => e.Button == 0 || component is not ILeftButtonOnly;

    private void Send<T>(Node? node, PointerEvent e, Action<T, PointerEvent> call)
        where T : class
    {
        for (int i = 0; i < (node?.ComponentList.Count ?? 0); i++)
        {
            var component = node!.ComponentList[i];

            if (component is T target && component.IsLive && Reacts(component, e))
                stage.Try((target, e, call), static x => x.call(x.target, x.e));
        }
    }
}
