using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player adds 1 strife in a land with Zezir.
/// II: The same. This turn invaders have 1 health less per strife, but at least 1.
/// III: The same as I. Then 1 damage per Zezir in each land with strife and Zezir.
/// </summary>
public sealed class ZezirThreatenFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerAddsStrife(source, "lands with {Zezir} and Invaders", land => land.HasZezir && land.HasInvaders());
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return WeakenInvadersWithStrife(source);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return Run(Rules.SelectLocationsAndDoAction(
            source,
            location => location is LandController { HasZezir: true, NumberOfStrifes: > 0 },
            (landSource, land) => Rules.DistributeDamage(landSource, damageSources: null, land.NumberOfZezir, land.ToLand()),
            SelectLocationReason.DealDamage,
            eliminateOptions: true,
            criteriaDescription: "lands with {Strife} and {Zezir}"));
    }
}
