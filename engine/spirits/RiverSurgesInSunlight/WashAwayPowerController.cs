/*
 * Leaves the whole effect to one PushUpTo call, so explorers and towns count together towards the
 * limit of 3.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>Push up to 3 explorers or towns.</summary>
public sealed class WashAwayPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return PushUpTo(land, 3, Explorer, Town);
    }
}
