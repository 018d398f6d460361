/*
 * Picks one defence value by terrain and applies it once: 4 in jungle or sands, 1 elsewhere, so
 * the two never add up to 5.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 1, in jungle or sands 4.</summary>
public sealed class DriftDownIntoSlumberPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Defend(land, land.IsJungle || land.IsSands ? 4 : 1);
    }
}
