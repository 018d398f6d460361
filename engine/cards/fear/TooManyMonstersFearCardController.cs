using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer or town from a land with beasts.
/// II: Each player chooses a land with or next to beasts and removes 1 explorer; with beasts there, also 1 town.
/// III: Each player chooses a land with or next to beasts and removes 1 explorer or town; with beasts there, 2 explorers and 2 towns instead.
/// </summary>
public sealed class TooManyMonstersFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Beast}", land => land.HasBeasts, Explorer, Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerFreesLandNearBeasts(source, explorersIfBeast: 1, townsIfBeasts: 1, townsIfNoBeasts: false);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerFreesLandNearBeasts(source, explorersIfBeast: 2, townsIfBeasts: 2, townsIfNoBeasts: true);
    }

    private Handle EachPlayerFreesLandNearBeasts(BaseController source, int explorersIfBeast, int townsIfBeasts, bool townsIfNoBeasts) =>
        EachPlayerChoosesLand(
            source,
            "{Explorer}/{Town} in lands with or adjacent to lands with {Beast}",
            land => land.HasBeasts || land.GetAdjacentLands(source).Any(adjacent => adjacent.HasBeasts),
            SelectLocationReason.RemovingInvaders,
            (landSource, _, land) => RemoveInvadersResponse(landSource, land, explorersIfBeast, townsIfBeasts, townsIfNoBeasts));

    private Routine RemoveInvadersResponse(BaseController source, LandController land, int explorersIfBeast, int townsIfBeasts, bool townsIfNoBeasts)
    {
        if (land.HasBeasts)
        {
            yield return Remove(source, land, explorersIfBeast, Explorer);
            yield return Remove(source, land, townsIfBeasts, Town);
        }
        else if (townsIfNoBeasts)
        {
            yield return Remove(source, land, 1, Explorer, Town);
        }
        else
        {
            yield return Remove(source, land, 1, Explorer);
        }
    }

    private Handle Remove(BaseController source, LandController land, int number, params PieceKind[] kinds) =>
        Run(RemovePieces(source, number, piece => PieceKind.IsAny(piece, kinds) && piece.IsInLand(land), PieceKind.GetText(kinds)));
}
