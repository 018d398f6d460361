/*
 * Records which pieces were destroyed and where, taking each place from the given pair, not from
 * the piece.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Pieces were destroyed, each in the place where it stood.</summary>
public sealed class DestroyPiecesJournalEntry(Game game, BaseModel? sourceModel, IEnumerable<(Piece Piece, Location Location)> destroyedPieces)
    : JournalEntry(game)
{
    /// <summary>
    /// The copy runs through the sequence once, so later changes to the caller's collection leave
    /// the entry alone.
    /// </summary>
    private readonly List<(Piece Piece, Location Location)> _destroys = destroyedPieces.ToList();

    public readonly BaseModel? SourceModel = sourceModel;

    public IReadOnlyList<(Piece Piece, Location Location)> Destroys => _destroys;

    public override string ToString() => $"[{nameof(DestroyPiecesJournalEntry)}: Destroys={Destroys.ToCommaList()}]";
}
