using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>Blight kills presence, spreads from blighted lands and turns the blight card.</summary>
public sealed class BlightTests
{
    [Fact]
    public void BlightSpreadsFromBlightedLandsAndKillsPresence()
    {
        var table = new TestTable();
        table.Put("A3:2P, A4:B, A8:B 2P").Answer("A4, A3");

        // The first land spares its presence, those that follow never do.
        table.Run(table.Rules.AddBlight(null, table["A8"], destroyPresence: false));

        Assert.Equal("A3:B P, A4:2B, A8:2B 2P", table.Look());
        Assert.Equal(2, table.Asked.Count);
    }

    /// <summary>Other rules give it more or less blight, but never less than none.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-99)]
    public void AnEmptyBlightCardTurnsOnceAndThenIsOver(int adjustment)
    {
        var table = new TestTable();
        var pool = table.Rules.BlightCardController!.BlightLocation;
        _ = new TestRule(table.Rules, adjustment, AskType.BlightCardBlightedIslandNumberPerPlayerAdjustment);
        int printed = table.Game.BlightCard.BlightedIslandNumberPerPlayer!.Value;
        table["A1"].Put($"{pool.NumberOfBlight - 1}B");

        table.Run(table.Rules.AddBlight(null, table["A3"]));
        Assert.Equal(Math.Max(0, printed + adjustment), pool.NumberOfBlight);

        table["A1"].Put($"{pool.NumberOfBlight}B");
        table.Run(table.Rules.AddBlight(null, table["A8"], numberOfBlight: 2));
        Assert.Equal("", table["A8"].Look());
    }

    /// <summary>A loaded game continues cascades that were cut off. One that a rule stopped is no such cascade.</summary>
    [Fact]
    public void AStoppedCascadeIsNotTakenUpAgain()
    {
        var table = new TestTable();
        table["A8"].Put("B");
        table.Rules.AddTrigger<AddBlightAction>(
            null,
            blight => blight.IsFromCascade,
            blight => table.Rules.DoAction(table.Rules.CancelAction(null, blight)),
            TriggerTiming.Before,
            TriggerPriority.Standard);

        table.Run(table.Rules.AddBlight(null, table["A8"]));
        table.Run(table.Rules.CheckForResumingMidCascade());

        Assert.Single(table.Asked);
        Assert.Equal(2, table.Rules.Journal.FindJournalEntries<AddBlightJournalEntry>().Count);
    }
}
