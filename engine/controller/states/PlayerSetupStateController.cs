using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The first state of a game: whatever is special about this game is set up, then the spirits come to the island.</summary>
public class PlayerSetupStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.InvadersStartingAction);

    public override string ToFriendlyString() => "Spirits choose their starting boards and place their initial Presence.";

    public override Routine RunState(bool fromSavedGame)
    {
        if (Rules.AdversaryController is { } adversary)
            yield return Run(adversary.PerformAdditionalInvaderSetup());

        if (Rules.ScenarioController is { } scenario)
            yield return Run(scenario.PerformAdditionalInvaderSetup());

        foreach (var spirit in SpiritControllers)
            yield return Run(spirit.Setup());

        // The set-up may have uncovered spaces of the tracks.
        foreach (var spirit in SpiritControllers)
            yield return Do(Rules.AdjustCardPlays(this, spirit, spirit.GetCardPlaysPerTurn() - spirit.RemainingCardPlays));
    }
}
