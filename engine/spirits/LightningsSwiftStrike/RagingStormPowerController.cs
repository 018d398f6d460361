/*
 * Deals its damage to the invaders one by one, so a land with 3 of them takes 3 in all.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.LightningsSwiftStrike;

/// <summary>1 damage to each invader.</summary>
public sealed class RagingStormPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return DamageEach(land, 1, Invader);
    }
}
