using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// Spirits play the cards whose powers they want to use this turn. A step of the spirit phase, and a state of its own only in games
/// without that phase.
/// </summary>
public class PlayPayPowerStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.FastPower);

    public override string ToFriendlyString() => "Spirits select Power Cards to Play, according to their card play limit, paying the necessary energy.";

    public override Routine RunState(bool fromSavedGame)
    {
        foreach (var spirit in SpiritControllers)
            yield return Run(RunStateForSpirit(spirit, activateContinue: true));
    }

    /// <summary>Offers the cards of the hand, and to take back those in play. All spirits share one prompt to continue.</summary>
    public Routine RunStateForSpirit(SpiritController spirit, bool activateContinue)
    {
        List<Activation> activations =
        [
            .. spirit.Hand.PowerCardControllers.Select(card => Rules.CreatePlayPowerCardActivation(this, spirit, card)),
            .. spirit.PlayArea.PowerCardControllers.Select(card => Rules.CreateUnplayPowerCardActivation(this, spirit, card)),
        ];

        if (activateContinue && !IsContinueOffered && (activations.Count > 0 || AreCardsOfOthersOnOffer))
            activations.Add(Rules.CreateContinueActivation(this, ContinueReason.FinishedPlayingPowerCards));

        Rules.Activate(this, activations);
        yield return null;
    }

    /// <summary>Cards that can only be taken back count, too: without a prompt to continue the phase would never end.</summary>
    private bool AreCardsOfOthersOnOffer => IsActivated<PlayPowerCardActivation>() || IsActivated<UnplayPowerCardActivation>();

    private bool IsContinueOffered => IsActivated<ContinueActivation>(activation => activation.ContinueReason == ContinueReason.FinishedPlayingPowerCards);
}
