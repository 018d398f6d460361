namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>What the invaders do in one land: explore, build or ravage.</summary>
public abstract class InvaderAction(GameController gameController, BaseController? source, LandController landTarget)
    : GameAction(gameController, source)
{
    public LandController LandTargetForInvaderAction { get; } = landTarget;

    public override bool IsRuleAction => true;

    public override RuleActionType? GetRuleActionType() => RuleActionType.InvaderAction;
}
