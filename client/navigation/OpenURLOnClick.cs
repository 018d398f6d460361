using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Opens a page or a mail when its node is clicked.</summary>
public sealed class OpenURLOnClick : Component
{
    public string URL = "";

    protected override void OnStarted() => (Node.Get<Button>() ?? Node.Add<Button>()).Clicked += () => Screen.OpenLink(URL);
}
