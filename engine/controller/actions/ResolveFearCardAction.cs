using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ResolveFearCardAction(GameController g, BaseController? source, FearCardController fearCard) : GameAction(g, [source, fearCard])
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public FearCardController FearCardBeingResolved => fearCard;
}
