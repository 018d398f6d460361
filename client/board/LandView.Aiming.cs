/*
 * Keeps one aimed power with the action that uses it, replaced and cleared as a pair, and lists
 * its activation in ClickActivations while it waits.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// A power that was clicked waits for a click on its target.
public abstract partial class LandView
{
    private UsePowerActivation? _aimedPower;
    private Action? _useAimedPower;

    public void ActivateForAimedPower(UsePowerActivation activation, Action use)
    {
        (_aimedPower, _useAimedPower) = (activation, use);
        ClickActivations.Add(activation);
        UpdateInteractions();
    }

    public void DeactivateForAimedPower(UsePowerActivation activation)
    {
        // Only the stored activation can clear the pair; a call for another changes nothing.
        if (_aimedPower != activation)
            return;

        (_aimedPower, _useAimedPower) = (null, null);
        ClickActivations.Remove(activation);
        UpdateInteractions();
    }

    private void UseAimedPower()
    {
        if (_aimedPower is { CanBeUsedByView: true })
            _useAimedPower?.Invoke();
    }
}
