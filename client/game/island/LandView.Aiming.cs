using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// A presence that was clicked waits for a click on its target.
public abstract partial class LandView
{
    private MovePresenceActivation? _picked;

    /// <summary>A click moves the presence here, if it can go here.</summary>
    public void ActivateForPickedPresence(PresenceController presence)
    {
        DeactivateForPickedPresence();

        if (FindAnswer(presence).Activation is not { } prompt)
            return;

        _picked = prompt;
        Arm(prompt, new Reply(() => DropPresence(presence)) { IsTarget = true });
    }

    public void DeactivateForPickedPresence()
    {
        if (_picked is { } prompt)
            Disarm(prompt);

        _picked = null;
    }
}
