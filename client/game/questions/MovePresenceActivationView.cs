/*
 * Lets the player answer a prompt by dragging presence, either from the tracks or from land to
 * land. The state of each prompt holds which of the two ways is in use and which presence was last
 * let go. Arm hands the island view, and for the tracks also the spirit view, a callback that ends
 * in Drop; Refresh gives both views the current limits again. Drop notes the presence and passes
 * the answer on, and Refresh or Disarm puts that presence back if the answer came to nothing.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player drags one presence onto a land: from a track, or from another land.</summary>
public partial class MovePresenceActivationView : ActivationView<MovePresenceActivation, MovePresenceState>
{
    /// <summary>Presence of the island is moved, not presence of the tracks added. When the tracks have none, there is no other way.</summary>
    public bool IsMovingPresenceOnBoard(MovePresenceActivation activation) =>
        StateOf(activation).IsRepositioning || activation.PresenceChoices.All(static presence => presence.IsOnIsland);

    /// <summary>Changes between both ways and tells the new one.</summary>
    public bool ToggleMovingPresenceOnBoard(MovePresenceActivation activation)
    {
        // The effective way is negated, not the stored flag. With only island presence to choose
        // from, the flag may change, but the way stays true, which is why it is read again for the
        // result.
        StateOf(activation).IsRepositioning = !IsMovingPresenceOnBoard(activation);
        UpdateDisplay(activation);
        return IsMovingPresenceOnBoard(activation);
    }

    /// <summary>
    /// Presence has to fit the current way: on the island while repositioning, off it otherwise. A
    /// restricted choice narrows this to one identifier; without one, all presence that fits is
    /// allowed.
    /// </summary>
    public bool AllowMovingPresence(MovePresenceActivation activation, PresenceController presence) =>
        presence.IsOnIsland == IsMovingPresenceOnBoard(activation)
        && (GetRestrictedChoice(activation) is not { } restricted || restricted == presence.Identifier);

    /// <summary>
    /// No dragged view is needed, because the override below ignores it and gives a sequence, not
    /// null, for a prompt of this kind.
    /// </summary>
    public bool AllowDestinationLand(MovePresenceActivation activation, LandController land) =>
        GetPossibleDropLocations(activation, null)!.Contains(land);

    public override IEnumerable<LocationController>? GetPossibleDropLocations(Activation activation, BaseView? draggedView)
    {
        // A restricted destination only filters the choices. If it isn't among them, the result is
        // empty and no land takes the drop.
        var destinations = ((MovePresenceActivation)activation).DestinationChoices;
        return GetRestrictedDestination(activation) is { } restricted ? destinations.Where(land => land.Identifier == restricted) : destinations;
    }

    public override string? GetHintText(Activation activation)
    {
        var move = (MovePresenceActivation)activation;

        // Presence that is already picked up decides the hint before the current way does. The
        // doubled braces come out as {Presence}, the same mark that the plain strings below
        // contain.
        if (_picked is { } picked && CanMove(move, picked))
            return $"Click a land to {(picked.IsOnIsland ? "move" : "add")} the {{Presence}} to it.";

        if (!IsMovingPresenceOnBoard(move))
            return "Click and drag {Presence} to a land to add it.";

        return move.AllowRepositioning ? "Click and drag {Presence} from a land to reposition it." : "Click and drag {Presence} from a land to move it.";
    }

    protected override void Arm(MovePresenceActivation activation)
    {
        WriteChoices("Activate", activation);
        IslandView?.ActivateForMovePresence(activation, this, GetRestrictedDestination(activation), (presence, land) => Drop(activation, presence, land));

        // The spirit view is armed only while presence comes from the tracks. The island view is
        // needed both ways, since the destinations are there.
        if (!IsMovingPresenceOnBoard(activation))
            GameViewController.FindSpiritView(activation.SpiritMovingPresence)
                .ActivateForMovePresence(activation, this, GetRestrictedChoice(activation), (presence, land) => Drop(activation, presence, land));
    }

    protected override void Refresh(MovePresenceActivation activation)
    {
        WriteChoices("UpdateDisplay", activation);
        string? choice = GetRestrictedChoice(activation);
        IslandView?.UpdateDisplayForMovePresence(
            activation, this, choice, GetRestrictedDestination(activation), (presence, land) => Drop(activation, presence, land));
        // Unlike in Arm, the spirit view is told whatever the way is, because
        // ToggleMovingPresenceOnBoard may have changed it since.
        GameViewController.FindSpiritView(activation.SpiritMovingPresence)
            .UpdateDisplayForMovePresence(activation, this, choice, (presence, land) => Drop(activation, presence, land));

        // The prompt is usable again, has no answer and none is on its way, so the last drop came
        // to nothing.
        if (activation is { CanBeUsedByView: true, HasViewGivenInfo: false } && !GameViewController.IntentManager!.HasIntent(activation))
            PutBackDropped(activation);

        FollowPicked();
    }

    protected override void Disarm(MovePresenceActivation activation)
    {
        IslandView?.DeactivateForMovePresence(activation);
        GameViewController.FindSpiritView(activation.SpiritMovingPresence).DeactivateForMovePresence(activation);

        // With a selected presence the drop was accepted, and the view stays where it was let go.
        if (activation.SelectedPresence == null)
            PutBackDropped(activation);

        FollowPicked();
    }

    private static void WriteChoices(string occasion, MovePresenceActivation activation) => Log.Debug(
        $"MovePresenceActivationView.{occasion}, presence: ({activation.PresenceChoices.ToCommaList(selectPredicate: static presence => presence.OwnerLocationController?.Identifier)}), "
        + $"destinations: {activation.DestinationChoices.ToCommaList(selectPredicate: static land => land.Identifier)}");

    private void Drop(MovePresenceActivation activation, PresenceController presence, LocationController land)
    {
        PutDown();
        // Noted before the answer is handed over, so that Refresh and Disarm can find what to put
        // back.
        StateOf(activation).DroppedPresence = presence;
        IntendActivation(activation, presence, land);
    }

    /// <summary>It stays where it was let go, so that it goes on from there. When the answer came to nothing, it doesn't go on.</summary>
    private void PutBackDropped(MovePresenceActivation activation)
    {
        if (StateOf(activation).DroppedPresence is not { } presence)
            return;

        // Cleared first, so a Disarm that follows a Refresh doesn't put the same presence back
        // twice.
        StateOf(activation).DroppedPresence = null;
        FindView(presence)?.PutBack();
    }
}
