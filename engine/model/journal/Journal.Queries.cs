namespace Quillmarsh.Emberveil.Engine.Model;

// Every answer is a list of its own, in the order of the journal: whoever walks it may write new entries meanwhile.
public sealed partial class Journal
{
    public List<T> FindJournalEntries<T>(Func<T, bool>? criteria = null)
        where T : JournalEntry => Select(_journalEntries, criteria);

    public List<T> FindJournalEntriesThisTurn<T>(Func<T, bool>? criteria = null)
        where T : JournalEntry => Select(LastEntriesWhile(entry => entry.TurnIndex == Game.TurnIndex), criteria);

    public List<T> FindJournalEntriesThisTurn<T>(IEnumerable<T> entries)
        where T : JournalEntry => [.. entries.Where(entry => entry.TurnIndex == Game.TurnIndex)];

    public List<T> FindJournalEntriesThisState<T>(Func<T, bool>? criteria = null)
        where T : JournalEntry => Select(LastEntriesWhile(entry => entry.StateIndex == Game.StateIndex), criteria);

    public List<T> FindJournalEntriesThisState<T>(IEnumerable<T> entries)
        where T : JournalEntry => [.. entries.Where(entry => entry.StateIndex == Game.StateIndex)];

    /// <summary>
    /// What followed the last rule action of the wanted kind, or everything when there was none. The stored list receives
    /// the entry of that rule action.
    /// </summary>
    public List<T> FindJournalEntriesSinceLastRuleAction<T>(
        Func<T, bool>? criteria,
        Func<RuleActionJournalEntry, bool>? ruleActionCriteria,
        bool checkUpToNextRuleAction,
        List<RuleActionJournalEntry>? storedRuleJournalEntry = null)
        where T : JournalEntry =>
        Select(FindSection(ruleActionCriteria, checkUpToNextRuleAction, storedRuleJournalEntry) ?? _journalEntries, criteria);

    public List<T> FindJournalEntriesSinceLastRuleAction<T>(
        IEnumerable<T> entries,
        Func<RuleActionJournalEntry, bool>? ruleActionCriteria,
        bool checkUpToNextRuleAction,
        List<RuleActionJournalEntry>? storedRuleJournalEntry = null)
        where T : JournalEntry
    {
        var section = FindSection(ruleActionCriteria, checkUpToNextRuleAction, storedRuleJournalEntry);
        return [.. section?.OfType<T>().Intersect(entries) ?? entries];
    }

    /// <summary>
    /// What has happened within the rule action that an action belongs to, or within the one at the given index.
    /// Nothing, not an empty list, when neither is given.
    /// </summary>
    public List<T>? GetJournalEntriesForCheckingTriggeredActions<T>(
        IJournaledAction? action, List<RuleActionJournalEntry>? storedRuleActionEntry = null, int? ruleActionIndex = null)
        where T : JournalEntry
    {
        if (action == null && ruleActionIndex == null)
            return null;

        int begin = action == null ? -1 : FindLastRuleActionBefore(action.IsPlainRuleAction ? null : action.JournalIndex);

        if (ruleActionIndex > begin && _journalEntries.ElementAtOrDefault(ruleActionIndex.Value) is RuleActionJournalEntry)
            begin = ruleActionIndex.Value;

        return Select<T>(SectionFrom(begin, endsWithNextRuleAction: true, storedRuleActionEntry) ?? _journalEntries, criteria: null);
    }

    /// <summary>What a power has done that was begun and not finished; empty when the last power has come to its end.</summary>
    public List<T> FindMidRoutineJournalEntries<T>(Func<T, bool>? criteria = null)
        where T : JournalEntry
    {
        int begin = _journalEntries.FindLastIndex(entry => entry is UseActivationJournalEntry { ActivationType: "UsePowerActivation" });

        if (begin < 0)
            return [];

        var power = ((UseActivationJournalEntry)_journalEntries[begin]).Power;
        int end = _journalEntries.FindLastIndex(entry => entry is UsePowerJournalEntry use && use.PowerUsed == power);
        return end > begin ? [] : Select(_journalEntries.Skip(begin + 1), criteria);
    }

    private static List<T> Select<T>(IEnumerable<JournalEntry> entries, Func<T, bool>? criteria)
        where T : JournalEntry => [.. entries.OfType<T>().Where(criteria ?? (_ => true))];

    /// <summary>Turns and states are only ever counted up, so the entries of the current one stand together at the end.</summary>
    private IEnumerable<JournalEntry> LastEntriesWhile(Predicate<JournalEntry> isCurrent) =>
        _journalEntries.Skip(_journalEntries.FindLastIndex(entry => !isCurrent(entry)) + 1);

    /// <summary>Without an index, the last of all.</summary>
    private int FindLastRuleActionBefore(int? index)
    {
        int count = index ?? _journalEntries.Count;
        return count == 0 ? -1 : _journalEntries.FindLastIndex(count - 1, entry => entry is RuleActionJournalEntry);
    }

    private IEnumerable<JournalEntry>? FindSection(
        Func<RuleActionJournalEntry, bool>? ruleActionCriteria, bool endsWithNextRuleAction, List<RuleActionJournalEntry>? storedRuleJournalEntry)
    {
        int begin = _journalEntries.FindLastIndex(entry => entry is RuleActionJournalEntry ruleAction && (ruleActionCriteria?.Invoke(ruleAction) ?? true));
        return SectionFrom(begin, endsWithNextRuleAction, storedRuleJournalEntry);
    }

    /// <summary>What follows the rule action at the index; none when there was no such rule action.</summary>
    private IEnumerable<JournalEntry>? SectionFrom(int begin, bool endsWithNextRuleAction, List<RuleActionJournalEntry>? storedRuleJournalEntry)
    {
        if (begin < 0)
            return null;

        storedRuleJournalEntry?.Add((RuleActionJournalEntry)_journalEntries[begin]);
        var section = _journalEntries.Skip(begin + 1);
        return endsWithNextRuleAction ? section.TakeWhile(entry => entry is not RuleActionJournalEntry) : section;
    }
}
