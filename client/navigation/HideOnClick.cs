using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Hides something when its node is clicked, or by the back key.</summary>
public sealed class HideOnClick : Component, IStep
{
    public Node? objectToHide;
    public bool SupportBackButton;

    public event Action<Node>? OnObjectHidden;

    public void HideObject()
    {
        if (objectToHide == null)
            return;

        objectToHide.SetActive(false);
        OnObjectHidden?.Invoke(objectToHide);
    }

    void IStep.Step()
    {
        if (SupportBackButton && objectToHide is { IsActive: true } && MenuController.ShouldGoBack(this))
            HideObject();
    }

    protected override void OnCreated() => (Node.Get<Button>() ?? Node.Add<Button>()).Clicked += HideObject;

    protected override void OnEnabled()
    {
        if (SupportBackButton)
            MenuController.RegisterForBackButton(this);
    }

    protected override void OnDisabled()
    {
        if (SupportBackButton)
            MenuController.UnregisterForBackButton(this);
    }
}
