using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The turn ends, and with it all that lasts only for a turn.</summary>
public class TimePassesStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.SpiritPhase) ?? FindStateController(StateType.Grow);

    public override string ToFriendlyString() => "Power cards are discarded, elements go away, damage and defense are cleared.";

    public override Routine RunState(bool fromSavedGame)
    {
        yield return Do(Rules.TimePasses(this));
    }
}
