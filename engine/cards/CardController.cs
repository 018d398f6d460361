using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class CardController(GameController? gameController, Card card) : BaseController(gameController)
{
    public Card Card { get; set; } = card;
    public override BaseModel? BaseModel => Card;
    public LocationController? OwnerLocationController => throw new NotImplementedException();
    public bool IsFlipped => throw new NotImplementedException();
    public bool IsFearCard => Card is FearCard;
    public bool IsTerrorLevelCard => Card is TerrorLevelCard;
    public bool IsPowerCard => this is PowerCardController;
    public bool IsInvaderCard => this is InvaderCardController;
    public bool IsBlightCard => this is BlightCardController;
    public bool IsMajorPowerCard => throw new NotImplementedException();
    public bool IsMinorPowerCard => throw new NotImplementedException();
    public PowerCardController? ToPowerCard() => this as PowerCardController;
    public InvaderCardController? ToInvaderCard() => this as InvaderCardController;
}
