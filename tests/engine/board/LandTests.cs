using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>What rules learn about a land and the pieces in it.</summary>
public sealed class LandTests
{
    private readonly TestIsland _island = new TestIsland("A").Clear();

    /// <summary>A land for each target: the lands of board A with a town in 1, a city and blight in 4, Zezir in 5 and a beast in 8.</summary>
    [Theory]
    [InlineData(TargetType.AnyLand, "A0 A1 A2 A3 A4 A5 A6 A7 A8")]
    [InlineData(TargetType.TwoLands, "A0 A1 A2 A3 A4 A5 A6 A7 A8")]
    [InlineData(TargetType.Coastal, "A1 A2 A3")]
    [InlineData(TargetType.Inland, "A0 A4 A5 A6 A7 A8")]
    [InlineData(TargetType.LandWithInvaders, "A1 A4")]
    [InlineData(TargetType.LandWithNoInvaders, "A0 A2 A3 A5 A6 A7 A8")]
    [InlineData(TargetType.Jungle, "A1 A4")]
    [InlineData(TargetType.Mountain, "A2 A7")]
    [InlineData(TargetType.Ocean, "A0")]
    [InlineData(TargetType.Sands, "A3 A5")]
    [InlineData(TargetType.Wetland, "A6 A8")]
    [InlineData(TargetType.LandWithZezir, "A5")]
    [InlineData(TargetType.LandWithBlight, "A4")]
    [InlineData(TargetType.LandWithNoBlight, "A0 A1 A2 A3 A5 A6 A7 A8")]
    [InlineData(TargetType.JungleWetland, "A1 A4 A6 A8")]
    [InlineData(TargetType.MountainJungle, "A1 A2 A4 A7")]
    [InlineData(TargetType.LandWithCity, "A4")]
    [InlineData(TargetType.MountainWetland, "A2 A6 A7 A8")]
    [InlineData(TargetType.LandWithBlightAndInvaders, "A4")]
    [InlineData(TargetType.JungleSands, "A1 A3 A4 A5")]
    [InlineData(TargetType.CoastalOrWetland, "A1 A2 A3 A6 A8")]
    [InlineData(TargetType.SandsWetland, "A3 A5 A6 A8")]
    [InlineData(TargetType.LandWithBeast, "A8")]
    [InlineData(TargetType.LandWithDisease, "")]
    [InlineData(TargetType.AnySpirit, "")]
    [InlineData(TargetType.AnotherSpirit, "")]
    [InlineData(TargetType.You, "")]
    public void PowersFindTheirTargets(TargetType target, string expected)
    {
        _island.Add(IslandPieceType.Town, "A1");
        _island.Add(IslandPieceType.City, "A4");
        _island["A4"].Location.AddPiece(_island.Game.BlightCard.BlightLocation.Pieces[0]);
        _island.Add(IslandPieceType.Zezir, "A5");
        _island.Add(TokenType.Beast, "A8");

        var lands = _island.Rules.IslandController.LandControllers.Where(land => land.DoesMatchTargetType(source: null, target));
        Assert.Equal(expected, _island.Names(lands));
    }

    [Fact]
    public void ARuleChangesTheTerrainButNotThePrint()
    {
        _ = new TestRule(_island.Rules, LandType.Wetland, AskType.LandType);

        var ocean = _island["A0"];
        Assert.True(ocean.IsWetland && ocean.IsOcean);
        Assert.True(_island["A1"].IsWetland);
        Assert.False(_island["A1"].IsJungle);

        var board = _island.Rules.IslandController.IslandBoardControllers[0];
        Assert.Equal("A8", _island.Rules.FindHighestNumberedLandOnBoard(source: null, LandType.Wetland, board)?.ShortTitle);
        Assert.Equal("A4", _island.Rules.FindHighestNumberedLandOnBoard(source: null, LandType.Jungle, board)?.ShortTitle);
    }

    [Theory]
    [InlineData(null, null, null, true)]
    [InlineData(true, null, null, false)]
    [InlineData(true, true, null, true)]
    [InlineData(null, null, true, false)]
    [InlineData(false, false, false, false)]
    public void OnlyTheNamedInvadersCount(bool? explorers, bool? towns, bool? cities, bool expected)
    {
        _island.Add(IslandPieceType.Town, "A3");

        Assert.Equal(expected, _island["A3"].HasInvaders(explorers, towns, cities));
        Assert.Equal(expected, _island["A4"].HasInvadersOnAdjacentLands(explorers, towns, cities));
    }

    [Fact]
    public void PiecesAreListedInWords()
    {
        var land = _island["A3"];
        Assert.Equal("No Pieces", land.GetInvadersString());

        _island.Add(IslandPieceType.Town, "A3", strifes: 1);
        _island.Add(IslandPieceType.Explorer, "A3", strifes: 2);
        _island.Add(IslandPieceType.Town, "A3");
        _island.Add(IslandPieceType.Zezir, "A3");
        _island.AddPresence("A3");

        Assert.Equal("1 Explorer and 2 Towns", land.GetInvadersString());
        Assert.Equal(
            $"1 Explorer, 2 Towns, 1 Zezir and 1 {_island.Rules.SpiritControllers[0].ShortTitle} Presence",
            land.GetPiecesString(explorers: true, towns: true, cities: true, zezir: true, blight: true, presence: true));
        Assert.Equal(3, land.NumberOfStrifes);
    }
}
