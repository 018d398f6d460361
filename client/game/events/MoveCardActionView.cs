/*
 * Shows a single card's move after the model has made it. DidPerform finds the views of both
 * places and branches on the kind of card: invader and fear cards also refresh their inspectors, a
 * terror level card only loses its divider, and power cards go through MovePowerCard. That method
 * picks the animation from where the card came from and where it went, then brings the counts and
 * the visible cards into line with the model. Each animation is started as a routine of its own
 * and waited for, so the updates after it come when the card has arrived.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One card goes from place to place.</summary>
public class MoveCardActionView : GameActionView<MoveCardAction>
{
    /// <summary>A mask that turns into a card.</summary>
    private const float MaskScale = 0.7f, MaskRise = 100;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(MoveCardAction action)
    {
        var card = action.CardBeingMoved;
        var from = action.FromLocationController;
        var to = action.ToLocationController;
        Log.Debug($"MoveCardActionView: {card.Identifier} from {from?.Identifier} to {to?.Identifier} {to?.LocationType}");
        // Either place may be null or have no view, so the paths below have to cope with null on
        // both sides.
        var fromView = from == null ? null : GameViewController.FindLocationView(from);
        var toView = to == null ? null : GameViewController.FindLocationView(to);

        switch (card)
        {
            case InvaderCardController:
                yield return Start(AnimateMovingInvaderCard(card, fromView, toView));
                HUDView.UpdateInvaderCardInspector(GameViewController.GameController!);
                break;

            case FearCardController fear:
                // Only a card that is earned gets an animation. For other moves of a fear card,
                // the layout and the inspector are still updated.
                if (to?.LocationType == LocationType.FearEarned && toView != null)
                    yield return Start(EarnFearCard(card, toView));

                HUDView.LayOpenEarnedFear(fear);
                HUDView.UpdateFearCardInspector(GameViewController.GameController!);
                break;

            case TerrorLevelCardController:
                // The divider goes only when its card leaves the deck for good and the inspector
                // is showing it. Nothing is waited for here.
                if (from?.LocationType == LocationType.Deck && to?.LocationType == LocationType.OutOfGame && HUDView.FindCardViewInFearInspector(card) is { } divider)
                    divider.Node.Destroy();

                break;

            case PowerCardController power:
                yield return Start(MovePowerCard(action, power, fromView, toView));
                break;

            default:
                Log.Error("Unhandled MoveCardAction: " + action);
                break;
        }
    }

    /// <summary>A mask over the counter turns into a card and sinks into the pile.</summary>
    private Routine EarnFearCard(CardController card, LocationView pile)
    {
        // There are three waits of this length, plus the loading of the card's images. With a move
        // duration of 1 second, half is 0.5 and the whole takes at least 1.5 seconds.
        float half = GameConstants.CardMoveDuration / 2;
        var place = Node.Ui("Earned Card", HUDView.FearSign);

        try
        {
            var mask = FearMask.Create(place);
            mask.Color = Color.White;
            mask.Node.ScaleTo(MaskScale, half);
            mask.Node.MoveTo(new(0, MaskRise * HUDView.AwayFromEdge, 0), half);
            yield return Wait.Seconds(half);

            var view = CardViewFactory.CreateCardView(card, CardViewFactory.CardViewType.SmallCardBack, place)!;
            view.SetInFront(true);
            view.Node.Position = mask.Node.Position;
            // The card starts invisible at the mask's place and appears only once its images are
            // there, so no half-loaded card is seen. The mask fades out meanwhile.
            view.Fade(0, 0);
            mask.ColorTo(Color.White.WithAlpha(0), half);
            yield return Wait.Until(() => !view.IsLoadingImages);

            view.Fade(1, half);
            yield return Wait.Seconds(half);

            view.Node.MoveToWorld(pile.Node.Position, half);
            view.Node.ScaleTo(0.01f, half);
            yield return Wait.Seconds(half);
        }
        finally
        {
            // Also when another game comes onto the screen.
            place.Destroy();
        }

        // Comes after the flight, so the pile's count changes when the card has sunk into it.
        pile.UpdateCardCount();
    }

    private Routine MovePowerCard(MoveCardAction action, PowerCardController card, LocationView? fromView, LocationView? toView)
    {
        var (from, to) = (action.FromLocationController, action.ToLocationController);

        // The order of these cases matters: the place the card came from is checked first. A card
        // from a deck is therefore treated as gained even if it goes to a discard pile, and a
        // revealed card that doesn't go to a hand gets no animation.
        if (from?.LocationType == LocationType.Reveal)
        {
            if (to is { IsHand: true } && toView != null)
                yield return Start(GainRevealedCard(card, from, toView));
        }
        else if (from is { IsDeck: true })
        {
            yield return Start(GainCardFromDeck(card, from, fromView, toView));
        }
        else if (to is null or { LocationType: LocationType.OutOfGame or LocationType.MajorPowerDiscard or LocationType.MinorPowerDiscard })
        {
            yield return Start(LoseCard(card, from, fromView));
        }
        else if (fromView == null || toView == null)
        {
            Log.Error("Unhandled MoveCardAction with power card: " + action);
        }
        else if (from is { LocationType: LocationType.Discard } && to.IsHand)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectPowerReclaim);
            yield return Start(AnimateTakingCardFromPile(card, fromView, toView));
        }
        else
        {
            yield return Start(MoveAmongOpenCards(action, card, fromView, toView));
        }

        // Reached by every branch, including those that only logged an error, so the counts are
        // refreshed even when nothing moved on screen.
        fromView?.UpdateCardCount();
        toView?.UpdateCardCount();
        ShowWhereItLies(card, toView);
    }

    /// <summary>Played, taken back, or given to another spirit.</summary>
    private Routine MoveAmongOpenCards(MoveCardAction action, PowerCardController card, LocationView fromView, LocationView toView)
    {
        bool isPlayed = action is { FromLocationController.IsHand: true, ToLocationController.IsPlayArea: true };

        // Besides hand to play area, any move that ends in a hand is accepted. Leaving here ends
        // only this routine; the caller still updates counts and cards.
        if (!isPlayed && action.ToLocationController is not { IsHand: true })
        {
            Log.Error("Unhandled MoveCardAction with power card: " + action);
            yield break;
        }

        if (isPlayed)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectPowerPlay);

            foreach (var element in card.ElementTypes)
                EffectsHelper.PlayEffect($"{GameConstants.EffectPowerPlay}-{element}");
        }

        GameViewController.FullCardPanel?.RemoveCardView(card);
        yield return Start(AnimateMovingSmallPowerCard(card, fromView, toView));
    }

    /// <summary>The others keep their places until all of them go.</summary>
    private Routine GainRevealedCard(PowerCardController card, LocationController revealed, LocationView toView)
    {
        if (RevealedCardsArea.FindCardView(card) is not { } view)
        {
            Log.Warning("Could not find card view in reveal area: " + card.Identifier);
            yield break;
        }

        EffectsHelper.PlayEffect(card.IsMajor ? GameConstants.EffectPowerGainMajor : GameConstants.EffectPowerGainMinor);
        // Collected while the card is still among them, because its view is destroyed before the
        // count is read.
        var views = new List<CardView>();
        view.FindLocationView()?.CardParent?.GetInChildren(views);
        views.ForEach(static other => other.IgnoreLayout(true));
        yield return Start(AnimateMovingFullCardToSmallCard(view, toView));
        view.Node.Destroy();

        // The list includes the card just taken: with three revealed, it holds 3 and the area
        // stays; with only this one, it holds 1 and the area is cleared.
        if (views.Count <= 1)
            RevealedCardsArea.ClearLocation(revealed, hideIfEmpty: true);
    }

    private Routine GainCardFromDeck(PowerCardController card, LocationController from, LocationView? deck, LocationView? toView)
    {
        if (toView == null)
            yield break;

        // With a deck on screen, the card rises from it as a small card back. Without one, it is
        // shown large at once, and a click can cut the reading short.
        if (deck != null)
        {
            // Of the common decks, each spirit is dealt some before the game: they are read in the hand.
            float reading = from.IsProgressionDeck ? GameConstants.ProgressionPowerCardDisplayDuration : GameConstants.ShowFullCardDuration;
            yield return Start(AnimateShowingTemporaryFullCardFromSmallCard(card, CardViewFactory.CardViewType.SmallCardBack, deck, toView, deck.CardScale, reading));
            yield break;
        }

        var view = TemporaryFullCardPanel.ShowSingleFullCard(card, front: true, hideDuringLoading: true);
        view.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.ProgressionPowerCardDisplayDuration, clickToHide: true));
        yield return Start(AnimateMovingFullCardToSmallCard(view, toView));
        TemporaryFullCardPanel.HideCard();
    }

    /// <summary>Forgotten cards fade wherever they are seen.</summary>
    private Routine LoseCard(PowerCardController card, LocationController? from, LocationView? fromView)
    {
        // The place it left is asked first; if it has no view of the card, one is looked for
        // elsewhere, the inspector included.
        var view = fromView?.FindCardView(card) ?? GameViewController.FindCardView(card, allowInspectorView: true);
        GameViewController.FullCardPanel?.RemoveCardView(card);

        // A missing view is worth a warning only where the place shows all its cards.
        if (view == null && fromView is { ShowAllCards: true })
            Log.Warning("Could not find card view for " + card);

        if (view != null)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectPowerForget);
            view.ShowTooltip(false);
            view.Fade(0, GameConstants.FadeDuration);
            yield return Wait.Seconds(GameConstants.FadeDuration);
            view.Node.Destroy();
        }

        // Runs even if no view was found.
        if (from is { IsDiscard: true })
            GameViewController.InspectorPanel?.Close();
    }

    /// <summary>Whatever went wrong on the way.</summary>
    private static void ShowWhereItLies(CardController card, LocationView? place)
    {
        // The model decides: a view is created only if the card still belongs to this place and
        // has none there, so a finished animation doesn't lead to a second one.
        if (place is { ShowAllCards: true } && card.OwnerLocationController == place.Location && place.FindCardView(card) == null)
            place.CreateCardView(card, place.CardViewType);
    }
}
