using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MoveCardAction(GameController g, BaseController? source, CardController cardController, LocationController? toLocationController, MoveCardReason reason) : MoveAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public CardController CardBeingMoved => cardController;
    public LocationController? ToLocationController { get; protected set; } = toLocationController;
    public LocationController? FromLocationController { get; } = cardController.OwnerLocationController;
    public MoveCardReason MoveCardReason => reason;
}
