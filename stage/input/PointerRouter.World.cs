/*
 * Tracks the world node under the pointer and the one pressed, and tells their live IWorldPointer
 * components. Each pointer move casts a ray from the main camera; press and release rely on that
 * last result. Forgetting a node clears it from both fields, even while a handler runs, so hover
 * and release check them again after sending.
 */
namespace Quillmarsh.Stage;

/// <summary>The same for objects of the world, which have events of their own.</summary>
internal sealed partial class PointerRouter
{
    private Node? _worldOver;
    private Node? _worldPressed;

    private void HoverInWorld()
    {
        var over = FindInWorld();

        if (over == _worldOver)
            return;

        var left = _worldOver;
        // Stored before the exit is sent: if that handler gets the new node forgotten, this
        // becomes null and no enter follows.
        _worldOver = over;
        Send(left, static target => target.OnWorldExit());

        // Leaving may have hidden what comes next.
        if (_worldOver == over)
            Send(over, static target => target.OnWorldEnter());
    }

    private Node? FindInWorld()
    {
        if (Camera.Main is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node : null;
    }

    private void PressInWorld()
    {
        _worldPressed = _worldOver;

        if (_worldPressed == null)
            return;

        if (Over == null)
            _buttons[0].Event.PressCamera = Camera.Main!;

        Send(_worldPressed, static target => target.OnWorldDown());
    }

    private void ReleaseInWorld()
    {
        var pressed = _worldPressed;
        Send(pressed, static target => target.OnWorldUp());

        // No click if the pointer has left the pressed node or OnWorldUp got it forgotten.
        if (pressed != null && pressed == _worldPressed && pressed == _worldOver)
            Send(pressed, static target => target.OnWorldClick());

        _worldPressed = null;
    }

    private void ForgetInWorld(Node node)
    {
        if (_worldPressed == node)
            _worldPressed = null;

        if (_worldOver != node)
            return;

        // Cleared first, so a nested call for this node sends no second exit.
        _worldOver = null;
        Send(node, static target => target.OnWorldExit());
    }

    private void Send(Node? node, Action<IWorldPointer> call)
    {
        // Without a node the count is 0; it is read anew each round, as handlers may change the
        // list.
        for (int i = 0; i < (node?.ComponentList.Count ?? 0); i++)
        {
            var component = node!.ComponentList[i];

            if (component is IWorldPointer target && component.IsLive)
                stage.Try(target, call);
        }
    }
}
