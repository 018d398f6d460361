using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Shows the version of the program on the label beside it.</summary>
public sealed class VersionLabel : Component
{
    public string Prefix = "";

    protected override void OnStarted()
    {
        if (Node.Get<Label>() is { } label)
            label.Text = Prefix + BuildInfo.VersionString;
    }
}
