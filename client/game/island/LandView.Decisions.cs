/*
 * Makes a land the target of prompts and decides what may be dropped on it. A presence prompt
 * leaves a handler and its activation here, a power prompt only its activation, until the matching
 * Deactivate call removes them. AcceptsDroppedView asks the handlers about a dragged presence, or
 * the dragged power itself. DropPresence picks one handler through FindAnswer and passes this land
 * to its callback; a presence that was clicked takes the same way. Push prompts use neither
 * collection and are armed for a click.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Prompts that end on a land: presence or a power is dropped on it, pushed pieces go there.
public abstract partial class LandView
{
    /// <summary>
    /// Each key of the handlers below is in this set too, so both have to be filled and emptied
    /// together.
    /// </summary>
    private readonly HashSet<Activation> _dropActivations = [];
    private readonly Dictionary<MovePresenceActivation, ActivationHandler<MovePresenceActivation, MovePresenceActivationView, PresenceController, LocationController>>
        _movePresenceActivationHandlers = [];

    public override bool AcceptsDroppedView(BaseView? draggedView, Activation? activation)
    {
        if (draggedView?.IsBeingDragged() != true)
            return false;

        // Without a PresenceView, only a PowerView on the same node can be accepted; a missing one
        // gives null and so a refusal.
        if (draggedView.Node.Get<PresenceView>() is not { } presenceView)
            return draggedView.Node.Get<PowerView>()?.CanPowerTarget(Land) == true;

        var presence = (PresenceController)presenceView.Piece;

        // A prompt that has a handler here decides alone. For null, or a prompt without a handler
        // here, one accepting handler is enough.
        return activation is MovePresenceActivation move && _movePresenceActivationHandlers.TryGetValue(move, out var handler)
            ? Accepts(handler, presence)
            : _movePresenceActivationHandlers.Values.Any(other => Accepts(other, presence));
    }

    /// <summary>
    /// A land can play two parts in one prompt: presence on it may leave, and it may be the
    /// destination. Neither depends on the other.
    /// </summary>
    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback)
    {
        foreach (var view in FindPresenceViews(activation))
            view.ActivateForMovePresence(activation, activationView, callback);

        if (activation.DestinationChoices.Contains(Land) && (restrictedDestination == null || restrictedDestination == Land.Identifier))
        {
            // Arming the same prompt again replaces its handler, where Add would throw.
            _movePresenceActivationHandlers[activation] = new(activation, activationView, callback);
            _dropActivations.Add(activation);
        }

        UpdateInteractions();
    }

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback)
    {
        // A land that became a destination after the prompt opened is armed here. One that
        // restrictedDestination leaves out has no handler either: it comes through at each update
        // and stays unarmed.
        if (activation.DestinationChoices.Contains(Land) && !_movePresenceActivationHandlers.ContainsKey(activation))
        {
            Log.Debug("Land view is a choice but doesn't have a handler");
            ActivateForMovePresence(activation, activationView, restrictedDestination, callback);
        }

        foreach (var view in _pieceViews.Values.OfType<PresenceView>())
            view.UpdateDisplayForMovePresence(activation, activationView, restrictedChoice, callback);
    }

    public void DeactivateForMovePresence(MovePresenceActivation activation)
    {
        // The choices may have changed since the land was armed.
        foreach (var view in _pieceViews.Values.OfType<PresenceView>())
            view.DeactivateForMovePresence(activation);

        _movePresenceActivationHandlers.Remove(activation);

        // False where the land was no destination of this prompt; then its interactions stay as
        // they are.
        if (_dropActivations.Remove(activation))
            UpdateInteractions();
    }

    public void ActivateForUsePower(UsePowerActivation activation, Action<PowerTargetController> completion)
    {
        _dropActivations.Add(activation);
        UpdateInteractions();
    }

    public void DeactivateForUsePower(UsePowerActivation activation)
    {
        if (_dropActivations.Remove(activation))
            UpdateInteractions();
    }

    /// <summary>A click sends the chosen pieces here.</summary>
    public void ActivateForPushPieces(PushPiecesActivation activation, Action completion) => Arm(activation, new Reply(completion) { IsTarget = true });

    public void DeactivateForPushPieces(PushPiecesActivation activation) => Disarm(activation);

    /// <summary>
    /// For a dragged presence FindPowerView gives null, and nobody is told.
    /// </summary>
    public override void HandleDragEnter(BaseView draggedView) => FindPowerView(draggedView)?.DraggedOnTarget(Land);

    public override void HandleDragExit(BaseView draggedView) => FindPowerView(draggedView)?.DraggedOffTarget(Land);

    /// <summary>False if nobody waits for it.</summary>
    protected bool DropPresence(PresenceController presence)
    {
        // If prompts with 2 and 5 destinations both accept, the one with 2 gets the presence. At
        // equal counts the shorter range wins, and no range comes before any. Without a match the
        // handler is a default one, its callback null.
        var answer = FindAnswer(presence).CompletionHandler2;
        answer?.Invoke(presence, Land);
        return answer != null;
    }

    /// <summary>A card carries the view of its power.</summary>
    protected static PowerView? FindPowerView(BaseView view) => view as PowerView ?? (view as PowerCardView)?.PowerView;

    /// <summary>To the prompt that leaves the least choice: the others can still be answered with other presence.</summary>
    private ActivationHandler<MovePresenceActivation, MovePresenceActivationView, PresenceController, LocationController> FindAnswer(PresenceController presence) =>
        _movePresenceActivationHandlers.Values
            .Where(handler => Accepts(handler, presence) && handler.Activation.PresenceChoices.Contains(presence))
            .OrderBy(static handler => handler.Activation.DestinationChoices.Count)
            .ThenBy(static handler => handler.Activation.Range ?? int.MinValue)
            .FirstOrDefault();

    /// <summary>
    /// Evaluated at each question, so an armed handler still refuses a move that is no longer
    /// allowed. For presence on land A that may go to A or B, A refuses; if A is its only
    /// destination, A accepts.
    /// </summary>
    private bool Accepts(
        ActivationHandler<MovePresenceActivation, MovePresenceActivationView, PresenceController, LocationController> handler, PresenceController presence) =>
        handler.Activation.CanBeUsedByView
        && handler.Activation.CanPresenceBeMovedToDestination(presence, Land)
        && handler.ActivationView.AllowDestinationLand(handler.Activation, Land)
        && (presence.OwnerLandController != Land || !CanGoElsewhere(handler.Activation, presence));

    /// <summary>Who puts a presence back where it was has thought better of it, unless that is all he can do.</summary>
    private bool CanGoElsewhere(MovePresenceActivation activation, PresenceController presence) =>
        activation.DestinationChoices.Any(other => other != Land && activation.CanPresenceBeMovedToDestination(presence, other));

    /// <summary>
    /// OfType also drops nulls, so choices without a presence view here are passed over.
    /// </summary>
    private IEnumerable<PresenceView> FindPresenceViews(MovePresenceActivation activation) =>
        activation.PresenceChoices.Select(FindPieceView).OfType<PresenceView>();
}
