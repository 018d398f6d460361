/*
 * Puts a rule's decisions before the client and holds the rule until they are dealt with.
 * ActivateExclusive first lets ReplayJournal settle what a continued game had already decided,
 * then sends a lone prompt with nothing to decide through ProceedUnasked, and only then groups the
 * rest, starts them and runs the handlers. All these steps share one list, from which
 * ReplayJournal removes prompts, so the replay must come before the tests of how many are left.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Decisions that a rule waits for.
public partial class GameController
{
    /// <summary>Offers the prompts as one group and waits until the client is through with it. Nothing else can be used meanwhile.</summary>
    public Routine ActivateExclusive(BaseController? source, IEnumerable<Activation> activations, int? numberOfActivationsToUse = null, bool isOptional = false)
    {
        // The copy is what ReplayJournal removes from. It also fixes the prompts: a lazy sequence
        // walked by several loops could yield different objects each time.
        List<Activation> offered = [.. activations];

        if (!HasStartGameCompleted)
        {
            // Only creates the routine. Its body runs when the queued routine is walked, and tests
            // the flag again then.
            AddStartOfGameRoutine(ActivateExclusive(source, offered, numberOfActivationsToUse, isOptional));
            yield break;
        }

        if (IsContinuingMidRoutine)
            yield return Run(ReplayJournal(offered));

        if (offered.Count == 0 || IsGameOver)
            yield break;

        // Counted after the replay: of two prompts, one of which was dropped, the other is treated
        // as a lone one.
        if (offered is [var single])
        {
            if (HasNoChoices(single))
            {
                Log.Debug($"{nameof(ActivateExclusive)} was called, but the {nameof(ISelectionActivation)} had no choices: {single}");
                yield break;
            }

            if (HasNothingToDecide(single))
            {
                yield return Run(ProceedUnasked(single));
                yield break;
            }
        }

        var group = new ActivationGroup(this, source, numberOfActivationsToUse);

        foreach (var activation in offered)
            group.AddActivationToGroup(activation);

        // Prompts marked as persistent are left out of the disabling.
        DisableActivations(group, activation => !activation.IsPersistent);

        foreach (var activation in offered)
        {
            RememberDeed(activation);
            StartActivation(activation, true);
        }

        // Invoking the combined delegate would return only the last handler's routine, so each
        // handler is called and waited for by itself.
        foreach (var handler in OnExclusiveActivationInvoker?.GetInvocationList() ?? [])
            yield return Run(((GameControllerExclusiveActivationEvent)handler)(offered, group));
    }

    private static bool HasNoChoices(Activation activation) =>
        activation is ISelectionActivation { NumberOfChoices: 0 } or SelectPiecesActivation { PieceChoices.Count: 0 };

    /// <summary>
    /// An optional prompt is always put to the client. A required one that needs no information
    /// from the view goes unasked if it cannot resolve itself, or if it can and ShouldAutoResolve
    /// agrees.
    /// </summary>
    private static bool HasNothingToDecide(Activation activation) =>
        !activation.IsOptional && !activation.DoesRequireViewToCallGiveInfo && (!activation.CanAutoResolve || activation.ShouldAutoResolve());

    private Routine ProceedUnasked(Activation activation)
    {
        if (activation.CanAutoResolve)
        {
            activation.AutoResolve();
            activation.EvaluateIsEnabled();
        }
        else
        {
            // Set before Proceed, so that a use in which nothing was chosen leaves no decision in
            // the journal.
            activation.ShouldRecordUseActivationJournalEntry = false;
        }

        yield return Run(activation.Proceed());
    }

    /// <summary>Decisions that were already made before the game was saved are made again in the same way, or dropped from the offer.</summary>
    private Routine ReplayJournal(List<Activation> offered)
    {
        // Walks a copy, because removing from the list being walked would throw.
        foreach (var activation in offered.ToList())
        {
            if (FindUseActivationJournalEntryForConfiguration(activation, true) is not { } entry)
                continue;

            Log.Debug($"Journal entry found: {entry}");

            if (activation.ShouldSkipIfUseActivationJournalEntryExists(entry))
            {
                Log.Debug($"Skipping Activation with an existing journal entry: {activation.ActivationString}");
                offered.Remove(activation);
            }
            else if (activation.ShouldConfigureWithUseActivationJournalEntry)
            {
                Log.Debug($"ActivateExclusive: Configuring Activation with an existing journal entry: {activation.ActivationString} {entry.HasCompleted}");
                yield return Run(activation.ProceedAgain(entry));

                // A prompt that is still activated after its replay stays in the offer. So does
                // one whose entry calls for neither skipping nor configuring.
                if (!activation.IsActivated)
                    offered.Remove(activation);
            }
        }
    }

    /// <summary>The entry of an earlier use of this very prompt, known by its class and its text identity.</summary>
    public UseActivationJournalEntry? FindUseActivationJournalEntryForConfiguration(Activation activation, bool checkOnlyMidRoutineEntries)
    {
        string identity = activation.ActivationString;

        // The class alone is not enough: two prompts of one class are told apart by their text,
        // and the same prompt in another turn or state by the indexes.
        bool IsOfActivation(UseActivationJournalEntry entry) =>
            entry.TurnIndex == TurnIndex
            && entry.StateIndex == StateIndex
            && entry.ActivationType == activation.GetType().Name
            && entry.ActivationInstanceIdentifier == identity;

        return checkOnlyMidRoutineEntries
            ? Journal.FindMidRoutineJournalEntries<UseActivationJournalEntry>(IsOfActivation).FirstOrDefault()
            : Journal.FindJournalEntriesThisState<UseActivationJournalEntry>(IsOfActivation).FirstOrDefault();
    }
}
