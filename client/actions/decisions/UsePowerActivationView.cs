/*
 * Keeps, as the state of the activation, the set of thresholds the player leaves out, and works
 * out where the power may be dropped. Lands and spirits both come from FindTargets, which asks
 * CanPowerTargetBeChosen about each choice, so an override of that check changes both.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player aims a power at a land or a spirit, and may leave out thresholds that he has reached.</summary>
public class UsePowerActivationView : ActivationView<UsePowerActivation, HashSet<PowerElementOption>>
{
    public virtual bool CanPowerTargetBeChosen(UsePowerActivation activation, PowerTargetController target) =>
        activation.CanPowerTargetBeChosen(target, null);

    public virtual bool IsIgnoringElementOption(UsePowerActivation activation, PowerElementOption option) => StateOf(activation).Contains(option);

    public virtual void ToggleIgnoringElementOption(UsePowerActivation activation, PowerElementOption option, bool ignore)
    {
        // Being a set, it takes a repeated add or remove without effect.
        if (ignore)
            StateOf(activation).Add(option);
        else
            StateOf(activation).Remove(option);
    }

    public override IEnumerable<LocationController>? GetPossibleDropLocations(Activation activation, BaseView? draggedView) =>
        FindTargets<LocationController>(activation);

    public override IEnumerable<SpiritController>? GetPossibleDropSpirits(Activation activation) => FindTargets<SpiritController>(activation);

    private IEnumerable<T> FindTargets<T>(Activation activation)
    {
        var usePower = (UsePowerActivation)activation;
        // Evaluated lazily, at each enumeration; of two lands and a spirit that pass,
        // LocationController yields the two lands.
        return usePower.PowerTargetChoices.Where(target => CanPowerTargetBeChosen(usePower, target)).OfType<T>();
    }
}
