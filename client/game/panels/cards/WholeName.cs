using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>In a full hand, names are cut or missing. That of the card under the pointer stands whole, over those of its neighbours, until the large card says it.</summary>
public class WholeName : Component, IPointerEnter, IPointerExit, IPointerDown
{
    // Set by the builder.
    public Node Plate = null!;
    public Label Text = null!;

    /// <summary>As much of the name as there is room for.</summary>
    public Label Name = null!;

    /// <summary>None while the card says it anyway.</summary>
    public string? Title { get; set; }

    public void OnPointerEnter(PointerEvent e)
    {
        if (Title == null || e.Dragged != null || IsAnswerInItsPlace())
            return;

        Text.Text = Title;
        Plate.SetActive(true);
        Name.Enabled = false;
    }

    public void OnPointerExit(PointerEvent e) => Hide();

    /// <summary>Whoever clicks has read it, or reads it on the power that he aims.</summary>
    public void OnPointerDown(PointerEvent e) => Hide();

    protected override void OnStarted() => Node.Get<TooltipHelper>()?.OnShow += Hide;

    protected override void OnDisabled() => Hide();

    /// <summary>On a small card there is room for one of them.</summary>
    private bool IsAnswerInItsPlace() =>
        Node.Get<CardView>() is { ActivationButton.Node.IsActive: true } && Node.GetInParents<SpiritCardBand>() is { IsStacked: true };

    private void Hide()
    {
        if (!Plate.IsActive)
            return;

        Plate.SetActive(false);
        Name.Enabled = true;
    }
}
