using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The deck of minor or of major powers. A click offers to look through the deck and through its discard pile.</summary>
public class PowerDeckView : LocationView, ILateStep
{
    public DiscardView? DiscardView;
    public Button? ShowDeckButton, ShowDiscardButton;
    public Label? ShowDeckLabel, ShowDiscardLabel;

    private (int? Deck, int? Discard) _shownNumbers;

    protected override bool HandlesClickBesideButtons => true;

    public override void HandleClick()
    {
        if (ConfirmActivationButtonParent == null || ButtonPanel == null)
            return;

        bool show = ButtonPanel.IsActive || ConfirmActivationButtonParent.Children.Count == 0;
        ButtonPanel.SetActive(show);
        ShowNumbers();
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
        if (ButtonPanel != null)
            PowerDeckButtons.Hang(ButtonPanel, below: inverted);

        ConfirmActivationButtonParent?.HangOn(below: inverted, PowerDeckButtons.Gap);
        ConfirmActivationButtonParent?.Get<ColumnLayout>()?.ChildAlignment = new(0.5f, inverted ? 1 : 0);
    }

    /// <summary>The buttons may stay open for as long as the player likes, while both piles change.</summary>
    void ILateStep.LateStep()
    {
        if (ButtonPanel is { IsActive: true } && _shownNumbers != FindNumbers())
            ShowNumbers();
    }

    private void ShowNumbers()
    {
        _shownNumbers = FindNumbers();
        ShowDeckLabel?.Text = $"View Deck ({_shownNumbers.Deck})";
        ShowDiscardLabel?.Text = $"View Discard ({_shownNumbers.Discard})";
    }

    private (int? Deck, int? Discard) FindNumbers() => (Location?.NumberOfCards, DiscardView?.Location?.NumberOfCards);
}
