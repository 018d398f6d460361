/*
 * Resolves the effect of a flipped blight card, then leads on to the fear state.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Once the blight card has turned over, its effect comes back every turn.</summary>
public class BlightedIslandStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.Fear);

    public override string ToFriendlyString() => "Blight Card takes effect if flipped.";

    public override Routine RunState(bool fromSavedGame)
    {
        // The pattern fails on null too, so without a blight card, or with one that implements no
        // such effect, the state passes idly.
        if (BlightCardController is { IsFlipped: true, ImplementsBlightedIslandEffect: true })
            yield return Do(Rules.ResolveBlightCardEffect(this));
    }
}
