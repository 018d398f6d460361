using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MoveCardsAction(GameController g, BaseController? source, IEnumerable<CardController> cardsToMove, IReadOnlyDictionary<CardController, LocationController> destinations) : MoveAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public List<(CardController Card, LocationController? From, LocationController? To)> CardMovements { get; protected set; } = cardsToMove.Select(c => (c, c.OwnerLocationController, (LocationController?)destinations[c])).ToList();
    public IEnumerable<CardController> CardsBeingMoved => throw new NotImplementedException();
    public IEnumerable<LocationController?> CardOrigins => throw new NotImplementedException();
    public IEnumerable<LocationController?> CardDestinations => throw new NotImplementedException();
    public LocationController? GetCardOrigin(CardController card) => throw new NotImplementedException();
    public LocationController? GetCardDestination(CardController card) => throw new NotImplementedException();
    public List<CardController> GetCardsWithOrigin(LocationController origin) => throw new NotImplementedException();
    public List<CardController> GetCardsWithDestination(LocationController destination) => throw new NotImplementedException();
}
