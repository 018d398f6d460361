/*
 * Sends a fixed list of island pieces out of the game as an ordinary move, not through a destroy
 * action.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Island pieces return to the supply without being destroyed, so nobody fears anything.</summary>
public class RemoveIslandPiecesAction(GameController gameController, BaseController? source, IEnumerable<PieceController> islandPiecesBeingRemoved)
    : GameAction(gameController, source)
{
    /// <summary>
    /// Copied when the action is built, so a query over a land's pieces can't give another result
    /// once they start to leave.
    /// </summary>
    public IReadOnlyList<PieceController> IslandPiecesBeingRemoved { get; } = [.. islandPiecesBeingRemoved];

    public override Routine DoActionRoutine()
    {
        yield return Do(Rules.MovePieces(this, IslandPiecesBeingRemoved, Rules.OutOfGame));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{IslandPiecesBeingRemoved.ToCommaList(selectPredicate: piece => piece.Identifier)} {(pastTense ? "are removed" : "are being removed")}.";
}
