using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player may gather 1 town into a coastal land.
/// II: Each player may gather 1 explorer or town into a coastal land. Defend 2 in all coastal lands.
/// III: Each player may gather up to 2 explorers or towns into a coastal land. Defend 4 in all coastal lands.
/// </summary>
public sealed class PlanForDepartureFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerGathersToCoast(source, 1, Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerGathersToCoast(source, 1, Explorer, Town);
        yield return Defend(source, FindCoastalLands(source), 2);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerGathersToCoast(source, 2, Explorer, Town);
        yield return Defend(source, FindCoastalLands(source), 4);
    }

    private Handle EachPlayerGathersToCoast(BaseController source, int most, params PieceKind[] kinds) =>
        Run(Rules.EachPlayerGathersIslandPieces(
            source,
            (_, _, piece) => PieceKind.IsAny(piece, kinds),
            minNumberOfPieces: 0,
            most,
            RuleActionType.FearAction,
            isOptional: true,
            eliminateOptions: false,
            (_, land) => land.IsCoastal(source),
            "Coastal lands"));

    private IEnumerable<LandController> FindCoastalLands(BaseController source) => Rules.FindLandControllers(source, land => land.IsCoastal(source));
}
