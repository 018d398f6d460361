using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The text on the chosen one of several toggles is gold, like its rim.</summary>
public sealed class ChosenText : Component, IStep
{
    public Toggle Toggle = null!;
    public Label Label = null!;

    void IStep.Step() => Label.Color = Toggle.IsOn ? Palette.Gold : Palette.Bone;
}
