/*
 * Adds a fixed amount to the damage of one spirit's powers, once per use. AskForDamageIncrease
 * gives the amount and notes the power in the model's IncreasedPowers, which blocks a second
 * increase. After a power has been used, PowerIncreasedResponse empties that list, and the next
 * use can be increased again.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Each use of a spirit's power deals more damage, the first time that it deals any.</summary>
public sealed class IncreaseDamageStatusEffectController : StatusEffectController
{
    public IncreaseDamageStatusEffectController(GameController gameController, IncreaseDamageStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.IncreaseDamage)
    {
    }

    public IncreaseDamageStatusEffectController(
        GameController gameController, BaseController sourceController, int damageIncrease, Spirit? spiritWithIncrease, bool increaseDamageFromPowers)
        : base(
            gameController,
            sourceController,
            new IncreaseDamageStatusEffect(sourceController.BaseModel, damageIncrease, spiritWithIncrease, increaseDamageFromPowers),
            AskType.IncreaseDamage)
    {
    }

    public IncreaseDamageStatusEffect IncreaseDamageStatusEffect => (IncreaseDamageStatusEffect)StatusEffect;
    public int IncreaseAmount => IncreaseDamageStatusEffect.IncreaseAmount;
    public Spirit? SpiritWithIncrease => IncreaseDamageStatusEffect.SpiritWithIncrease;
    public bool IncreaseDamageFromPowers => IncreaseDamageStatusEffect.IncreaseDamageFromPowers;
    public IReadOnlyList<Power> IncreasedPowers => IncreaseDamageStatusEffect.IncreasedPowers;
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => FindSpiritController(SpiritWithIncrease) is { } spirit ? [spirit] : null;

    public override void AddTriggers()
    {
        base.AddTriggers();
        // The condition skips uses during which no increase was given. The trigger has to run
        // after the use: cleared earlier, the list would let a later damage question of the same
        // use raise the damage again.
        AddTriggerToStatusEffect<UsePowerAction>(SourceController, _ => IncreasedPowers.Count > 0, PowerIncreasedResponse, TriggerTiming.After);
    }

    /// <summary>The answer uses the increase up.</summary>
    public override int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources)
    {
        // Takes the first power among the sources that qualifies, so one question yields one
        // increase even if several powers could have it. With IncreaseDamageFromPowers off there
        // is no answer at all.
        if (!IncreaseDamageFromPowers || damageSources.OfType<PowerController>().FirstOrDefault(CanBeIncreased) is not { } power)
            return null;

        // Asking has a side effect, so don't call this just to preview damage. With an increase of
        // 2, the first question for a power gives 2 and the next gives null until the list is
        // cleared.
        IncreaseDamageStatusEffect.AddToIncreasedPowers(power.Power);
        return IncreaseAmount;
    }

    public Routine PowerIncreasedResponse(UsePowerAction action)
    {
        // Empties the whole list, whichever power the action used.
        IncreaseDamageStatusEffect.ClearIncreasedPowers();
        yield return null;
    }

    /// <summary>
    /// The owner must exist before it is compared; otherwise a power without an owner would match
    /// an effect whose spirit is null.
    /// </summary>
    private bool CanBeIncreased(PowerController power) =>
        !IncreasedPowers.Contains(power.Power) && power.OwnerSpiritController is { } owner && owner.Spirit == SpiritWithIncrease;
}
