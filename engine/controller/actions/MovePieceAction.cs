using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MovePieceAction(GameController g, BaseController? source, PieceController pieceController, LocationController? toLocationController) : MoveAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public PieceController PieceBeingMoved => pieceController;
    public LocationController? ToLocationController => toLocationController;
    public LocationController? FromLocationController { get; } = pieceController.OwnerLocationController;
}
