/*
 * Moves a batch of cards, each to the location a dictionary gives for it, then takes back what
 * power cards brought their spirits while in play. The list of movements is built at construction,
 * and DoAction, AfterAction and the lookups all work from it. As it keeps the origins, AfterAction
 * can still tell which cards left a play area after they have moved.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Puts several cards on top of other stacks, one after another.</summary>
public class MoveCardsAction(
    GameController gameController, BaseController? source, IEnumerable<CardController> cardsToMove, IReadOnlyDictionary<CardController, LocationController> destinations)
    : MoveAction(gameController, source)
{
    /// <summary>The origins are those of the moment in which the action was built. A card without a destination stays.</summary>
    public List<(CardController Card, LocationController? From, LocationController? To)> CardMovements { get; } =
        [.. cardsToMove.Select(card => (card, card.OwnerLocationController, destinations.GetValueOrDefault(card)))];

    public IEnumerable<CardController> CardsBeingMoved => CardMovements.Select(movement => movement.Card);
    public IEnumerable<LocationController?> CardOrigins => CardMovements.Select(movement => movement.From);
    public IEnumerable<LocationController?> CardDestinations => CardMovements.Select(movement => movement.To);

    /// <summary>
    /// Find yields a default tuple for a card that isn't in the list, so null means either an
    /// unknown card or one that had no location.
    /// </summary>
    public LocationController? GetCardOrigin(CardController card) => CardMovements.Find(movement => movement.Card == card).From;

    public LocationController? GetCardDestination(CardController card) => CardMovements.Find(movement => movement.Card == card).To;

    public List<CardController> GetCardsWithOrigin(LocationController origin) =>
        [.. CardMovements.Where(movement => movement.From == origin).Select(movement => movement.Card)];

    public List<CardController> GetCardsWithDestination(LocationController destination) =>
        [.. CardMovements.Where(movement => movement.To == destination).Select(movement => movement.Card)];

    public override void DoAction()
    {
        // List order decides the stacking: of two cards bound for the same location, the later one
        // is added after the earlier.
        foreach (var (card, _, destination) in CardMovements)
            destination?.Location.AddCard(card.Card);
    }

    /// <summary>Power cards that leave play lose what was changed about their powers, and their spirits lose the elements.</summary>
    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        // HasLeftPlay needs a location at both ends, so a card without origin or destination is
        // not counted as leaving.
        var leavingPlay = CardMovements
            .Where(movement => HasLeftPlay(movement.From, movement.To))
            .Select(movement => movement.Card)
            .OfType<PowerCardController>()
            .ToList();

        if (leavingPlay.Count == 0)
            yield break;

        foreach (var spirit in SpiritControllers)
        {
            var cards = leavingPlay.FindAll(card => card.OwnerSpiritController == spirit);

            if (cards.Count == 0)
                continue;

            yield return Do(Rules.ModifyPowers(this, cards.Select(card => card.PowerController), resetPower: true));
            // Elements are not made distinct: two cards that share an element pass it twice, once
            // for each card.
            yield return Do(Rules.LoseElements(this, spirit, cards.SelectMany(card => card.ElementTypes)));
        }
    }

    /// <summary>
    /// Cards that stay are filtered out first, which is why the group key can't be null below.
    /// </summary>
    public override string ToFriendlyString(bool pastTense) =>
        string.Concat(CardMovements.Where(movement => movement.To != null).GroupBy(movement => movement.To, movement => movement.Card.Title).Select(
            titles => $"{titles.ToCommaList(useWordAnd: true)} moves to {titles.Key!.Title}."));

    public override string ToString() => $"[{GetType().Name}: CardMovements={CardMovements.ToCommaList()}]";
}
