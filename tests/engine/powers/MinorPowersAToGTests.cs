/*
 * Tries minor power cards on a TestTable and compares the pieces, fear and defence that result,
 * written in a short notation. Most cases are rows of one theory: pieces are put down, the answer
 * to the card's choice is queued and TryOut uses the card. The tests after it cover what a single
 * use can't show, such as energy spent, terror levels and effects that act later in the turn.
 * Those effects are tested after a load, so that they have to survive a save.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The minor power cards from Absorb Corruption to Gift of Power.</summary>
public sealed class MinorPowersAToGTests
{
    private readonly TestTable _table = new();

    /// <summary>Land 2 of board A is a mountain, lands 1 and 4 are jungles, 3 and 5 sands. Pieces move between land 4 and land 2.</summary>
    [Theory]
    [InlineData("AbsorbCorruption", "A4", "A2:B, A4:B", "", "A4:2B")]
    [InlineData("AbsorbCorruption", "A4", "A2:B, A4:B", "Lose", "A2:B")]
    [InlineData("AnimatedWrackroot", "A4", "A4:2E", "1", "A4:E, fear 1")]
    [InlineData("AnimatedWrackroot", "A4", "A4:2E", "Add", "A4:2E W")]
    [InlineData("CallToBloodshed", "A4", "A2:2Z, A4:3E 2Z", "1", "A2:2Z, A4:E 2Z")]
    [InlineData("CallToBloodshed", "A4", "A2:4Z, A4:3E", "Gather", "A2:Z, A4:3E 3Z")]
    [InlineData("CallToFerocity", "A4", "A2:4Z, A4:T E", "", "A2:Z, A4:T E 3Z")]
    [InlineData("CallToFerocity", "A4", "A4:C T 2E Z", "With", "A2:T 2E, A4:C Z, fear 1")]
    [InlineData("CyclesOfTimeAndTide", "A2", "A2:Z B", "", "A2:2Z B")]
    [InlineData("CyclesOfTimeAndTide", "A2", "A2:2B", "", "A2:B")]
    [InlineData("DarkAndTangledWoods", "A2", "", "", "fear 2, defend A2:3")]
    [InlineData("DarkAndTangledWoods", "A5", "", "", "fear 2")]
    [InlineData("DelusionsOfDanger", "A4", "A4:2E", "Push", "A2:E, A4:E")]
    [InlineData("DelusionsOfDanger", "A4", "A4:2E", "2", "A4:2E, fear 2")]
    [InlineData("DevouringAnts", "A5", "A5:3E 2Z", "", "A5:E Z, fear 1")]
    [InlineData("DevouringAnts", "A2", "A2:3E 2Z", "", "A2:2E Z, fear 1")]
    [InlineData("DisorientingLandscape", "A4", "A4:2E", "", "A2:E, A4:E W")]
    [InlineData("DisorientingLandscape", "A5", "A5:T", "", "A5:T")]
    [InlineData("DriftDownIntoSlumber", "A5", "", "", "defend A5:4")]
    [InlineData("DriftDownIntoSlumber", "A2", "", "", "defend A2:1")]
    [InlineData("ElusiveAmbushes", "A4", "A4:2E", "1", "A4:E")]
    [InlineData("ElusiveAmbushes", "A4", "A4:2E", "Defend", "A4:2E, defend A4:4")]
    [InlineData("EncompassingWard", "", "A4:P, A5:T", "", "A4:P, A5:T, defend A4:2")]
    [InlineData("EnticingSplendor", "A4", "A2:T 3Z", "Gather 1", "A2:3Z, A4:T")]
    [InlineData("EnticingSplendor", "A4", "A2:C 3Z, A4:E", "", "A2:C Z, A4:E 2Z")]
    [InlineData("EntrancingApparitions", "A4", "A2:3E, A4:Z", "", "A2:E, A4:2E Z, defend A4:2")]
    [InlineData("EntrancingApparitions", "A4", "A2:3E, A4:C", "", "A2:3E, A4:C, defend A4:2")]
    [InlineData("FireInTheSky", "A4", "A4:E", "", "A4:Es, fear 2")]
    [InlineData("FleshrotFever", "A4", "A4:E", "", "A4:E D, fear 1")]
    public void CardsDoWhatTheySay(string card, string land, string before, string choice, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(choice).TryOut(card, land));

    /// <summary>Towns only with the elements.</summary>
    [Theory]
    [InlineData("A4:T E", "2M", "A4:T Z")]
    [InlineData("A4:T", "2M", "A4:T")]
    [InlineData("A4:T", "2M W", "A4:Z")]
    public void TheZezirWaysCallInvaders(string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut("CallOfTheZezirWays", "A4", elements));

    /// <summary>
    /// Gathering leaves the 1 energy untouched, while removing takes it.
    /// </summary>
    [Theory]
    [InlineData("Gather", 1)]
    [InlineData("Lose", 0)]
    public void OnlyTheRemovalOfCorruptionCostsEnergy(string choice, int energyLeft)
    {
        _table.Do(_table.Rules.GainEnergy(null, _table.Spirit, 1));

        _table.Put("A2:B, A4:B").Answer(choice).Use("AbsorbCorruption", _table["A4"]);

        Assert.Equal(energyLeft, _table.Spirit.Energy);
    }

    /// <summary>Also in a game that was loaded meanwhile.</summary>
    [Fact]
    public void TradersBuildInsteadOfRavaging()
    {
        // The use brings T from A2 to A4, where it is the only invader when the ravage comes.
        _table.Put("A2:T Z, A4:Z").Answer("At Terror").Use("CallToTrade", _table["A4"]);
        _table.Load();

        _table.Do(_table.Rules.RavageLand(null, _table["A4"]));

        // C was put there by nobody but the replaced ravage. Z still stands and there is no B, so
        // no ravage took place.
        Assert.Equal("A2:Z, A4:C T Z", _table.Look());
    }

    /// <summary>
    /// At the third terror level the town stays in A2, while Z is still gathered. The level has to
    /// be set before the card is used.
    /// </summary>
    [Fact]
    public void NobodyTradesInTerror()
    {
        _table.SetTerrorLevel(3);

        Assert.Equal("A2:T, A4:2Z", _table.Put("A2:T Z, A4:Z").TryOut("CallToTrade", "A4"));
    }

    /// <summary>Who was there before stays, and the push brings no further one about.</summary>
    [Fact]
    public void MistsLeadNewcomersAway()
    {
        // The E in A4 is there before the card and must still be there at the end.
        _table.Put("A4:E").Answer("Push").Use("ConfoundingMists", _table["A4"]);
        _table.Load();

        // No answer is queued for this town, and it ends up in A2. The next two stay where they
        // arrive: one isn't in A4, the other is no invader.
        Add(IslandPieceType.Town, "A4");
        Add(IslandPieceType.Explorer, "A5");
        Add(IslandPieceType.Zezir, "A4");
        // Queued only now, so that it decides about the explorer added next and not about the
        // town.
        _table.Answer("A7");
        Add(IslandPieceType.Explorer, "A4");

        Assert.Equal("A2:T, A4:E Z, A5:E, A7:E", _table.Look());

        // Pieces arrive as an invader action, not as the deed of a power. The land is looked up at
        // each call, hence after the load.
        void Add(IslandPieceType type, string land) => _table.Run(_table.Rules.PerformRuleAction(
            null,
            source => _table.Rules.DoAction(_table.Rules.AddIslandPieces(source, type, [_table[land]], 1)),
            RuleActionType.InvaderAction));
    }

    /// <summary>The spirit itself strikes: powers that deal more damage don't help.</summary>
    [Fact]
    public void AmbushesAreNotStrengthened()
    {
        // The effect would add 1 to damage from powers. With it two of the three explorers would
        // fall and one would be left, but the expected position still has two.
        var ambushes = _table.Play("ElusiveAmbushes").PowerController;
        _table.Run(_table.Rules.CreateIncreaseDamageStatusEffect(ambushes, 1, _table.Spirit, increaseDamageFromPowers: true));

        Assert.Equal("A4:2E", _table.Put("A4:3E").TryOut("ElusiveAmbushes", "A4"));
    }

    [Fact]
    public void AWardFollowsThePresence()
    {
        // Q is the presence of the other spirit, the target, and P that of the owner. A5 therefore
        // gets no defence.
        var table = new TestTable("A B").Put("A4:Q, A5:P");

        table.Use("EncompassingWard", table.OtherSpirit);
        table.Load();
        // Put down after the card was used and the game loaded, yet A3 is defended too: the lands
        // are worked out when the defence is read, not fixed at the use.
        table.Put("A3:Q");

        Assert.Equal("A3:2 A4:2", table.Defence);
    }

    /// <summary>
    /// Four cards are looked at, as one goes to the hand and three to the discard pile. Single also
    /// requires that the other spirit had no minor card before.
    /// </summary>
    [Fact]
    public void PowerIsGivenAway()
    {
        var table = new TestTable("A B");

        table.Use("GiftOfPower", table.OtherSpirit);

        Assert.Single(table.OtherSpirit.Hand.PowerCardControllers, card => card.IsMinor);
        Assert.Equal(3, table.Rules.MinorPowerDiscard.NumberOfCards);
    }
}
