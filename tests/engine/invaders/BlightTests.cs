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
        var island = new TestIsland();
        island.Put("WetlandA8", "B P2");
        island.Put("JungleA4", "B");
        island.Put("SandsA3", "P2");
        island.LandsToPick.Enqueue("JungleA4");
        island.LandsToPick.Enqueue("SandsA3");

        // The first land spares its presence, those that follow never do.
        island.Run(island.Controller.AddBlight(null, island["WetlandA8"], destroyPresence: false));

        Assert.Equal("B2 P2", island.Look("WetlandA8"));
        Assert.Equal("B2", island.Look("JungleA4"));
        Assert.Equal("B P", island.Look("SandsA3"));
        Assert.Equal(2, island.Asked.Count);
    }

    [Fact]
    public void AnEmptyBlightCardTurnsOnceAndThenIsOver()
    {
        var island = new TestIsland();
        var pool = island.Controller.BlightCardController!.BlightLocation;
        _ = new RuleStub(island.Controller, AskType.BlightCardBlightedIslandNumberPerPlayerAdjustment) { MoreBlight = 1 };
        int printed = island.Game.BlightCard.BlightedIslandNumberPerPlayer!.Value;
        island.Put("JungleA1", $"B{pool.NumberOfBlight - 1}");

        island.Run(island.Controller.AddBlight(null, island["SandsA3"]));
        Assert.Equal(printed + 1, pool.NumberOfBlight);

        island.Put("JungleA1", $"B{pool.NumberOfBlight}");
        island.Run(island.Controller.AddBlight(null, island["WetlandA8"], numberOfBlight: 2));
        Assert.Equal("", island.Look("WetlandA8"));
    }

    /// <summary>A loaded game continues cascades that were cut off. One that a rule stopped is no such cascade.</summary>
    [Fact]
    public void AStoppedCascadeIsNotTakenUpAgain()
    {
        var island = new TestIsland();
        island.Put("WetlandA8", "B");
        island.Controller.AddTrigger<AddBlightAction>(
            null,
            blight => blight.IsFromCascade,
            blight => island.Controller.DoAction(island.Controller.CancelAction(null, blight)),
            TriggerTiming.Before,
            TriggerPriority.Standard);

        island.Run(island.Controller.AddBlight(null, island["WetlandA8"]));
        island.Run(island.Controller.CheckForResumingMidCascade());

        Assert.Single(island.Asked);
        Assert.Equal(2, island.Journal.FindJournalEntries<AddBlightJournalEntry>().Count);
    }
}
