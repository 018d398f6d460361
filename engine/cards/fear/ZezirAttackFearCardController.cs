using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer from a land with Zezir.
/// II: Each player chooses a different land with Zezir: 1 damage per Zezir.
/// III: Each player gathers 1 Zezir into a land with a town or city. Then 2 damage per Zezir there.
/// </summary>
public sealed class ZezirAttackFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Zezir}", land => land.HasZezir, Explorer);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerDealsDamageInLand(
            source, land => land.HasZezir, land => land.NumberOfZezir, isOptional: false, damageSources: null, RuleActionType.FearAction));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerChoosesLand(
            source, "lands with {Town}/{City}", land => land.NumberOfTownsAndCities > 0, SelectLocationReason.GatherAndDamage, GatherAndDamageResponse);
    }

    private Routine GatherAndDamageResponse(BaseController source, SpiritController spirit, LandController land)
    {
        yield return Run(Rules.ActivateGather(source, spirit, land, piece => piece.IsZezir, 1, 1));
        yield return Run(Rules.DistributeDamage(source, [spirit], 2 * land.NumberOfZezir, land));
    }
}
