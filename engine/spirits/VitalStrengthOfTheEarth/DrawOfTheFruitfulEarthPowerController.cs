/*
 * Runs two gathers into the target land, explorers before Zezir, each with its own limit of 2, so
 * up to 4 pieces may come in.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>Gather up to 2 explorers. Gather up to 2 Zezir.</summary>
public sealed class DrawOfTheFruitfulEarthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 2, Explorer);
        yield return GatherUpTo(land, 2, Zezir);
    }
}
