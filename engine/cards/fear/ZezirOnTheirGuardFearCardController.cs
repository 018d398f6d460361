using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: In each land with Zezir, defend 1 per Zezir.
/// II: In each land with Zezir, defend 1, and 1 more per Zezir.
/// III: In each land with Zezir, defend 2 per Zezir.
/// </summary>
public sealed class ZezirOnTheirGuardFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return LetZezirDefend(amount: 0, perZezir: 1);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return LetZezirDefend(amount: 1, perZezir: 1);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return LetZezirDefend(amount: 0, perZezir: 2);
    }

    private Handle LetZezirDefend(int amount, int perZezir) =>
        Run(Rules.CreateDefendStatusEffect(this, amount, perZezir, [PieceType.IslandPiece], [IslandPieceType.Zezir], spiritsWithPiecesThatDefend: null));
}
