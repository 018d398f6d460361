/*
 * Wraps a given function as a single rule action of a given type. The type is set once and answers
 * each question about the kind of action, while the function supplies the routine to run.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A rule that is carried out as one action: everything it starts is a part of it.</summary>
public class RuleAction(
    GameController gameController, List<BaseController> sources, Func<BaseController, Routine> actionToBePerformed, RuleActionType ruleActionType)
    : GameAction(gameController, sources)
{
    public Func<BaseController, Routine> ActionToBePerformed { get; } = actionToBePerformed;
    public RuleActionType RuleActionOfType { get; } = ruleActionType;

    public override bool IsRuleAction => true;
    /// <summary>
    /// At most one of these four is true. The type ScenarioAction, for example, leaves them all
    /// false, though the action still counts as a rule action.
    /// </summary>
    public override bool IsSpiritAction => RuleActionOfType == RuleActionType.SpiritAction;
    public override bool IsInvaderAction => RuleActionOfType == RuleActionType.InvaderAction;
    public override bool IsFearAction => RuleActionOfType == RuleActionType.FearAction;
    public override bool IsBlightAction => RuleActionOfType == RuleActionType.BlightAction;

    public override RuleActionType? GetRuleActionType() => RuleActionOfType;

    /// <summary>
    /// The function receives this action, so what it starts can name it as its source and be traced
    /// back to the rule.
    /// </summary>
    public override Routine DoActionRoutine() => ActionToBePerformed(this);

    public override string ToFriendlyString(bool pastTense) => "A RuleAction is being performed.";

    public override string ToString() => $"[{GetType().Name}: RuleActionOfType={RuleActionOfType}, SourceController={SourceController}]";
}
