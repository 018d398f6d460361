using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AddIslandPiecesAction(GameController g, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations) : MovePiecesAction(g, source, pieceDestinations, false, false)
{
    public IEnumerable<IslandPieceController> IslandPiecesBeingAdded => throw new NotImplementedException();
}
