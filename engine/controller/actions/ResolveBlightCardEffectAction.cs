/*
 * Runs one of the blight card's two effects, chosen by the current state and by what caused the
 * action. The effect of the blighted island phase is tried first, and the immediate one only if
 * that doesn't apply. When neither fits, the action ends without doing anything.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The blight card does what its blighted side says, at once when it turns or in the phase made for it.</summary>
public class ResolveBlightCardEffectAction(GameController gameController, BaseController? source, BlightCardController blightCard) : GameAction(gameController, source)
{
    public BlightCardController BlightCardBeingResolved { get; } = blightCard;

    public override bool IsRuleAction => BlightCardBeingResolved.UseSingleRuleAction;

    /// <summary>
    /// The flip must be of this very card: turning another card doesn't start the immediate effect.
    /// </summary>
    private bool IsFromTurningTheCard => SourceController is FlipCardAction flip && flip.CardBeingFlipped == BlightCardBeingResolved;

    public override Routine DoActionRoutine()
    {
        // The state alone isn't enough, since a card without an effect for this phase falls
        // through to the second test.
        if (IsCurrentState(StateType.BlightedIsland) && BlightCardBeingResolved.ImplementsBlightedIslandEffect)
            yield return Run(BlightCardBeingResolved.BlightedIslandEffect());
        else if (IsFromTurningTheCard && BlightCardBeingResolved.ImplementsImmediateEffect)
            yield return Run(BlightCardBeingResolved.ImmediateEffect());
    }

    public override RuleActionType? GetRuleActionType() => RuleActionType.BlightAction;

    public override string ToFriendlyString(bool pastTense) => $"Resolving Blight Effect: {BlightCardBeingResolved.BlightedIslandEffectBody}";
}
