using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 6 fear. 20 damage. Destroy all Zezir and beasts. Add 1 blight. 3 fire, 2 air, 2 earth: destroy all invaders and add 1 wild. In each
/// adjacent land, 10 damage, destroy all Zezir and beasts, and add 1 blight if it has none.
/// </summary>
public sealed class VolcanicEruptionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(6);
        yield return Damage(20);
        yield return DestroyAll(land, Zezir, Beast);
        yield return Add(land, 1, Blight);

        if (!Threshold())
            yield break;

        yield return DestroyAll(land, Invader);
        yield return Add(land, 1, Wild);
        yield return InLands(null, Adjacent(land), SelectLocationReason.DealDamage, other => Run(BuryInAshes(other)), "adjacent lands");
    }

    private Routine BuryInAshes(LandController land)
    {
        yield return Damage(10);
        yield return DestroyAll(land, Zezir, Beast);

        if (!land.HasBlight)
            yield return Add(land, 1, Blight);
    }
}
