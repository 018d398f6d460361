/*
 * Yields one destroy step chosen by terrain: either of the two terrains is enough for every
 * explorer, and elsewhere the count is 1.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy 1 explorer, in jungle or wetland all.</summary>
public sealed class PoisonedDewPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return land.IsJungle || land.IsWetland ? DestroyAll(land, Explorer) : Destroy(land, 1, Explorer);
    }
}
