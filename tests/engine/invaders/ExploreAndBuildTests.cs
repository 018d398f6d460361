/*
 * Plays the explore and build steps on small positions and compares the whole board as text.
 * CreateTable makes a table with three known invader cards in the explore slot, and FindCard
 * fetches one of them by its identifier. Explore takes its card from that slot, while BuildInLands
 * is handed the controller of a card. TestRule objects stand for rules that add or remove sources
 * or decide whether a land is built in.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>Where the invaders of a card arrive and build, and what keeps them away.</summary>
public sealed class ExploreAndBuildTests
{
    [Theory]
    [InlineData("Jungle1", "", "A1:E")]
    [InlineData("Wetland1", "", "")]
    [InlineData("Wetland1", "A5:T", "A5:T, A6:E")]
    [InlineData("Wetland1", "A8:C", "A8:C E")]
    [InlineData("Jungle1", "A4:2W, A5:T", "A1:E, A4:W, A5:T")]
    [InlineData("Coastal2", "A4:E", "A1:E, A2:E, A3:E, A4:E")]
    public void ExplorersComeFromOceansTownsAndCities(string card, string before, string after)
    {
        var table = CreateTable(before);
        // FindCard takes the card from this very slot, so adding it again only changes its place
        // there, which lets each row choose the card that is explored.
        table.Game.ExploreSlot.AddCard(FindCard(table, card));

        table.Run(table.Rules.Explore(null));

        Assert.Equal(after, table.Look());
    }

    [Fact]
    public void RulesAddAndRemoveSources()
    {
        var table = CreateTable("A5:T");

        // A5 is a source already through its town and A8 is named twice, yet the result must list
        // each of them once.
        _ = new TestRule(table.Rules, new List<LandController> { table["A5"], table["A8"], table["A8"] }, AskType.AddExploreSources);
        _ = new TestRule(table.Rules, new List<LandController> { table["A0"] }, AskType.RemoveExploreSources);

        Assert.Equal("A5 A8", table.Rules.GetLandsToExploreFrom(null).Names());
    }

    /// <summary>
    /// The second explore must replace the lands of the first, not add to them: only the two of
    /// Jungle1 are left.
    /// </summary>
    [Fact]
    public void TheLandsOfTheLastCardAreRemembered()
    {
        var table = CreateTable("A5:T");

        foreach (string card in new[] { "Wetland1", "Jungle1" })
        {
            table.Game.ExploreSlot.AddCard(FindCard(table, card));
            table.Run(table.Rules.Explore(null));
        }

        Assert.Equal("A1 A4", table.Rules.GetLandsFromLastResolvedExploreCard().Names());
    }

    /// <summary>
    /// A land gets a city if it has more towns than cities, otherwise a town: "T" becomes "C T",
    /// but "C T" becomes "C 2T". One disease is used up instead of a build. A rule's false stops
    /// the build, true forces it even in an empty land, and null leaves it to the usual check.
    /// </summary>
    [Theory]
    [InlineData("Jungle1", "A1:E, A3:E, A4:T", null, "A1:T E, A3:E, A4:C T")]
    [InlineData("Jungle1", "A1:C T, A4:Z", null, "A1:C 2T, A4:Z")]
    [InlineData("Jungle1", "A1:E 2D", null, "A1:E D")]
    [InlineData("Jungle1", "A1:E", false, "A1:E")]
    [InlineData("Jungle1", "", true, "A1:T, A4:T")]
    public void TownsAndCitiesTakeTurns(string card, string before, bool? ruleAnswer, string after)
    {
        var table = CreateTable(before);
        _ = new TestRule(table.Rules, ruleAnswer, AskType.ShouldBuildInLand);

        table.Run(table.Rules.BuildInLands(null, table.Rules.FindCardController(FindCard(table, card)) as InvaderCardController));

        Assert.Equal(after, table.Look());
    }

    /// <summary>Also after loading: what has changed in the lands since doesn't count.</summary>
    [Fact]
    public void AStateBuildsInTheLandsThatItBeganWith()
    {
        var table = CreateTable("A1:E");
        var state = table.Rules.FindStateController(StateType.Build);
        var card = table.Rules.FindCardController(FindCard(table, "Jungle1")) as InvaderCardController;

        table.Run(table.Rules.BuildInLands(state, card));
        table["A4"].Put("E");
        // The same state and card again: A1 now has a town and gets a city, while A4 was empty
        // when the state began and is left out despite its new explorer.
        table.Run(table.Rules.BuildInLands(state, card));

        Assert.Equal("A1:C T E, A4:E", table.Look());
    }

    [Fact]
    public void WithoutACardTheGameIsLost()
    {
        var table = new TestTable();
        // Must be off, or the loss that this test waits for would be held back.
        table.Rules.DebugDoNotAllowGameOver = false;
        table.Game.OutOfGame.AddCards(table.Game.ExploreSlot.Cards);

        table.Run(table.Rules.Explore(null));

        Assert.Equal(EndingResult.LoseTimeRunsOut, table.Rules.EndingResult);
    }

    private static TestTable CreateTable(string position) => new TestTable(cards: "Jungle1 Wetland1 Coastal2").Put(position);

    private static Card FindCard(TestTable table, string identifier) => table.Game.ExploreSlot.Cards.First(card => card.Identifier == identifier);
}
