using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>While its node is seen, the window is as high as what stands in it. Afterwards it has its old size again.</summary>
internal sealed class FitAround : Component, ILateStep
{
    // Set by the builder.
    public Rect Window = null!, Content = null!;

    /// <summary>Above and below the content.</summary>
    public float Rest;

    private float _height;

    void ILateStep.LateStep() => Window.SetSize(Window.Size.X, Content.Size.Y + Rest);

    protected override void OnEnabled() => _height = Window.Size.Y;

    protected override void OnDisabled() => Window.SetSize(Window.Size.X, _height);
}
