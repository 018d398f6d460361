using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Defend 3 in all coastal lands.
/// II: Defend 6 in all coastal lands. Invaders do not build cities there.
/// III: Defend 9 in all coastal lands. Invaders do not build there.
/// </summary>
public sealed class OverseasTradeSeemsSaferFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return Do(GetDefendAction(source, 3));
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Do(GetDefendAction(source, 6));
        yield return PreventBuild(this, TargetType.Coastal, [IslandPieceType.City]);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Do(GetDefendAction(source, 9));
        yield return PreventBuild(this, TargetType.Coastal);
    }

    private DefendAction GetDefendAction(BaseController source, int amount) =>
        Rules.DefendLands(source, FindLandControllers(land => land.IsCoastal(this)).ToList(), amount);
}
