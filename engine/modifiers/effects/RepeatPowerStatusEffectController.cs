using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// A spirit may use powers again this turn. The record of the effect lies in the repeat list of each power that it allows, which makes the
/// power usable once more.
/// </summary>
public sealed class RepeatPowerStatusEffectController : StatusEffectController
{
    public RepeatPowerStatusEffectController(GameController gameController, RepeatPowerStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.ModifiesPowerActivations)
    {
    }

    public RepeatPowerStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        SpiritController spiritToRepeatPower,
        int? numberOfUses,
        bool payCostToRepeat,
        int? maxPowerCost,
        Power? specificPower,
        bool powerCardOnly,
        IEnumerable<PowerTargetController>? allowedTargets,
        bool onlyAllowRepeats)
        : base(
            gameController,
            sourceController,
            new RepeatPowerStatusEffect(
                sourceController.BaseModel,
                spiritToRepeatPower.Spirit,
                numberOfUses,
                payCostToRepeat,
                maxPowerCost,
                specificPower,
                powerCardOnly,
                allowedTargets?.Select(target => target.PowerTarget),
                onlyAllowRepeats),
            AskType.ModifiesPowerActivations)
    {
    }

    public RepeatPowerStatusEffect RepeatPowerStatusEffect => (RepeatPowerStatusEffect)StatusEffect;
    public Spirit SpiritToRepeatPower => RepeatPowerStatusEffect.SpiritToRepeatPower;
    public bool PayCostToRepeat => RepeatPowerStatusEffect.PayCostToRepeat;
    public int? MaxPowerCost => RepeatPowerStatusEffect.MaxPowerCost;
    public Power? SpecificPower => RepeatPowerStatusEffect.SpecificPower;
    public bool PowerCardOnly => RepeatPowerStatusEffect.PowerCardOnly;

    /// <summary>The repeat comes before any other power: the prompts of all others are disabled until then.</summary>
    public bool OnlyAllowRepeats => RepeatPowerStatusEffect.OnlyAllowRepeats;
    public IReadOnlyList<Power> RepeatedPowers => RepeatPowerStatusEffect.RepeatedPowers;

    /// <summary>Empty for any target.</summary>
    public IReadOnlyList<PowerTargetController> AllowedTargets => Rules.FindPowerTargetControllers(RepeatPowerStatusEffect.AllowedTargets);
    public override bool CanMatter => FindPowersToRepeat().Count > 0;
    public override bool PerformStartGame => true;
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => FindSpiritController(SpiritToRepeatPower) is { } spirit ? [spirit] : [];

    public override string ToString() =>
        $"[{GetType().Name}: StatusEffect={StatusEffect}, NumberOfUses={NumberOfUses}, PayCostToRepeat={PayCostToRepeat}, MaxPowerCost={MaxPowerCost}, "
        + $"SpecificPower={SpecificPower?.Title}, AllowedTargets={AllowedTargets.ToCommaList(selectPredicate: target => target.Title)}]";

    /// <summary>Counting a repeat comes before granting the next one.</summary>
    public override void AddTriggers()
    {
        base.AddTriggers();
        AddTriggerToStatusEffect<UsePowerAction>(
            SourceController, action => action.RepeatSource == RepeatPowerStatusEffect, PowerRepeatedResponse, TriggerTiming.After);
        AddTriggerToStatusEffect<UsePowerAction>(
            SourceController, CheckIfUsePowerActionCanBeRepeated, action => SetupPowerToRepeatResponse(action.PowerToUse), TriggerTiming.After);
    }

    public bool IsAllowedToBeRepeated(Spirit? spirit, PowerController power, PowerCardController? powerCard) =>
        spirit == SpiritToRepeatPower
        && (SpecificPower == null ? !RepeatedPowers.Contains(power.Power) : power.Power == SpecificPower)
        && (MaxPowerCost == null || powerCard?.EnergyCost <= MaxPowerCost)
        && (powerCard != null || !PowerCardOnly);

    public bool CheckIfUsePowerActionCanBeRepeated(UsePowerAction action) =>
        IsAllowedToBeRepeated(action.SpiritUsingPower?.Spirit, action.PowerToUse, action.PowerToUse.OwnerPowerCardController);

    /// <summary>Grants one power another use. A repeat that must come first, but can't be made, ends the effect.</summary>
    public Routine SetupPowerToRepeatResponse(PowerController power)
    {
        power.Power.AddToRepeatList(RepeatPowerStatusEffect);

        if (!OnlyAllowRepeats || Rules.FindActivation<UsePowerActivation>(offered => offered.PowerToUse == power) is not { } activation)
            yield break;

        ModifyPowerActivation(activation);
        activation.EvaluateIsEnabled();

        if (activation.IsEnabled && HasAllowedTarget(activation))
            Rules.DisableActivations(this, other => other is UsePowerActivation && other != activation && !other.IsDisabledBy(this));
        else
            yield return Run(Expire());
    }

    /// <summary>Without a number of uses nothing is counted, and the power keeps its grant.</summary>
    public Routine PowerRepeatedResponse(UsePowerAction action)
    {
        if (NumberOfUses == null)
            yield break;

        if (!OnlyAllowRepeats)
        {
            action.PowerToUse.Power.RemoveFromRepeatList(RepeatPowerStatusEffect);
            RepeatPowerStatusEffect.AddPowerToRepeatedList(action.PowerToUse.Power);
        }

        yield return Run(SpendUse());
    }

    /// <summary>Limits the targets only of powers that it lets repeat: all others keep their own.</summary>
    public override void AskIfModifiesUsePowerActivation(UsePowerActivation activation)
    {
        if (IsAllowedToBeRepeated(activation.SpiritUsingPower?.Spirit, activation.PowerToUse, activation.PowerCardWithPower))
            ModifyPowerActivation(activation);
    }

    public void ModifyPowerActivation(UsePowerActivation? activation)
    {
        if (AllowedTargets is { Count: > 0 } targets)
            activation?.AddPowerTargets(this, targets, energyCost: null, extraTargetsOnly: true);
    }

    public override Routine PerformOnCreation()
    {
        yield return Run(StartGame());
    }

    /// <summary>Also powers that were not used yet get their grant. It matters once they have been.</summary>
    public override Routine StartGame()
    {
        if (!IsCurrentState(StateType.FastPower) && !IsCurrentState(StateType.SlowPower))
            yield break;

        foreach (var power in FindPowersToRepeat())
            yield return Run(SetupPowerToRepeatResponse(power));

        Rules.CheckForActivationEnabledChanges(null);
    }

    public override Routine PerformOnExpiry()
    {
        var activations = Rules.FindActivations<UsePowerActivation>(includePendingActivations: true);

        foreach (var activation in activations)
            if (activation.PowerToUse.Power.RepeatList.Contains(RepeatPowerStatusEffect))
                activation.RemoveRepeatSource(RepeatPowerStatusEffect);

        if (!OnlyAllowRepeats)
            yield break;

        foreach (var activation in activations)
            if (activation.ExtraTargetsOnly && activation.ExtraPowerTargets.Any(extra => extra.Source == this))
                activation.RemovePowerTargets(this, clearExtraTargetsOnly: true);

        Rules.ReleaseActivations(this);
    }

    private bool HasAllowedTarget(UsePowerActivation activation)
    {
        var targets = AllowedTargets;
        return targets.Count == 0 || !activation.ExtraTargetsOnly || activation.PowerTargetChoices.Any(targets.Contains);
    }

    private List<PowerController> FindPowersToRepeat()
    {
        if (FindSpiritController(SpiritToRepeatPower) is not { } spirit)
            return [];

        var innatePowers = spirit.InnatePowerControllers
            .Where(power => spirit.DoesHaveEnoughElementsToUsePower(power) && IsAllowedToBeRepeated(SpiritToRepeatPower, power, null));
        var cardPowers = spirit.PlayArea.PowerCardControllers
            .Where(card => IsAllowedToBeRepeated(SpiritToRepeatPower, card.PowerController, card))
            .Select(card => card.PowerController);

        return [.. innatePowers.Union(cardPowers)];
    }
}
