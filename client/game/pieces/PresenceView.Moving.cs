/*
 * Lets a presence answer move prompts, by drag or by click, with one handler for each prompt.
 * UpdateDisplayForMovePresence adds or removes a handler through ActivateForMovePresence and
 * DeactivateForMovePresence. A drag starts in OnBeginDrag, which tells the activation views, and
 * ends in PerformEndDrag, where Drop looks for a land and calls the completion handler of at most
 * one prompt. A solid presence let go close to where it was taken counts as a click, and Pick
 * toggles it once the drag is over.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player drags a presence onto a land to answer a prompt, or clicks the one and then the other.
public partial class PresenceView : IPointerClick, ILeftButtonOnly
{
    /// <summary>Where a solid presence was taken, as long as the hand hasn't moved on.</summary>
    private Vector2? _clickedAt;

    /// <summary>
    /// Holds the prompts that this presence may answer just now. The same activations go into
    /// DragActivations and leave it again, so both must change together.
    /// </summary>
    private readonly Dictionary<MovePresenceActivation, ActivationHandler<MovePresenceActivation, MovePresenceActivationView, PresenceController, LocationController>>
        _movePresenceActivationHandlers = [];

    public void ActivateForMovePresence(
        MovePresenceActivation activation, MovePresenceActivationView activationView, Action<PresenceController, LocationController> completionHandler)
    {
        Log.Debug("PresenceView.ActivateForMovePresence: " + Node.Name);

        // On refusal nothing is registered, and the interactions stay as they were.
        if (!activationView.AllowMovingPresence(activation, Presence))
            return;

        _movePresenceActivationHandlers[activation] = new(activation, activationView, completionHandler);
        DragActivations.Add(activation);

        // Another panel may show it now.
        if (activationView.IsPicked(Presence))
            SetPicked(true);
        else
            UpdateInteractions();
    }

    public override IEnumerable<BaseView> FindDropViews(Activation activation) =>
        activation is MovePresenceActivation { CanBeUsedByView: true } move && _movePresenceActivationHandlers.TryGetValue(move, out var handler)
            ? handler.ActivationView.FindDropViews(move, this)
            : [];

    /// <param name="restrictedChoice">The only presence that the tutorial lets the player move.</param>
    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> completionHandler)
    {
        // Without a restrictedChoice the last condition holds for each presence. The result is
        // compared with hasHandler, so a repeated call with unchanged choices adds and removes
        // nothing.
        bool qualifies = activation.PresenceChoices.Contains(Presence)
            && activationView.AllowMovingPresence(activation, Presence)
            && (restrictedChoice == null || restrictedChoice == Presence.Identifier);
        bool hasHandler = _movePresenceActivationHandlers.ContainsKey(activation);

        if (qualifies && !hasHandler)
        {
            Log.Debug("Adding handler for " + Presence.Identifier);
            ActivateForMovePresence(activation, activationView, completionHandler);
        }
        else if (!qualifies && hasHandler)
        {
            Log.Debug("Removing handler for " + Presence.Identifier);
            DeactivateForMovePresence(activation);
        }

        UpdateInteractions();
    }

    public void DeactivateForMovePresence(MovePresenceActivation activation)
    {
        // The handler goes first: a second call for the same prompt ends here, and the updates
        // below already run without it.
        if (!_movePresenceActivationHandlers.Remove(activation, out var handler))
            return;

        // The question may end while the presence is still in the player's hand.
        if (IsBeingDragged())
            handler.ActivationView.EndDrag(activation, this);

        DragActivations.Remove(activation);

        if (handler.ActivationView.IsPicked(Presence))
            SetPicked(false);
        else
            UpdateInteractions();
    }

    public override void OnBeginDrag(PointerEvent? e)
    {
        // Only the change from not dragged to dragged goes on. Otherwise a refused or repeated
        // start would play the sound and call BeginDrag as well.
        bool wasDragged = IsBeingDragged();
        base.OnBeginDrag(e);

        if (wasDragged || !IsBeingDragged())
            return;

        // Solid pieces are taken by the press itself.
        _clickedAt = e == null && !CanBeClicked ? Pointer.Position : null;

        // Goes over a copy, since a handler added during BeginDrag would make the enumeration of
        // the dictionary itself throw.
        foreach (var handler in _movePresenceActivationHandlers.Values.Where(static handler => handler.Activation.CanBeUsedByView).ToList())
        {
            EffectsHelper.PlayEffect(GameConstants.EffectPieceBeginDrag);
            handler.ActivationView.BeginDrag(handler.Activation, this);
        }
    }

    /// <summary>Of a flat presence.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!CanBeClicked)
            Pick();
    }

    protected override void PerformEndDrag()
    {
        // Must run before isClick is read, so that the place where the hand lets go still counts.
        FollowHand();
        bool isClick = _clickedAt != null;

        // Comes before the base call, because Drop clears ShouldResetOnEndDrag when a land takes
        // the presence.
        if (IsBeingDragged())
            Drop(isClick);

        base.PerformEndDrag();

        if (isClick)
            Pick();
    }

    private void FollowHand()
    {
        // A distance of exactly the threshold is still a click. Once cleared, the place stays
        // empty until the next OnBeginDrag.
        if (_clickedAt is { } place && Vector2.Distance(place, Pointer.Position) > GameConstants.MouseClickDriftThreshold)
            _clickedAt = null;
    }

    /// <summary>
    /// Only the first handler's view is asked, and without handlers nothing happens.
    /// </summary>
    private void Pick() => _movePresenceActivationHandlers.Values.Select(static handler => handler.ActivationView).FirstOrDefault()?.TogglePicked(Presence);

    /// <summary>The prompt that leaves the least choice is tried first, and only one gets the presence. A click leaves it where it is.</summary>
    private void Drop(bool isClick)
    {
        // A prompt without a range goes before those with one if the counts are equal. With 5
        // destinations, 2 at range 1 and 2 without a range, the order is the third, the second,
        // the first. The list is a copy, so a completion handler may change the dictionary
        // meanwhile.
        var handlers = _movePresenceActivationHandlers.Values
            .OrderBy(static handler => handler.Activation.DestinationChoices.Count)
            .ThenBy(static handler => handler.Activation.Range ?? int.MinValue)
            .ToList();
        // A click starts as accepted: no land is looked for, yet the loop still ends the drag for
        // each handler.
        bool isAccepted = isClick;

        foreach (var handler in handlers)
        {
            // Lands go dark for every prompt, also for one that can't be used any more.
            handler.ActivationView.EndDrag(handler.Activation, this);

            // Goes on rather than leaving the loop, as later handlers need their EndDrag too.
            if (!handler.Activation.CanBeUsedByView || !handler.Activation.PresenceChoices.Contains(Presence))
                continue;

            EffectsHelper.PlayEffect(GameConstants.EffectPieceEndDrag);

            if (isAccepted || FindDropLand(handler.ActivationView, handler.Activation) is not { } land)
                continue;

            // Both are set before the completion handler runs, so they hold whatever it sets off.
            isAccepted = true;
            ShouldResetOnEndDrag = false;
            handler.CompletionHandler2!(Presence, land);
        }
    }

    /// <summary>
    /// Null when no land lies under the pointer, or when either the land's view or the rules of the
    /// activation refuse the presence.
    /// </summary>
    private LandController? FindDropLand(MovePresenceActivationView activationView, MovePresenceActivation activation)
    {
        if (FindLandUnderPointer(activationView.IslandView?.Camera) is not { } view)
            return null;

        Log.Debug("Dropped on land view " + view.Node.Name);

        if (!view.AcceptsDroppedView(this, activation) || !activation.CanPresenceBeMovedToDestination(Presence, view.Land))
        {
            Log.Debug("Land does not accept dropped presence view: " + view.Node.Name);
            return null;
        }

        Log.Debug("Dropped on land view!");
        return view.Land;
    }

    private LandView? FindLandUnderPointer(Camera? camera)
    {
        // What lies behind a panel isn't meant.
        if (camera == null || Pointer.IsOverInterface)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);

        if (!World.Cast(origin, direction, out var hit, out _))
            return null;

        // The ray may meet a node deep inside a land, so the land is looked for among its parents.
        if (hit.Node.GetInParents<LandView>() is { } land)
            return land;

        Log.Debug("Presence dropped on something other than a land: " + hit.Node.Name);
        return null;
    }
}
