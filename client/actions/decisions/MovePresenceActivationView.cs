using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player drags one presence onto a land.</summary>
public class MovePresenceActivationView : ActivationView<MovePresenceActivation>
{
    private readonly Dictionary<MovePresenceActivation, bool> _movingPresenceOnBoard = [];

    /// <summary>Presence of the island is moved, not presence of the tracks added.</summary>
    public bool IsMovingPresenceOnBoard(MovePresenceActivation activation) =>
        _movingPresenceOnBoard.TryGetValue(activation, out bool isOnBoard) ? isOnBoard : activation.PresenceChoices.All(presence => presence.IsOnIsland);

    /// <summary>Changes between both ways and tells the new one.</summary>
    public virtual bool ToggleMovingPresenceOnBoard(MovePresenceActivation activation) =>
        _movingPresenceOnBoard[activation] = !IsMovingPresenceOnBoard(activation);

    public virtual bool AllowMovingPresence(MovePresenceActivation activation, PresenceController presence) =>
        presence.IsOnIsland == IsMovingPresenceOnBoard(activation);

    public virtual bool AllowDestinationLand(MovePresenceActivation activation, LandController land) =>
        GetPossibleDropLocations(activation, null)!.Contains(land);

    public override IEnumerable<LocationController>? GetPossibleDropLocations(Activation activation, BaseView? draggedView) =>
        ((MovePresenceActivation)activation).DestinationChoices;
}
