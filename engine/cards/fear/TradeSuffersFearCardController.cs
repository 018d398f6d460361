using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Invaders do not build in lands with cities.
/// II: Each player may replace 1 town with 1 explorer in a coastal land.
/// III: Each player may replace 1 city with 1 town, or 1 town with 1 explorer, in a coastal land.
/// </summary>
public sealed class TradeSuffersFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => GameController?.TerrorLevel > 1;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return PreventBuild(this, TargetType.LandWithCity, [IslandPieceType.Town, IslandPieceType.City]);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerReplacesOne(source, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerReplacesOne(source, Town, City);
    }

    /// <summary>By the next smaller kind.</summary>
    private Handle EachPlayerReplacesOne(BaseController source, params PieceKind[] kinds) =>
        Run(Rules.EachPlayerReplacesIslandPieces(
            source,
            (_, piece) => PieceKind.IsAny(piece, kinds),
            numberOfPieces: 1,
            piece => piece.IsCity ? IslandPieceType.Town : IslandPieceType.Explorer,
            _ => 1,
            isOptional: true,
            RuleActionType.FearAction,
            land => land.IsCoastal(this),
            $"coastal lands with {PieceKind.GetText(kinds)}",
            PieceKind.GetText(kinds)));
}
