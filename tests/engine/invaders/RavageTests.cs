using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>Invaders hurt the land and the Zezir, survivors strike back, and the preview knows it beforehand.</summary>
public sealed class RavageTests
{
    private const string Land = "SandsA3";

    /// <summary>The prompt answers itself the way in which the preview counts: the toughest invaders first.</summary>
    [Fact]
    public void ThePreviewTellsWhatHappens()
    {
        int[] zeroToTwo = [0, 1, 2];

        var cases =
            from isSimultaneous in new[] { false, true }
            from cities in zeroToTwo
            from towns in zeroToTwo
            from explorers in zeroToTwo
            from zezir in new[] { 0, 1, 3 }
            from defence in new[] { 0, 2, 20 }
            select (isSimultaneous, Pieces: $"C{cities} T{towns} E{explorers} Z{zezir}", defence);

        foreach (var (isSimultaneous, pieces, defence) in cases)
        {
            var island = new TestIsland();
            _ = new RuleStub(island.Controller, AskType.ZezirSimultaneousDamage) { IsSimultaneous = isSimultaneous };
            var land = island.Put(Land, pieces);
            island.Do(island.Controller.DefendLand(null, land, defence));

            int[] preview = island.Controller.GetRavagePreviewForLand(land, prioritizeLowestHealth: false, ignoreInvaderDamage: false);
            var ravage = island.Do(island.Controller.RavageLand(null, land));
            int fear = island.Journal.FindJournalEntries<AdjustFearGeneratedJournalEntry>(entry => entry.AmountOfFearGenerated > 0).Sum(entry => entry.AmountOfFearGenerated);
            int[] result = [land.NumberOfExplorers, land.NumberOfTowns, land.NumberOfCities, land.NumberOfZezir, land.NumberOfBlight, fear];

            // Those who strike in the moment of their death are still counted by the preview.
            if (isSimultaneous)
                result[RavagePreview.Zezir] += ravage.NumberOfZezirDestroyed;

            Assert.True(preview.SequenceEqual(result), $"{pieces}, defence {defence}, simultaneous {isSimultaneous}: {preview.ToCommaList()} became {result.ToCommaList()}");
        }
    }

    [Theory]
    [InlineData("T E Z2", 0, null, "E Z B", 1)]
    [InlineData("T E Z2", 2, null, "Z2", 0)]
    [InlineData("C T Z", 0, -6, "C Z", 0)]
    [InlineData("C Z", 0, null, "C B", 1)]
    [InlineData("Z2", 0, null, "Z2", 0)]
    [InlineData("E P2", 0, null, "E P2", 0)]
    [InlineData("C T P", 0, null, "C T B", 0)]
    public void ARavageChangesTheLand(string before, int defence, int? adjustment, string after, int zezirDestroyed)
    {
        var island = new TestIsland();
        var land = island.Put(Land, before);
        island.Do(island.Controller.DefendLand(null, land, defence));

        var ravage = island.Do(island.Controller.RavageLand(null, land, adjustment));

        Assert.Equal(after, island.Look(Land));
        Assert.Equal(zezirDestroyed, ravage.NumberOfZezirDestroyed);
        Assert.True(island.Controller.HasLandBeenRavagedThisState(land));
    }

    /// <summary>The land is named in each ravage, also in one that can't hurt it.</summary>
    [Fact]
    public void AWornOutLandBlightsAgainOnlyFromRealDamage()
    {
        var island = new TestIsland();
        var land = island.Put(Land, "T");
        island.Do(island.Controller.RavageLand(null, land));
        island.Do(island.Controller.DefendLand(null, land, 2));
        island.Do(island.Controller.RavageLand(null, land));
        Assert.Equal("T B", island.Look(Land));

        island.Put(Land, "E");
        island.Do(island.Controller.RavageLand(null, land));
        Assert.Equal(2, land.NumberOfBlight);
    }

    [Fact]
    public void StrifeHoldsAnInvaderBackOnce()
    {
        var island = new TestIsland();
        var land = island.Put(Land, "C E Z");
        AddStrife(island, land.Cities.Single());

        island.Do(island.Controller.RavageLand(null, land));

        // Only the explorer strikes, and dies for it.
        Assert.Equal("C Z", island.Look(Land));
        Assert.Equal(1, land.DamageTaken);
        Assert.Equal(0, land.NumberOfStrifes);
    }

    [Fact]
    public void TargetsOfARuleReplaceLandAndZezir()
    {
        var island = new TestIsland();
        var land = island.Put(Land, "T Z");
        var others = island.Put("JungleA4", "C");
        _ = new RuleStub(island.Controller, AskType.ChangeRavageTarget) { RavageTargets = [.. others.Invaders] };
        AddStrife(island, land.Towns.Single());

        island.Do(island.Controller.RavageLand(null, land));

        Assert.Equal("T Z", island.Look(Land));
        Assert.Equal(0, land.DamageTaken);
        Assert.Equal(1, land.NumberOfStrifes);
        Assert.Equal(2, others.Cities.Single().DamageTaken);
    }

    [Fact]
    public void ACancelledRavageCountsAsDone()
    {
        var island = new TestIsland();
        var land = island.Put(Land, "C Z");
        island.Controller.AddTrigger<RavageAction>(
            null, _ => true, action => island.Controller.DoAction(island.Controller.CancelAction(null, action)), TriggerTiming.Before, TriggerPriority.Standard);

        island.Do(island.Controller.RavageLand(null, land));

        Assert.Equal("C Z", island.Look(Land));
        Assert.True(island.Controller.HasLandBeenRavagedThisState(land));
    }

    /// <summary>The player is asked for the order only when it can decide the game, or when blight will spread.</summary>
    [Theory]
    [InlineData("", "", "T P", true)]
    [InlineData("T", "T", "T P", true)]
    [InlineData("E B", "E", "T P", true)]
    [InlineData("T B", "E", "T P", false)]
    [InlineData("T Z2 P", "T Z2", "", false)]
    [InlineData("T Z2 P", "T Z2", "P", true)]
    [InlineData("T Z2 P", "T Z2", "T", true)]
    public void TheOrderIsAskedForWhenItMatters(string one, string other, string elsewhere, bool isAutomatic)
    {
        var island = new TestIsland();
        island.Put("MountainA7", elsewhere);
        List<LandController> lands = one == "" ? [] : [island.Put(Land, one), island.Put("JungleA4", other)];

        Assert.Equal(isAutomatic, island.Controller.CanRavagesBeAutoResolved(lands, ignoreInvaderDamage: false));
    }

    private static void AddStrife(TestIsland island, IslandPieceController invader) =>
        island.Do(island.Controller.AddTokens(null, TokenType.Strife, [invader.TokenLocation], 1));
}
