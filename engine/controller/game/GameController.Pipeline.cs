/*
 * Runs a GameAction from start to end and lets registered triggers react before and after it.
 * DoAction guards the way in: it passes over what a loaded game has already done, suggests saves
 * and hands the rest to PerformAction, which takes view notices, triggers, hooks and the action's
 * own body in a fixed order. Responses can call DoAction again, so actions nest, and
 * _unresolvedGameActions holds those under way. The game may end or the action be cancelled on the
 * way, so PerformAction checks for both between its steps.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The one road by which the game changes, and the triggers that react on it. The order of the steps is a rule of the game.
public partial class GameController
{
    /// <summary>
    /// NotifyTriggers goes through the whole list once per priority. Triggers added as Low A, High
    /// B, Standard C, High D run as B, D, C, A: within one priority the order of registration
    /// decides.
    /// </summary>
    private static readonly TriggerPriority[] TriggerOrder = [TriggerPriority.High, TriggerPriority.Standard, TriggerPriority.Low];

    /// <summary>Actions that have begun and not ended. Those that the end of the game cut off stay here.</summary>
    private readonly List<GameAction> _unresolvedGameActions = [];

    public List<ITrigger> Triggers { get; set; } = [];
    public IEnumerable<GameAction> UnresolvedGameActions => _unresolvedGameActions;

    public Routine DoAction(GameAction? action, bool notifyTriggers = true, bool notifyView = true)
    {
        if (action == null || HasAlreadyHappened(action))
            yield break;

        if (action.ShouldClearSavesBeforeAction())
            SuggestClearSaves();

        if (action.ShouldSaveBeforeAction())
            SuggestSaveNow();

        // Once the game is over, further actions from routines still running do nothing here, but
        // the save suggestions around this step are still made.
        if (!IsGameOver)
            yield return Run(PerformAction(action, notifyTriggers, notifyView));

        if (action.ShouldClearSavesAfterAction())
            SuggestClearSaves();

        if (action.ShouldSaveAfterAction())
            SuggestSaveNow();
    }

    /// <summary>Runs a rule as one action: everything that it starts has that action as its source.</summary>
    public Routine PerformRuleAction(
        BaseController? source, Func<BaseController, Routine> actionToPerform, RuleActionType type, List<BaseController>? additionalSources = null)
    {
        List<BaseController> sources = [.. source == null ? [] : new[] { source }, .. additionalSources ?? []];
        yield return Run(DoAction(new RuleAction(this, sources, actionToPerform, type)));
    }

    /// <summary>Those that are added meanwhile wait for the next action; those that are removed meanwhile no longer run.</summary>
    public Routine NotifyTriggers(GameAction action, TriggerTiming timing)
    {
        // FindAll makes a copy, so triggers can be added or removed while the loop below runs.
        var triggers = Triggers.FindAll(trigger => trigger.TriggerTiming == timing && trigger.ActionType.IsInstanceOfType(action));

        if (triggers.Count == 0)
            yield break;

        foreach (var priority in TriggerOrder)
            foreach (var trigger in triggers)
            {
                // The criteria are tested just before the trigger's turn, so what an earlier
                // trigger has changed already counts.
                if (trigger.TriggerPriority != priority || !Triggers.Contains(trigger) || !trigger.DoesMatchTypeAndCriteria(action))
                    continue;

                // Kept in a local so that EndWork takes off the same rule that BeginWork put on.
                var rule = trigger.Rule;
                BeginWork(rule);
                yield return Run(trigger.RunTrigger(action));
                EndWork(rule);

                // FindRulesBehind names these rules once the action is finished, when they are no
                // longer at work.
                if (rule != null && timing == TriggerTiming.Before)
                    action.RememberRule(rule);
            }
    }

    public ITrigger AddTrigger<T>(
        BaseController? source, Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming triggerTiming, TriggerPriority triggerPriority)
        where T : GameAction
    {
        // The rule finder is the one RegisterFor has set at this moment, and null outside it.
        var trigger = new Trigger<T>(this, source, criteria, response, triggerTiming, triggerPriority, _findRegistering);
        Triggers.Add(trigger);
        return trigger;
    }

    public void RemoveTrigger(ITrigger trigger) => Triggers.Remove(trigger);

    /// <summary>Pieces remember only within one rule action that they have moved.</summary>
    public void ResetAllRuleActionFlags()
    {
        var flagged = _askList[AskType.HasRuleActionFlag];

        // The copy is needed because the loop removes from the list it reads.
        foreach (var piece in flagged.OfType<PieceController>().ToList())
        {
            piece.ResetRuleActionFlags();
            flagged.Remove(piece);
        }
    }

    /// <summary>An entry that was written since the game was loaded belongs to another action of the same kind.</summary>
    private bool HasAlreadyHappened(GameAction action)
    {
        // With a journal of 40 entries at the start, a match at index 39 skips the action,
        // triggers and hooks included; one at index 40 was written since, so the action is
        // performed.
        if (!IsContinuingMidRoutine
            || action.FindMatchingMidRoutineJournalEntries() is not { } entry
            || Journal.GetJournalIndexOfEntry(entry) >= _journalLengthAtStart)
            return false;

        Log.Debug($"Skipping GameAction with an existing journal entry: {entry}");
        return true;
    }

    private Routine PerformAction(GameAction action, bool notifyTriggers, bool notifyView)
    {
        notifyView = notifyView && action.ShouldNotifyView();

        // Comes before the action joins the list, so the use of a power isn't counted among its
        // own deeds.
        if (!IsWithoutEffect(action))
            RememberDeed(action);

        _unresolvedGameActions.Add(action);

        if (notifyView)
            yield return NotifyView(action, OnShouldNotifyWillPerformActionInvoker, OnWillPerformActionInvoker);

        if (notifyTriggers)
            yield return Run(NotifyTriggers(action, TriggerTiming.Before));

        if (action.ShouldCallBeforeAction)
            yield return Run(action.BeforeAction());

        if (IsGameOver)
            yield break;

        // A cancelled action gets no body, journal section or After triggers, but must still leave
        // the list, or IsReadyToEnterNextState would stay false.
        if (!action.IsSuccessful)
        {
            yield return ResolveAction(action);
            yield break;
        }

        action.SetIsFinished(false);
        OpenJournalSection(action);
        yield return PerformBody(action);
        // From here on RememberDeed adds nothing more to a power's use, so what After triggers do
        // isn't counted as its deed.
        action.SetIsFinished(true);

        if (IsGameOver && action is not GameOverAction)
            yield break;

        if (notifyView)
            yield return NotifyView(action, OnShouldNotifyDidPerformActionInvoker, OnDidPerformActionInvoker);

        // Asked only after a rule action, so the smaller actions within it are all through before
        // a loss or victory is declared.
        if (action.IsRuleAction && CheckForGameOver() is { } ending)
            yield return Run(EndGame(ending));

        if (notifyTriggers)
            yield return Run(NotifyTriggers(action, TriggerTiming.After));

        yield return ResolveAction(action);

        if (IsGameOver)
            yield break;

        if (action.IsRuleAction)
            ResetAllRuleActionFlags();

        CheckForActivationEnabledChanges(action);
    }

    /// <summary>A rule action opens one, except when it repeats a choice that the journal already holds.</summary>
    private void OpenJournalSection(GameAction action)
    {
        if (!action.IsRuleAction || action.SourceActivation is { ShouldRecordUseActivationJournalEntry: false })
            return;

        // Clears all flagged pieces, also those flagged by a rule action that this one is nested
        // in.
        ResetAllRuleActionFlags();
        int index = Journal.RecordRuleActionJournalEntry(action.GetRuleActionType()!.Value, action.SourceModel);

        if (action is RuleAction)
            action.SetJournalIndex(index);
    }

    private Handle PerformBody(GameAction action)
    {
        if (action.ShouldUseRoutines)
            return Run(action.DoActionRoutine());

        action.DoAction();
        return Handle.Done;
    }

    /// <summary>The after-hook runs once the action is through, also that of a cancelled one.</summary>
    private Handle ResolveAction(GameAction action)
    {
        // Leaves the list before the hook runs, so AfterAction no longer finds the action among
        // the unresolved ones.
        _unresolvedGameActions.Remove(action);
        return !IsGameOver && action.ShouldCallAfterAction ? Run(action.AfterAction()) : Handle.Done;
    }

    /// <summary>
    /// A rule with a replacement ending takes the place of the GameOverAction, and its work is done
    /// under that rule's name.
    /// </summary>
    private Routine EndGame(EndingResult ending) =>
        AskForControllersWithReplacementEndings(ending) is { } rule ? WorkFor(rule.UsualRule, rule.PerformReplacementEnding()) : DoAction(GameOver(null, ending));

    private Handle NotifyView(GameAction action, GameControllerShouldNotifyActionEvent? shouldNotify, GameControllerActionEvent? notify) =>
        shouldNotify == null || notify == null ? Handle.Done : Run(NotifyHandlers(action, shouldNotify, notify));

    private Routine NotifyHandlers(GameAction action, GameControllerShouldNotifyActionEvent shouldNotify, GameControllerActionEvent notify)
    {
        // Question and handler are paired by position, so a listener must subscribe to both events
        // in the same order. With three questions and two handlers, Zip drops the third question.
        var handlers = shouldNotify.GetInvocationList().Cast<GameControllerShouldNotifyActionEvent>()
            .Zip(notify.GetInvocationList().Cast<GameControllerActionEvent>());

        foreach (var (shouldRun, handler) in handlers)
            if (shouldRun(action))
                yield return Run(handler(action));
    }
}
