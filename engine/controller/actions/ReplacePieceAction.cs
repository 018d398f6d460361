/*
 * Swaps one piece for others in a single move and then hands the old piece's damage to the
 * newcomers. FindDestinations sends the old piece out of the game and the replacements to where it
 * stood. The damage has to be noted first and dealt last, when the replacements are in place.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Other pieces take the place of one piece, and its damage with it.</summary>
public class ReplacePieceAction(GameController gameController, BaseController? source, PieceController pieceToReplace, IEnumerable<PieceController> replacementPieces)
    : GameAction(gameController, source)
{
    public PieceController PieceBeingReplaced { get; } = pieceToReplace;
    public IReadOnlyList<PieceController> ReplacementPieces { get; } = [.. replacementPieces];

    public override Routine DoActionRoutine()
    {
        // Read before the piece leaves. A piece that isn't an island piece counts as 0 damage, and
        // the last step is then skipped.
        int damage = PieceBeingReplaced.ToIslandPiece()?.DamageTaken ?? 0;
        yield return Do(Rules.MovePieces(this, FindDestinations()));

        // Only replacements that are island pieces can take the damage. With 2 damage on the old
        // piece, 2 is the total handed over for all of them, not 2 for each.
        if (damage > 0)
            yield return Run(Rules.DistributeDamage(
                this, damageSources: null, damage, directDamageTargets: ReplacementPieces.OfType<IslandPieceController>(), setDamageInstead: true));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{PieceBeingReplaced.Title} is {(pastTense ? "replaced" : "replacing")} by {ReplacementPieces.ToCommaList(selectPredicate: piece => piece.Title)}.";

    private OrderedDictionary<PieceController, LocationController> FindDestinations()
    {
        // Without a place there is nowhere to put the replacements, so the old piece is then the
        // only entry.
        var place = PieceBeingReplaced.OwnerLocationController;
        var destinations = new OrderedDictionary<PieceController, LocationController> { [PieceBeingReplaced] = Rules.OutOfGame };

        if (place != null)
            foreach (var piece in ReplacementPieces)
                destinations[piece] = place;

        return destinations;
    }
}
