/*
 * Checks when GameController passes on a suggestion to save or to clear saves. RecordHints writes
 * both into a list, and the routine Hint asks for a clear and a save and then adds "then", so the
 * place of "save" in the list tells whether it came at once, later or not at all. The local
 * functions of the first test put Hint into an action, a prompt, a response, the start of the game
 * or its end.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>A game is saved between two steps, never within one: loading would do the half that is done once more.</summary>
public sealed class SaveHintTests
{
    [Theory]
    [InlineData("nothing is open", "clear save then")]
    [InlineData("in an action", "clear then")]
    [InlineData("in a prompt", "clear then save")]
    [InlineData("in a response", "clear then save")]
    [InlineData("in a prompt that asks itself", "clear then save")]
    [InlineData("in a prompt within a prompt", "clear then save")]
    [InlineData("in a prompt within an action", "clear then")]
    [InlineData("in an action within a prompt", "clear then save")]
    [InlineData("in the start of the game", "clear save then")]
    [InlineData("in an action after the end", "clear save then")]
    public void HintsWaitForTheEndOfTheStep(string place, string expected)
    {
        var table = new TestTable(isSetUp: true);
        var (rules, calls) = (table.Rules, RecordHints(table));

        Routine Hint()
        {
            rules.SuggestClearSaves();
            rules.SuggestSaveNow();
            // A "save" before this word was made at once, one after it was put off until the step
            // had ended. The clear is passed on at once in all places.
            calls.Add("then");
            yield return null;
        }

        // Within an action the save is dropped, not put off: "clear then" is all that remains
        // unless a prompt encloses the action.
        Routine Act(Func<Routine> body) => rules.DoAction(new RuleAction(rules, [], _ => body(), RuleActionType.SpiritAction));

        Routine Use(Func<Routine> step, bool asksForSave = false)
        {
            // This is no iterator: the prompt is created and activated as soon as the method is
            // called. For nested cases that happens while the outer step runs, which is what makes
            // the inner prompt lie within it. A prompt that asks for a save itself must still
            // cause only one.
            var prompt = new TestPrompt(rules, step: step) { AsksForSave = asksForSave };
            rules.Activate(null, [prompt]);
            return prompt.Proceed();
        }

        Routine Respond()
        {
            var prompt = new TestPrompt(rules);
            prompt.AddResponse(_ => Hint());
            rules.Activate(null, [prompt]);
            return prompt.Proceed();
        }

        Routine StartGame()
        {
            rules.HasStartGameCompleted = false;
            rules.AddStartOfGameRoutine(Hint());
            rules.HasGameStarted = true;
            yield return rules.Run(rules.StartGame(false, false));
            // StartGame leaves a start prompt open, and the queued hint runs only once that is
            // used. No half-done step can be repeated here, so the save comes at once.
            yield return rules.Run(rules.Activations[^1].Proceed());
        }

        Routine EndGame()
        {
            // The result is set while the action is still running. Once the game is over, the
            // running action no longer holds back the save.
            table.Game.SetGameOverEndingResult(EndingResult.LoseScenario);
            return Hint();
        }

        table.Run(place switch
        {
            "nothing is open" => Hint(),
            "in an action" => Act(Hint),
            "in a prompt" => Use(Hint),
            "in a response" => Respond(),
            "in a prompt that asks itself" => Use(Hint, asksForSave: true),
            "in a prompt within a prompt" => Use(() => Use(Hint)),
            "in a prompt within an action" => Act(() => Use(Hint)),
            "in an action within a prompt" => Use(() => Act(Hint)),
            "in the start of the game" => StartGame(),
            "in an action after the end" => Act(EndGame),
            _ => throw new ArgumentOutOfRangeException(nameof(place)),
        });

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void AStateMayBeLimitedToOneSave(bool isAllowedWithinStates, int expected)
    {
        var table = new TestTable();
        var calls = RecordHints(table);
        table.Rules.AllowIntraStateSaving = isAllowedWithinStates;
        // Both suggestions fall into the same state. If saving within states is not allowed, the
        // second is ignored.
        table.Rules.SuggestSaveNow();
        table.Rules.SuggestSaveNow();
        Assert.Equal(expected, calls.Count);
    }

    [Fact]
    public void WithUnlimitedUndoNothingIsForgotten()
    {
        var table = new TestTable(practiceMode: PracticeModeType.UnlimitedUndo);
        var calls = RecordHints(table);
        table.Rules.SuggestClearSaves();
        Assert.Empty(calls);
    }

    private static List<string> RecordHints(TestTable table)
    {
        List<string> calls = [];
        // Assigning instead of adding replaces whatever was listening, so the list gets one entry
        // for each hint passed on.
        table.Rules.OnSuggestSaveInvoker = () => calls.Add("save");
        table.Rules.OnClearSaveInvoker = () => calls.Add("clear");
        return calls;
    }
}
