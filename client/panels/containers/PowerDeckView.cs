using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The deck of minor or of major powers. A click offers to look through the deck and through its discard pile.</summary>
public class PowerDeckView : LocationView
{
    public DiscardView? DiscardView;
    public Button? ShowDeckButton, ShowDiscardButton;
    public Label? ShowDeckLabel, ShowDiscardLabel;

    protected override bool HandlesClickBesideButtons => true;

    public override void HandleClick()
    {
        if (ConfirmActivationButtonParent == null || ButtonPanel == null)
            return;

        bool show = ButtonPanel.IsActive || ConfirmActivationButtonParent.Children.Count == 0;
        ButtonPanel.SetActive(show);

        if (!show)
            return;

        if (ShowDeckLabel != null)
            ShowDeckLabel.Text = $"View Deck ({Location?.NumberOfCards})";

        if (ShowDiscardLabel != null)
            ShowDiscardLabel.Text = $"View Discard ({DiscardView?.Location?.NumberOfCards})";
    }

    // Bound to the buttons.
    public void ShowDeck()
    {
        CleanupActivationButtons();
        ShowInspectorPanel();
    }

    public void ShowDiscard()
    {
        CleanupActivationButtons();
        DiscardView?.ShowInspectorPanel();
    }

    /// <summary>The buttons open away from the edge of the screen.</summary>
    public void InvertInterface(bool inverted)
    {
        if (ConfirmActivationButtonParent?.Rect is not { } rect)
            return;

        rect.Pivot = new(0.5f, inverted ? 1 : 0);
        rect.AnchorMin = rect.AnchorMax = new(0.5f, inverted ? 0 : 1);

        if (ConfirmActivationButtonParent.Get<ColumnLayout>() is { } layout)
            layout.ChildAlignment = new(0.5f, inverted ? 1 : 0);
    }
}
