/*
 * Ravages single lands and checks pieces, land damage, strife and blight afterwards, mostly by way
 * of RavageLand. A ravage hurts the land and the Zezir, then the surviving Zezir strike back. The
 * first test compares the forecast of GetRavagePreviewForLand with the real result over many
 * positions, and the last asks CanRavagesBeAutoResolved whether the order of several ravages
 * matters. Defence and rules have to be in place before the ravage or the preview, since both work
 * from the land as it stands.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>Invaders hurt the land and the Zezir, survivors strike back, and the preview knows it beforehand.</summary>
public sealed class RavageTests
{
    private const string Land = "A3";

    /// <summary>The prompt answers itself the way in which the preview counts: the toughest invaders first.</summary>
    [Fact]
    public void ThePreviewTellsWhatHappens()
    {
        int[] zeroToTwo = [0, 1, 2];

        // Two modes, 27 mixes of invaders, three numbers of Zezir and three of defence make 486
        // cases. A count of zero, as in "0C", puts nothing down.
        var cases =
            from isSimultaneous in new[] { false, true }
            from cities in zeroToTwo
            from towns in zeroToTwo
            from explorers in zeroToTwo
            from zezir in new[] { 0, 1, 3 }
            from defence in new[] { 0, 2, 20 }
            select (isSimultaneous, Pieces: $"{cities}C {towns}T {explorers}E {zezir}Z", defence);

        foreach (var (isSimultaneous, pieces, defence) in cases)
        {
            // A new table for each case, so that blight, damage and FearMade start from nothing.
            var table = new TestTable();
            _ = new TestRule(table.Rules, isSimultaneous, AskType.ZezirSimultaneousDamage);
            var land = table[Land].Put(pieces);
            table.Do(table.Rules.DefendLand(null, land, defence));

            // Has to be taken before RavageLand, which changes the pieces that it counts.
            var preview = table.Rules.GetRavagePreviewForLand(land, prioritizeLowestHealth: false, ignoreInvaderDamage: false);
            var ravage = table.Do(table.Rules.RavageLand(null, land));
            var result = new RavagePreview(land.NumberOfExplorers, land.NumberOfTowns, land.NumberOfCities, land.NumberOfZezir, land.NumberOfBlight, table.FearMade);

            // Those who strike in the moment of their death are still counted by the preview.
            if (isSimultaneous)
                result = result with { Zezir = result.Zezir + ravage.NumberOfZezirDestroyed };

            // The values are compared as a whole, and the message names the position, since one
            // test runs through all cases.
            Assert.True(preview == result, $"{pieces}, defence {defence}, simultaneous {isSimultaneous}: {preview} became {result}");
        }
    }

    /// <summary>
    /// In "T E 2Z" the invaders deal 2 + 1 = 3: one Zezir dies of 2, the other takes 1, and 3 on
    /// the land bring blight. The survivor's 2 kill the town. With defence 2 only 1 gets through,
    /// which is too little for blight, and both Zezir strike back with 4, enough for town and
    /// explorer. An adjustment of -6 turns 5 damage into none.
    /// </summary>
    [Theory]
    [InlineData("T E 2Z", 0, null, "E Z' B", 1)]
    [InlineData("T E 2Z", 2, null, "Z Z'", 0)]
    [InlineData("C T Z", 0, -6, "C Z", 0)]
    [InlineData("C Z", 0, null, "C B", 1)]
    [InlineData("2Z", 0, null, "2Z", 0)]
    [InlineData("E 2P", 0, null, "E 2P", 0)]
    [InlineData("C T P", 0, null, "C T B", 0)]
    public void ARavageChangesTheLand(string before, int defence, int? adjustment, string after, int zezirDestroyed)
    {
        var table = new TestTable();
        var land = table[Land].Put(before);
        table.Do(table.Rules.DefendLand(null, land, defence));

        var ravage = table.Do(table.Rules.RavageLand(null, land, adjustment));

        Assert.Equal(after, table[Land].Look());
        Assert.Equal(zezirDestroyed, ravage.NumberOfZezirDestroyed);
        Assert.True(table.Rules.HasLandBeenRavagedThisState(land));
    }

    /// <summary>The land is named in each ravage, also in one that can't hurt it.</summary>
    [Fact]
    public void AWornOutLandBlightsAgainOnlyFromRealDamage()
    {
        var table = new TestTable();
        var land = table[Land].Put("T");
        table.Do(table.Rules.RavageLand(null, land));
        // Defence equal to the town's 2 damage, so the second ravage does nothing, although the
        // land still carries 2 damage from the first.
        table.Do(table.Rules.DefendLand(null, land, 2));
        table.Do(table.Rules.RavageLand(null, land));
        Assert.Equal("T B", table[Land].Look());

        // Town and explorer now deal 3 against defence 2. The 1 that gets through is enough for a
        // second blight, because the land was worn out before.
        table[Land].Put("E");
        table.Do(table.Rules.RavageLand(null, land));
        Assert.Equal(2, land.NumberOfBlight);
    }

    /// <summary>
    /// The "s" is strife, which is spent in place of the city's damage. The explorer's 1 hits both
    /// land and Zezir; the Zezir's 2 then kill the explorer and leave 1 on the city.
    /// </summary>
    [Fact]
    public void StrifeHoldsAnInvaderBackOnce()
    {
        var table = new TestTable();
        var land = table[Land].Put("Cs E Z");

        table.Do(table.Rules.RavageLand(null, land));

        // Only the explorer strikes, and dies for it.
        Assert.Equal("C' Z'", table[Land].Look());
        Assert.Equal(1, land.DamageTaken);
        Assert.Equal(0, land.NumberOfStrifes);
    }

    /// <summary>
    /// The town deals its 2 to the city in A4. Its strife is neither spent nor holds it back, and
    /// the Zezir does not strike back.
    /// </summary>
    [Fact]
    public void TargetsOfARuleReplaceLandAndZezir()
    {
        var table = new TestTable();
        var land = table[Land].Put("Ts Z");
        var others = table["A4"].Put("C");
        _ = new TestRule(table.Rules, new List<DamageTargetController>(others.Invaders), AskType.ChangeRavageTarget);

        table.Do(table.Rules.RavageLand(null, land));

        Assert.Equal("Ts Z", table[Land].Look());
        Assert.Equal(0, land.DamageTaken);
        Assert.Equal(1, land.NumberOfStrifes);
        Assert.Equal(2, others.Cities.Single().DamageTaken);
    }

    [Fact]
    public void ACancelledRavageCountsAsDone()
    {
        var table = new TestTable();
        var land = table[Land].Put("C Z");
        table.Rules.AddTrigger<RavageAction>(
            null, _ => true, action => table.Rules.DoAction(table.Rules.CancelAction(null, action)), TriggerTiming.Before, TriggerPriority.Standard);

        table.Do(table.Rules.RavageLand(null, land));

        Assert.Equal("C Z", table[Land].Look());
        Assert.True(table.Rules.HasLandBeenRavagedThisState(land));
    }

    /// <summary>The player is asked for the order only when it can decide the game, or when blight will spread.</summary>
    [Theory]
    [InlineData("", "", "T P", true)]
    [InlineData("T", "T", "T P", true)]
    [InlineData("E B", "E", "T P", true)]
    [InlineData("T B", "E", "T P", false)]
    [InlineData("T 2Z P", "T 2Z", "", false)]
    [InlineData("T 2Z P", "T 2Z", "P", true)]
    [InlineData("T 2Z P", "T 2Z", "T", true)]
    public void TheOrderIsAskedForWhenItMatters(string one, string other, string elsewhere, bool isAutomatic)
    {
        var table = new TestTable();
        table["A7"].Put(elsewhere);
        // An empty first text stands for no ravages at all. With "T 2Z P" and "T 2Z", blight can
        // kill the only presence while the Zezir kill the only towns, so the order may decide
        // between loss and win. Presence or a town in A7 rules out one of the two.
        List<LandController> lands = one == "" ? [] : [table[Land].Put(one), table["A4"].Put(other)];

        Assert.Equal(isAutomatic, table.Rules.CanRavagesBeAutoResolved(lands, ignoreInvaderDamage: false));
    }
}
