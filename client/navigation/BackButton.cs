using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Goes back by a click on its button or by the back key.</summary>
public sealed class BackButton : Component, IStep
{
    void IStep.Step()
    {
        if (!MenuController.ShouldGoBack(this))
            return;

        Log.Debug("Keyboard/hardware back button pressed: " + Node.Name);
        MenuController.GoBack();
    }

    protected override void OnStarted()
    {
        if (Node.Get<Button>() is { } button)
            button.Clicked += MenuController.GoBack;
    }

    protected override void OnEnabled() => MenuController.RegisterForBackButton(this);
    protected override void OnDisabled() => MenuController.UnregisterForBackButton(this);
}
