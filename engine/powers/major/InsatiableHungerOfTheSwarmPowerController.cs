using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Add 1 blight and 2 beasts. Gather up to 2 beasts. 1 fear, 2 damage and 2 damage to Zezir per beast. Destroy 1 beast. 3 air, 2 animal, 1
/// plant: repeat this power on an adjacent land.
/// </summary>
public sealed class InsatiableHungerOfTheSwarmPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Add(land, 1, Blight);
        yield return Add(land, 2, Beast);
        yield return GatherUpTo(land, 2, Beast);

        int beasts = land.NumberOfBeasts;
        yield return Fear(beasts);
        yield return Damage(2 * beasts);
        yield return Damage(2 * beasts, land, Zezir);
        yield return Destroy(land, 1, Beast);

        if (Threshold())
            yield return RepeatThis(on: Adjacent(land));
    }
}
