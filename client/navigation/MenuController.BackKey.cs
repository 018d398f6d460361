using Quillmarsh.Stage;

namespace Quillmarsh;

// Only the newest of all components that want the back key gets it, and only one in each frame.
public sealed partial class MenuController
{
    private readonly List<Component> _backButtonStack = [];
    private bool _allowBackButton = true;

    /// <summary>Called when the component appears.</summary>
    public static void RegisterForBackButton(Component obj)
    {
        if (Instance is not { } menu)
            return;

        // The end of a game knows the whole game.
        menu.ForgetGone();
        menu._backButtonStack.Add(obj);
    }

    /// <summary>Called when it goes, in the opposite order.</summary>
    public static void UnregisterForBackButton(Component obj)
    {
        if (Instance?._backButtonStack is not { } stack)
            return;

        if (stack.Count == 0)
            Log.Warning($"UnregisterForBackButton called with an empty stack: {obj.Node.Name}");
        else if (stack[^1] != obj)
            Log.Warning($"UnregisterForBackButton called with object not on top: {obj.Node.Name}");
        else
            stack.RemoveAt(stack.Count - 1);
    }

    /// <summary>Asked in every frame. Whoever hears yes has taken the key.</summary>
    public static bool ShouldGoBack(Component obj)
    {
        if (Instance is not { _allowBackButton: true } menu || !AndroidHelper.IsBackButtonPressed() || menu.FindTopRegistrant() != obj)
            return false;

        menu._allowBackButton = false;
        return true;
    }

    /// <summary>Those that went in the wrong order are still there. They don't ask any more, so they must not stand in the way.</summary>
    private Component? FindTopRegistrant()
    {
        ForgetGone();
        return _backButtonStack.FindLast(static registrant => registrant.IsLive);
    }

    private void ForgetGone() => _backButtonStack.RemoveAll(static registrant => registrant.Node.IsDestroyed);
}
