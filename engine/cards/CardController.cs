/*
 * Ties a card model to the rules engine and answers what kind of card it is. Fear and terror-level
 * cards are recognised by a flag of the model, the other kinds by the class of the controller.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of a card. A card that is only shown has them, too, without a game around it.</summary>
public abstract class CardController(GameController? gameController, Card card) : BaseController(gameController)
{
    /// <summary>
    /// Derived controllers cast this to their own card type on each access, so a replacement must
    /// be of the same type or those casts throw.
    /// </summary>
    public Card Card { get; set; } = card;
    public override BaseModel? BaseModel => Card;

    /// <summary>
    /// Null when the card is only shown, since there is no game in which to look up the location.
    /// </summary>
    public LocationController? OwnerLocationController => GameController?.FindLocationController(Card.OwnerLocation);
    public bool IsFlipped => Card.IsFlipped;

    public bool IsFearCard => Card.IsFearCard;
    public bool IsTerrorLevelCard => Card.IsTerrorLevelCard;
    public bool IsPowerCard => this is PowerCardController;
    public bool IsInvaderCard => this is InvaderCardController;
    public bool IsBlightCard => this is BlightCardController;
    public bool IsMajorPowerCard => this is PowerCardController { IsMajor: true };
    public bool IsMinorPowerCard => this is PowerCardController { IsMinor: true };

    public PowerCardController? ToPowerCard() => this as PowerCardController;

    public InvaderCardController? ToInvaderCard() => this as InvaderCardController;
}
