using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class InvaderCardController(GameController? g, InvaderCard invaderCard) : CardController(g, invaderCard)
{
    public InvaderCard InvaderCard => (InvaderCard)Card;
    public int Stage => throw new NotImplementedException();
    public IEnumerable<LandType> LandTypes => throw new NotImplementedException();
    public bool Escalation => throw new NotImplementedException();
}
