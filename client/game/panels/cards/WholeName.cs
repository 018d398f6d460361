using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>In a full hand, names are cut or missing. That of the card under the pointer stands whole, over those of its neighbours.</summary>
public class WholeName : Component, IPointerEnter, IPointerExit
{
    // Set by the builder.
    public Node Plate = null!;
    public Label Text = null!;

    /// <summary>None while the card says it anyway.</summary>
    public string? Title { get; set; }

    public void OnPointerEnter(PointerEvent e)
    {
        if (Title == null || e.Dragged != null)
            return;

        Text.Text = Title;
        Plate.SetActive(true);
    }

    public void OnPointerExit(PointerEvent e) => Plate.SetActive(false);

    protected override void OnEnabled() => Plate.SetActive(false);
}
