using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit plays a card from its hand: it pays the card, gains its elements and may use its power this turn.</summary>
public class PlayPowerCardAction(
    GameController gameController, BaseController? source, SpiritController spirit, PowerCardController powerCard, int? overrideCost)
    : GameAction(gameController, source)
{
    public SpiritController SpiritController { get; } = spirit;
    public PowerCardController PowerCardController { get; } = powerCard;

    /// <summary>Below 0 the card gives energy.</summary>
    public int PowerEnergyCost => overrideCost ?? PowerCardController.EnergyCost;

    /// <summary>Cards that a power lets a spirit play later in the turn come on top.</summary>
    public static bool AreCardPlaysCounted(GameController gameController) =>
        gameController.IsCurrentState(StateType.SpiritPhase) || gameController.IsCurrentState(StateType.PlayPayPower);

    public override bool ShouldSaveAfterAction() => IsCurrentState(StateType.SpiritPhase);

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritController.Title} {(pastTense ? "played" : "plays")} {PowerCardController.Title}!";

    public override Routine DoActionRoutine()
    {
        int cost = PowerEnergyCost;
        yield return Do(cost < 0
            ? Rules.GainEnergy(this, SpiritController, -cost)
            : Rules.PayEnergy(this, SpiritController, cost));
        yield return Do(Rules.MoveCard(this, PowerCardController, SpiritController.PlayArea, MoveCardReason.PlayingPowerCard));
        yield return Do(Rules.GainElements(this, SpiritController, PowerCardController.ElementTypes));

        if (AreCardPlaysCounted(Rules))
            yield return Do(Rules.AdjustCardPlays(this, SpiritController, -1));

        OfferNextStep();
        SetJournalIndex(Journal.RecordPlayPowerCardJournalEntry(SpiritController.Spirit, PowerCardController.PowerCard!, wasCardUnplayed: false));
    }

    /// <summary>During a power phase the power can be used at once, while cards are being played the card can be taken back.</summary>
    private void OfferNextStep()
    {
        var state = Rules.StateController;

        if (IsCurrentState(PowerCardController.IsFast ? StateType.FastPower : StateType.SlowPower))
            Rules.Activate(this, [Rules.CreateUsePowerActivation(state, PowerCardController)]);
        else if (state?.IsPlayPowerStateForSpirit(SpiritController) == true)
            Rules.Activate(state, [Rules.CreateUnplayPowerCardActivation(state, SpiritController, PowerCardController)]);
    }
}
