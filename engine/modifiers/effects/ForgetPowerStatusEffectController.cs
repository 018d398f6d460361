/*
 * Waits for the game to enter the TimePasses state and then has the spirit's card forgotten.
 * AddTriggers registers the wait, and ForgetPowerResponse looks at where the card lies at that
 * moment, not where it lay when the effect began.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit forgets a power card when the turn ends.</summary>
public sealed class ForgetPowerStatusEffectController : StatusEffectController
{
    public ForgetPowerStatusEffectController(GameController gameController, ForgetPowerStatusEffect statusEffect)
        : base(gameController, statusEffect)
    {
    }

    /// <summary>
    /// The card controller must have a PowerCard here, since the model is built from it without a
    /// null check.
    /// </summary>
    public ForgetPowerStatusEffectController(
        GameController gameController, BaseController sourceController, SpiritController spirit, PowerCardController powerCard)
        : base(gameController, sourceController, new ForgetPowerStatusEffect(sourceController.BaseModel, spirit.Spirit, powerCard.PowerCard!))
    {
    }

    public ForgetPowerStatusEffect ForgetPowerStatusEffect => (ForgetPowerStatusEffect)StatusEffect;
    /// <summary>
    /// Null when the card isn't found or its controller isn't a PowerCardController; the response
    /// then does nothing.
    /// </summary>
    public PowerCardController? PowerCardBeingForgotten => FindCardController(ForgetPowerStatusEffect.PowerCardBeingForgetten) as PowerCardController;
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => FindSpiritController(ForgetPowerStatusEffect.SpiritForgettingPower) is { } spirit ? [spirit] : [];

    public override void AddTriggers()
    {
        base.AddTriggers();
        // Runs after the change of state, so the game is already in TimePasses when the card goes.
        AddTriggerToStatusEffect<ChangeStateAction>(
            this, change => change.ToStateController?.StateType == StateType.TimePasses, ForgetPowerResponse, TriggerTiming.After);
    }

    /// <summary>A card that lies in the major discard has been forgotten already.</summary>
    public Routine ForgetPowerResponse(ChangeStateAction change)
    {
        if (PowerCardBeingForgotten is { } card && card.OwnerLocationController != Rules.MajorPowerDiscard)
            yield return Do(Rules.ForgetPowerCard(this, card));
    }
}
