/*
 * Announces some flips before they happen and shows every handled flip afterwards. WillPerform
 * holds the action behind a banner for a blight card or a later fear card. DidPerform then picks
 * the animation by the kind of card, and for invader and fear cards it also turns the card in the
 * inspector. Each step is waited for, so banners and cards follow one another.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A card turns over.</summary>
public class FlipCardActionView : GameActionView<FlipCardAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(FlipCardAction action)
    {
        // An earned fear card gets this banner only if the journal already holds a resolved one
        // for the current state: with 0 entries nothing is shown here, with 1 or more it is.
        if (action.CardBeingFlipped is BlightCardController)
            yield return Start(Announce("The once-healthy island has become blighted...", "Blight", "(click to flip Blight card)", HUDView.BlightCardButton!));
        else if (IsLaterFearCard(action.CardBeingFlipped))
            yield return Start(Announce("The effects of fear continue to be felt by the Invaders...", "Invader Phase", "(click to flip Fear card)", HUDView.EarnedFearView!));
    }

    protected override Routine DidPerform(FlipCardAction action)
    {
        switch (action.CardBeingFlipped)
        {
            case InvaderCardController card:
                yield return Start(TurnInvaderCard(card));
                break;

            case FearCardController card:
                // The source action decides: a card flipped to be resolved is shown large and
                // shrinks back to its place, while any other is shown as chosen and then laid open
                // among the earned fear.
                if (action.SourceGameAction is ResolveFearCardAction)
                {
                    Log.Debug("Flipping for resolve!");
                    yield return Start(AnimateShowingFearCard(card));
                }
                else
                {
                    yield return Start(HUDView.ShowChosenFearCard(card));
                    HUDView.LayOpenEarnedFear(card);
                }

                break;

            case BlightCardController card:
                yield return Start(HUDView.FlipBlightCard(card));
                // This leaves the whole routine, so the inspector step after the switch is
                // skipped, as it is for unknown cards.
                yield break;

            default:
                Log.Warning("Unhandled FlipCardAction: " + action);
                yield break;
        }

        yield return Start(HUDView.FlipCardInInspector(action.CardBeingFlipped));
    }

    /// <summary>The banner of the step has announced the first one.</summary>
    private bool IsLaterFearCard(CardController card) =>
        card is FearCardController { OwnerLocationController.LocationType: LocationType.FearEarned }
        && GameViewController.GameController!.Journal.FindJournalEntriesThisState<ResolveFearCardJournalEntry>().Count > 0;

    private Routine Announce(string body, string heading, string note, BaseView card)
    {
        var banner = GameViewController.StatePanel!;
        banner.Prepare();
        // The card is marked under this view as key, and HideAhead takes the same key once the
        // banner has been clicked away.
        GameViewController.Marks?.ShowCard(this, card.Node);
        yield return Start(banner.Show(body, heading, note, requireClick: true, StatePanel.InvaderSprite));
        GameViewController.Marks?.HideAhead(this);
    }

    private Routine TurnInvaderCard(InvaderCardController card)
    {
        // The card is turned only if it lies in an invader slot that has a view of it. Otherwise
        // this step is passed over, and the banner below can still appear.
        if (card.OwnerLocationController is { } slot && GameViewController.FindLocationView(slot) is InvaderSlotView slotView && slotView.FindCardView(card) is { } view)
        {
            // Before a first game the strip is hidden.
            if (slotView.Node.IsActiveInScene)
                yield return Start(slotView.TurnCard(view));
            else
                slotView.ReplaceCardView(view, CardViewFactory.CardViewType.SmallCardFront);
        }

        // Without a state controller the pattern fails as well, and no banner is shown.
        if (GameViewController.StateController is not { IsInvadersStartingActions: true })
            yield break;

        var banner = GameViewController.StatePanel!;
        banner.Prepare();
        yield return Start(banner.ShowForStartingExplore(card));
    }
}
