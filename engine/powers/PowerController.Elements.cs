namespace Quillmarsh.Emberveil.Engine.Controller;

// The elements that make a power stronger, or an innate power usable at all.
public partial class PowerController
{
    /// <summary>Whether the option with that number is met. Other rules may decide it.</summary>
    public bool ShouldUseElementalThreshold(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) =>
        Rules.DoesPowerMeetElementalThreshold(this, target, elementsInUse, elementalOptionIndex);

    /// <summary>
    /// The power's own test. Without an option it is asked for the target: a power that reaches further with some elements then says no
    /// to what lies too far without them.
    /// </summary>
    public virtual bool IsPowerUsingRequiredElements(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex)
    {
        if (elementalOptionIndex is not { } index)
            return true;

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
    public bool DoesSpiritHavePowerElements() =>
        OwnerSpiritController?.Elements is { } elements
        && PowerElementOptions.Any(option =>
            !option.RequiresAnotherElementOption && option.CostElements.All(cost => cost.Value <= elements.GetValueOrDefault(cost.Key)));
}
