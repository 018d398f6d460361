namespace Quillmarsh.Stage;

/// <summary>On a root node: the interface on the screen. Further down: a part that may be drawn above the rest.</summary>
public class Canvas : Component
{
    private Camera? _camera;

    /// <summary>Screen pixels per canvas unit.</summary>
    public float Scale => Stage.Current.Scale;

    /// <summary>Nested: drawn by (Layer, Order) above the hierarchy.</summary>
    public bool OverridesOrder { get; set => Set(ref field, value); }

    public int Order { get; set => Set(ref field, value); }
    public Layer Layer { get; set => Set(ref field, value); }

    /// <summary>Only for conversions between screen and canvas.</summary>
    public Camera Camera { get => _camera ?? Camera.Interface; set => _camera = value; }

    internal override void OnAttached()
    {
        if (Node.Parent != null)
            return;

        Node.BecomeInterface();
        Node.Scene?.Stage.FitToScreen(Node);
    }
}
