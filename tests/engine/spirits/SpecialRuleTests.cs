using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Engine.Powers;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Where spirits begin, what their sacred sites are worth, and when presence goes along with other pieces.</summary>
public sealed class SpecialRuleTests
{
    private readonly PowerTable _table = new(numberOfSpirits: 2);

    [Fact]
    public void SpiritsBeginOnTheirOwnBoards()
    {
        foreach (var spirit in _table.Rules.SpiritControllers)
            _table.Run(spirit.Setup());

        Assert.Equal("A4:1 A7:2", FindPresence(_table.Spirit));
        Assert.Equal("B7:1", FindPresence(_table.OtherSpirit));
    }

    /// <summary>Earth's sites defend 3 as long as they are some. River has one in any wetland where it is; land 6 is one, land 4 isn't.</summary>
    [Theory]
    [InlineData("A4", 1, false, 0, false)]
    [InlineData("A4", 2, true, 3, false)]
    [InlineData("A6", 1, false, 0, true)]
    [InlineData("A6", 2, true, 3, true)]
    public void SacredSites(string land, int presence, bool isSacredToEarth, int defense, bool isSacredToRiver)
    {
        var place = _table.Put(land, $"P{presence}");
        place.Land.AddPiece(_table.OtherSpirit.GetAddablePresence(null).First().Piece);

        Assert.Equal(
            (isSacredToEarth, defense, isSacredToRiver),
            (IsSacred(place, _table.Spirit), place.DefenseValue, IsSacred(place, _table.OtherSpirit)));

        place.Land.RemovePiece(_table.Spirit.PresenceOnIsland.First().Piece);
        Assert.Equal(0, place.DefenseValue);
    }

    /// <summary>Three presence stand in land 4. Kinds and destinations of the moved pieces: the presence follows the Zezir only.</summary>
    [Theory]
    [InlineData("Z>1 Z>1 E>1", "", "4:1 1:2")]
    [InlineData("E>1", "", "4:3")]
    [InlineData("Z>1 Z>1 Z>5", "A5", "1:2 5:1")]
    [InlineData("Z>1 E>5", "", "4:2 1:1")]
    [InlineData("Z>1 Z>5", "A5 all -", "4:2 5:1")]
    public void PresenceGoesAlong(string moves, string answers, string expected)
    {
        _table.Spirit.AddMovePresenceWithPieceTriggers(piece => piece.IsZezir);
        _table.Put("A4", "P3");

        foreach (string answer in answers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            _table.Answers.Enqueue(answer);

        Move(source: null, moves);

        string presence = string.Join(' ', new[] { "4", "1", "5" }.Select(land => (land, _table["A" + land].NumberOfPresence))
            .Where(land => land.NumberOfPresence > 0).Select(land => $"{land.land}:{land.NumberOfPresence}"));
        Assert.Equal(expected, presence);
    }

    [Fact]
    public void PresenceStaysWhenTheSpiritItselfMovesThePieces()
    {
        _table.Spirit.AddMovePresenceWithPieceTriggers(piece => piece.IsZezir);
        _table.Put("A4", "P3");

        Move(_table.Spirit, "Z>1");

        Assert.Empty(_table.Asked);
    }

    private void Move(BaseController? source, string moves)
    {
        var destinations = new OrderedDictionary<PieceController, LocationController>();

        foreach (string move in moves.Split(' '))
        {
            var before = _table["A4"].PieceControllersInPlay.ToList();
            _table.Put("A4", move[..1]);
            destinations.Add(_table["A4"].PieceControllersInPlay.Except(before).Single(), _table["A" + move[2..]]);
        }

        _table.Do(_table.Rules.MovePieces(source, destinations));
    }

    private bool IsSacred(LandController land, SpiritController spirit) => _table.Rules.DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting: false);

    private static string FindPresence(SpiritController spirit) => string.Join(' ', spirit.PresenceOnIsland
        .CountBy(presence => presence.OwnerLandController!.ShortTitle!).OrderBy(land => land.Key).Select(land => $"{land.Key}:{land.Value}"));
}
