/*
 * Flips blight cards and compares the island before and after. TurnOver brings a card to its other
 * side by taking its blight away and running the check that notices it. Some cards act during that
 * check, others when the BlightedIsland state runs, and one raises what spirits gain per turn.
 * Positions are written in the table's notation and compared as a whole, so an unwanted change
 * elsewhere fails too.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Cards;

/// <summary>What each blight card does when it has run out of blight, and every turn from then on.</summary>
public sealed class BlightCardTests
{
    [Theory]
    [InlineData("APallUponTheLand", "A4:T 2P, A5:T, B4:Q", "A4:P, A5:T")]
    [InlineData("DisintegratingEcosystem", "A4:T A, A5:A, B4:A, B5:E", "A4:T A, A5:A, B5:E")]
    [InlineData("ErosionOfWill", "A4:2P, A5:P, B4:Q", "A4:P, A5:P")]
    [InlineData("PromisingFarmlands", "A4:T, A5:C, A6:T, A7:T, B4:T, B5:T, B6:T, B7:T, B8:T", "A4:T, A5:C, A6:T, A7:T, A8:C T, B4:T, B5:T, B6:T, B7:T, B8:T")]
    [InlineData("TippingPoint", "A4:4P, B4:Q", "A4:P")]
    [InlineData("MemoryFadesToDust", "A4:2P Q", "A4:2P Q")]
    public void SomeActAtOnce(string card, string before, string after)
    {
        var table = new TestTable("A B", blightCard: card).Put(before);

        TurnOver(table);

        // The text covers the whole island, so a land that lost its last piece is missing from it:
        // with TippingPoint, 4P shrinks to P and the single Q is gone. MemoryFadesToDust changes
        // nothing at this point.
        Assert.Equal(after, table.Look());
    }

    [Fact]
    public void ErodedWillCostsEnergyAndMakesFear()
    {
        var table = new TestTable("A B", blightCard: "ErosionOfWill");
        table.OtherSpirit.Spirit.AdjustEnergy(3);

        TurnOver(table);

        // The second spirit drops from 3 energy to 2. The first was given none and ends at 0, not
        // below.
        Assert.Equal((4, 0, 2), (table.Rules.FearGenerated, table.Spirit.Energy, table.OtherSpirit.Energy));
    }

    /// <summary>A spirit without presence on the island has nothing to answer, and nobody waits for it.</summary>
    [Theory]
    [InlineData("A4:2P, B4:2Q", "A4:P, B4:Q", 2)]
    [InlineData("A4:2P", "A4:P", 1)]
    [InlineData("", "", 0)]
    public void TheSpiralGoesDownEveryTurn(string before, string after, int ruleActions)
    {
        var table = new TestTable("A B").Put(before);
        // Before the card is turned the same state must do nothing, which the next line pins.
        table.RunState(StateType.BlightedIsland);
        Assert.Equal(before, table.Look());

        TurnOver(table);
        table.RunState(StateType.BlightedIsland);

        // One rule action is written for each spirit that had presence to lose, so 2P and 2Q give
        // 2 while 2P alone gives 1.
        Assert.Equal((after, ruleActions), (table.Look(), table.Rules.Journal.FindJournalEntries<RuleActionJournalEntry>().Count));
    }

    [Fact]
    public void MemoriesFadeOrPresence()
    {
        var table = new TestTable("A B", blightCard: "MemoryFadesToDust").Put("A4:2P, B4:2Q");
        TurnOver(table);
        // Counted after the flip, so the difference below comes from the state alone.
        int cards = table.OtherSpirit.Hand.NumberOfCards;

        // The answers are used up in order: the first spirit destroys a presence and the second
        // forgets a card, so its 2Q stay.
        table.Answer("*, Destroy, Forget").RunState(StateType.BlightedIsland);

        Assert.Equal(("A4:P, B4:2Q", cards - 1), (table.Look(), table.OtherSpirit.Hand.NumberOfCards));
    }

    [Fact]
    public void WithTheBackAgainstTheWallSpiritsGainMore()
    {
        var table = new TestTable("A B", blightCard: "BackAgainstTheWall");
        // Both values are read before the flip, because the card is expected to add 1 to whatever
        // the spirit has.
        int energy = table.Rules.GetSpiritEnergyPerTurn(table.Spirit);
        int cardPlays = table.Rules.GetSpritCardPlaysPerTurn(table.Spirit);

        TurnOver(table);

        Assert.Equal((energy + 1, cardPlays + 1), (table.Rules.GetSpiritEnergyPerTurn(table.Spirit), table.Rules.GetSpritCardPlaysPerTurn(table.Spirit)));
    }

    private static void TurnOver(TestTable table)
    {
        // The blight must be gone before the check runs, or the check would find some left and not
        // turn the card.
        table.Game.OutOfGame.AddPieces(table.Game.BlightCard.BlightLocation.Pieces);
        table.Run(table.Rules.CheckForNoMoreBlight(null));
        // Without this, a card that never turned could let a test pass that expects no change.
        Assert.True(table.Rules.BlightCardController!.IsFlipped);
    }
}
