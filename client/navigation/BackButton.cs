using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Goes back by a click on its button or by the back key.</summary>
public sealed class BackButton : Component, IStep
{
    /// <summary>What the key does instead. It also closes windows, and is soon pressed once too often.</summary>
    public Action? KeyPressed { get; set; }

    void IStep.Step()
    {
        if (!MenuController.ShouldGoBack(this))
            return;

        Log.Debug("Keyboard/hardware back button pressed: " + Node.Name);
        (KeyPressed ?? MenuController.GoBack)();
    }

    protected override void OnStarted()
    {
        if (Node.Get<Button>() is { } button)
            button.Clicked += MenuController.GoBack;
    }

    protected override void OnEnabled() => MenuController.RegisterForBackButton(this);
    protected override void OnDisabled() => MenuController.UnregisterForBackButton(this);
}
