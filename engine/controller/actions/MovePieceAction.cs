/*
 * Moves one piece, then settles what the change of place brings about: a different maximum health,
 * and island pieces that are no longer in play at either end. The origin is read at construction
 * because AfterAction needs it once the piece has moved. Health comes first, so the search for
 * pieces out of play sees the state after any deaths.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Moves one piece.</summary>
public class MovePieceAction(GameController gameController, BaseController? source, PieceController pieceController, LocationController? toLocationController)
    : MoveAction(gameController, source)
{
    public PieceController PieceBeingMoved { get; } = pieceController;
    public LocationController? ToLocationController { get; } = toLocationController;

    /// <summary>Where the piece was when the action was built.</summary>
    public LocationController? FromLocationController { get; } = pieceController.OwnerLocationController;

    /// <summary>
    /// Empty unless both ends are lands.
    /// </summary>
    public override IEnumerable<(PieceController Piece, LandController From, LandController To)> MovementsBetweenLands =>
        FromLocationController is LandController from && ToLocationController is LandController to ? [(PieceBeingMoved, from, to)] : [];

    public override void DoAction()
    {
        if (ToLocationController != null)
            Place(PieceBeingMoved, ToLocationController);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        // The pattern rejects null as well as 0, so no health action runs without a real change.
        if (PieceBeingMoved is IslandPieceController islandPiece
            && Rules.GetIslandPieceHealthAdjustmentsForMove(islandPiece, FromLocationController, ToLocationController) is { } change and not 0)
            yield return Do(Rules.ModifyMaxHealth(null, [islandPiece], change));

        // Both ends are searched, since the move can affect pieces left behind as well as those at
        // the destination; a null location is skipped.
        yield return Run(MoveToLegalLands(FindIslandPiecesOutOfPlay([FromLocationController, ToLocationController])));
    }

    public override bool DoesMovePieces(Func<PieceController, bool> criteria) => criteria(PieceBeingMoved);

    public override string ToFriendlyString(bool pastTense) =>
        $"{PieceBeingMoved.Title} {(pastTense ? "moved" : "moves")} to {ToLocationController?.Title}.";

    public override string ToString() =>
        $"[{GetType().Name}: PieceBeingMoved={PieceBeingMoved.Identifier}, To={ToLocationController?.Title ?? "null"}, From={FromLocationController?.Title ?? "null"}]";
}
