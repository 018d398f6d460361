using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What changes while the game runs. The views of the events call it; every call shows what the rules say now.
public partial class SpiritView
{
    // Set by the builder.
    public PresencePanel? PresencePanel;
    public DeckView? ProgressionDeckView;
    public SpecialRuleLocationView? SpecialRuleLocationView;
    public EffectIndicator[] EffectIndicators = [];
    public Button? RestoreRevealedCardsButton, FocusToggleButton;

    /// <summary>The panel that needs the same room for its sheets.</summary>
    public SpiritView? SisterView { get; private set; }

    /// <summary>Animated changes are counted up one after another.</summary>
    public void UpdateEnergy(GainEnergyAction? gain, PayEnergyAction? pay, bool animated) => ShowNumbers(SpiritController!);

    public void UpdateEnergyPerTurn(MovePresenceAction? move, bool animated) => ShowNumbers(SpiritController!);

    public void UpdateCardPlays(MovePresenceAction? move, AdjustCardPlaysAction? adjust, bool animated) => ShowNumbers(SpiritController!);

    public void UpdateElements(IEnumerable<ElementType> elements, bool animated)
    {
        foreach (var indicator in ElementIndicators.Where(indicator => elements.Contains(indicator.ElementType)))
            indicator.UpdateDisplay(SpiritController!.GetNumberOfElements(indicator.ElementType), animated);
    }

    /// <summary>Innate powers join the cards in play, or leave them.</summary>
    public Routine UpdateInnatePowerViewsAnimated()
    {
        UpdateInnatePowerViewsImmediate();
        yield break;
    }

    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
    }

    public void HideStatusEffect(StatusEffectController effect)
    {
    }

    public void ClearStatusEffects()
    {
    }

    /// <summary>A strip with the most important numbers.</summary>
    public void SetMinimized(bool minimized, bool focused, bool animated) => Node.SetActive(!minimized);

    /// <summary>Both sheets give way.</summary>
    public void MinimizePanels(bool animated)
    {
        GrowthPanel?.Minimize(animated);
        PresencePanel?.Minimize(animated);
    }

    public void AllowSubpanelAnimation(bool animate)
    {
        GrowthPanel?.AnimateShowHide = animate;
        PresencePanel?.AnimateShowHide = animate;
    }

    public void ShowPresenceTrack(bool show) => PresencePanel?.Show(show);

    /// <summary>Both ways.</summary>
    public void SetSisterView(SpiritView sisterView) => (SisterView, sisterView.SisterView) = (sisterView, this);

    public PresenceView? FindPresenceView(PresenceController presence) => PresencePanel?.FindPresenceView(presence);

    public PowerView? FindInnatePowerView(PowerController power, bool inPlayArea) => inPlayArea ? PlayAreaView?.FindPowerView(power) : null;
}
