/*
 * Deals the damage before the push, so an explorer destroyed by the damage is no longer there to
 * be pushed.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 damage. Push 1 explorer.</summary>
public sealed class RouseTheTreesAndStonesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage(2);
        yield return Push(land, 1, Explorer);
    }
}
