using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RuleAction(GameController g, List<BaseController> sources, Func<BaseController, Routine> actionToBePerformed, RuleActionType ruleActionType) : GameAction(g, sources)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public Func<BaseController, Routine> ActionToBePerformed => actionToBePerformed;
    public RuleActionType RuleActionOfType => ruleActionType;
    public override bool IsRuleAction => true;
    public override RuleActionType? GetRuleActionType() => ruleActionType;
}
