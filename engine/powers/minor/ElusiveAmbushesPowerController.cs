/*
 * Offers the damage only while the land has invaders to take it; the defence sets no condition, so
 * it remains as the choice for a land without them.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage, or defend 4.</summary>
public sealed class ElusiveAmbushesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => DamageBy(Owner, 1), when: () => land.HasInvaders()),
            Option(LastLine, () => Defend(land, 4)));
    }
}
