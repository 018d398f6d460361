using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AdvanceInvaderCardsAction(GameController g, BaseController? source, List<InvaderCardController> cardsToMove, IReadOnlyDictionary<CardController, LocationController> destinations) : MoveCardsAction(g, source, cardsToMove, destinations)
{
    public void SetInvaderCardDestination(InvaderCardController invaderCard, LocationController? destination) => throw new NotImplementedException();
}
