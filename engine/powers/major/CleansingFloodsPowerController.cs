/*
 * Damages the invaders of the target land, then takes blight from it with or without the
 * threshold.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>4 damage. Remove 1 blight. 3 water, 2 sun, 2 earth: 14 damage instead.</summary>
public sealed class CleansingFloodsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // One amount or the other, never 18.
        yield return Damage(Threshold() ? 14 : 4);
        yield return Remove(land, 1, Blight);
    }
}
