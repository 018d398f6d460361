namespace Quillmarsh.Stage;

/// <summary>On a root node: the interface on the screen. Further down: a part that may be drawn above the rest.</summary>
public class Canvas : Component
{
    private bool _overridesOrder;
    private int _order;
    private Layer _layer;
    private Camera? _camera;

    /// <summary>Screen pixels per canvas unit.</summary>
    public float Scale => Stage.Current.Scale;

    /// <summary>Nested: drawn by (Layer, Order) above the hierarchy.</summary>
    public bool OverridesOrder { get => _overridesOrder; set => Set(ref _overridesOrder, value); }

    public int Order { get => _order; set => Set(ref _order, value); }
    public Layer Layer { get => _layer; set => Set(ref _layer, value); }

    /// <summary>Only for conversions between screen and canvas.</summary>
    public Camera Camera { get => _camera ?? Camera.Interface; set => _camera = value; }

    internal override void OnAttached()
    {
        if (Node.Parent != null)
            return;

        Node.BecomeInterface();
        Node.Scene?.Stage.FitToScreen(Node);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        MarkChanged();
    }
}
