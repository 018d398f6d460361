namespace Quillmarsh.Emberveil.Engine.Controller;

// The elements that make a power stronger, or an innate power usable at all.
public partial class PowerController
{
    /// <summary>Element options that let the power reach further, and by how many lands each.</summary>
    protected virtual IReadOnlyList<(int Option, int By)> FurtherWith => [];

    /// <summary>The element option with which a slow power can also be used as a fast one.</summary>
    protected virtual int? FasterWith => null;

    public override void AddTriggers()
    {
        base.AddTriggers();

        if (GameController == null)
            return;

        if (FurtherWith.Count > 0)
            AddToAskList(AskType.PowerRange);

        if (FasterWith is not { } option)
            return;

        AddToAskList(AskType.PowerSpeed);
        Before<UsePowerAction>(
            use => use.PowerToUse == this && IsCurrentState(StateType.FastPower) && IsOptionMet(option, use.ElementsInUse),
            _ => Rules.DoAction(Rules.ModifyPowers(this, [this], resetPower: false, powerSpeed: true)),
            TriggerPriority.High);
    }

    public override int? AskPowerRange(BaseController? source, PowerController power) =>
        power == this && FurtherWith.Where(further => IsOptionMet(further.Option)).Sum(further => further.By) is > 0 and var more ? more : null;

    /// <summary>The power itself asks how fast it is without the elements.</summary>
    public override bool? AskForPowerSpeed(BaseController? source, PowerController power) =>
        power == this && source != this && FasterWith is { } option && IsCurrentState(StateType.FastPower) && IsOptionMet(option) ? true : null;

    /// <summary>Whether it can be used in the next fast phase. Some slow powers are fast in that phase alone.</summary>
    public bool IsFastAhead => Speed || (FasterWith is { } option && IsOptionMet(option)) || OwnerSpiritController?.CanBeSwift(this) == true;

    /// <summary>Whether the option with that number is met. Other rules may decide it.</summary>
    public bool ShouldUseElementalThreshold(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) =>
        Rules.DoesPowerMeetElementalThreshold(this, target, elementsInUse, elementalOptionIndex);

    /// <summary>
    /// The power's own test. Without an option it is asked for the target: a power that is faster or reaches further with some elements says
    /// no when the use leaves them out.
    /// </summary>
    public virtual bool IsPowerUsingRequiredElements(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex)
    {
        if (elementalOptionIndex is not { } index)
            return elementsInUse == null || (IsFastEnough(elementsInUse) && IsWorthwhile(elementsInUse) && IsNearEnough(target, elementsInUse));

        if (index >= PowerElementOptions.Count)
        {
            Log.Warning(
                $"{Title} called {nameof(IsPowerUsingRequiredElements)}() with {nameof(elementalOptionIndex)} set to {index}, "
                + $"which is beyond the number of element options: {PowerElementOptions.Count}.");
            return true;
        }

        return (elementsInUse ?? OwnerSpiritController?.Elements) is not { } elements
            || PowerElementOptions[index].CostElements.All(cost => cost.Value <= 0 || elements.GetValueOrDefault(cost.Key) >= cost.Value);
    }

    /// <summary>An innate power needs the elements for one of the effects that stand by themselves.</summary>
    /// <param name="elementsToChoose">That the spirit may still have besides, of whatever kind it likes.</param>
    public bool DoesSpiritHavePowerElements(int elementsToChoose = 0) =>
        OwnerSpiritController?.Elements is { } elements
        && PowerElementOptions.Any(option =>
            !option.RequiresAnotherElementOption && option.CostElements.Sum(cost => Math.Max(0, cost.Value - elements.GetValueOrDefault(cost.Key))) <= elementsToChoose);

    /// <summary>Elements that the use doesn't name count as the owner has them.</summary>
    private bool IsOptionMet(int option, Dictionary<ElementType, int>? elementsInUse = null) =>
        OwnerSpiritController is { } owner && Rules.DoesSpiritMeetThreshold(owner, PowerElementOptions[option], elementsInUse);

    private bool IsFastEnough(Dictionary<ElementType, int> elementsInUse) =>
        FasterWith is not { } option || !IsCurrentState(StateType.FastPower) || IsOptionMet(option, elementsInUse) || Rules.GetPowerSpeed(this, this);

    /// <summary>
    /// An innate power that is fast only with some elements isn't wasted early: the use must not leave out those that give it an effect at all.
    /// </summary>
    private bool IsWorthwhile(Dictionary<ElementType, int> elementsInUse) =>
        !IsInnate
        || FasterWith is not { } option
        || !IsCurrentState(StateType.FastPower)
        || !IsOptionMet(option)
        || !DoesSpiritHavePowerElements()
        || PowerElementOptions.Index().Any(effect => !effect.Item.RequiresAnotherElementOption && IsOptionMet(effect.Index, elementsInUse));

    /// <summary>Other rules may offer targets beyond any range; those are their business.</summary>
    private bool IsNearEnough(PowerTargetController? target, Dictionary<ElementType, int> elementsInUse)
    {
        int missing = FurtherWith.Where(further => IsOptionMet(further.Option) && !IsOptionMet(further.Option, elementsInUse)).Sum(further => further.By);

        return missing == 0
            || target == null
            || GetPowerTargetChoices(overrideRange: Rules.GetPowerRange(this, this) - missing).Contains(target)
            || !GetPowerTargetChoices().Contains(target);
    }
}
