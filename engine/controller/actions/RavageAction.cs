using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RavageAction(GameController g, BaseController? source, LandController land, int? damageAdjustment) : InvaderAction(g, source, land)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public int NumberOfZezirDestroyed { get; private set; }
    public int? DamageAdjustment => damageAdjustment;
    public LandController LandBeingRavaged => LandTargetForInvaderAction;
    public int LandDefense => throw new NotImplementedException();
    public IEnumerable<IslandPieceController> LandInvaders => throw new NotImplementedException();
    public int TotalAmountOfDamage => throw new NotImplementedException();
    public int AmountOfDamage => throw new NotImplementedException();
}
