using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Beside a large card among many: it stands in front of its neighbours, whole, as long as the pointer is on it.</summary>
public class WholeCard : Component, IPointerEnter, IPointerExit
{
    public void OnPointerEnter(PointerEvent e) => Node.Get<CardView>()!.SetInFront(true, useGraphicRaycaster: true);

    public void OnPointerExit(PointerEvent e) => Node.Get<CardView>()!.SetInFront(false);
}
