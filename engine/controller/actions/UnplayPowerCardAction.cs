using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit takes back a card that it has just played, and everything it paid for it.</summary>
public class UnplayPowerCardAction(GameController gameController, BaseController? source, SpiritController spirit, PowerCardController powerCard)
    : GameAction(gameController, source)
{
    public SpiritController SpiritController { get; } = spirit;
    public PowerCardController PowerCardController { get; } = powerCard;

    public override bool ShouldSaveAfterAction() => IsCurrentState(StateType.SpiritPhase);

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritController.Title} {(pastTense ? "unplayed" : "unplays")} {PowerCardController.Title}!";

    public override Routine DoActionRoutine()
    {
        int cost = PowerCardController.EnergyCost;
        yield return Do(cost < 0
            ? Rules.PayEnergy(this, SpiritController, -cost)
            : Rules.GainEnergy(this, SpiritController, cost));

        // The elements of the card go with it: leaving the play area takes them away.
        yield return Do(Rules.MoveCard(this, PowerCardController, SpiritController.Hand, MoveCardReason.UnplayingPowerCard));

        if (PlayPowerCardAction.AreCardPlaysCounted(Rules))
            yield return Do(Rules.AdjustCardPlays(this, SpiritController, 1));

        SetJournalIndex(Journal.RecordPlayPowerCardJournalEntry(SpiritController.Spirit, PowerCardController.PowerCard!, wasCardUnplayed: true));
    }
}
