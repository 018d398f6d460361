/*
 * Checks the two ways in which play begins or resumes. Work queued before the start waits for the
 * start prompt that StartGame puts up, and then runs one piece after another. For a loaded game,
 * CheckForResumingMidCascade reads the journal to see whether a cascade of blight was cut off.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>Play begins with one prompt; whatever could ask the player something waits for it.</summary>
public sealed class StartTests
{
    [Fact]
    public void QueuedWorkRunsInOrderOnceThePlayerBegins()
    {
        var table = new TestTable(isSetUp: true);
        using var log = new LogCapture();
        var rules = table.Rules;
        List<string> calls = [];
        rules.OnSuggestSaveInvoker = () => calls.Add("save");

        Routine Work(string name, Routine? nested = null)
        {
            calls.Add(name);

            // Once the queue is running, nested work is executed on the spot instead of being put
            // at its end. So "end of nested" comes before "end of first", and "second" has to wait
            // for both.
            if (nested != null)
                yield return rules.Run(rules.AddOrExecuteStartOfGameRoutine(nested));

            yield return null;
            calls.Add($"end of {name}");
        }

        rules.HasStartGameCompleted = false;
        rules.HasGameStarted = true;
        table.Run(rules.AddOrExecuteStartOfGameRoutine(Work("first", Work("nested"))));
        table.Run(rules.AddOrExecuteStartOfGameRoutine(Work("second")));
        table.Run(rules.StartGame(false, false));
        Assert.Empty(calls);

        var start = Assert.Single(rules.Activations);
        Assert.Equal(0, start.InstanceNumber);
        table.Run(start.Proceed());
        // The save handler writes into the same list, so this also shows that no save is suggested
        // meanwhile.
        Assert.Equal(["first", "nested", "end of nested", "end of first", "second", "end of second"], calls);

        // The queue has already run, so work added now would never start; that is reported as an
        // error.
        rules.AddStartOfGameRoutine(Work("late"));
        Assert.Single(log.Errors);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("cascades", 1)]
    [InlineData("cascades, came from cascade", 0)]
    [InlineData("cascades, cascades from cascade", 1)]
    public void ACascadeThatWasCutOffGoesOn(string journal, int expectedBlight)
    {
        var table = new TestTable();
        var land = table["A3"];

        // An entry that starts with "cascades" still owes one blight, and one with "from" pays for
        // the entry before it. "cascades, cascades from cascade" pays the first debt but makes
        // another, so one blight is added; "came from cascade" leaves none owing.
        foreach (string entry in journal.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            table.Game.Journal.RecordAddBlightJournalEntry(null, land.Land, 1, entry.Contains("from"), false, entry.StartsWith("cascades") ? 1 : 0);

        table.Run(table.Rules.CheckForResumingMidCascade());

        Assert.Equal(expectedBlight, table.Rules.IslandController.LandControllers.Sum(other => other.NumberOfBlight));
    }
}
