using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DiscardCardsAction(GameController g, BaseController? source, IEnumerable<CardController> cardsToDiscard, IReadOnlyDictionary<CardController, LocationController> discardLocations) : MoveCardsAction(g, source, cardsToDiscard, discardLocations)
{
}
