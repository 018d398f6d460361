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
        using var client = new RecordingClient(hasPlayBegun: false);
        var rules = client.Rules;

        Routine Work(string name, Routine? nested = null)
        {
            client.Calls.Add(name);

            if (nested != null)
                yield return rules.Run(rules.AddOrExecuteStartOfGameRoutine(nested));

            yield return null;
            client.Calls.Add($"end of {name}");
        }

        rules.HasGameStarted = true;
        client.Run(rules.AddOrExecuteStartOfGameRoutine(Work("first", Work("nested"))));
        client.Run(rules.AddOrExecuteStartOfGameRoutine(Work("second")));
        client.Run(rules.StartGame(false, false));
        Assert.Empty(client.Calls);

        var start = Assert.Single(rules.Activations);
        Assert.Equal(0, start.InstanceNumber);
        client.Run(start.Proceed());
        Assert.Equal(["first", "nested", "end of nested", "end of first", "second", "end of second"], client.Calls);

        rules.AddStartOfGameRoutine(Work("late"));
        Assert.Single(client.Log.Errors);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("cascades", 1)]
    [InlineData("cascades, came from cascade", 0)]
    [InlineData("cascades, cascades from cascade", 1)]
    public void ACascadeThatWasCutOffGoesOn(string journal, int expectedBlight)
    {
        using var client = new RecordingClient();
        var land = client["A3"];
        client.Choose = prompts =>
        {
            ((ISelectionActivation)prompts[0]).GiveInfo(0);
            return prompts[0];
        };

        foreach (string entry in journal.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            client.Game.Journal.RecordAddBlightJournalEntry(null, land.Land, 1, entry.Contains("from"), false, entry.StartsWith("cascades") ? 1 : 0);

        int before = CountBlight(client);
        client.Run(client.Rules.CheckForResumingMidCascade());
        Assert.Equal(expectedBlight, CountBlight(client) - before);
    }

    private static int CountBlight(RecordingClient client) => client.Game.Island.IslandBoards.Sum(board => board.Lands.Sum(land => land.Blight.Count()));
}
