using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ResolveBlightCardEffectAction(GameController g, BaseController? source, BlightCardController blightCard) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public BlightCardController BlightCardBeingResolved => blightCard;
}
