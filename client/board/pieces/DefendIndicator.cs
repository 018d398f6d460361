using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The badge of a land: its defence, and icons for the effects that lie on it.</summary>
public class DefendIndicator : BaseView
{
    public Node DefendObject = null!;
    public Label? DefendLabel;

    /// <summary>A hidden one is free. More effects than icons are not shown.</summary>
    public EffectIndicator[] EffectIndicators = [];

    private readonly Dictionary<BaseController, EffectIndicator> _effectIndicators = [];

    public void ShowDefense(int amount)
    {
        DefendObject.SetActive(amount > 0);

        if (amount > 0 && DefendLabel != null)
            DefendLabel.Text = amount.ToString();
    }

    public int CountEffects()
    {
        int shown = 0;

        foreach (var indicator in EffectIndicators)
            shown += indicator.Node.IsActive ? 1 : 0;

        return shown;
    }

    /// <summary>Several effects of one power share its icon.</summary>
    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("ShowStatusEffect: " + effect);
        var shared = sourcePowerView == null ? null : Array.Find(EffectIndicators, icon => icon.SourcePowerView?.Power == sourcePowerView.Power);

        if ((shared ?? FindFreeIcon()) is not { } indicator)
            return;

        indicator.Node.SetActive(true);
        indicator.Configure(effect, sourcePowerView);
        _effectIndicators[effect] = indicator;
    }

    public void ShowScenarioEffect(ScenarioController scenario)
    {
        if (FindFreeIcon() is not { } indicator)
            return;

        indicator.Node.SetActive(true);
        indicator.Configure(scenario);
        _effectIndicators[scenario] = indicator;
    }

    public void HideStatusEffect(StatusEffectController effect)
    {
        // The icon stays as long as another effect of the same power needs it.
        if (!_effectIndicators.Remove(effect, out var indicator) || _effectIndicators.ContainsValue(indicator))
            return;

        indicator.Cleanup();
        indicator.Node.SetActive(false);
    }

    private EffectIndicator? FindFreeIcon() => Array.Find(EffectIndicators, icon => !icon.Node.IsActive);
}
