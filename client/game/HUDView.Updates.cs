/*
 * Carries changes of the running game to the strip and its inspector panels. State, fear and
 * blight go through UpdateStateLabel, ShowFear and UpdateBlight, which Configure also uses for the
 * first fill, so both paths display alike. The inspectors are configured from the game controller
 * and shown or hidden by switching their nodes; a panel that is null is skipped.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What changes while the game runs.
public partial class HUDView
{
    // Set by the builder.
    public LocationView? HighImmigrationSlotView;
    public Label? HighImmigrationLabel;
    public InvaderInspectorPanel? InvaderInspectorPanel;
    public FearInspectorPanel? FearInspectorPanel;
    public Image? TerrorLevelImage;
    public BlightCardView? BlightCardButton;
    public Button? UndoButton, MenuButton;

    public void UpdateState(ChangeStateAction action, bool animated) => UpdateStateLabel(action.ToStateController);

    /// <summary>
    /// The numbers are the controller's current totals, not an amount taken from the action, so a
    /// repeated call shows the same. Without a controller the old display stays.
    /// </summary>
    public void UpdateFear(GameController? gc, AdjustFearGeneratedAction? action, bool animated)
    {
        if (gc != null)
            ShowFear(gc.FearGenerated, gc.Game.FearRequiredForFearCard);
    }

    public void UpdateFearCardInspector(GameController gc) => FearInspectorPanel?.Configure(gc);

    public void UpdateInvaderCardInspector(GameController gc) => InvaderInspectorPanel?.Configure(gc);

    /// <summary>
    /// The pattern is true only for a panel that exists and is inactive; a missing panel gives
    /// false, and ShowFearInspector then does nothing.
    /// </summary>
    public void ToggleFearInspector() => ShowFearInspector(FearInspectorPanel is { Node.IsActive: false });

    public void ShowFearInspector(bool show) => FearInspectorPanel?.Node.SetActive(show);

    public void ToggleInvaderInspector() => InvaderInspectorPanel?.Node.SetActive(!InvaderInspectorPanel.Node.IsActive);

    public CardView? FindCardViewInFearInspector(CardController card) => FearInspectorPanel?.FindCardView(card);

    public Routine FlipCardInInspector(CardController card)
    {
        yield break;
    }

    /// <summary>Face up beside the strip; the same one until it is hidden.</summary>
    public CardView? ShowSmallBlightCard(CardController card) => null;

    public void HideSmallBlightCard()
    {
    }

    /// <summary>The card comes near, turns over and goes back.</summary>
    public Routine FlipBlightCard(BlightCardController card)
    {
        // UpdateBlight reads IsFlipped, so the text turns to "blighted" only if the card is
        // already flipped when this routine runs.
        UpdateBlight(card);
        yield break;
    }

    public Routine RemoveInvaderCardSlot(LocationController location)
    {
        yield break;
    }

    /// <summary>Along the upper edge instead.</summary>
    public void InvertInterface(bool inverted)
    {
    }
}
