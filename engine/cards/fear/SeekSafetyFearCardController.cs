using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player may push 1 explorer into a land with more towns and cities than its own.
/// II: Each player may gather 1 explorer into a land with a town or city, or 1 town into a land with a city.
/// III: Each player may remove invaders worth up to 3 health from a land without city.
/// </summary>
public sealed class SeekSafetyFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerPushesIslandPieces(
            source,
            (_, piece) => piece.IsExplorer,
            minNumberOfPieces: 0,
            maxNumberOfPieces: 1,
            RuleActionType.FearAction,
            isOptional: true,
            eliminateOptions: false,
            (_, land) => land.GetAdjacentLands(source).Any(adjacent => IsSafer(land, adjacent)),
            (_, land, destination) => IsSafer(land, destination),
            "lands with {Explorer} adjacent to a land with more {Town}/{City}"));
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerGathersIslandPieces(
            source,
            (_, land, piece) => piece.IsExplorer || (piece.IsTown && land.HasCities),
            minNumberOfPieces: 0,
            maxNumberOfPieces: 1,
            RuleActionType.FearAction,
            isOptional: true,
            eliminateOptions: false,
            (_, land) => land.NumberOfTownsAndCities > 0,
            "lands with {Explorer} adjacent to a land with {Town}/{City} or with {Town} adjacent to a land with {City}"));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerRemovesHealth(
            source, 3, "lands with Invaders and without {City}", land => !land.HasCities, "Invaders with enough health", isOptional: true);
    }

    private static bool IsSafer(LandController land, LandController destination) => destination.NumberOfTownsAndCities > land.NumberOfTownsAndCities;
}
