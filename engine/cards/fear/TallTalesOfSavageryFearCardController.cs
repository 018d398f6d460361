using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer from a land with Zezir.
/// II: Each player removes 2 explorers or 1 town from a land with Zezir.
/// III: Remove 2 explorers or 1 town from each land with Zezir. Then remove 1 city from each land with at least 2 Zezir.
/// </summary>
public sealed class TallTalesOfSavageryFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Explorer} and {Zezir}", land => land.HasZezir, Explorer);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerRemovesIslandPieces(
            source,
            (_, piece) => piece.IsExplorer || piece.IsTown,
            numbersOfTypesToRemove: new Dictionary<IslandPieceType, int> { [IslandPieceType.Explorer] = 2, [IslandPieceType.Town] = 1 },
            ruleActionType: RuleActionType.FearAction,
            landCriteria: (_, land) => land.HasZezir,
            landCriteriaDescription: "lands with {Explorer}/{Town} and {Zezir}",
            pieceCriteriaDescription: "{Explorer}/{Town}"));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        // The list is fixed up front, but each land's conditions are read only when its loop
        // reaches it, so they reflect removals already made.
        var lands = FindLandControllers().ToList();

        foreach (var land in lands)
            if (land.HasZezir && land.HasInvaders(explorers: true, towns: true))
                yield return Run(Rules.PerformRuleAction(source, ruleAction => Level3RemoveExplorerTown(ruleAction, land), RuleActionType.FearAction));

        foreach (var land in lands)
            if (land.NumberOfZezir > 1 && land.HasCities)
                yield return Run(Rules.PerformRuleAction(source, ruleAction => Level3RemoveCity(ruleAction, land), RuleActionType.FearAction));
    }

    /// <summary>
    /// The first piece picked decides the rest, since the list receives what was removed. With 3
    /// explorers and 1 town, picking an explorer takes a second one too, leaving 1 explorer and the
    /// town; picking the town ends it. A lone explorer goes by itself.
    /// </summary>
    private Routine Level3RemoveExplorerTown(BaseController source, LandController land)
    {
        var removed = new List<PieceController>();
        yield return Run(RemovePieces(source, 1, piece => (piece.IsExplorer || piece.IsTown) && piece.IsInLand(land), "{Explorer}/{Town}", removed));

        if (removed is [{ IsExplorer: true }] && land.Explorers.FirstOrDefault() is { } second)
            yield return Do(Rules.RemoveIslandPieces(source, [second]));
    }

    private Routine Level3RemoveCity(BaseController source, LandController land)
    {
        // Must not be empty, because cities[0] is the fallback below; the caller checks HasCities
        // first.
        var cities = land.Cities.ToList();
        var prompts = new List<SelectPieceActivation>();

        // Players are asked only when the cities differ; otherwise no prompt is recorded and the
        // first city is taken.
        if (!Rules.AreAllPiecesTheSame(cities))
            yield return Run(Rules.ActivateSelectPiece(source, SpiritControllers, cities, SelectPieceReason.RemovePiece, prompts));

        yield return Do(Rules.RemoveIslandPieces(source, [Rules.GetSelectedPiece(prompts) ?? cities[0]]));
    }
}
