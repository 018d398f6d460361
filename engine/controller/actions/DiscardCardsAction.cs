/*
 * Leaves the moving to MoveCardsAction, with a destination looked up by card, and replaces only
 * the sentence shown. The titles are read when that sentence is asked for.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Cards go to the discard piles where they belong.</summary>
public class DiscardCardsAction(
    GameController gameController,
    BaseController? source,
    IEnumerable<CardController> cardsToDiscard,
    IReadOnlyDictionary<CardController, LocationController> discardLocations)
    : MoveCardsAction(gameController, source, cardsToDiscard, discardLocations)
{
    public override string ToFriendlyString(bool pastTense) =>
        $"{(pastTense ? "Discarded" : "Discarding")} cards {string.Join(", ", CardsBeingMoved.Select(card => card.Title))}.";
}
