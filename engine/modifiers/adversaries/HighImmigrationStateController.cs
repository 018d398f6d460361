using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Adversaries;

/// <summary>
/// Before they ravage, the invaders build in the lands of the card that was ravaged a turn ago. At level 3 this ends when a stage II card
/// would get there. At level 6 they build twice if no fear card was resolved this turn.
/// </summary>
public class HighImmigrationStateController : StateController
{
    public HighImmigrationStateController(GameController gameController, State state)
        : base(gameController, state)
    {
        if (Level >= 3)
            AddToAskList(AskType.NextStateController);

        if (Level == 3)
            Before<AdvanceInvaderCardsAction>(advance => FindCardThatEndsIt(advance) != null, EndHighImmigration);
    }

    public override bool DoesHaveExclusiveActivationsInRunState => true;

    /// <summary>That of the level that brings the slot.</summary>
    public override NamedRule? UsualRule =>
        Rules.AdversaryController?.LevelsInPlay.FirstOrDefault(level => level.AdversaryLevel.AddInvaderSlotIdentifier != null)?.UsualRule;

    /// <summary>None once the slot has been removed.</summary>
    public LocationController? HighImmigrationSlot =>
        Rules.InvaderCardSlots.FirstOrDefault(slot => slot.Identifier == $"{Constants.HighImmigrationIdentifier}Slot");

    /// <summary>Fear cards frighten the invaders in time.</summary>
    public override int BuildingsInEachLand => BuildsAgain && !WillResolveFearCards ? 2 : 1;

    private int? Level => Rules.AdversaryController?.Level;
    private bool BuildsAgain => Level == 6 && !Rules.DidResolveFearCardsThisTurn();

    private bool WillResolveFearCards =>
        Rules.StateController != this && Rules.FearEarned.NumberOfCards > 0 && Rules.ScenarioController is not { UseSpecialFearHandling: true };

    /// <summary>It comes before each ravage, which then follows as usual.</summary>
    public override StateController? AskForNextStateController(StateController? fromStateController, StateController? toStateController) =>
        fromStateController != this && toStateController is { IsRavage: true } ? this : null;

    public override StateController? GetNextStateController() => FindStateController(StateType.Ravage);

    public override string ToFriendlyString() => "High Immigration causes the invaders to build before ravaging.";

    public override Routine RunState(bool fromSavedGame)
    {
        if (HighImmigrationSlot?.TopCard is not InvaderCardController card)
            yield break;

        yield return Run(Rules.BuildInLands(this, card));

        if (!BuildsAgain)
            yield break;

        yield return Do(Rules.SendMessage(
            this,
            "<b>Independent Resolve:</b> The Invaders grow bolder! No Fear Cards were resolved this turn, "
            + "so England performs another Build from High Immigration."));
        yield return Run(Rules.BuildInLands(this, card));
    }

    private InvaderCardController? FindCardThatEndsIt(AdvanceInvaderCardsAction advance) => HighImmigrationSlot is { } slot
        ? advance.GetCardsWithDestination(slot).OfType<InvaderCardController>().FirstOrDefault(card => card.Stage == 2)
        : null;

    private Routine EndHighImmigration(AdvanceInvaderCardsAction advance)
    {
        advance.SetInvaderCardDestination(FindCardThatEndsIt(advance)!, Rules.DiscardSlot);
        yield return Do(Rules.RemoveInvaderCardSlot(this, HighImmigrationSlot!));

        Rules.Game.RemoveState(State);
        Rules.RemoveStateController(this);
        Rules.RemoveFromAskList(AskType.NextStateController, this);
    }
}
