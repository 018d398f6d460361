using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// Spirits gain what the uncovered spaces of their tracks give. A step of the spirit phase, and a state of its own only in games
/// without that phase.
/// </summary>
public class GainEnergyStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override StateController? GetNextStateController() => FindStateController(StateType.PlayPayPower);

    public override string ToFriendlyString() =>
        "Spirits gain energy equal to the right-most visible node in their Energy Presence Track as well as any uncovered Elements on their Presence Tracks.";

    public override Routine RunState(bool fromSavedGame)
    {
        foreach (var spirit in SpiritControllers)
            yield return Run(RunStateForSpirit(spirit));
    }

    public Routine RunStateForSpirit(SpiritController spirit)
    {
        int reclaims = CountReclaims(spirit);

        if (reclaims > 0)
            Rules.SuggestSaveNow();

        yield return Do(Rules.GainEnergy(this, spirit, spirit.GetEnergyPerTurn(), isFromPresenceTrack: true));

        var elementsToChoose = spirit.GetAllUncoveredNodesOnTracks(node => node.TrackNodeType == TrackNodeType.Element && node.ElementTypes?.Any() != true).ToList();
        yield return Run(Rules.CheckPresenceTrackNodesForElements(this, elementsToChoose, shouldAllowElementChoiceImmediately: false));

        if (reclaims > 0)
            yield return Run(Reclaim(spirit, reclaims));

        yield return Run(RunGainEnergyCompleted(spirit));
    }

    /// <summary>In the spirit phase the spirit goes on to its cards at once. The last one to get there brings the prompt to continue.</summary>
    public Routine RunGainEnergyCompleted(SpiritController spirit)
    {
        if (!IsCurrentState(StateType.GainEnergy))
        {
            var playCards = (PlayPayPowerStateController)FindStateController(StateType.PlayPayPower)!;
            bool isLast = SpiritControllers.All(other => other == spirit || SpiritPhaseStateController.IsPlayingCards(other));
            yield return Run(playCards.RunStateForSpirit(spirit, activateContinue: isLast));
        }

        yield return Do(Rules.ChangeSpiritPhaseStatus(this, spirit, SpiritPhaseStatus.PlayPayPower));
    }

    /// <summary>How many cards the track gives back; 0 when there is none to give back.</summary>
    private static int CountReclaims(SpiritController spirit) => spirit.Discard.NumberOfCards == 0
        ? 0
        : spirit.GetAllUncoveredNodesOnTracks(_ => true).Sum(node => node.TrackNodeType switch
        {
            TrackNodeType.ReclaimCards => node.Number ?? 0,
            TrackNodeType.CardPlaysPerTurnAndReclaimOne => 1,
            _ => 0,
        });

    private Routine Reclaim(SpiritController spirit, int number) => Rules.SelectCardsAndDoAction(
        this,
        spirit.Discard.CardControllers,
        (prompt, card) => Rules.DoAction(Rules.MoveCard(prompt, card, spirit.Hand, MoveCardReason.ReclaimingPowerCard)),
        SelectCardReason.ReclaimCard,
        storedResultsSelection: null,
        number,
        decisionMakers: spirit.ToArray());
}
