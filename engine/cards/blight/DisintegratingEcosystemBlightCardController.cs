/*
 * When the card turns over, has a beast picked on each board, and answers each pick by destroying
 * that beast and adding one to a land of the same board. The second step hangs on the first, so a
 * board where no beast is picked gains none.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>At once: on each board destroy 1 beast, then add 1 beast to a land with a town or city.</summary>
public sealed class DisintegratingEcosystemBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool ImplementsImmediateEffect => true;

    public override Routine ImmediateEffect()
    {
        yield return OnEachBoard(piece => piece.IsBeast, SelectPieceReason.DestroyPiece, "{Beast}", DestroyAndAddResponse);
    }

    private Routine DestroyAndAddResponse(BaseController source, PieceController piece)
    {
        // Read before the piece is destroyed, while it still stands in a land. The land criterion
        // below needs the board after the beast is gone.
        var board = piece.OwnerLandController!.OwnerBoard;
        yield return Do(Rules.DestroyPiece(source, piece));
        yield return Run(Rules.SelectLocationsAndDoAction(
            source,
            location => location is LandController { NumberOfTownsAndCities: > 0 } land && land.OwnerBoard == board,
            (_, land) => Rules.DoAction(Rules.AddTokens(source, TokenType.Beast, [land], 1)),
            SelectLocationReason.AddingBeast,
            numberOfLocations: 1,
            eliminateOptions: true,
            criteriaDescription: "lands with {Town}/{City}"));
    }
}
