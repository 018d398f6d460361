using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>For what opens under the pointer: the second half of a double click was meant for what has opened it, and meets nothing here.</summary>
public sealed class DoubleClickGuard : Component
{
    /// <summary>A hand trembles.</summary>
    private const float Size = 48;

    private Node _shield = null!;

    protected override void OnCreated()
    {
        _shield = Node.Ui("Double Click Guard", Node);
        _shield.Rect!.SizeDelta = new(Size);
        _shield.Add<LayoutItem>(static item => item.Ignore = true);
        _shield.Add<Image>(static image => image.Color = Color.Clear);
        _shield.SetActive(false);
    }

    /// <summary>For what comes in the place of something else while the node stays.</summary>
    public void Begin()
    {
        _shield.ToLast();
        _shield.SetActive(true);
        _shield.LocalPosition = new(Node.Rect!.FromScreen(Pointer.Position), 0);
        Schedule(nameof(DoubleClickGuard), GameConstants.MobileDoubleTapDelay, () => _shield.SetActive(false));
    }

    protected override void OnEnabled() => Begin();
}
