using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SetTerrorLevelCardAction(GameController g, BaseController? source, TerrorLevelCardController terrorLevelCard) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public TerrorLevelCardController TerrorLevelCardBeingSet => terrorLevelCard;
}
