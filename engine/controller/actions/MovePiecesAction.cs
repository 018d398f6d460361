using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MovePiecesAction : MoveAction
{
    public MovePiecesAction(GameController g, BaseController? source, IEnumerable<PieceController> piecesToMove, LocationController destination, bool isGather, bool isPush) : base(g, source) { }
    public MovePiecesAction(GameController g, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations, bool isGather, bool isPush) : base(g, source) { }
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public List<(PieceController Piece, LocationController? From, LocationController To)> PieceMovements { get; }
    public bool IsGather { get; }
    public bool IsPush { get; }
    public List<IslandPieceController>? IslandPiecesOutOfPlayAtStartOfAction { get; }
    public IEnumerable<PieceController> PiecesBeingMoved => throw new NotImplementedException();
    public IEnumerable<LocationController?> PieceOrigins => throw new NotImplementedException();
    public IEnumerable<LocationController> PieceDestinations => throw new NotImplementedException();
    public LocationController? GetPieceOrigin(PieceController piece) => throw new NotImplementedException();
    public LocationController? GetPieceDestination(PieceController piece) => throw new NotImplementedException();
    public List<PieceController> GetPiecesWithOrigin(LocationController origin) => throw new NotImplementedException();
    public List<PieceController> GetPiecesWithDestination(LocationController destination) => throw new NotImplementedException();
    public List<PieceController> GetPiecesWithOriginAndDestination(LocationController origin, LocationController destination) => throw new NotImplementedException();
    public void RemovePiecesFromMove(IEnumerable<PieceController> pieces) => throw new NotImplementedException();
    public List<IslandPieceController> FindOutOfPlayIslandPiecesInAffectedLands() => throw new NotImplementedException();
}
