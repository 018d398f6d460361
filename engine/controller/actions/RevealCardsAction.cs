using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RevealCardsAction(GameController g, BaseController? source, SpiritController spirit, IReadOnlyList<CardController> cards, IReadOnlyDictionary<CardController, LocationController> revealDestinations) : MoveCardsAction(g, source, cards, revealDestinations)
{
    public SpiritController SpiritRevealingCards => spirit;
    public LocationController? LocationBeforeBeingRevealed { get; }
    public IEnumerable<CardController> CardsBeingRevealed => CardsBeingMoved;
    public bool IsFromGainPowerCardAction => throw new NotImplementedException();
}
