using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player may push up to 2 explorers from an inland land.
/// II: Each player may push up to 3 explorers or towns from an inland land.
/// III: Each player may push any number of explorers and towns from one land.
/// </summary>
public sealed class RetreatFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerPushes(source, "inland lands with {Explorer}", land => land.IsInland(source), 0, 2, Explorer);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerPushes(source, "inland lands with {Explorer}/{Town}", land => land.IsInland(source), 0, 3, Explorer, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerPushes(source, "lands with {Explorer}/{Town}", _ => true, null, null, Explorer, Town);
    }

    private Handle EachPlayerPushes(BaseController source, string lands, Func<LandController, bool> where, int? least, int? most, params PieceKind[] kinds) =>
        Run(Rules.EachPlayerPushesIslandPieces(
            source,
            (_, piece) => PieceKind.IsAny(piece, kinds),
            least,
            most,
            RuleActionType.FearAction,
            isOptional: true,
            eliminateOptions: false,
            (_, land) => where(land),
            pushToLandCriteria: null,
            lands));
}
