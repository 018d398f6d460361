/*
 * Leaves the exploring to the rules and then leads to the state that advances the invader cards,
 * so the card just explored moves on only after its lands have been dealt with.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Invaders turn the next card over and explore its lands.</summary>
public class ExploreStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool ShouldRunStateViaAction => true;

    public override StateController? GetNextStateController() => FindStateController(StateType.AdvanceInvaderCards);

    public override string ToFriendlyString() => "Explorers are placed in matching lands with Invaders, adjacent to lands with Invaders, or adjacent to the ocean.";

    public override Routine RunState(bool fromSavedGame)
    {
        yield return Run(Rules.Explore(this));
    }
}
