using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows something only while the pointer is over the node.</summary>
public class HoverHint : Component, IPointerEnter, IPointerExit
{
    public Node Hint = null!;

    public void OnPointerEnter(PointerEvent e) => Hint.SetActive(true);
    public void OnPointerExit(PointerEvent e) => Hint.SetActive(false);

    protected override void OnEnabled() => Hint.SetActive(false);
}
