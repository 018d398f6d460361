namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>New tokens come into lands, strife onto invaders.</summary>
public class AddTokensAction(GameController gameController, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations)
    : MovePiecesAction(gameController, source, pieceDestinations, isGather: false, isPush: false)
{
    public IEnumerable<TokenController> TokensBeingAdded => PiecesBeingMoved.OfType<TokenController>();

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        yield return Run(base.AfterAction());

        var strifeByPiece = TokensBeingAdded
            .Where(token => token.IsStrife)
            .Select(token => token.OwnerLocationController?.Owner)
            .OfType<IslandPieceController>()
            .CountBy(piece => piece);
        yield return Run(Rules.ChangeMaxHealth(strifeByPiece.Select(
            entry => (entry.Key, Rules.GetIslandPieceHealthAdjustmentsForHandlingTokens(entry.Key, entry.Value, strifeRemoved: 0)))));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"[{PieceMovements.ToCommaList(selectPredicate: movement => $"{movement.Piece.Title} is added to {GetDestinationTitle(movement.To)}")}]";

    /// <summary>Strife is added to an invader, not to the location that holds its tokens.</summary>
    private static string? GetDestinationTitle(LocationController destination) =>
        destination.IsTokenLocation ? destination.Owner?.Title : destination.Title;
}
