using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AddTokensAction(GameController g, BaseController? source, OrderedDictionary<PieceController, LocationController> pieceDestinations) : MovePiecesAction(g, source, pieceDestinations, false, false)
{
    public IEnumerable<TokenController> TokensBeingAdded => throw new NotImplementedException();
}
