/*
 * Toggles a card and, for a blight card, brings in its blight and its immediate effect. DoAction
 * changes the model and notes the resulting side; AfterAction does the rest through further
 * actions. The save hooks depend on the kind of card: a blight card clears and saves after the
 * action, other cards clear before it.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Turns a card over. A blight card brings new blight and its effect with it.</summary>
public class FlipCardAction(GameController gameController, BaseController? source, CardController cardToFlip) : GameAction(gameController, source)
{
    public CardController CardBeingFlipped { get; } = cardToFlip;

    /// <summary>None until the card has been turned.</summary>
    public bool? FlippedValueAfterAction { get; private set; }

    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallAfterAction => true;

    public override void DoAction()
    {
        CardBeingFlipped.Card.SetFlipped(!CardBeingFlipped.IsFlipped);
        FlippedValueAfterAction = CardBeingFlipped.IsFlipped;
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful || CardBeingFlipped is not BlightCardController blightCard)
            yield break;

        // Without a number no blight is added. With 2 per player and three spirits, 2 * 3 = 6
        // pieces are asked for; -1 per player counts as 0.
        if (blightCard.BlightedIslandNumberPerPlayer is { } blightPerPlayer)
        {
            // Other rules may take away more than there is.
            var blight = Rules.CreateBlightPieceControllers(Math.Max(0, blightPerPlayer) * NumberOfSpirits);
            yield return Do(Rules.MovePieces(SourceController, blight, blightCard.BlightLocation));
        }

        // Comes after the move, so the effect is started with the new blight already dealt with.
        if (blightCard.ImplementsImmediateEffect)
            yield return Do(Rules.ResolveBlightCardEffect(this));
    }

    public override bool ShouldClearSavesBeforeAction() => !CardBeingFlipped.IsBlightCard;

    /// <summary>
    /// An invader card clears the saves before it turns but asks for no new one.
    /// </summary>
    public override bool ShouldSaveBeforeAction() => !CardBeingFlipped.IsBlightCard && !CardBeingFlipped.IsInvaderCard;

    public override bool ShouldClearSavesAfterAction() => CardBeingFlipped.IsBlightCard;

    public override bool ShouldSaveAfterAction() => CardBeingFlipped.IsBlightCard;

    public override string ToFriendlyString(bool pastTense)
    {
        if (!pastTense)
            return $"{CardBeingFlipped.Title} flips...";

        // Flipped means face-down. The value is null if the card hasn't been turned, and the side
        // is then left out.
        string side = FlippedValueAfterAction switch
        {
            true => " face-down",
            false => " face-up",
            null => "",
        };
        return $"{CardBeingFlipped.Title} flipped{side}.";
    }
}
