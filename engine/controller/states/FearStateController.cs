using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The fear cards that were earned take effect.</summary>
public class FearStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.Ravage);

    public override string ToFriendlyString() => "Any Earned Fear Cards are flipped and resolved.";

    /// <summary>A scenario may keep the cards for a moment of its own.</summary>
    public override Routine RunState(bool fromSavedGame)
    {
        if (Rules.FearEarned.FearCardControllers.Any() && Rules.ScenarioController is not { UseSpecialFearHandling: true })
            yield return Run(Rules.ResolveAllFearCards(this));
    }
}
