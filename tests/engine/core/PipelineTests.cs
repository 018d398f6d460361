/*
 * Pins down the order in which GameController.DoAction announces an action, runs its triggers and
 * hooks, writes the journal, ends the game and suggests a save. The constructor hooks handlers
 * into these steps, and they share the _calls list with TestAction, so one list holds the whole
 * sequence. Further tests cover the order of triggers, the skipping of actions that a loaded game
 * has already done, and the tracking of nested actions. Trigger and handler routines are
 * iterators: they write their name when they are run, not when they are created.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>Every change of the game goes through the same steps, and rules rely on their order.</summary>
public sealed class PipelineTests
{
    private readonly TestTable _table = new(isSetUp: true);
    private readonly GameController _rules;
    private readonly List<string> _calls = [];

    public PipelineTests()
    {
        _rules = _table.Rules;
        // Reaching terror level 4 must be able to end the game here, or the case "rule wins" could
        // not show where the ending comes in.
        _rules.DebugDoNotAllowGameOver = false;
        _rules.OnSuggestSaveInvoker = () => _calls.Add("save");
        _rules.OnClearSaveInvoker = () => _calls.Add("clear");
        _rules.AddWillPerformActionHandler(_ => true, action => Announce("will", action));
        _rules.AddDidPerformActionHandler(_ => true, action => Announce("did", action));
    }

    [Theory]
    [InlineData("", "will | before | before-hook | body | did | after | after-hook | save")]
    [InlineData("unseen", "before | before-hook | body | after | after-hook | save")]
    [InlineData("cancelled", "will | before | before-hook | after-hook | save")]
    [InlineData("over before", "save")]
    [InlineData("over in trigger", "will | before | before-hook | save")]
    [InlineData("over in body", "will | before | before-hook | body | save")]
    [InlineData("rule", "will | before | before-hook | journal | body | did | after | after-hook | save")]
    [InlineData("rule cancelled", "will | before | before-hook | after-hook | save")]
    [InlineData("rule wins", "will | before | before-hook | journal | body | did | game over | after | save")]
    [InlineData("wins", "will | before | before-hook | body | did | after | after-hook | save")]
    public void StepsRunInOrder(string situation, string expected)
    {
        // The words of a situation combine: "rule wins" sets IsRule and also brings up the terror
        // card, while "wins" alone brings up the card for an action that is no rule action, and
        // the game then goes on.
        bool Is(string word) => situation.Contains(word);

        _rules.AddTrigger<TestAction>(
            null,
            _ => true,
            action =>
            {
                _calls.Add("before");
                // An unsuccessful action loses its body, its "did" and its After triggers, but
                // AfterAction and the save still come.
                action.SetSuccessful(!Is("cancelled"));

                if (Is("over in trigger"))
                    _table.Game.SetGameOverEndingResult(EndingResult.LoseScenario);

                return _rules.DoNothing();
            },
            TriggerTiming.Before,
            TriggerPriority.Standard);
        AddTrigger("after", TriggerTiming.After, TriggerPriority.Standard);

        if (Is("wins"))
            _table.Game.SetTerrorLevelCard(PieceFactory.CreateTerrorLevelCards().First(card => card.TerrorLevel == 4));

        if (Is("over before"))
            _table.Game.SetGameOverEndingResult(EndingResult.LoseScenario);

        Routine Body()
        {
            // TestAction adds "body" just before it runs this routine, so Count - 1 puts "journal"
            // in front of it. The word appears only if the rule's entry was already written when
            // the body began.
            if (_rules.Journal.JournalEntries is [RuleActionJournalEntry])
                _calls.Insert(_calls.Count - 1, "journal");

            if (Is("over in body"))
                _table.Game.SetGameOverEndingResult(EndingResult.LoseScenario);

            yield return null;
        }

        // Without notifying the view, "will" and "did" are missing while triggers and hooks run as
        // usual.
        _table.Run(_rules.DoAction(new TestAction(_rules, _calls) { IsRule = Is("rule"), Body = Body }, notifyView: !Is("unseen")));

        Assert.Equal(expected, string.Join(" | ", _calls));
        // An action that the ending interrupts stays unresolved. In "over before" the action never
        // began, so nothing is left over.
        Assert.Equal(situation is "over in trigger" or "over in body", _rules.UnresolvedGameActions.Any());
    }

    [Fact]
    public void TriggersRunByPriorityAndThenByAge()
    {
        AddTrigger("low", TriggerTiming.After, TriggerPriority.Low);
        AddTrigger("high", TriggerTiming.After, TriggerPriority.High);
        var removed = AddTrigger("removed", TriggerTiming.After, TriggerPriority.Standard);
        _rules.AddTrigger<GameAction>(
            null,
            _ => true,
            _ =>
            {
                // The list of triggers changes while it is being worked through. The removed
                // trigger must not run even in this pass, and the new one has to wait for the
                // next.
                _rules.RemoveTrigger(removed);
                AddTrigger("new", TriggerTiming.After, TriggerPriority.Low);
                return Record("any action");
            },
            TriggerTiming.After,
            TriggerPriority.High);

        var action = new TestAction(_rules, []);
        _table.Run(_rules.NotifyTriggers(action, TriggerTiming.After));
        // "high" and "any action" share a priority, so the older goes first, although one listens
        // for TestAction and the other for GameAction.
        Assert.Equal(["high", "any action", "low"], _calls);

        _table.Run(_rules.NotifyTriggers(action, TriggerTiming.After));
        // Skip(3) drops the first pass. The second pass adds another "new" trigger, which again
        // has to wait, so the name appears once.
        Assert.Equal(["high", "any action", "low", "new"], _calls.Skip(3));
    }

    /// <summary>Only what was written before loading shows that an action had already happened.</summary>
    [Theory]
    [InlineData(true, true, 0)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    public void LoadedGamesDoNothingTwice(bool isContinuing, bool isEntryOlder, int expectedActions)
    {
        var spirit = _table.Game.Spirits[0];
        _table.Game.SetState(_table.Game.States[0]);
        _table.Game.Journal.RecordPayEnergyJournalEntry(null, spirit, 1);
        _table.Run(_rules.StartGame(isContinuing, false));
        _table.Game.Journal.RecordPayEnergyJournalEntry(null, spirit, 1);
        // Index 0 is the entry written before StartGame and ^1 the one written after it.
        // TestAction reports the chosen one as its match, so only its age and isContinuing decide
        // whether the body runs.
        var entry = _table.Game.Journal.JournalEntries[isEntryOlder ? 0 : ^1];

        _table.Run(_rules.DoAction(new TestAction(_rules, _calls) { EarlierEntry = entry }));

        Assert.Equal(expectedActions, _calls.Count(call => call == "body"));
    }

    [Fact]
    public void AnActionKnowsWhatHappenedBecauseOfItAtAnyDepth()
    {
        TestAction? outer = null;
        var inner = new List<TestAction>();

        Routine Act(BaseController source, int depth)
        {
            // inner[^1] is read when the body runs, at which time the action just added is the
            // last one. Each action thus becomes the source of the next.
            var action = new TestAction(_rules, [], source) { Body = depth == 0 ? null : () => Act(inner[^1], depth - 1) };
            inner.Add(action);
            yield return _rules.Run(_rules.DoAction(action));
        }

        // Depths 20 down to 0 make a chain of 21 actions below the outer one. All 21 count as its
        // sub-actions, and the other 20 as those of the first inner action.
        outer = new TestAction(_rules, []) { Body = () => Act(outer!, 20) };
        _table.Run(_rules.DoAction(outer));

        Assert.Equal(inner, outer.SubActions);
        Assert.Equal(inner.Skip(1), inner[0].SubActions);
    }

    private Routine Announce(string name, GameAction action) => Record(action is GameOverAction ? "game over" : name);

    private ITrigger AddTrigger(string name, TriggerTiming timing, TriggerPriority priority) =>
        _rules.AddTrigger<TestAction>(null, _ => true, _ => Record(name), timing, priority);

    private Routine Record(string name)
    {
        // The ending is an action itself and reaches both the "will" and the "did" handler; the
        // repeated name is dropped so that it counts as one step. An empty list would fail here,
        // but "will" of the test's own action comes first.
        if (name != "game over" || _calls[^1] != name)
            _calls.Add(name);

        yield break;
    }
}
