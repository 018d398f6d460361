/*
 * Gives a fixed amount of fear and then defends the chosen land, without any threshold or choice
 * by the player.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>2 fear. Defend 4.</summary>
public sealed class GraspingTidePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Defend(land, 4);
    }
}
