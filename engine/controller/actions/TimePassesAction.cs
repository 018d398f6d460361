using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class TimePassesAction(GameController g, BaseController? source) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public List<DamageTargetController> DamageTargetsClearingDamage => throw new NotImplementedException();
    public List<PowerCardController> PowerCardsBeingDiscarded => throw new NotImplementedException();
    public List<LandController> LandClearingDefense => throw new NotImplementedException();
    public List<StatusEffectController> StatusEffectsExpiring => throw new NotImplementedException();
    public void RemoveCardsFromDiscard(IEnumerable<PowerCardController> cardsToRemove) => throw new NotImplementedException();
}
