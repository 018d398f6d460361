using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Controller.Sapling;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Where spirits begin, what their sacred sites are worth, and when presence goes along with other pieces.</summary>
public sealed class SpecialRuleTests
{
    private readonly TestTable _table = new("A B");

    [Fact]
    public void SpiritsBeginOnTheirOwnBoards()
    {
        foreach (var spirit in _table.Rules.SpiritControllers)
            _table.Run(spirit.Setup());

        Assert.Equal("A4:P, A7:2P, B7:Q", _table.Look());
    }

    /// <summary>Earth's sites defend 3 as long as they are some. River has one in any wetland where it is; land 6 is one, land 4 isn't.</summary>
    [Theory]
    [InlineData("A4", 1, false, 0, false)]
    [InlineData("A4", 2, true, 3, false)]
    [InlineData("A6", 1, false, 0, true)]
    [InlineData("A6", 2, true, 3, true)]
    public void SacredSites(string land, int presence, bool isSacredToEarth, int defense, bool isSacredToRiver)
    {
        var place = _table[land].Put($"{presence}P Q");

        Assert.Equal(
            (isSacredToEarth, defense, isSacredToRiver),
            (IsSacred(place, _table.Spirit), place.DefenseValue, IsSacred(place, _table.OtherSpirit)));

        place.Land.RemovePiece(_table.Spirit.PresenceOnIsland.First().Piece);
        Assert.Equal(0, place.DefenseValue);
    }

    /// <summary>Three presence stand in land 4. Kinds and destinations of the moved pieces: the presence follows the Zezir only.</summary>
    [Theory]
    [InlineData("Z>1 Z>1 E>1", "", "A1:E 2Z 2P, A4:P")]
    [InlineData("E>1", "", "A1:E, A4:3P")]
    [InlineData("Z>1 Z>1 Z>5", "A5", "A1:2Z 2P, A5:Z P")]
    [InlineData("Z>1 E>5", "", "A1:Z P, A4:2P, A5:E")]
    [InlineData("Z>1 Z>5", "A5, *, -", "A1:Z, A4:2P, A5:Z P")]
    public void PresenceGoesAlong(string moves, string answers, string expected)
    {
        _table.Spirit.AddMovePresenceWithPieceTriggers(piece => piece.IsZezir);
        _table.Put("A4:3P").Answer(answers);

        Move(source: null, moves);

        Assert.Equal(expected, _table.Look());
    }

    [Fact]
    public void PresenceStaysWhenTheSpiritItselfMovesThePieces()
    {
        _table.Spirit.AddMovePresenceWithPieceTriggers(piece => piece.IsZezir);
        _table["A4"].Put("3P");

        Move(_table.Spirit, "Z>1");

        Assert.Empty(_table.Asked);
    }

    /// <summary>A loaded game first takes up what it was doing.</summary>
    [Fact]
    public void TheirPromptsWaitForTheStartOfPlay()
    {
        var rules = _table.Rules;
        var prompt = rules.CreateSpecialRuleActivation(new SaplingSpiritController(rules, _table.Spirit.Spirit), "Swaying");
        Assert.True(prompt.ShouldBeEnabledNow());

        rules.HasStartGameCompleted = false;
        Assert.False(prompt.ShouldBeEnabledNow());
    }

    private void Move(BaseController? source, string moves)
    {
        var destinations = new OrderedDictionary<PieceController, LocationController>();

        foreach (string move in moves.Split(' '))
            destinations.Add(_table["A4"].Put(move[..1]).AllPieceControllers.Last(), _table["A" + move[2..]]);

        _table.Do(_table.Rules.MovePieces(source, destinations));
    }

    private bool IsSacred(LandController land, SpiritController spirit) => _table.Rules.DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting: false);
}
