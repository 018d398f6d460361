/*
 * Yields a single gather step for the target land; explorers and towns share the one count, so one
 * piece moves.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather 1 explorer or town.</summary>
public sealed class LureOfTheUnknownPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Gather(land, 1, Explorer, Town);
    }
}
