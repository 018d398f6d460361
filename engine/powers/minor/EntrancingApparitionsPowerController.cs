/*
 * Defends in any case, then gathers explorers if the land has no invaders. That is tested once,
 * before the gather, so the first explorer doesn't bar the second.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 2. Without invaders, gather up to 2 explorers.</summary>
public sealed class EntrancingApparitionsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Defend(land, 2);

        if (!land.HasInvaders())
            yield return GatherUpTo(land, 2, Explorer);
    }
}
