/*
 * Tests the searches in a game's journal, which decide what belongs to the current state, turn,
 * rule action or unfinished power. Each test writes energy entries with different amounts, puts
 * markers such as rule actions between them and compares the amounts a search returns. A search
 * finds its bounds from the position of the entries or from the time they were recorded. The
 * journal of a new game is empty, so the first entry written has the index 0, and the expected
 * values build on that.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Energy entries stand for whatever happens; their amounts tell them apart.</summary>
public class JournalTests
{
    private readonly Game _game = new(["A"], null, ["RiverSurgesInSunlight"], randomSeed: 1);

    private Journal Journal => _game.Journal;
    private Spirit River => _game.Spirits[0];

    [Fact]
    public void EntriesKeepTheirTime()
    {
        Gain(1);
        // Each entry keeps the state and turn in which it was written. Moving on therefore takes 1
        // out of the search by state but not out of the one by turn.
        _game.IncreaseStateIndex();
        Gain(2);
        Assert.Equal([1, 2], Amounts(Journal.FindJournalEntriesThisTurn<GainEnergyJournalEntry>()));
        Assert.Equal([2], Amounts(Journal.FindJournalEntriesThisState<GainEnergyJournalEntry>()));

        _game.IncreaseTurnIndex();
        Assert.Empty(Journal.FindJournalEntriesThisTurn<GainEnergyJournalEntry>());
        // The return value is the new entry's index: two entries came before it, and changing
        // state or turn writes none.
        Assert.Equal(2, Gain(3));
        Assert.Equal([3], Amounts(Journal.FindJournalEntriesThisTurn<GainEnergyJournalEntry>()));
        // The search can also narrow a list already found: of 1 and 3, only 3 was written in this
        // turn.
        Assert.Equal([3], Amounts(Journal.FindJournalEntriesThisTurn(Journal.FindJournalEntries<GainEnergyJournalEntry>(e => e.Amount != 2))));
    }

    /// <summary>Gains 1, a spirit's action, 2 and 3, an invader action, 4.</summary>
    [Theory]
    [InlineData(null, false, "4")]
    [InlineData(RuleActionType.SpiritAction, false, "2 3 4")]
    [InlineData(RuleActionType.SpiritAction, true, "2 3")]
    [InlineData(RuleActionType.FearAction, true, "1 2 3 4")]
    public void ARuleActionBoundsTheSearch(RuleActionType? type, bool upToNext, string expected)
    {
        WriteTwoRuleActions();
        var stored = new List<RuleActionJournalEntry>();
        // The search starts behind the last rule action that fits, and null lets any of them fit.
        // With upToNext it ends at the next rule action of whatever type, so the invader action
        // cuts off 4. If none fits, as with FearAction, the whole journal counts and stored stays
        // empty.
        var found = Journal.FindJournalEntriesSinceLastRuleAction<GainEnergyJournalEntry>(criteria: null, r => type == null || r.RuleActionType == type, upToNext, stored);
        var given = Journal.FindJournalEntries<GainEnergyJournalEntry>(e => e.Amount != 3);
        var foundOfGiven = Journal.FindJournalEntriesSinceLastRuleAction(given, r => type == null || r.RuleActionType == type, upToNext);

        Assert.Equal(expected, string.Join(' ', Amounts(found)));
        // Entries given by the caller are bounded in the same way. The entry with 3 was filtered
        // out before, so it is also taken out of the expected text, where it never comes first.
        Assert.Equal(expected.Replace(" 3", ""), string.Join(' ', Amounts(foundOfGiven)));
        Assert.Equal(type == RuleActionType.FearAction ? 0 : 1, stored.Count);
    }

    /// <summary>The entries have the indexes 0 to 5; rule actions stand at 1 and 4.</summary>
    [Theory]
    [InlineData(null, false, null, "4")]
    [InlineData(4, true, null, "4")]
    [InlineData(5, false, null, "4")]
    [InlineData(3, false, null, "2 3")]
    [InlineData(0, false, null, "1 2 3 4")]
    [InlineData(3, false, 4, "4")]
    [InlineData(3, false, 2, "2 3")]
    public void AnActionFindsWhatBelongsToItsRuleAction(int? journalIndex, bool isPlainRuleAction, int? ruleActionIndex, string expected)
    {
        WriteTwoRuleActions();
        // From its index an action goes back to the rule action it belongs to and takes the
        // entries up to the next one: 3 leads to the rule action at 1 and gives 2 and 3. An action
        // that is a rule action itself starts at its own index. With none before it, as at 0,
        // nothing bounds the search. A ruleActionIndex takes precedence over the action's own
        // index.
        var action = new Action(journalIndex, isPlainRuleAction);
        Assert.Equal(expected, string.Join(' ', Amounts(Journal.GetJournalEntriesForCheckingTriggeredActions<GainEnergyJournalEntry>(action, null, ruleActionIndex)!)));
    }

    [Fact]
    public void WithoutAnActionOnlyAnIndexFindsSomething()
    {
        WriteTwoRuleActions();
        // With neither action nor index the result is null, not an empty list, so callers must
        // check for it.
        Assert.Null(Journal.GetJournalEntriesForCheckingTriggeredActions<GainEnergyJournalEntry>(action: null));
        Assert.Equal([2, 3], Amounts(Journal.GetJournalEntriesForCheckingTriggeredActions<GainEnergyJournalEntry>(action: null, ruleActionIndex: 1)!));
    }

    [Fact]
    public void OnlyAPowerThatIsNotThroughLeavesEntriesToResume()
    {
        var power = River.InnatePowers[0];
        Gain(1);
        Assert.Empty(Journal.FindMidRoutineJournalEntries<GainEnergyJournalEntry>());

        // This use is recorded before the activation and so does not end it. Only the second one,
        // written after the activation, closes the power; then neither 2 nor 3 is left to resume.
        Journal.RecordUsePowerJournalEntry(River, power, null);
        Choose(power);
        Gain(2);
        Assert.Equal([2], Amounts(Journal.FindMidRoutineJournalEntries<GainEnergyJournalEntry>()));

        Journal.RecordUsePowerJournalEntry(River, power, null);
        Gain(3);
        Assert.Empty(Journal.FindMidRoutineJournalEntries<GainEnergyJournalEntry>());
    }

    /// <summary>
    /// The order fixes the indexes that the theories use; an entry put in between would shift their
    /// expected values.
    /// </summary>
    private void WriteTwoRuleActions()
    {
        Gain(1);
        Journal.RecordRuleActionJournalEntry(RuleActionType.SpiritAction, River);
        Gain(2);
        Gain(3);
        Journal.RecordRuleActionJournalEntry(RuleActionType.InvaderAction, null);
        Gain(4);
    }

    private int Gain(int amount) => Journal.RecordGainEnergyJournalEntry(null, River, amount);

    private void Choose(Power power) => Journal.RecordUseActivationJournalEntry(
        _game, null, "UsePowerActivation", "UsePower", null, null, null, power, null, null, false, null);

    private static IEnumerable<int> Amounts(IEnumerable<GainEnergyJournalEntry> entries) => entries.Select(e => e.Amount);

    /// <summary>
    /// Carries just the two values the journal asks for, so a test can place an action at any index
    /// without running one.
    /// </summary>
    private sealed record Action(int? JournalIndex, bool IsPlainRuleAction) : IJournaledAction;
}
