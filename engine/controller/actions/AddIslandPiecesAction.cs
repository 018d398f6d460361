using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>New explorers, towns, cities or Zezir come onto the island.</summary>
public class AddIslandPiecesAction(GameController gameController, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations)
    : MovePiecesAction(gameController, source, pieceDestinations, isGather: false, isPush: false)
{
    public IEnumerable<IslandPieceController> IslandPiecesBeingAdded => PiecesBeingMoved.OfType<IslandPieceController>();

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        Journal.RecordAddIslandPiecesJournalEntry(
            SourceModel, [.. PieceMovements.Select(movement => ((IslandPiece)movement.Piece.Piece, movement.To.Location))]);
        yield return Run(base.AfterAction());
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"[{PieceMovements.ToCommaList(selectPredicate: movement => $"{movement.Piece.Title} is added to {movement.To.Title}")}]";
}
