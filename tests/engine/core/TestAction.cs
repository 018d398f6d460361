/*
 * Stands in for a real action where a test wants to see the steps of GameController.DoAction. Its
 * hooks and its body add their names to a list that the test passes in and usually shares with its
 * own handlers. The settings choose whether it counts as a rule action, what its body does and
 * which journal entry it claims as its match.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>An action that writes down which of its parts run.</summary>
internal sealed class TestAction(GameController rules, List<string> calls, BaseController? source = null) : GameAction(rules, source)
{
    public bool IsRule { get; init; }
    public Func<Routine>? Body { get; init; }
    /// <summary>
    /// Null means that the journal holds no trace of this action, so it is carried out.
    /// </summary>
    public JournalEntry? EarlierEntry { get; init; }
    public override bool IsRuleAction => IsRule;
    public override bool ShouldCallBeforeAction => true;
    public override bool ShouldCallAfterAction => true;

    public override RuleActionType? GetRuleActionType() => RuleActionType.SpiritAction;

    public override bool ShouldSaveAfterAction() => true;

    public override JournalEntry? FindMatchingMidRoutineJournalEntries() => EarlierEntry;

    public override string ToFriendlyString(bool pastTense) => "A test acts.";

    public override Routine BeforeAction()
    {
        calls.Add("before-hook");
        yield break;
    }

    public override Routine DoActionRoutine()
    {
        // The name is written before Body runs, and PipelineTests relies on that when it puts
        // "journal" in front of it.
        calls.Add("body");

        if (Body != null)
            yield return Run(Body());
    }

    public override Routine AfterAction()
    {
        calls.Add("after-hook");
        yield break;
    }
}
