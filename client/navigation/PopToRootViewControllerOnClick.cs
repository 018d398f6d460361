/*
 * Looks for a button on its node once, when created, and does nothing if there is none.
 */
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Returns to the main menu.</summary>
public sealed class PopToRootViewControllerOnClick : Component
{
    protected override void OnCreated()
    {
        if (Node.Get<Button>() is { } button)
            button.Clicked += MenuController.PopToRootViewController;
    }
}
