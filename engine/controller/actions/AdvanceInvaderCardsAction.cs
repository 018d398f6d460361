namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Each invader card moves on to the next slot.</summary>
public class AdvanceInvaderCardsAction(
    GameController gameController, BaseController? source, List<InvaderCardController> cardsToMove, IReadOnlyDictionary<CardController, LocationController> destinations)
    : MoveCardsAction(gameController, source, cardsToMove, destinations)
{
    /// <summary>For rules that send a card elsewhere before the cards move. Without a destination it stays.</summary>
    public void SetInvaderCardDestination(InvaderCardController invaderCard, LocationController? destination)
    {
        int index = CardMovements.FindIndex(movement => movement.Card == invaderCard);

        if (index >= 0)
            CardMovements[index] = CardMovements[index] with { To = destination };
    }
}
