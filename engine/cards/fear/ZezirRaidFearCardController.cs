using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player chooses a different land with Zezir: 1 damage there.
/// II: The same, 1 damage per Zezir.
/// III: The same, 2 damage per Zezir.
/// </summary>
public sealed class ZezirRaidFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerLetsZezirAttack(source, _ => 1);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerLetsZezirAttack(source, land => land.NumberOfZezir);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerLetsZezirAttack(source, land => 2 * land.NumberOfZezir);
    }

    private Handle EachPlayerLetsZezirAttack(BaseController source, Func<LandController, int> damage) =>
        Run(Rules.EachPlayerDealsDamageInLand(source, land => land.HasZezir, damage, isOptional: false, land => land.Zezir, RuleActionType.FearAction));
}
