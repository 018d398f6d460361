/*
 * Passes changes in the running game on to the labels, inspectors and plates of the strip, and
 * shows, hides or mirrors what stands beside it. A part that the builder has left null is skipped.
 * Both inspector toggles end in ShowOnly, which activates the panel it is given and deactivates
 * the other, so null closes both. The small blight card and the inverted flag outlast a call:
 * asking again for the same state changes nothing.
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

    /// <summary>As it is now, or right after the action.</summary>
    public void UpdateFear(GameController? gc, AdjustFearGeneratedAction? action, bool animated) =>
        ShowFear(gc?.FearGenerated ?? action?.AmountOfGeneratedFearAfterAction ?? 0, (gc ?? action?.GameController)?.Game.FearRequiredForFearCard ?? 0);

    /// <summary>How near the game is to being lost by the rules of the plates.</summary>
    public void UpdateLosses()
    {
        // Show gets null where the card of a plate is no GameModifierController, so the plate is
        // told that there is nothing to count.
        foreach (var plate in new[] { ScenarioPanel, AdversaryPanel })
            plate?.Node.Get<LossPlate>()?.Show((plate.Card as GameModifierController)?.CountLoss());
    }

    public void UpdateFearCardInspector(GameController gc) => FearInspectorPanel?.Configure(gc);

    public void UpdateInvaderCardInspector(GameController gc) => InvaderInspectorPanel?.Configure(gc);

    /// <summary>
    /// Opening it while the invader inspector is open replaces that one. Without a fear panel the
    /// pattern fails, and the call closes whatever is open.
    /// </summary>
    public void ToggleFearInspector() => ShowFearInspector(FearInspectorPanel is { Node.IsActive: false });

    public void ShowFearInspector(bool show) => ShowOnly(show ? FearInspectorPanel : null);

    public void ToggleInvaderInspector() => ShowOnly(InvaderInspectorPanel is { Node.IsActive: true } ? null : InvaderInspectorPanel);

    public CardView? FindCardViewInFearInspector(CardController card) => FearInspectorPanel?.FindCardView(card);

    /// <summary>Face up beside the strip; the same one until it is hidden.</summary>
    public CardView? ShowSmallBlightCard(CardController card) => _smallBlightCardView ??= CreateSmallBlightCard(card);

    public void HideSmallBlightCard()
    {
        _smallBlightCardView?.Node.Destroy();
        // Otherwise ??= in ShowSmallBlightCard would hand out the destroyed view again.
        _smallBlightCardView = null;
    }

    /// <summary>Along the upper edge instead.</summary>
    public void InvertInterface(bool inverted)
    {
        // Mirror takes no direction, so a second call with the same value must not get that far.
        if (_isInverted == inverted)
            return;

        _isInverted = inverted;

        // Strip and inspector parent change edges together, because the inspectors open from the
        // edge of the strip.
        foreach (var rect in new[] { Node.Rect, InspectorParent?.Rect }.OfType<Rect>())
            PutOnEdge(rect, inverted);

        Ground?.Node.LocalScale = new(1, inverted ? -1 : 1, 1);
        FearInspectorPanel?.InvertInterface(inverted);
        InvaderInspectorPanel?.InvertInterface(inverted);
        MinorPowerDeckView?.InvertInterface(inverted);
        MajorPowerDeckView?.InvertInterface(inverted);
        PlaceBeside(SmallBlightCardParent, inverted);
        AdversaryPanel?.Rect!.Mirror();
        ScenarioPanel?.Rect!.Mirror();
        EasierPanel?.Rect!.Mirror();
        MapPanel?.Rect!.Mirror();
        RuleNotices?.Mirror();
    }
}
