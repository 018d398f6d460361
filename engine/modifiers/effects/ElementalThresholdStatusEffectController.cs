/*
 * Says yes when asked whether its one chosen power meets an elemental threshold, and stays silent
 * about other powers. The power is kept as a model in the status effect, and its controller is
 * looked up on demand.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One power has all elements that it asks for.</summary>
public sealed class ElementalThresholdStatusEffectController : StatusEffectController
{
    public ElementalThresholdStatusEffectController(GameController gameController, ElementalThresholdStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.DoesPowerMeetElementalThreshold)
    {
    }

    public ElementalThresholdStatusEffectController(GameController gameController, BaseController sourceController, PowerController power)
        : base(
            gameController,
            sourceController,
            new ElementalThresholdStatusEffect(sourceController.BaseModel, power.Power),
            AskType.DoesPowerMeetElementalThreshold)
    {
    }

    public ElementalThresholdStatusEffect ElementalThresholdStatusEffect => (ElementalThresholdStatusEffect)StatusEffect;
    public Power PowerWithAllElementalThresholds => ElementalThresholdStatusEffect.PowerWithAllElementalThresholds;
    /// <summary>
    /// Looked up anew at each access, so it can be null when no controller is found. The answer
    /// below doesn't depend on it.
    /// </summary>
    public PowerController? PowerMeetingElementalThresholds => FindPowerController(PowerWithAllElementalThresholds);
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>
    /// Compares models, not controllers. Another power gets null instead of false, which leaves its
    /// threshold to be judged without this effect.
    /// </summary>
    public override bool? AskIfPowerMeetsElementalThreshold(PowerController power) => power.Power == PowerWithAllElementalThresholds ? true : null;
}
