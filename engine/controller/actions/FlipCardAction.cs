using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class FlipCardAction(GameController g, BaseController? source, CardController cardToFlip) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public CardController CardBeingFlipped => cardToFlip;
    public bool? FlippedValueAfterAction { get; private set; }
}
