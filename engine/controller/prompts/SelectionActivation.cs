/*
 * Holds the choices, the answer and the remaining uses for prompts that ask for one item. Answers
 * arrive by index, by item, from a decider or from a journal entry, and valid ones end in Accept,
 * which sets Selected and HasSelectionBeenMade together. DoActivation then records the choice,
 * counts down the uses and runs what Respond returns. Subclasses override GetChoices to narrow the
 * offer, Respond to act on the answer and ShouldAutoResolve to change when nobody is asked.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for one item of a list. Without a decision to make, it answers itself.</summary>
public abstract class SelectionActivation<T>(
    GameController gameController,
    BaseController? source,
    IEnumerable<SpiritController>? decisionMakers,
    IEnumerable<T> choices,
    bool isExclusive,
    bool isOptional,
    int? amount,
    IEnumerable<PieceController>? associatedPieces,
    int numberOfUses = 1,
    bool skipToAutoResolve = false,
    bool isGrowthIcon = false)
    : Activation(gameController, source, decisionMakers, false, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve), ISelectionActivation
    where T : BaseController
{
    /// <summary>
    /// Copied at construction, so later changes to the source list do not reach the prompt.
    /// GetChoices may offer fewer than these.
    /// </summary>
    public IReadOnlyList<T> Choices { get; } = [.. choices];
    public T? Selected { get; protected set; }

    /// <summary>A choice or a skip was accepted.</summary>
    public bool HasSelectionBeenMade { get; protected set; }
    public int? Amount { get; } = amount;
    public IEnumerable<PieceController>? AssociatedPieces { get; } = associatedPieces;

    /// <summary>The last use withdraws the prompt.</summary>
    public int NumberOfUses { get; private set; } = numberOfUses;

    /// <summary>
    /// The position among all choices and not only those on offer; null after a skip or before an
    /// answer.
    /// </summary>
    public int? SelectedIndex => Selected == null ? null : Choices.IndexOf(Selected);
    public IEnumerable<T> Unselected => Choices.Where(choice => choice != Selected);
    public virtual int NumberOfChoices => GetChoices().Count;
    public override bool HasViewGivenInfo => HasSelectionBeenMade;
    /// <summary>
    /// False for an empty offer and for a single mandatory choice. A single optional choice still
    /// needs the view, as it can be declined.
    /// </summary>
    public override bool DoesRequireViewToCallGiveInfo => !ShouldAutoResolve() && NumberOfChoices > 0;
    public override bool CanAutoResolve => true;

    public override string? GetWarningOutput() => HasSelectionBeenMade ? null : $"{GetType().Name} has not yet been given a valid selected item";

    public override string ToString()
    {
        string selection = Selected == null ? "" : $"Selected={Selected.Title}, ";
        return $"[{GetType().Name}: {selection}InstanceNumber: {InstanceNumber} InstanceIdentifier: {ActivationString} Source: {SourceString} "
            + $"IsOptional: {IsOptional} Choices: {JoinIdentifiers(Choices)}]";
    }

    /// <summary>Answers by position among the choices on offer; -1 asks to skip.</summary>
    public virtual void GiveInfo(int index)
    {
        // Fetched once, so the range check and the lookup use the same list even if an override
        // computes it anew.
        var offered = GetChoices();

        // An invalid index only logs a warning and leaves an earlier answer in place. With 3
        // choices, -1 to 2 pass this test. If SkipToAutoResolve is set, -1 on an optional prompt
        // leads to AutoResolve, which takes the first choice.
        if (index < -1 || index >= offered.Count)
            Log.Warning($"View called GiveInfo(int index) with index {index} but the index was out of range of choices ({offered.Count - 1}).");
        else if (index >= 0)
            Accept(offered[index]);
        else if (!IsOptional)
            Log.Warning($"{GetType().Name}.GiveInfo(selectByIndex): selectByIndex is -1, indicating to skip selection, but the Activation is not optional.");
        else if (SkipToAutoResolve)
            AutoResolve();
        else
            Accept(null);
    }

    /// <summary>The choices that can be taken now.</summary>
    public virtual IReadOnlyList<T> GetChoices() => Choices;

    /// <summary>Answers with one of the choices; nothing asks to skip.</summary>
    public void GiveInfo(T? selected)
    {
        // Null is valid only for an optional prompt, and an item only while it is on offer.
        if (selected == null ? IsOptional : GetChoices().Contains(selected))
        {
            Accept(selected);
            return;
        }

        // Unlike a bad index, a bad item also wipes the earlier answer, so a stale choice can't be
        // acted on.
        ClearAnswer();
        Log.Warning(
            $"View called {GetType().Name}'s GiveInfo() with an invalid choice. It selected \"{selected?.Identifier ?? "NULL"}\" "
            + $"out of the choices of [{JoinIdentifiers(Choices)}].");
    }

    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(TakeFirst<T>(information));

    /// <summary>
    /// False only for a mandatory prompt with nothing on offer.
    /// </summary>
    public override bool HasAnswer => IsOptional || NumberOfChoices > 0;

    public override IReadOnlyList<object> FindChoices() => GetChoices();

    public override void AnswerBy(IDecider decider)
    {
        var choices = GetChoices();
        // The decider is not consulted when there is nothing to choose. The resulting null counts
        // as a skip if the prompt is optional; otherwise it clears the answer and logs a warning.
        GiveInfo(choices.Count == 0 || (IsOptional && decider.WantsToSkip(this)) ? null : decider.Choose(this, choices));
    }

    public void IncreaseNumberOfUses(int n) => NumberOfUses += n;

    public override bool ShouldAutoResolve() => !IsOptional && NumberOfChoices == 1;

    /// <summary>
    /// Picks the first choice on offer, so overrides of ShouldAutoResolve must return true only
    /// when that one will do.
    /// </summary>
    public override void AutoResolve() => GiveInfo(0);

    /// <summary>With other choices it is another question.</summary>
    public override bool ShouldSkipIfUseActivationJournalEntryExists(UseActivationJournalEntry entry) =>
        entry.ChoiceIdentifiers == null || !entry.ChoiceIdentifiers.ToHashSet().SetEquals(Choices.Select(choice => choice.Identifier ?? ""));

    public override void ConfigureWithUseActivationJournalEntry(UseActivationJournalEntry entry)
    {
        base.ConfigureWithUseActivationJournalEntry(entry);

        // A skip is recorded without an index, so such an entry selects nothing here.
        if (entry.SelectionIndex is { } index)
            GiveRecordedInfo(entry, index);
    }

    /// <summary>
    /// Reads the index as a position in GetChoices, while it was recorded as one in Choices. A
    /// subclass that narrows the offer has to override this.
    /// </summary>
    protected virtual void GiveRecordedInfo(UseActivationJournalEntry entry, int index) => GiveInfo(index);

    protected override Routine DoActivation()
    {
        RecordUseActivationJournalEntry(selectionIndex: SelectedIndex, location: (Selected as LocationController)?.Location, selectionChoices: Choices);

        // The count drops only when an answer was made. With 2 uses, the first leaves 1 and keeps
        // the prompt, and the second reaches 0 and withdraws it. This comes before Respond, so the
        // follow-up of the last use runs with the prompt already withdrawn.
        if (HasSelectionBeenMade && --NumberOfUses <= 0)
            DeactivateSelf();

        yield return null;

        if (Respond() is { } response)
            yield return Run(response);
    }

    /// <summary>What follows from the choice, as a part of the prompt's own step.</summary>
    protected virtual Routine? Respond() => null;

    /// <summary>
    /// Both fields are reset together; a leftover flag with a null selection would read as a skip.
    /// </summary>
    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        Selected = null;
        HasSelectionBeenMade = false;
    }

    /// <summary>
    /// Makes no check of its own, so callers must have validated the item or mean to bypass the
    /// offer. Null records a skip.
    /// </summary>
    protected void Accept(T? selected)
    {
        Selected = selected;
        HasSelectionBeenMade = true;
    }

    /// <summary>The question, what can be chosen and what was.</summary>
    protected string DescribeSelection(string question, IEnumerable<string?> choices)
    {
        // Shows "nothing" for a skip, and no selection at all before an answer.
        string selection = HasSelectionBeenMade ? $" [Selected: {Selected?.Title ?? "nothing"}]" : "";
        return $"{question} [Choices: {string.Join(", ", choices)}]{selection}";
    }
}
