/*
 * Gives 1 fear and then adds a disease to the land, with no choice, terrain or threshold involved.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear. Add 1 disease.</summary>
public sealed class FleshrotFeverPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Add(land, 1, Disease);
    }
}
