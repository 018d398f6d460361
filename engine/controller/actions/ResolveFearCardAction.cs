/*
 * Carries out a fear card: turns it face up if needed, runs the effect for the current terror
 * level, discards the card and records the result. The level is read once and passed to each later
 * step, so that effect, card and journal agree. The journal entry also lets the action be
 * recognised again by card and turn.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>An earned fear card takes effect, as strongly as the terror level allows.</summary>
public class ResolveFearCardAction(GameController gameController, BaseController? source, FearCardController fearCard) : GameAction(gameController, [source, fearCard])
{
    public FearCardController FearCardBeingResolved { get; } = fearCard;

    /// <summary>What lasts remembers the card, not the phase that resolved it.</summary>
    public override BaseModel? BaseModel => FearCardBeingResolved.BaseModel;

    /// <summary>Asked once: the answer of some cards depends on the terror level, which may rise while they take effect.</summary>
    public override bool IsRuleAction { get; } = fearCard.UseSingleRuleAction;

    public override Routine DoActionRoutine()
    {
        if (!FearCardBeingResolved.IsFlipped)
            yield return Do(Rules.FlipCard(this, FearCardBeingResolved));

        // Kept in a local because the effect itself may raise the level. A card resolved at level
        // 2 is recorded at 2, even if the level is 3 by the time it is discarded.
        int terrorLevel = Rules.TerrorLevel;

        // Without an effect the card is still discarded and recorded.
        if (FindEffect(terrorLevel) is { } effect)
            yield return Run(effect);

        yield return Do(Rules.DiscardCards(this, [FearCardBeingResolved]));
        FearCardBeingResolved.SetResolvedAtTerrorLevel(terrorLevel);
        SetJournalIndex(Journal.RecordResolveFearCardJournalEntry(FearCardBeingResolved.FearCard, terrorLevel));
    }

    public override RuleActionType? GetRuleActionType() => RuleActionType.FearAction;

    /// <summary>
    /// True only when the state of the fear phase is among the sources; a card resolved for another
    /// reason asks for no save, nor does an action without sources.
    /// </summary>
    public override bool ShouldSaveBeforeAction() => SourceControllers?.Any(controller => controller is StateController { StateType: StateType.Fear }) ?? false;

    /// <summary>
    /// The turn index keeps an entry for the same card from an earlier turn from matching.
    /// </summary>
    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Journal.FindMidRoutineJournalEntries<ResolveFearCardJournalEntry>(
            entry => entry.FearCardResolved == FearCardBeingResolved.FearCard && entry.TurnIndex == Game.TurnIndex).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense) => $"{(pastTense ? "Resolved" : "Resolving")} Fear Card {FearCardBeingResolved.Title}.";

    public override string ToString() => $"[{GetType().Name}: Source: {SourceString}, FearCard: {FearCardBeingResolved.Identifier}]";

    private Routine? FindEffect(int terrorLevel)
    {
        switch (terrorLevel)
        {
            case 1:
                return FearCardBeingResolved.TerrorLevel1Effect(this);
            case 2:
                return FearCardBeingResolved.TerrorLevel2Effect(this);
            case 3:
                return FearCardBeingResolved.TerrorLevel3Effect(this);
            default:
                Log.Warning($"{GetType().Name} could not resolve fear card {FearCardBeingResolved.Title} because the game's terror level is at {terrorLevel}.");
                return null;
        }
    }
}
