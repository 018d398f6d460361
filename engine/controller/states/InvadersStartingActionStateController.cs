using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The invaders explore once before the first turn. That ends the set-up, unless the spirits may grow first.</summary>
public class InvadersStartingActionStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool ShouldRunStateViaAction => true;

    public override StateController? GetNextStateController() =>
        FindStateController(DoSpiritsGrowFirst && !GameController!.HasSetupCompleted ? StateType.Grow : StateType.SpiritPhase);

    public override string ToFriendlyString() => "Invaders do an initial Explore action.";

    public override Routine RunState(bool fromSavedGame)
    {
        if (!IsPracticeModeInUse(PracticeModeType.SkipInitialInvaderActions))
        {
            yield return Run(GameController!.Explore(this));

            if (GameController.ExploreSlot.TopCard is { } explored)
                yield return Do(GameController.MoveCard(this, explored, GameController.BuildSlot, MoveCardReason.AdvancingInvaderCards));
        }

        if (!DoSpiritsGrowFirst)
            yield return Do(GameController!.CompleteSetup(this));
    }

    private bool DoSpiritsGrowFirst => IsPracticeModeInUse(PracticeModeType.StartOfGameGrowth);
}
