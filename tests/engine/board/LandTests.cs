/*
 * Asks lands what they are and what stands in them, after pieces have been put down in a short
 * notation. A group before a colon names the land and the letters after it name the pieces, as in
 * "A3:T" for a town in A3. The tests cover three things: matching lands against target types, the
 * difference between the terrain in force and the printed one, and counting or listing pieces.
 * Where a rule has to interfere, a TestRule is registered with the table's controller before the
 * question is asked.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>What rules learn about a land and the pieces in it.</summary>
public sealed class LandTests
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so pieces and rules from one case don't
    /// reach the next.
    /// </summary>
    private readonly TestTable _table = new();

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
        _table.Put("A1:T, A4:C B, A5:Z, A8:A");

        // The filter keeps the order of the controllers, so the expected names must stand in board
        // order. Targets that are spirits, or pieces that are absent, match no land and give an
        // empty string. A0 matches Inland and AnyLand although it is the ocean.
        var lands = _table.Rules.IslandController.LandControllers.Where(land => land.DoesMatchTargetType(source: null, target));
        Assert.Equal(expected, lands.Names());
    }

    [Fact]
    public void ARuleChangesTheTerrainButNotThePrint()
    {
        // This rule answers Wetland for whichever land is asked about.
        _ = new TestRule(_table.Rules, LandType.Wetland, AskType.LandType);

        var ocean = _table["A0"];
        // A0 stays an ocean while it also counts as wetland, but A1 loses its jungle.
        Assert.True(ocean.IsWetland && ocean.IsOcean);
        Assert.True(_table["A1"].IsWetland);
        Assert.False(_table["A1"].IsJungle);

        var board = _table.Rules.IslandController.IslandBoardControllers[0];
        Assert.Equal("A8", _table.Rules.FindHighestNumberedLandOnBoard(source: null, LandType.Wetland, board)?.ShortTitle);
        // No land counts as jungle under the rule, yet A4 is found, so the search goes by the
        // printed terrain. The wetland search alone wouldn't show this, since A8 is the highest
        // number either way.
        Assert.Equal("A4", _table.Rules.FindHighestNumberedLandOnBoard(source: null, LandType.Jungle, board)?.ShortTitle);
    }

    [Theory]
    [InlineData(null, null, null, true)]
    [InlineData(true, null, null, false)]
    [InlineData(true, true, null, true)]
    [InlineData(null, null, true, false)]
    [InlineData(false, false, false, false)]
    public void OnlyTheNamedInvadersCount(bool? explorers, bool? towns, bool? cities, bool expected)
    {
        // With three nulls any invader counts. As soon as one flag is true, the nulls beside it
        // count as not wanted: (true, null, null) asks for explorers only and misses the town.
        // Three times false wants nothing and finds nothing.
        _table.Put("A3:T");

        Assert.Equal(expected, _table["A3"].HasInvaders(explorers, towns, cities));
        // A4 is empty itself and borders A3, so the town next door must give the same answer.
        Assert.Equal(expected, _table["A4"].HasInvadersOnAdjacentLands(explorers, towns, cities));
    }

    [Fact]
    public void PiecesAreListedInWords()
    {
        var land = _table["A3"];
        Assert.Equal("No Pieces", land.GetInvadersString());

        // Each s is a strife on the piece before it: one on the first town and two on the explorer
        // make the 3 counted below.
        land.Put("Ts Ess T Z P");

        Assert.Equal("1 Explorer and 2 Towns", land.GetInvadersString());
        // The words follow a fixed order, not the order in which the pieces were put. Blight is
        // asked for but absent, so it is left out instead of being listed as zero.
        Assert.Equal(
            $"1 Explorer, 2 Towns, 1 Zezir and 1 {_table.Rules.SpiritControllers[0].ShortTitle} Presence",
            land.GetPiecesString(explorers: true, towns: true, cities: true, zezir: true, blight: true, presence: true));
        Assert.Equal(3, land.NumberOfStrifes);
    }
}
