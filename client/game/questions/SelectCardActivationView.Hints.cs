/*
 * Words the hint for a question about cards. GetHintText picks the sentence by the reason of the
 * question and fills in where the choices lie, from DescribePlaces, and, when a card is forgotten,
 * what else is at stake, from DescribeLoss. For a gain it asks AreCardsAside, so the hint depends
 * on whether the revealed cards are open; Step updates the display when that changes.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// What the player is told, with the places where the cards lie.
public partial class SelectCardActivationView
{
    public override string? GetHintText(Activation activation)
    {
        var selectCard = (SelectCardActivation)activation;
        string places = DescribePlaces(selectCard.CardChoices);

        switch (selectCard.SelectCardReason)
        {
            // No hint while the revealed cards are open, nor while they make room for a question
            // about forgetting.
            case SelectCardReason.GainPower: return AreCardsAside(selectCard) ? "Open the revealed cards and choose one to gain." : null;
            case SelectCardReason.ReclaimCard: return $"Click a card{places} to reclaim it.";
            case SelectCardReason.ForgetPower: return $"Click a card{places} to forget it for good.{DescribeLoss(selectCard)}";
            case SelectCardReason.GiftPower: return $"Click a card{places} to gift it to the other spirit.";
            case SelectCardReason.FlipCard: return "Click below to show the fear cards, then click a card to flip it.";
            default:
                Log.Warning("Unhandled SelectCardReason: " + selectCard.SelectCardReason);
                return "Click a card to select it.";
        }
    }

    /// <summary>One click does it, and nothing takes it back.</summary>
    private static string DescribeLoss(SelectCardActivation question)
    {
        string text = question.SourceGainPowerCardAction == null ? "" : " The new card can be forgotten, too.";
        return question.CardChoices.Any(static card => card.OwnerLocationController?.LocationType == LocationType.PlayArea) ? text + " A card in play takes its elements along." : text;
    }

    private static string DescribePlaces(IReadOnlyList<CardController> cards)
    {
        // The leading space belongs to the place: cards in hand alone give "Click a card in hand
        // to reclaim it.", and with no known place the sentence still reads "Click a card to
        // reclaim it."
        var places = new List<string>();
        AddIfAny(LocationType.Hand, "in hand");
        AddIfAny(LocationType.Discard, "in discard");
        AddIfAny(LocationType.PlayArea, "in play");
        return places.Count == 0 ? "" : " " + places.ToCommaList(useWordOr: true);

        void AddIfAny(LocationType type, string place)
        {
            if (cards.Any(card => card.OwnerLocationController?.LocationType == type))
                places.Add(place);
        }
    }
}
