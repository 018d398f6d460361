/*
 * Lets the player choose between two effects; the second is offered only while the land has both
 * invaders and beasts.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>1 fear and add 1 beast, or with invaders and beasts in the land 3 fear.</summary>
public sealed class TeethGleamFromDarknessPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // The effects stand in lambdas, so building the options starts neither of them.
        yield return Choose(
            Option("1 {Fear}. Add 1 {Beast}", () => Run(FearAndBeastResponse(land))),
            Option("3 {Fear}", () => Fear(3), when: () => land.HasInvaders() && land.HasBeasts));
    }

    /// <summary>
    /// Joins two steps into one routine, because an option takes a single effect.
    /// </summary>
    private Routine FearAndBeastResponse(LandController targetLand)
    {
        yield return Fear(1);
        yield return Add(targetLand, 1, Beast);
    }
}
