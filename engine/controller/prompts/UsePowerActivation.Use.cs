using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Using the power, for the first time this turn or as a repeat that some rule has granted.
public partial class UsePowerActivation
{
    /// <summary>The effect that allowed the last use; none for a first use and for a repeat that another rule allowed.</summary>
    public RepeatPowerStatusEffectController? RepeatedByStatusEffect { get; private set; }

    /// <summary>There is no repeat to be had for free.</summary>
    public bool PayCostToRepeat =>
        PowerToUse.Power.RepeatList is { Count: > 0 } grants && grants.All(grant => grant is RepeatPowerStatusEffect { PayCostToRepeat: true });

    private bool IsFirstUse => !Rules.HasPowerBeenUsedThisTurn(PowerToUse, SpiritUsingPower);

    /// <summary>Grants of effects that have ended while the power had no prompt.</summary>
    public void CheckForExpiredRepeatEffects()
    {
        foreach (var effect in PowerToUse.Power.RepeatList.OfType<StatusEffect>().ToList())
            if (Rules.FindStatusEffectController(effect) == null)
                PowerToUse.Power.RemoveFromRepeatList(effect);
    }

    public void RemoveRepeatSource(BaseModel repeatSource)
    {
        PowerToUse.Power.RemoveFromRepeatList(repeatSource);

        if (!IsProceeding)
            Rules.SetActivationsEnabled(null, [this], setEnabled: false, isSilent: false);
    }

    protected override Routine DoActivation()
    {
        var target = SelectedPowerTarget!;
        var spirit = SpiritUsingPower;
        RecordUse(target);

        int cost = GetEnergyCostToRepeat() + (GetEnergyCostForPowerTarget(target) ?? 0);
        var repeatSource = IsFirstUse ? null : FindRepeatSource();
        RepeatedByStatusEffect = IsFirstUse ? null : FindRepeatEffect();

        if (spirit != null)
            yield return Do(cost < 0 ? Rules.GainEnergy(this, spirit, -cost) : Rules.PayEnergy(this, spirit, cost));

        if (target is LandController land)
            SourceLand ??= PowerToUse.FindNearestSourceLand(land, SourceLandChoices);

        yield return Do(Rules.UsePower(this, spirit, PowerToUse, target, ElementsInUse, repeatSource, ShouldSpendEnergy, SourceLand));
        CountUses();
        EvaluateIsEnabled();
        LetRulesModifyPrompts();
    }

    private void RecordUse(PowerTargetController target) => RecordUseActivationJournalEntry(
        target,
        ElementsInUse?.SelectMany(element => Enumerable.Repeat(element.Key, Math.Max(0, element.Value))),
        power: PowerToUse.Power,
        shouldSpendEnergy: ShouldSpendEnergy);

    /// <summary>Only cards cost something again.</summary>
    private int GetEnergyCostToRepeat() =>
        PowerCardWithPower != null && !IsFirstUse && FindRepeatEffect() is { PayCostToRepeat: true } ? PowerCardWithPower.EnergyCost : 0;

    private BaseModel? FindRepeatSource() =>
        FindRepeatEffect()?.RepeatPowerStatusEffect ?? (PowerToUse.Power.RepeatList is [var first, ..] ? first : null);

    /// <summary>A repeat that is good for nothing else is used up first, and the one to be paid for last.</summary>
    private RepeatPowerStatusEffectController? FindRepeatEffect() =>
        Rules.StatusEffectControllers
            .OfType<RepeatPowerStatusEffectController>()
            .Where(effect => PowerToUse.Power.RepeatList.Contains(effect.RepeatPowerStatusEffect))
            .MinBy(effect =>
            {
                if (effect.OnlyAllowRepeats || effect.SpecificPower != null || effect.AllowedTargets.Count > 0)
                    return 0;

                return effect.PayCostToRepeat ? 2 : 1;
            });

    private void LetRulesModifyPrompts()
    {
        var rules = Rules.FindControllersInList(AskType.ModifiesPowerActivations).ToList();

        foreach (var activation in Rules.FindActivations<UsePowerActivation>(includePendingActivations: true))
        {
            rules.ForEach(rule => rule.AskIfModifiesUsePowerActivation(activation));
            activation.UpdateChoices();
        }
    }
}
