using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ExpireStatusEffectAction(GameController g, BaseController? source, StatusEffectController effect) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public StatusEffectController StatusEffectController => effect;
}
