/*
 * Settles the amount once, when the power resolves: 2 if the land counts as coastal for
 * Now.Source, otherwise 1.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>1 damage; 2 in a coastal land.</summary>
public sealed class FlashFloodsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage(land.IsCoastal(Now.Source) ? 2 : 1);
    }
}
