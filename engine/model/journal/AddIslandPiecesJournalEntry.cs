namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Island pieces were added. The entry keeps the list that it is given: never touch it again.</summary>
public sealed class AddIslandPiecesJournalEntry(Game game, BaseModel? source, List<(IslandPiece Piece, Location Destination)> islandPieceAdditions)
    : JournalEntry(game)
{
    public readonly List<(IslandPiece Piece, Location Destination)> IslandPieceAdditions = islandPieceAdditions;

    public BaseModel? Source { get; } = source;
    public IEnumerable<IslandPiece> IslandPiecesAdded => IslandPieceAdditions.Select(addition => addition.Piece);
    public IEnumerable<Location> PieceDestinations => IslandPieceAdditions.Select(addition => addition.Destination);

    public override string ToString() =>
        $"[{nameof(AddIslandPiecesJournalEntry)}: Source={Source}, IslandPiecesAdded=[{IslandPiecesAdded.ToCommaList()}]]";
}
