/*
 * Measures steps between lands and collects the lands within reach, nearest first. Paths run over
 * lands in play, which normally leaves out the ocean A0 until a rule opens it. The same search
 * serves single lands, several sources at once, a condition to be met and the presence of a
 * spirit. Results are compared as joined names, so order matters as much as content.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>Distances on board A, where 1, 2 and 3 lie at the coast and 8 in the far corner.</summary>
public sealed class RangeTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    /// <summary>
    /// A path may begin in the ocean but not end there: A0 to A8 takes 3 steps, while the way back
    /// gives -1 for unreachable.
    /// </summary>
    [Theory]
    [InlineData("A1", "A1", 0)]
    [InlineData("A1", "A3", 2)]
    [InlineData("A3", "A6", 3)]
    [InlineData("A0", "A8", 3)]
    [InlineData("A8", "A0", -1)]
    public void StepsLeadOverLandsInPlay(string from, string to, int distance) =>
        Assert.Equal(distance, Rules.GetDistanceBetweenLands(source: null, _table[from], _table[to]));

    [Theory]
    [InlineData("A8", 0, "A8")]
    [InlineData("A8", -1, "A8")]
    [InlineData("A8", 1, "A8 A4 A7")]
    [InlineData("A3", 1, "A3 A2 A4")]
    [InlineData("A3 A8", 1, "A3 A8 A2 A4 A7")]
    [InlineData("A0", 0, "A0")]
    [InlineData("", 2, "")]
    [InlineData("", null, "A0 A1 A2 A3 A4 A5 A6 A7 A8")]
    public void LandsWithinRangeComeNearestFirst(string from, int? range, string expected)
    {
        // Splitting an empty string yields one empty entry, which would be looked up as a land;
        // removing it gives a search with no sources. That finds nothing with a range of 2, but
        // all lands when the range is null. With sources A3 and A8, A4 borders both and is still
        // listed once.
        var sources = from.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(land => _table[land]);
        Assert.Equal(expected, Rules.GetLandsWithinRange(source: null, sources, range).Names());
    }

    [Theory]
    [InlineData("A8", "A8", "A8", 0)]
    [InlineData("A1", "A3 A4 A8", "A3 A4", 2)]
    [InlineData("A1", "", "", 4)]
    public void TheNearestLandsAreAllThoseAtTheSmallestDistance(string from, string wanted, string expected, int distance)
    {
        // Here the empty entry does no harm, since no land has an empty title. The search from A1
        // then finds nothing and reports 4, so callers must look at the list and not at the
        // distance alone.
        var wantedLands = wanted.Split(' ');
        var lands = Rules.FindNearestLands(source: null, _table[from], land => wantedLands.Contains(land.ShortTitle), out int found);

        // A3 and A4 tie at 2 steps from A1 and both are returned; A8 also matches but is farther
        // away. A start that matches counts at distance 0.
        Assert.Equal((expected, distance), (lands.Names(), found));
    }

    [Fact]
    public void ARuleMayOpenTheOcean()
    {
        Assert.Equal("A2 A4", _table["A3"].GetAdjacentLands(source: null).Names());
        Assert.False(_table["A0"].IsCoastal(source: null));

        // A0 borders A3 all along and was only hidden; once the rule declares it in play, it
        // appears as a neighbour and counts as coastal.
        _ = new TestRule(Rules, true, AskType.LandInPlay);

        Assert.Equal("A0 A2 A4", _table["A3"].GetAdjacentLands(source: null).Names());
        Assert.True(_table["A0"].IsCoastal(source: null));
    }

    /// <summary>Nothing stands there any more, and nobody may be asked to go there.</summary>
    [Fact]
    public void ADestroyedBoardIsGoneForEveryRule()
    {
        var table = new TestTable("A B");
        // The rule claims that every land is in play, so it would bring back the lands of board B
        // if the destruction didn't outrank it.
        _ = new TestRule(table.Rules, true, AskType.LandInPlay);

        table.Do(table.Rules.DestroyBoard(null, table["B1"].OwnerBoard));

        // A0 is listed because of the rule, which still works for the board that is left.
        Assert.Equal("A0 A1 A2 A3 A4 A5 A6 A7 A8", table.Rules.FindLandControllers(source: null).Names());
        Assert.Equal("A0", table.Rules.GetLandsWithinRange(null, [], range: null, land => land.IsOcean).Names());
    }

    [Fact]
    public void PresenceIsTheSourceOfASpiritsRange()
    {
        var spirit = Rules.SpiritControllers[0];
        Assert.Equal("", Reach(1));

        _table.Put("A8:P");
        // The same lands as a range of 1 from A8 itself, so the presence merely supplies the
        // starting land.
        Assert.Equal("A8 A4 A7", Reach(1));

        string Reach(int range) => Rules.GetLandsWithinRangeOfSpiritsPresence(
            spirit,
            spirit,
            range,
            criteria: null,
            forPowerTargeting: false,
            ignoreLandTypeRestrictions: false,
            overrideSpiritPlacingPresence: null,
            forPlacingPresence: false).Names();
    }
}
