using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Effects that last and concern the spirit.
public partial class SpiritView
{
    /// <summary>Set by the builder. A hidden one is free; more effects than icons are not shown.</summary>
    public EffectIndicator[] EffectIndicators = [];

    private readonly Dictionary<StatusEffectController, EffectIndicator> _statusEffectIndicators = [];

    /// <summary>Several effects of one power share its icon.</summary>
    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("ShowStatusEffect: " + effect);
        HideStatusEffect(effect);
        var shared = sourcePowerView == null ? null : Array.Find(EffectIndicators, icon => icon.Node.IsActive && icon.SourcePowerView?.Power == sourcePowerView.Power);

        if ((shared ?? Array.Find(EffectIndicators, static icon => !icon.Node.IsActive)) is not { } indicator)
            return;

        indicator.Node.SetActive(true);
        indicator.Configure(effect, sourcePowerView);
        _statusEffectIndicators[effect] = indicator;
    }

    /// <summary>The icon stays as long as another effect of the same power needs it.</summary>
    public void HideStatusEffect(StatusEffectController effect)
    {
        if (!_statusEffectIndicators.Remove(effect, out var indicator) || _statusEffectIndicators.ContainsValue(indicator))
            return;

        indicator.Cleanup();
        indicator.Node.SetActive(false);
    }

    public void ClearStatusEffects()
    {
        foreach (var effect in _statusEffectIndicators.Keys.ToList())
            HideStatusEffect(effect);
    }
}
