/*
 * Builds by the top card of the build slot and leads on to exploring, so a newly explored card
 * can't be built on in the same pass.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Invaders build in the lands of the build card.</summary>
public class BuildStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool DoesHaveExclusiveActivationsInRunState => true;

    public override StateController? GetNextStateController() => FindStateController(StateType.Explore);

    public override string ToFriendlyString() => "Invaders build a town or city in any matching lands that already have Invaders.";

    public override Routine RunState(bool fromSavedGame)
    {
        // An empty slot isn't skipped here: BuildInLands is then called with null.
        yield return Run(Rules.BuildInLands(this, Rules.BuildSlot.TopCard?.ToInvaderCard()));
    }
}
