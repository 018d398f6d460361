/*
 * Records one change of fear with its source, land and destroyed pieces. The pieces are copied
 * into a list of the entry's own, so later changes to the caller's collection do not reach it;
 * null stays null.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Fear was generated, or taken back.</summary>
public sealed class AdjustFearGeneratedJournalEntry(Game game, BaseModel? source, int amountOfFear, Land? targetLand, IEnumerable<Piece>? destroyedPieces)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    /// <summary>
    /// Stored with the sign it came with.
    /// </summary>
    public int AmountOfFearGenerated { get; } = amountOfFear;
    public Land? TargetLand { get; } = targetLand;

    /// <summary>The pieces whose end frightened the invaders.</summary>
    public List<Piece>? DestroyedPieces { get; } = destroyedPieces?.ToList();

    public override string ToString() =>
        $"[{nameof(AdjustFearGeneratedJournalEntry)}: Source={Source?.Title}, AmountOfFearGenerated={AmountOfFearGenerated}, "
        + $"TargetLand={TargetLand},DestroyedPieces={DestroyedPieces}]";
}
