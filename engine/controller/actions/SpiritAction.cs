namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Something a spirit does as one action of the rules.</summary>
public abstract class SpiritAction(GameController gameController, BaseController? source) : GameAction(gameController, source)
{
    public override bool IsRuleAction => true;
    public override RuleActionType? GetRuleActionType() => RuleActionType.SpiritAction;
}
