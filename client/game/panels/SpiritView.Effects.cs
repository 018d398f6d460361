/*
 * Hands lasting effects to one EffectIcons, which gets the panel's indicators with each effect to
 * show and needs only the effect to hide it. Configure clears them, so none stays from an earlier
 * spirit.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Effects that last and concern the spirit.
public partial class SpiritView
{
    /// <summary>Set by the builder.</summary>
    public EffectIndicator[] EffectIndicators = [];

    private readonly EffectIcons _effectIcons = new();

    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("ShowStatusEffect: " + effect);
        _effectIcons.Show(effect, sourcePowerView, EffectIndicators);
    }

    public void HideStatusEffect(StatusEffectController effect) => _effectIcons.Hide(effect);

    public void ClearStatusEffects() => _effectIcons.Clear();
}
