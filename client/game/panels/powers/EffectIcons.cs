using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Gives the effects that lie on a land or on a spirit their icons. Several effects of one power share one; more effects than icons are not shown.</summary>
internal sealed class EffectIcons
{
    private readonly Dictionary<BaseController, EffectIndicator> _shown = [];

    /// <param name="effect">Lasts.</param>
    /// <param name="source">Of the power that the effect comes from.</param>
    /// <param name="icons">A hidden one is free.</param>
    public void Show(StatusEffectController effect, PowerView? source, EffectIndicator[] icons)
    {
        Hide(effect);
        var shared = source == null ? null : Array.Find(icons, icon => icon.SourcePowerView?.Power == source.Power);
        Take(effect, shared ?? FindFree(icons))?.Configure(effect, source);
    }

    public void Show(ScenarioController scenario, EffectIndicator[] icons)
    {
        Hide(scenario);
        Take(scenario, FindFree(icons))?.Configure(scenario);
    }

    /// <summary>The icon stays as long as another effect of the same power needs it.</summary>
    public void Hide(BaseController effect)
    {
        if (!_shown.Remove(effect, out var icon) || _shown.ContainsValue(icon))
            return;

        icon.Cleanup();
        icon.Node.SetActive(false);
    }

    public void Clear()
    {
        foreach (var effect in _shown.Keys.ToList())
            Hide(effect);
    }

    private static EffectIndicator? FindFree(EffectIndicator[] icons) => Array.Find(icons, static icon => !icon.Node.IsActive);

    private EffectIndicator? Take(BaseController effect, EffectIndicator? icon)
    {
        if (icon == null)
            return null;

        icon.Node.SetActive(true);
        return _shown[effect] = icon;
    }
}
