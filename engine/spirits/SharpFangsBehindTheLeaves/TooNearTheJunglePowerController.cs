/*
 * Gives the fear before the destruction and apart from it, so the 1 fear doesn't depend on an
 * explorer being there.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>1 fear. Destroy 1 explorer.</summary>
public sealed class TooNearTheJunglePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Destroy(land, 1, Explorer);
    }
}
