using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player chooses a land with Zezir or next to at least 5: invaders do not ravage there.
/// II: The same, next to at least 3.
/// III: The same, next to at least 1.
/// </summary>
public sealed class TreadCarefullyFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerPreventsRavage(source, 5);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerPreventsRavage(source, 3);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerPreventsRavage(source, 1);
    }

    private static bool DoesLandHaveEnoughZezir(BaseController source, LandController land, int numberOfAdjacentZezirRequired) =>
        land.HasZezir || land.GetAdjacentLands(source).Sum(adjacent => adjacent.NumberOfZezir) >= numberOfAdjacentZezirRequired;

    private Handle EachPlayerPreventsRavage(BaseController source, int numberOfAdjacentZezirRequired) =>
        Run(Rules.EachPlayerSelectsLandAndPerformsAction(
            source,
            (_, land) => DoesLandHaveEnoughZezir(source, land, numberOfAdjacentZezirRequired),
            (prompt, _, land) => Rules.CreateCancelRavageStatusEffect(prompt, land),
            SelectLocationReason.PreventRavage,
            isOptional: false));
}
