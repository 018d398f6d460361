using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class InvaderAction(GameController g, BaseController? source, LandController landTarget) : GameAction(g, source)
{
    public LandController LandTargetForInvaderAction => landTarget;
    public override bool IsRuleAction => true;
    public override RuleActionType? GetRuleActionType() => RuleActionType.InvaderAction;
}
