using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Shows something when its node is clicked.</summary>
public sealed class ShowOnClick : Component
{
    public Node? objectToShow;

    protected override void OnCreated() => (Node.Get<Button>() ?? Node.Add<Button>()).Clicked += () => objectToShow?.SetActive(true);
}
