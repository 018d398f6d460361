using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer or town from a land with disease.
/// II: Each player removes invaders worth up to 3 health from a land with disease, or 1 explorer from an inland land.
/// III: Each player removes invaders worth up to 5 health from a land with disease, or 1 explorer or town from an inland land.
/// </summary>
public sealed class FleeThePestilentLandFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Disease}", land => land.HasDiseases, Explorer, Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerRemovesHealth(source, 3, "lands with {Disease}", land => land.HasDiseases, orElse: RemoveFromInlandLand(source, Explorer));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerRemovesHealth(source, 5, "lands with {Disease}", land => land.HasDiseases, orElse: RemoveFromInlandLand(source, Explorer, Town));
    }

    /// <summary>On offer as long as there is such a piece: players before may have removed the last one.</summary>
    private Effect RemoveFromInlandLand(BaseController source, params PieceKind[] kinds)
    {
        string text = PieceKind.GetText(kinds);
        bool IsInlandInvader(PieceController piece) => PieceKind.IsAny(piece, kinds) && piece.IsInLand(land => land.IsInland(source));

        return new(
            GameController,
            $"Remove {text} from Inland land",
            () => RemovePieces(source, 1, IsInlandInvader, text),
            () => Rules.FindPieceControllerInPlay(IsInlandInvader) != null);
    }
}
