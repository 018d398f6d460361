using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// A power or a presence that was clicked waits for a click on its target.
public abstract partial class LandView
{
    private UsePowerActivation? _aimedPower;
    private Action? _useAimedPower;
    private (MovePresenceActivation Prompt, PresenceController Presence)? _picked;

    public void ActivateForAimedPower(UsePowerActivation activation, Action use)
    {
        (_aimedPower, _useAimedPower) = (activation, use);
        ClickActivations.Add(activation);
        UpdateInteractions();
    }

    public void DeactivateForAimedPower(UsePowerActivation activation)
    {
        if (_aimedPower != activation)
            return;

        (_aimedPower, _useAimedPower) = (null, null);
        ClickActivations.Remove(activation);
        UpdateInteractions();
    }

    /// <summary>Only where the presence can go.</summary>
    public void ActivateForPickedPresence(PresenceController presence)
    {
        DeactivateForPickedPresence();

        if (FindAnswer(presence).Activation is not { } prompt)
            return;

        _picked = (prompt, presence);
        ClickActivations.Add(prompt);
        UpdateInteractions();
    }

    public void DeactivateForPickedPresence()
    {
        if (_picked is not var (prompt, _))
            return;

        _picked = null;
        ClickActivations.Remove(prompt);
        UpdateInteractions();
    }

    private void UseAimedPower()
    {
        if (_aimedPower is { CanBeUsedByView: true })
            _useAimedPower?.Invoke();
    }
}
