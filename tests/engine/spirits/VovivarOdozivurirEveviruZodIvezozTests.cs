using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The more lies in deep slumber, the more of the serpent may wake.</summary>
public sealed class VovivarOdozivurirEveviruZodIvezozTests
{
    private readonly TestTable _table = new("A B", "VovivarOdozivurirEveviruZodIvezoz VitalStrengthOfTheEarth");

    private VovivarOdozivurirEveviruZodIvezozSpiritController Serpent => (VovivarOdozivurirEveviruZodIvezozSpiritController)_table.Spirit;

    /// <summary>Land 4 of board A is a jungle; lands 2, 3, 5 and 6 lie around it, 3 at the coast.</summary>
    [Theory]
    [InlineData("SerpentRousesInAnger", "A4:2C", "3F 2E", "A4:C C''")]
    [InlineData("SerpentRousesInAnger", "A4:E T", "3F 1E", "A4:T' E")]
    [InlineData("SerpentRousesInAnger", "A4:4T", "4M 5E", "A2:2T, A4:2T, fear 4")]
    [InlineData("SerpentRousesInAnger", "A4:4T", "3M 2E", "A2:T, A4:3T, fear 2")]
    [InlineData("SerpentRousesInAnger", "A4:4T", "1M 1F", "A4:4T")]
    [InlineData("ElementalAegis", "", "", "defend A2:2 A3:2 A4:2 A5:2 A7:2 A8:2 B3:2 B6:2")]
    public void PowersDoWhatTheySay(string power, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, "A4", elements));

    /// <summary>Pieces in deep slumber, own and other ones, and how many presence may then be on the island.</summary>
    [Theory]
    [InlineData(0, 0, 5)]
    [InlineData(1, 0, 7)]
    [InlineData(0, 2, 8)]
    [InlineData(2, 1, 10)]
    [InlineData(2, 2, 11)]
    [InlineData(3, 2, 12)]
    [InlineData(3, 3, 13)]
    [InlineData(4, 4, 13)]
    public void SleepersLetTheSerpentWake(int own, int others, int limit)
    {
        Sleep(_table.Spirit, own);
        Sleep(_table.OtherSpirit, others);
        _table.Load();

        Assert.Equal(limit, _table.Spirit.PresenceLimit);
    }

    /// <summary>Presence that comes from the tracks stops at the limit of 5; from land to land it goes as it likes.</summary>
    [Theory]
    [InlineData(3, 2, "A1:2P, A4:3P")]
    [InlineData(4, 2, "A1:P, A4:4P")]
    [InlineData(5, 2, "A4:5P")]
    public void PresenceStaysAsleep(int awake, int added, string after)
    {
        _table["A4"].Put($"{awake}P");
        var adding = _table.Spirit.PresenceOnTracks.Take(added).ToList();

        _table.Do(_table.Rules.MovePresence(null, adding, _table["A1"]));

        Assert.Equal(after, _table.Look());
    }

    [Fact]
    public void TheAwakeOnesMoveFreely()
    {
        _table["A4"].Put("5P");

        _table.Do(_table.Rules.MovePresence(null, _table.Spirit.PresenceOnIsland.Take(2).ToList(), _table["A1"]));

        Assert.Equal(("A1:2P, A4:3P", 0), (_table.Look(), _table.Spirit.GetAddablePresence(null).Count()));
    }

    /// <summary>The other spirit pays with a presence, if it has one on the island.</summary>
    [Theory]
    [InlineData("A4:P, A5:2Q", "A4:P, A5:Q", 7)]
    [InlineData("A4:P", "A4:P", 5)]
    public void EssenceIsAbsorbed(string before, string after, int limit)
    {
        _table.Put(before).Use("AbsorbEssence", _table.OtherSpirit);

        Assert.Equal((after, limit, 3, 1, 1), (
            _table.Look(), _table.Spirit.PresenceLimit, _table.Spirit.Energy, _table.OtherSpirit.Energy, _table.OtherSpirit.TotalNumberOfNonPresenceElements));
    }

    [Fact]
    public void TheAegisGrowsWithAllSleepers()
    {
        Sleep(_table.Spirit, 1);
        Sleep(_table.OtherSpirit, 2);

        _table.Use("ElementalAegis", _table["A1"]);

        Assert.Equal("A1:5 A2:5 A5:5 A6:5", _table.Defence);
    }

    /// <summary>The first effects have dealt 4 damage to the cities. Then 6 shake land 4: 2 presence are there and 4 around. Board B is far away.</summary>
    [Theory]
    [InlineData(7, 0, "A2:P, A4:C' 2P, A5:3P, B7:E")]
    [InlineData(6, 6, "A2:P, A4:2C C' 2P, A5:3P, B7:E")]
    public void TheSerpentRousesForMuchEnergy(int energy, int left, string after)
    {
        _table.Put("A2:P, A4:4C 2P, A5:3P, B7:E");
        _table.Spirit.Spirit.AdjustEnergy(energy);

        _table.Use("SerpentRousesInAnger", _table["A4"], "3M 4F 4E");

        Assert.Equal((after, left), (_table.Look(), _table.Spirit.Energy));
    }

    /// <summary>Earth sleeps with this number of presence. What it gets when the serpent wakes: energy, presence on the island, a card without forgetting.</summary>
    [Theory]
    [InlineData(0, "4E 3W 1M", 0, 1, 4)]
    [InlineData(1, "4E 3W 1M", 1, 1, 4)]
    [InlineData(2, "4E 3W 1M", 1, 2, 4)]
    [InlineData(3, "4E 3W 1M", 1, 2, 5)]
    [InlineData(3, "3E 2W", 1, 2, 4)]
    public void SleepersShareTheGifts(int sleeping, string elements, int energy, int presence, int cards)
    {
        _table.Put("A4:P, B4:Q");
        Sleep(_table.OtherSpirit, sleeping);

        _table.Use("SerpentWakesInPower", _table.Spirit, elements);

        var earth = _table.OtherSpirit;
        Assert.Equal((energy, presence, cards), (earth.Energy, earth.PresenceOnIsland.Count(), earth.Hand.NumberOfCards));
        Assert.Equal((1, 2), (_table.Spirit.Energy, _table.Spirit.PresenceOnIsland.Count()));
    }

    /// <summary>Earth has cards of cost 1 and 3. The first answer of the second gift is the card that it gains.</summary>
    [Theory]
    [InlineData("GiftOfFlowingPower", "Play a Power Card", 1, 0)]
    [InlineData("GiftOfFlowingPower", "Gain", 0, 2)]
    [InlineData("GiftOfThePrimordialDeeps", "*, Play", 1, 0)]
    [InlineData("GiftOfThePrimordialDeeps", "*, Gain", 0, 2)]
    public void GiftsCanBePlayedOrTakenAsElements(string gift, string answers, int cardsPlayed, int elements)
    {
        _table.OtherSpirit.Spirit.AdjustEnergy(5);
        _table.Answer(answers).Use(gift, _table.OtherSpirit);

        Assert.Equal(cardsPlayed, _table.OtherSpirit.PlayArea.NumberOfCards);

        if (cardsPlayed == 0)
            Assert.Equal(elements, _table.OtherSpirit.TotalNumberOfElements);
    }

    [Fact]
    public void WhoCannotPayForACardGetsElements()
    {
        foreach (var card in _table.OtherSpirit.Hand.Location.Cards.OfType<PowerCard>().Where(card => card.EnergyCost < 2).ToList())
            _table.OtherSpirit.Discard.Location.AddCard(card);

        _table.Use("GiftOfFlowingPower", _table.OtherSpirit);

        Assert.Equal((2, 0), (_table.OtherSpirit.TotalNumberOfElements, _table.Asked.Count));
    }

    private void Sleep(SpiritController spirit, int number)
    {
        foreach (var presence in spirit.PresenceOnTracks.Take(number).ToList())
            _table.Run(Serpent.MovePresenceToDeepSlumber(Serpent, presence));
    }
}
