using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class TerrorLevelCardController(GameController? g, TerrorLevelCard card) : CardController(g, card)
{
    public TerrorLevelCard TerrorLevelCard => (TerrorLevelCard)Card;
    public int TerrorLevel => throw new NotImplementedException();
    public IEnumerable<VictoryCondition> VictoryConditions => throw new NotImplementedException();
}
