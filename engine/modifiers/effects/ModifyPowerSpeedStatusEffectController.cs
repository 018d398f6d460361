/*
 * Lets a spirit use powers in a phase that their own speed wouldn't allow, for a limited number of
 * uses. AskForPowerSpeed gives the changed speed while uses remain, and PerformOnCreation offers
 * the powers that this makes usable at once. When such a power is used, ModifiedPowerResponse
 * fixes its speed and then spends a use. PerformOnExpiry withdraws offers that no longer suit the
 * phase.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit may use some powers at another speed. Without uses to spend the effect changes nothing.</summary>
public sealed class ModifyPowerSpeedStatusEffectController : StatusEffectController
{
    public ModifyPowerSpeedStatusEffectController(GameController gameController, ModifyPowerSpeedStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.PowerSpeed)
    {
    }

    public ModifyPowerSpeedStatusEffectController(
        GameController gameController, BaseController sourceController, SpiritController spiritWithPowersToModify, bool? newSpeed, int? numberOfUses)
        : base(
            gameController,
            sourceController,
            new ModifyPowerSpeedStatusEffect(sourceController.BaseModel, spiritWithPowersToModify.Spirit, newSpeed, numberOfUses),
            AskType.PowerSpeed)
    {
    }

    public ModifyPowerSpeedStatusEffect ModifyPowerSpeedStatusEffect => (ModifyPowerSpeedStatusEffect)StatusEffect;
    public Spirit SpiritWithPowersToModify => ModifyPowerSpeedStatusEffect.SpiritWithPowersToModify;

    /// <summary>True is fast; none is the speed of the phase that runs.</summary>
    public bool? ModifiedSpeed => ModifyPowerSpeedStatusEffect.ModifiedSpeed;
    /// <summary>
    /// With no fixed speed each remaining power counts, since a true or false speed never equals
    /// null.
    /// </summary>
    public override bool CanMatter => HasPowerLeft(FindSpiritController(SpiritWithPowersToModify), power => power.Power.Speed != ModifiedSpeed);
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => FindSpiritController(SpiritWithPowersToModify) is { } spirit ? [spirit] : [];

    private bool IsFastPhase => IsCurrentState(StateType.FastPower);

    public override string ToString() =>
        $"[{GetType().Name}: StatusEffect={StatusEffect}, NumberOfUses={NumberOfUses}, Spirit={SpiritWithPowersToModify.Title}, ModifiedSpeed={ModifiedSpeed}]";

    public override void AddTriggers()
    {
        base.AddTriggers();
        // Runs before the use, while the power's speed still depends on this effect. A null
        // NumberOfUses never spends anything, and AskForPowerSpeed gives no answer for it either.
        AddTriggerToStatusEffect<UsePowerAction>(
            SourceController, action => NumberOfUses != null && IsUsedAtOtherSpeed(action.PowerToUse), ModifiedPowerResponse, TriggerTiming.Before);
    }

    public override bool? AskForPowerSpeed(BaseController? source, PowerController power)
    {
        // The pattern also fails on null, so both null and 0 uses end here.
        if (NumberOfUses is not >= 1 || !IsOfSpirit(power))
            return null;

        // A free choice of speed follows the phase: fast in the fast power phase, slow in any
        // other state.
        if (ModifiedSpeed is not { } speed)
            return IsFastPhase;

        // Speaks only when the phase suits the new speed and the power's own speed differs. With a
        // new speed of fast, a slow power gets true in the fast phase but null in the slow one,
        // where it stays usable as a slow power.
        return speed == IsFastPhase && power.Power.Speed != speed ? speed : null;
    }

    /// <summary>The power keeps the speed for the rest of the turn.</summary>
    public Routine ModifiedPowerResponse(UsePowerAction action)
    {
        // Must come before the use is spent. After the last one AskForPowerSpeed falls silent, and
        // the power would drop back to its own speed in the middle of its use.
        yield return Do(Rules.ModifyPowers(this, [action.PowerToUse], resetPower: false, ModifiedSpeed ?? IsFastPhase));
        yield return Run(SpendUse());
    }

    /// <summary>Offers what has just become usable.</summary>
    public override Routine PerformOnCreation()
    {
        // With a fixed speed whose phase isn't running there is nothing to offer yet.
        if (ModifiedSpeed is { } speed && !IsCurrentState(speed ? StateType.FastPower : StateType.SlowPower))
            yield break;

        var powers = FindUsablePowersWithoutPrompt();
        Rules.Activate(this, Rules.CreateUsePowerActivations(this, powers));
    }

    public override Routine PerformOnExpiry()
    {
        // Pending offers count too, or one could still come up after the effect has gone. Powers
        // whose speed suits the phase keep their offers.
        var activations = FindActivations<UsePowerActivation>(
            activation => activation.IsActivated && IsOfSpirit(activation.PowerToUse) && activation.PowerToUse.Speed != IsFastPhase, includePendingActivations: true);
        Rules.SetActivationsEnabled(null, activations, setEnabled: false, isSilent: false);
        yield break;
    }

    private bool IsOfSpirit(PowerController power) => power.OwnerSpiritController?.Spirit == SpiritWithPowersToModify;

    /// <summary>
    /// Decides whether a use depends on this effect, going by the power's own speed. A fast power
    /// counts in the slow phase unless the new speed is fast, a slow one in the fast phase unless
    /// the new speed is slow. Uses at the power's own speed cost nothing.
    /// </summary>
    private bool IsUsedAtOtherSpeed(PowerController power) =>
        IsOfSpirit(power)
        && (power.Power.Speed
            ? ModifiedSpeed != true && IsCurrentState(StateType.SlowPower)
            : ModifiedSpeed != false && IsFastPhase);

    private List<PowerController> FindUsablePowersWithoutPrompt()
    {
        if (FindSpiritController(SpiritWithPowersToModify) is not { } spirit)
            return [];

        // Collected first so that a power with an open or pending offer isn't offered twice.
        var offered = FindActivations<UsePowerActivation>(activation => activation.IsActivated, includePendingActivations: true)
            .Select(activation => activation.PowerToUse)
            .ToList();

        // Innate powers must have enough elements to be offered; cards in the play area aren't
        // tested for elements here.
        return
        [
            .. spirit.InnatePowerControllers
                .Where(spirit.DoesHaveEnoughElementsToUsePower)
                .Concat(spirit.PlayArea.PowerCardControllers.Select(card => card.PowerController))
                .Where(power => power.Speed == IsFastPhase && !offered.Contains(power)),
        ];
    }
}
