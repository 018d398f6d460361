/*
 * Offers damage to each building or a defence. The damage needs at least one town or city in the
 * land; the defence has no condition, so it is open without them too.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage to each town and city. Or defend 10.</summary>
public sealed class QuickenTheEarthsStrugglesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("1 Damage to each {Town}/{City}", () => DamageEach(land, 1, Town, City), when: () => land.NumberOfTownsAndCities > 0),
            Option("Defend 10", () => Defend(land, 10)));
    }
}
