/*
 * Runs the opening explore, passes the explored card on to the build slot and settles whether the
 * additional growth or the spirit phase comes next.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The invaders explore once before the first turn. That ends the set-up, unless the spirits may grow first.</summary>
public class InvadersStartingActionStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool ShouldRunStateViaAction => true;

    public override StateController? GetNextStateController() =>
        FindStateController(DoSpiritsGrowFirst && !Rules.HasSetupCompleted ? StateType.Grow : StateType.SpiritPhase);

    public override string ToFriendlyString() => "Invaders do an initial Explore action.";

    public override Routine RunState(bool fromSavedGame)
    {
        if (!IsPracticeModeInUse(PracticeModeType.SkipInitialInvaderActions))
        {
            yield return Run(Rules.Explore(this));

            // With no card in the explore slot there is nothing to move on.
            if (Rules.ExploreSlot.TopCard is { } explored)
                yield return Do(Rules.MoveCard(this, explored, Rules.BuildSlot, MoveCardReason.AdvancingInvaderCards));
        }

        // Completing the set-up here while the spirits grow first would make
        // GetNextStateController pass over the Grow state; GrowStateController completes it in
        // LeaveState instead.
        if (!DoSpiritsGrowFirst)
            yield return Do(Rules.CompleteSetup(this));
    }

    private bool DoSpiritsGrowFirst => IsPracticeModeInUse(PracticeModeType.StartOfGameGrowth);
}
