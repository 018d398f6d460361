using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ExploreAction(GameController g, BaseController? source, LandController landToExplore, LandController sourceLand, InvaderCardController? exploreSlotInvaderCard) : InvaderAction(g, source, landToExplore)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public LandController SourceLand => sourceLand;
    public InvaderCardController? ExploreSlotInvaderCard => exploreSlotInvaderCard;
}
