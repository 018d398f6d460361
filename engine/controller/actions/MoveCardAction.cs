namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Puts one card on top of another stack.</summary>
public class MoveCardAction(
    GameController gameController, BaseController? source, CardController cardController, LocationController? toLocationController, MoveCardReason reason)
    : MoveAction(gameController, source)
{
    public CardController CardBeingMoved { get; } = cardController;
    public LocationController? ToLocationController { get; protected set; } = toLocationController;

    /// <summary>Where the card was when the action was built.</summary>
    public LocationController? FromLocationController { get; } = cardController.OwnerLocationController;
    public MoveCardReason MoveCardReason { get; } = reason;

    public override void DoAction() => ToLocationController?.Location.AddCard(CardBeingMoved.Card);

    /// <summary>A power card that leaves play loses what was changed about its power, and its spirit loses the elements.</summary>
    public override Routine AfterAction()
    {
        if (!IsSuccessful || CardBeingMoved is not PowerCardController card || !HasLeftPlay(FromLocationController, ToLocationController))
            yield break;

        yield return Do(Rules.ModifyPowers(this, [card.PowerController], resetPower: true));

        if (card.OwnerSpiritController is { } owner)
            yield return Do(Rules.LoseElements(this, owner, card.ElementTypes));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{CardBeingMoved.Title} {(pastTense ? "moved" : "moves")} to {ToLocationController?.Title}.";

    public override string ToString() =>
        $"[{GetType().Name}: CardBeingMoved={CardBeingMoved.Identifier}, To={ToLocationController?.Title ?? "null"}, From={FromLocationController?.Title ?? "null"}]";
}
