using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 2 fear. Add 1 beast. Gather up to 1 beast. 1 damage per beast. Push up to 2 beasts. 3 animal, 2 sun: in 1 adjacent land without blight, 1 damage
/// and 1 per beast.
/// </summary>
public sealed class TigersHuntingPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Add(land, 1, Beast);
        yield return GatherUpTo(land, 1, Beast);
        yield return Damage(land.NumberOfBeasts);
        yield return PushUpTo(land, 2, Beast);

        if (Threshold() && Adjacent(land).Where(other => !other.HasBlight).ToList() is { Count: > 0 } lands)
            yield return InLands(1, lands, SelectLocationReason.DealDamage, other => Damage(other.NumberOfBeasts + 1), decider: Owner);
    }
}
