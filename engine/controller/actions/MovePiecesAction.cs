namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Moves several pieces at once, each to its own destination.</summary>
public class MovePiecesAction : MoveAction
{
    public MovePiecesAction(
        GameController gameController, BaseController? source, IEnumerable<PieceController> piecesToMove, LocationController destination, bool isGather, bool isPush)
        : this(gameController, source, piecesToMove.Select(piece => (piece, destination)), isGather, isPush)
    {
        IslandPiecesOutOfPlayAtStartOfAction = FindOutOfPlayIslandPiecesInAffectedLands();
    }

    public MovePiecesAction(
        GameController gameController, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations, bool isGather, bool isPush)
        : this(gameController, source, pieceDestinations.Select(entry => (entry.Key, entry.Value)), isGather, isPush)
    {
    }

    private MovePiecesAction(
        GameController gameController, BaseController? source, IEnumerable<(PieceController Piece, LocationController To)> moves, bool isGather, bool isPush)
        : base(gameController, source)
    {
        PieceMovements = [.. moves.Select(move => (move.Piece, move.Piece.OwnerLocationController, move.To))];
        IsGather = isGather;
        IsPush = isPush;
    }

    /// <summary>The origins are those of the moment in which the action was built.</summary>
    public List<(PieceController Piece, LocationController? From, LocationController To)> PieceMovements { get; private set; }
    public bool IsGather { get; }
    public bool IsPush { get; }

    /// <summary>These were out of play without this move and stay where they are. None for a move with a destination for each piece.</summary>
    public List<IslandPieceController>? IslandPiecesOutOfPlayAtStartOfAction { get; }

    public IEnumerable<PieceController> PiecesBeingMoved => PieceMovements.Select(movement => movement.Piece);
    public IEnumerable<LocationController?> PieceOrigins => PieceMovements.Select(movement => movement.From);
    public IEnumerable<LocationController> PieceDestinations => PieceMovements.Select(movement => movement.To);

    public override IEnumerable<(PieceController Piece, LandController From, LandController To)> MovementsBetweenLands =>
        PieceMovements
            .Where(movement => movement is { From: LandController, To: LandController })
            .Select(movement => (movement.Piece, (LandController)movement.From!, (LandController)movement.To));

    public LocationController? GetPieceOrigin(PieceController piece) => PieceMovements.Find(movement => movement.Piece == piece).From;

    public LocationController? GetPieceDestination(PieceController piece) => PieceMovements.Find(movement => movement.Piece == piece).To;

    public List<PieceController> GetPiecesWithOrigin(LocationController origin) =>
        [.. PieceMovements.Where(movement => movement.From == origin).Select(movement => movement.Piece)];

    public List<PieceController> GetPiecesWithDestination(LocationController destination) =>
        [.. PieceMovements.Where(movement => movement.To == destination).Select(movement => movement.Piece)];

    public List<PieceController> GetPiecesWithOriginAndDestination(LocationController origin, LocationController destination) =>
        [.. PieceMovements.Where(movement => movement.From == origin && movement.To == destination).Select(movement => movement.Piece)];

    /// <summary>For rules that hold pieces back before the move begins.</summary>
    public void RemovePiecesFromMove(IEnumerable<PieceController> pieces)
    {
        var staying = pieces.ToList();
        PieceMovements = [.. PieceMovements.Where(movement => !staying.Contains(movement.Piece))];
    }

    public List<IslandPieceController> FindOutOfPlayIslandPiecesInAffectedLands() => FindIslandPiecesOutOfPlay(PieceOrigins.Concat(PieceDestinations));

    public override void DoAction()
    {
        foreach (var (piece, _, destination) in PieceMovements)
            Place(piece, destination);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        yield return Run(Rules.ChangeMaxHealth(FindHealthChanges()));
        var outOfPlay = FindOutOfPlayIslandPiecesInAffectedLands();
        yield return Run(MoveToLegalLands(outOfPlay.Except(IslandPiecesOutOfPlayAtStartOfAction ?? [])));
    }

    public override bool ShouldSaveAfterAction() => (IsPush || IsGather) && IsCurrentState(StateType.SpiritPhase);

    public override bool DoesMovePieces(Func<PieceController, bool> criteria) => PiecesBeingMoved.Any(criteria);

    public override string ToFriendlyString(bool pastTense) =>
        $"[{PieceMovements.ToCommaList(selectPredicate: movement => $"{movement.Piece.Title} moves to {movement.To.Title}")}]";

    public override string ToString()
    {
        string movements = PieceMovements.ToCommaList(
            selectPredicate: movement => $"{movement.Piece.Identifier} ( {movement.From?.Identifier} => {movement.To.Identifier})");
        return $"[{GetType().Name}: PieceMovements=[{movements}]]";
    }

    private IEnumerable<(IslandPieceController Piece, int? Change)> FindHealthChanges()
    {
        foreach (var (piece, origin, destination) in PieceMovements)
            if (piece is IslandPieceController islandPiece)
                yield return (islandPiece, Rules.GetIslandPieceHealthAdjustmentsForMove(islandPiece, origin, destination));
    }
}
