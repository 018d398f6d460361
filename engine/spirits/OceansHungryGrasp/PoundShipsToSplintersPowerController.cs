/*
 * Gives fear by the highest threshold reached, and nothing below the first.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>2 water: 1 fear. 3 water, 1 moon: 2 fear. 4 water, 2 moon: 4 fear.</summary>
public sealed class PoundShipsToSplintersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold())
            yield break;

        // The tests run upwards: 3 water and 1 moon pass threshold 1 but not 2, so 2 fear.
        yield return Fear(!Threshold(1) ? 1 : !Threshold(2) ? 2 : 4);
    }
}
