using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The back key opens the game menu, unless something else is open that it closes.</summary>
public class MenuKey : Component, IStep
{
    public GameViewController GameViewController = null!;

    void IStep.Step()
    {
        if (MenuController.ShouldGoBack(this))
            GameViewController.ShowMenu();
    }

    protected override void OnEnabled() => MenuController.RegisterForBackButton(this);

    protected override void OnDisabled() => MenuController.UnregisterForBackButton(this);
}
