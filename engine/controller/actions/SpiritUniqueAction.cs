using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SpiritUniqueAction(GameController g, IEnumerable<BaseController> sources, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect) : GameAction(g, sources)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritWithAction => spiritWithAction;
    public IEnumerable<PieceController> PiecesToAffect => piecesToAffect;
}
