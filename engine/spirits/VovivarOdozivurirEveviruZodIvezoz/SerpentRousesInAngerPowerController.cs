using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>
/// 1 damage to towns and cities for each pair of fire and earth. For each 2 moon and 2 earth: 2 fear, push up to 1 town.
/// 3 moon, 4 fire, 4 earth and 7 energy: in each land with or next to its presence, 1 damage for each presence there and adjacent.
/// </summary>
public sealed class SerpentRousesInAngerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int earth = CountElements(ElementType.Earth);

        if (Threshold(0))
        {
            int damage = Math.Min(CountElements(ElementType.Fire), earth);
            yield return DamageFew(damage, damage, land, Town, City);
        }

        if (Threshold(1))
        {
            int pairs = Math.Min(CountElements(ElementType.Moon) / 2, earth / 2);
            yield return Fear(2 * pairs);
            yield return PushUpTo(land, pairs, Town);
        }

        if (!Threshold(2) || !Now.ShouldSpendEnergy || Owner.Energy < Cost)
            yield break;

        yield return PayEnergy(Owner, Cost);
        yield return Run(ShakeTheIsland());
    }

    private int Cost => PowerElementOptions[2].CostEnergy;

    /// <summary>The player may skip the question for the order.</summary>
    private Routine ShakeTheIsland()
    {
        var lands = FindLandControllers(land => CountPresenceAround(land) > 0).ToList();
        yield return Run(Rules.SelectLocationsAndDoAction(
            Now.Source,
            location => location is LandController land && lands.Contains(land),
            (prompt, land) => Rules.PerformRuleAction(prompt, source => DealDamageInLand(source, (LandController)land), RuleActionType.SpiritAction),
            SelectLocationReason.DealDamage,
            numberOfLocations: lands.Count,
            eliminateOptions: true,
            skipToAutoResolve: true,
            criteriaDescription: "lands with or adjacent to {Presence}"));
    }

    private Routine DealDamageInLand(BaseController source, LandController land) => Rules.DistributeDamage(source, [this], CountPresenceAround(land), land);

    private int CountPresenceAround(LandController land) =>
        Adjacent(land).Prepend(land).Sum(near => near.PresenceOfSpirit(Owner, forPowerTargeting: false, inPlayOnly: true));
}
