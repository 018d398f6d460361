using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Whoever isn't a tree had better leave.</summary>
public sealed class KeeperOfTheForbiddenWildsTests
{
    private readonly TestTable _table = new("A B", "KeeperOfTheForbiddenWilds VitalStrengthOfTheEarth");

    /// <summary>Land 4 of board A is a jungle; pieces are pushed from there into land 2. Land 5 lies beside it.</summary>
    [Theory]
    [InlineData("PunishThoseWhoTrespass", "A4:C 2Z", "2S", "A4:C'' Z")]
    [InlineData("PunishThoseWhoTrespass", "A4:C 2Z", "1S 9P", "A4:C 2Z")]
    [InlineData("PunishThoseWhoTrespass", "A4:5E", "3S 2P", "A4:E")]
    [InlineData("PunishThoseWhoTrespass", "A4:3E Z, A5:5E P, A7:E", "4S 2P", "A5:4E P, A7:E")]
    [InlineData("SpreadingWilds", "A4:3E", "3S", "A2:E, A4:2E")]
    [InlineData("SpreadingWilds", "A4:E", "3S 1P", "A2:E, A4:W")]
    [InlineData("SpreadingWilds", "A4:2E", "3S 1P", "A2:E, A4:E")]
    [InlineData("SpreadingWilds", "A4:E", "1S 9P", "A4:E")]
    [InlineData("RegrowFromRoots", "A4:2B", "", "A4:B")]
    [InlineData("RegrowFromRoots", "A4:3B", "", "A4:3B")]
    [InlineData("SacrosanctWilderness", "A4:5E 3Z", "", "A2:2Z, A4:5E Z W")]
    [InlineData("SacrosanctWilderness", "A4:5E Z 2W", "", "A2:Z, A4:E 2W")]
    [InlineData("ToweringWrath", "A4:9E 3Z P", "", "A4:9E P, fear 2")]
    [InlineData("ToweringWrath", "A2:2P, A4:9E 2P, A5:2P, A6:2P", "", "A2:2P, A4:3E 2P, A5:2P, A6:2P, fear 2")]
    public void PowersDoWhatTheySay(string power, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, "A4", elements));

    /// <summary>The spirit has these elements and presence in land 1. Lands 3, 4 and 7 are 2 away, land 8 is 3.</summary>
    [Theory]
    [InlineData("2P", "A1")]
    [InlineData("3P", "A1 A2 A5 A6")]
    [InlineData("1A", "A1 A2 A5 A6")]
    [InlineData("1A 3P", "A1 A2 A5 A6 A3 A4 A7")]
    public void WildsSpreadFurther(string elements, string lands)
    {
        _table["A1"].Put("P");
        var gained = TestTable.ReadElements(elements).SelectMany(element => Enumerable.Repeat(element.Key, element.Value));
        _table.Do(_table.Rules.GainElements(null, _table.Spirit, gained));

        Assert.Equal(lands, _table.FindPower("SpreadingWilds").GetPowerTargetChoices().Cast<LandController>().Names());
    }

    /// <summary>Presence of the spirit in land 4 and how many more come at once, from the track or from land 5.</summary>
    [Theory]
    [InlineData(0, 1, "A4:2Z P, A5:3P")]
    [InlineData(1, 1, "A2:2Z, A4:2P, A5:3P")]
    [InlineData(0, 2, "A2:2Z, A4:2P, A5:3P")]
    [InlineData(2, 1, "A4:2Z 3P, A5:3P")]
    public void SacredGroundIsForbidden(int presence, int added, string after)
    {
        _table.Put($"A4:{presence}P 2Z, A5:3P");

        _table.Do(_table.Rules.MovePresence(null, _table.Spirit.PresenceOnTracks.Take(added).ToList(), _table["A4"]));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>Neither the sacred site of another spirit nor Zezir that come later are its business.</summary>
    [Fact]
    public void OthersMayStay()
    {
        _table.Put("A4:2P, A5:Q Z");

        _table.Do(_table.Rules.MovePresence(null, _table.OtherSpirit.PresenceOnTracks.Take(1).ToList(), _table["A5"]));
        _table.Do(_table.Rules.MovePieces(null, _table["A5"].Zezir.ToList(), _table["A4"]));

        Assert.Equal("A4:Z 2P, A5:2Q", _table.Look());
    }

    [Fact]
    public void ItBeginsWithAWild()
    {
        _table["A4"].Put("Z");

        _table.Run(_table.Spirit.Setup());

        Assert.Equal("A4:Z P W", _table.Look());
    }

    /// <summary>Only decks with cards are offered, also when their discard could fill them again.</summary>
    [Theory]
    [InlineData(true, 0, 1)]
    [InlineData(false, 1, 0)]
    public void PowerGrows(bool onOwner, int energy, int major)
    {
        var target = onOwner ? _table.Spirit : _table.OtherSpirit;

        if (onOwner)
            _table.Game.MinorPowerDiscard.AddCards(_table.Game.MinorPowerDeck.Cards.ToList());
        else
            _table.Game.MajorPowerDiscard.AddCards(_table.Game.MajorPowerDeck.Cards.ToList());

        _table.Use("BoonOfGrowingPower", target);

        Assert.Equal((energy, major), (target.Energy, target.Hand.PowerCardControllers.Count(card => card.IsMajor)));
        Assert.Contains(target.Hand.PowerCardControllers, card => card.IsMajor || card.IsMinor);
    }
}
