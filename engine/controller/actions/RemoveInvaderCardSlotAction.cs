using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RemoveInvaderCardSlotAction(GameController g, BaseController? source, LocationController invaderSlotBeingRemoved) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public LocationController InvaderSlotBeingRemoved => invaderSlotBeingRemoved;
}
