using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RemoveBlightAction(GameController g, BaseController? source, LandController land, IEnumerable<BlightPieceController> blightToRemove) : MovePiecesAction(g, source, blightToRemove, g.BlightCardController!.BlightLocation, false, false)
{
    public LandController LandRemovingBlight => land;
    public int AmountOfBlight => throw new NotImplementedException();
}
