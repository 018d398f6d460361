/*
 * Yields one destroy step. Threshold() only widens the kinds of piece that may be taken; the count
 * stays 1 either way.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy 1 explorer. 2 water: 1 explorer or town instead.</summary>
public sealed class SteamVentsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Threshold() ? Destroy(land, 1, Explorer, Town) : Destroy(land, 1, Explorer);
    }
}
