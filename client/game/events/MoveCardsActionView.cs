/*
 * Plays the screen side of a card move once the rules have performed it. DidPerform goes through
 * the movements in order: invader cards are animated one after another, while other cards go to
 * Move, which starts their animation and returns at once with its length. DidPerform then waits
 * for the longest of these lengths before UpdateAround brings the inspectors and the area of
 * revealed cards up to date. Shrink finishes by itself through a callback on its tween, not
 * through the routine.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Several cards go from place to place.</summary>
public class MoveCardsActionView : GameActionView<MoveCardsAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(MoveCardsAction action)
    {
        Log.Debug($"MoveCardsActionView: {Name(action.CardsBeingMoved)} from {Name(action.CardOrigins)} to {Name(action.CardDestinations)}");
        float pause = 0;

        // Not earlier: before the year ends, the player may still choose from the cards in play.
        if (action.SourceController is TimePassesAction)
            FindPlayedViews().ForEach(static view => view.IgnoreLayout(true));

        foreach (var (card, from, to) in action.CardMovements)
        {
            // A movement may lack an origin or a destination, so both views can be null. Without
            // an origin view nothing is animated, only logged; a missing destination view is
            // passed on.
            var fromView = from == null ? null : GameViewController.FindLocationView(from);
            var toView = to == null ? null : GameViewController.FindLocationView(to);

            if (fromView == null)
                Log.Warning($"Could not find location view for MoveCardsAction: from {from?.Identifier} to {to?.Identifier}");
            else if (card is InvaderCardController)
                yield return Start(AnimateMovingInvaderCard(card, fromView, toView));
            else
                pause = Math.Max(pause, Move(card, fromView, toView, from!, to));
        }

        // The cards handed to Move travel side by side, so the wait is the longest duration and
        // not the sum: lengths of 0.5, 0.5 and 0.8 would give 0.8.
        yield return Wait.Seconds(pause);
        UpdateAround(action);
    }

    /// <summary>Each card goes its way while the next one begins.</summary>
    /// <returns>How long it is on its way.</returns>
    private float Move(CardController card, LocationView fromView, LocationView? toView, LocationController from, LocationController? to)
    {
        // A missing destination counts as not discarded, so such a card shrinks away without the
        // discard sound if it was revealed, and otherwise falls through to the warning below.
        bool isDiscarded = to?.LocationType == LocationType.Discard;

        if (isDiscarded || from.LocationType == LocationType.Reveal)
        {
            fromView.UpdateCardCount();

            if (isDiscarded)
                EffectsHelper.PlayEffect(GameConstants.EffectCardDiscard);

            Shrink(fromView.FindCardView(card), toView);
            return GameConstants.DiscardCardDuration;
        }

        if (from.IsDiscard && to is { IsHand: true } && toView != null)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectPowerReclaim);
            // Started without yielding, so the next card can set off meanwhile; the duration
            // returned below makes DidPerform wait for it.
            Start(AnimateTakingCardFromPile(card, fromView, toView));
            fromView.UpdateCardCount();
            return GameConstants.CardMoveDuration;
        }

        fromView.UpdateCardCount();
        toView?.UpdateCardCount();

        // Shuffled into the deck again.
        if (!from.IsDiscard || to is not { IsDeck: true })
            Log.Warning($"Unhandled MoveCardsAction: from {from.Identifier} to {to?.Identifier}");

        return 0;
    }

    /// <summary>
    /// Accepts a null view, and a view that isn't active in the scene is destroyed at once, without
    /// a tween. In both cases the pile still gets its new count.
    /// </summary>
    private static void Shrink(CardView? view, LocationView? pile)
    {
        const float smallest = 0.01f;

        if (view is not { Node.IsActiveInScene: true })
        {
            view?.Node.Destroy();
            pile?.UpdateCardCount();
            return;
        }

        // The layout must let go of the card first, or it could pull against the tweens that move
        // and shrink it.
        view.IgnoreLayout(true);
        view.SetInFront(true);
        view.ShowTooltip(false);

        if (pile != null)
            view.Node.MoveToWorld(pile.Node.Position, GameConstants.DiscardCardDuration);

        view.Node.ScaleTo(smallest, GameConstants.DiscardCardDuration).Then(() =>
        {
            // The pile is counted only when the card has shrunk, so its number changes on arrival
            // and not on departure.
            view.Node.Destroy();
            pile?.UpdateCardCount();
        });
    }

    /// <summary>
    /// All is true for an empty list, so the count is checked before First is called. A null origin
    /// fails the comparison with Reveal, which is why First can't give null here.
    /// </summary>
    private void UpdateAround(MoveCardsAction action)
    {
        var rules = GameViewController.GameController!;

        if (action.CardsBeingMoved.Any(static card => card is FearCardController))
            HUDView.UpdateFearCardInspector(rules);

        if (action.CardsBeingMoved.Any(static card => card is InvaderCardController))
            HUDView.UpdateInvaderCardInspector(rules);

        // Other spirits may still have cards there to choose from.
        if (action.CardMovements.Count > 0 && action.CardOrigins.All(static origin => origin?.LocationType == LocationType.Reveal))
            RevealedCardsArea.ClearLocation(action.CardOrigins.First()!, hideIfEmpty: true);
    }

    private static string Name(IEnumerable<BaseController?> things) => string.Join(", ", things.Select(static thing => thing?.Identifier));
}
