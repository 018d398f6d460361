using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// Thresholds that the player leaves out: the power then counts fewer elements than the spirit has.
public partial class UsePowerActivationView
{
    public virtual bool IsIgnoringElementOption(UsePowerActivation activation, PowerElementOption option) => StateOf(activation).Contains(option);

    /// <summary>Others follow: those that can't be reached any more, and those that a used one contains.</summary>
    public virtual void ToggleIgnoringElementOption(UsePowerActivation activation, PowerElementOption option, bool ignore)
    {
        var (ignored, others) = (StateOf(activation), activation.PowerToUse.PowerElementOptions.Where(other => other != option));

        if (ignore)
        {
            ignored.Add(option);
            var elements = GetElementsInUse(activation, returnNullIfUsingAll: false)!;
            ignored.UnionWith(others.Where(other => elements.Any(element => element.Value < other.GetCost(element.Key))));
        }
        else
        {
            ignored.Remove(option);
            ignored.ExceptWith([.. others.Where(other => other.CostElements.All(cost => cost.Value <= option.GetCost(cost.Key)))]);
        }

        // The power may reach other targets now.
        if (IsAimed(activation))
            ArmTargets();
    }

    /// <summary>None for a power without thresholds, and on request also when everything counts.</summary>
    public Dictionary<ElementType, int>? GetElementsInUse(UsePowerActivation activation, bool returnNullIfUsingAll)
    {
        if (activation is not { PowerToUse.PowerElementOptions: { Count: > 0 } options, SpiritUsingPower: { } spirit })
            return null;

        var ignored = StateOf(activation);

        if (ignored.Count == 0 && returnNullIfUsingAll)
            return null;

        var elements = new Dictionary<ElementType, int>(spirit.Elements);
        var used = options.Where(option => !ignored.Contains(option) && spirit.DoesHaveEnoughElementsToUsePowerElementOption(option)).ToList();

        foreach (var option in options.Where(ignored.Contains))
            TakeOut(option, used, elements);

        return elements;
    }

    public bool AllowedSpendingEnergy(UsePowerActivation activation) => !StateOf(activation).Any(static option => option.CostEnergy > 0);

    /// <summary>
    /// Counts one element less than the threshold needs. It is one that no used threshold needs as much of. A threshold that a used
    /// one contains has none: then all that build on it fall with it.
    /// </summary>
    private static void TakeOut(PowerElementOption option, List<PowerElementOption> used, Dictionary<ElementType, int> elements)
    {
        var chosen = option.CostElements
            .Select(cost => (Element: cost.Key, Amount: cost.Value, Needed: used.Select(other => other.GetCost(cost.Key)).DefaultIfEmpty().Max()))
            .Where(static cost => cost.Needed <= cost.Amount)
            .OrderByDescending(static cost => cost.Needed < cost.Amount)
            .ThenByDescending(static cost => cost.Amount)
            .ThenBy(static cost => cost.Element.ToString(), StringComparer.Ordinal)
            .ToList();

        if (chosen is [var (element, amount, _), ..] && elements.GetValueOrDefault(element) >= amount)
            elements[element] = amount - 1;
    }
}
