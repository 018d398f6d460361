using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The presence tracks of a spirit: what each space gives, and the presence that still covers it.</summary>
public class PresencePanel : SpiritSubPanel
{
    public void UpdateDestroyedPresence()
    {
    }

    public PresenceView? FindPresenceView(PresenceController presence) => null;

    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> completionHandler)
    {
    }

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> completionHandler)
    {
    }

    public void DeactivateForMovePresence(MovePresenceActivation activation)
    {
    }

    public void TransferActivations(PresencePanel toOtherView)
    {
    }

    /// <summary>Bound to its button: presence of the tracks, or presence of the island.</summary>
    public void RepositionClicked()
    {
    }
}
