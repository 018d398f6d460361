using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class FlipCardStackAction(GameController g, BaseController? source, LocationController stackToFlip) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public LocationController CardStackBeingFlipped => stackToFlip;
}
