using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The text of a button that can't be used is dim, like its face.</summary>
internal sealed class ButtonLetters : Component, ILateStep
{
    private const float DimAlpha = 0.4f;

    // Set by the builder.
    public Button Button = null!;

    private CanvasGroup _group = null!;

    protected override void OnCreated() => _group = Node.Add<CanvasGroup>();

    void ILateStep.LateStep() => _group.Alpha = Button.CanBeUsed ? 1 : DimAlpha;
}
