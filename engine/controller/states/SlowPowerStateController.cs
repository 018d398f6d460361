/*
 * Builds the prompts for using powers, configures them with the journal entries and puts them on
 * offer together, before time passes.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Spirits use their slow powers, in any order.</summary>
public class SlowPowerStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool IsPowerState => true;

    public override StateController? GetNextStateController() => FindStateController(StateType.TimePasses);

    public override string ToFriendlyString() => "Spirits resolve their Slow Powers.";

    public override Routine RunState(bool fromSavedGame)
    {
        var activations = CreateUsePowerStateActivations();
        // This has to come before Activate, so that the prompts are already configured when
        // offered; a loaded game takes the same path.
        yield return Run(ConfigureActivationsWithJournalEntries(activations));
        Rules.Activate(this, activations);
        yield return null;
    }
}
