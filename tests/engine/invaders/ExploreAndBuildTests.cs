using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>Where the invaders of a card arrive and build, and what keeps them away.</summary>
public sealed class ExploreAndBuildTests
{
    private static readonly string[] Lands = ["JungleA1", "MountainA2", "SandsA3", "JungleA4", "SandsA5", "WetlandA6", "MountainA7", "WetlandA8"];

    [Theory]
    [InlineData("Jungle1", "", "JungleA1:E")]
    [InlineData("Wetland1", "", "")]
    [InlineData("Wetland1", "SandsA5:T", "SandsA5:T WetlandA6:E")]
    [InlineData("Wetland1", "WetlandA8:C", "WetlandA8:C,E")]
    [InlineData("Jungle1", "SandsA5:T JungleA4:W2", "JungleA1:E JungleA4:W SandsA5:T")]
    [InlineData("Coastal2", "JungleA4:E", "JungleA1:E MountainA2:E SandsA3:E JungleA4:E")]
    public void ExplorersComeFromOceansTownsAndCities(string card, string before, string after)
    {
        var island = CreateIsland(before);
        island.Game.ExploreSlot.AddCard(FindCard(island, card));

        island.Run(island.Controller.Explore(null));

        Assert.Equal(after, Look(island));
    }

    [Fact]
    public void RulesAddAndRemoveSources()
    {
        var island = CreateIsland("SandsA5:T");

        _ = new RuleStub(island.Controller, AskType.AddExploreSources, AskType.RemoveExploreSources)
        {
            SourcesToAdd = [island["SandsA5"], island["WetlandA8"], island["WetlandA8"]],
            SourcesToRemove = [island["OceanA0"]],
        };

        Assert.Equal(["SandsA5", "WetlandA8"], island.Controller.GetLandsToExploreFrom(null).Select(land => land.Identifier));
    }

    [Fact]
    public void TheLandsOfTheLastCardAreRemembered()
    {
        var island = CreateIsland("SandsA5:T");

        foreach (string card in new[] { "Wetland1", "Jungle1" })
        {
            island.Game.ExploreSlot.AddCard(FindCard(island, card));
            island.Run(island.Controller.Explore(null));
        }

        Assert.Equal(["JungleA1", "JungleA4"], island.Controller.GetLandsFromLastResolvedExploreCard().Select(land => land.Identifier));
    }

    [Theory]
    [InlineData("Jungle1", "JungleA1:E JungleA4:T SandsA3:E", null, "JungleA1:T,E SandsA3:E JungleA4:C,T")]
    [InlineData("Jungle1", "JungleA1:C,T JungleA4:Z", null, "JungleA1:C,T2 JungleA4:Z")]
    [InlineData("Jungle1", "JungleA1:E,D2", null, "JungleA1:E,D")]
    [InlineData("Jungle1", "JungleA1:E", false, "JungleA1:E")]
    [InlineData("Jungle1", "", true, "JungleA1:T JungleA4:T")]
    public void TownsAndCitiesTakeTurns(string card, string before, bool? ruleAnswer, string after)
    {
        var island = CreateIsland(before);
        _ = new RuleStub(island.Controller, AskType.ShouldBuildInLand) { ShouldBuild = ruleAnswer };

        island.Run(island.Controller.BuildInLands(null, island.Controller.FindCardController(FindCard(island, card)) as InvaderCardController));

        Assert.Equal(after, Look(island));
    }

    /// <summary>Also after loading: what has changed in the lands since doesn't count.</summary>
    [Fact]
    public void AStateBuildsInTheLandsThatItBeganWith()
    {
        var island = CreateIsland("JungleA1:E");
        var state = island.Controller.FindStateController(StateType.Build);
        var card = island.Controller.FindCardController(FindCard(island, "Jungle1")) as InvaderCardController;

        island.Run(island.Controller.BuildInLands(state, card));
        island.Put("JungleA4", "E");
        island.Run(island.Controller.BuildInLands(state, card));

        Assert.Equal("JungleA1:C,T,E JungleA4:E", Look(island));
    }

    [Fact]
    public void WithoutACardTheGameIsLost()
    {
        var island = new TestIsland();
        island.Controller.DebugDoNotAllowGameOver = false;
        island.Game.OutOfGame.AddCards(island.Game.ExploreSlot.Cards);

        island.Run(island.Controller.Explore(null));

        Assert.Equal(EndingResult.LoseTimeRunsOut, island.Controller.EndingResult);
    }

    /// <summary>"JungleA1:T,E2" puts a town and two explorers there.</summary>
    private static TestIsland CreateIsland(string lands)
    {
        var island = new TestIsland();

        foreach (string land in lands.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            island.Put(land.Split(':')[0], land.Split(':')[1].Replace(',', ' '));

        return island;
    }

    private static string Look(TestIsland island) =>
        string.Join(' ', Lands.Where(land => island.Look(land) != "").Select(land => $"{land}:{island.Look(land).Replace(' ', ',')}"));

    private static Card FindCard(TestIsland island, string identifier) => island.Game.ExploreSlot.Cards.First(card => card.Identifier == identifier);
}
