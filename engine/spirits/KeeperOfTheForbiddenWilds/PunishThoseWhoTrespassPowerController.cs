using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>
/// 2 sun: 2 damage, destroy 1 Zezir. 3 sun, 1 plant: 1 more damage for each pair of sun and plant. 4 sun, 2 plant: the damage may also go
/// to 1 other land with your presence.
/// </summary>
public sealed class PunishThoseWhoTrespassPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold(0))
            yield break;

        int damage = 2 + (Threshold(1) ? Math.Min(CountElements(ElementType.Sun), CountElements(ElementType.Plant)) : 0);
        var prompts = new List<SelectLocationActivation>();
        var otherLands = LandsOf(Owner).Where(other => other != land).ToList();

        if (Threshold(2) && otherLands.Count > 0)
            yield return Run(Rules.ActivateSelectLocation(this, Owner.ToArray(), otherLands, SelectLocationReason.DealDamage, prompts, isOptional: true));

        yield return DamageAcross(Rules.GetSelectedLand(prompts) is { } other ? [land, other] : [land], damage);
        yield return Destroy(land, 1, Zezir);
    }
}
