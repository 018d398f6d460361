using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit takes a power card into its hand, perhaps in exchange for another.</summary>
public class GainPowerCardAction(
    GameController gameController,
    BaseController? source,
    SpiritController spirit,
    PowerCardController? powerCardToGain,
    LocationController? powerDeckGainedFrom,
    IEnumerable<PowerCardController>? powerCardsNotGained,
    bool forgetIfMajorPower)
    : GameAction(gameController, source)
{
    public SpiritController SpiritGainingPowerCard { get; } = spirit;
    public PowerCardController? PowerCardBeingGained { get; } = powerCardToGain;
    public PowerCardController? PowerCardForgotten { get; private set; }

    /// <summary>The other cards of the choice. They are moved by whoever offered them.</summary>
    public IReadOnlyList<PowerCardController> PowerCardsNotGained { get; } = [.. powerCardsNotGained ?? []];
    public bool ForgetIfMajorPower { get; } = forgetIfMajorPower;
    public LocationController? PowerDeckToGainFrom { get; } = powerDeckGainedFrom;
    public bool IsGainingFromPowerProgressionDeck => PowerDeckToGainFrom is { IsProgressionDeck: true };

    public override Routine DoActionRoutine()
    {
        if (PowerCardBeingGained is not { PowerCard: { } model } card)
            yield break;

        KeepInitialOwner(card);
        yield return Do(Rules.MoveCard(this, card, SpiritGainingPowerCard.Hand, MoveCardReason.GainingPowerCard));
        model.SetOwnerSpirit(SpiritGainingPowerCard.Spirit);

        if (ForgetIfMajorPower && card.IsMajorPowerCard)
        {
            var forgotten = new List<ForgetPowerCardAction>();
            yield return Run(Rules.SelectAndForgetPower(this, SpiritGainingPowerCard, forgotten));
            PowerCardForgotten = forgotten.FirstOrDefault()?.PowerCardBeingForgotten;
        }

        SetJournalIndex(Journal.RecordGainPowerCardJournalEntry(
            model, SpiritGainingPowerCard.Spirit, PowerDeckToGainFrom?.Location, PowerCardForgotten?.PowerCard));
    }

    /// <summary>Straight from the deck, nobody has seen it before, and what has been seen can't be taken back.</summary>
    public override bool ShouldClearSavesBeforeAction() => PowerCardBeingGained?.OwnerLocationController is { IsMajorPowerDeck: true } or { IsMinorPowerDeck: true };

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritGainingPowerCard.Title} {(pastTense ? "gained" : "gains")} the {PowerCardBeingGained?.Title} power card!";

    /// <summary>The rules of a unique power are found by the spirit that had it first, whoever holds the card.</summary>
    private static void KeepInitialOwner(PowerCardController card)
    {
        if (card.IsUnique && card.PowerController.GetPropertyString(Constants.UniquePowerCardInitialOwner) == null)
            card.PowerController.SetPropertyString(Constants.UniquePowerCardInitialOwner, card.OwnerSpiritController?.Identifier);
    }
}
