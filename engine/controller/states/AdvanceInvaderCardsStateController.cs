using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Each invader card moves on to the next slot: what was explored is built in next turn, and ravaged after that.</summary>
public class AdvanceInvaderCardsStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.SlowPower);

    public override string ToFriendlyString() => "Explore Card goes to Build Slot, Build Card goes to Ravage Slot, Ravage Card goes to Discard Slot.";

    public override Routine RunState(bool fromSavedGame)
    {
        yield return Do(Rules.AdvanceInvaderCards(this));
    }
}
