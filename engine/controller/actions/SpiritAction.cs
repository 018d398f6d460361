using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class SpiritAction(GameController g, BaseController? source) : GameAction(g, source)
{
    public override bool IsRuleAction => true;
    public override RuleActionType? GetRuleActionType() => RuleActionType.SpiritAction;
}
