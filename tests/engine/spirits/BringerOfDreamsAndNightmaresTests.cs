using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Nobody dies of a dream, but everybody is afraid.</summary>
public sealed class BringerOfDreamsAndNightmaresTests
{
    private readonly TestTable _table = new("A B", "BringerOfDreamsAndNightmares VitalStrengthOfTheEarth");

    /// <summary>Land 4 of board A is a jungle, 5 is sands. Pieces are pushed from there into land 2 or 1.</summary>
    [Theory]
    [InlineData("NightTerrors", "A4:E", "1M 2A", "A4:E")]
    [InlineData("NightTerrors", "A4:E", "2M", "A4:E, fear 1")]
    [InlineData("NightTerrors", "A4:E", "3M 1A", "A4:E, fear 2")]
    [InlineData("NightTerrors", "A4:E", "4M 2A", "A4:E, fear 3")]
    [InlineData("PredatoryNightmares", "A4:T", "", "A2:T, fear 2")]
    [InlineData("PredatoryNightmares", "A4:T' E", "", "A2:T' E, fear 2")]
    [InlineData("PredatoryNightmares", "A4:C 3Z", "", "A2:2Z, A4:C Z")]
    [InlineData("AcceleratedRot", "A4:C E", "", "A2:E, A4:C, fear 7")]
    [InlineData("Drought", "A4:C'' 4T", "", "A2:3T, A4:C'' T B, fear 11")]
    [InlineData("DevouringAnts", "A4:E Z", "", "A2:E, A4:Z, fear 1")]
    [InlineData("DreamsOfTheZezir", "A2:3Z, A4:E", "", "A2:Z, A4:E 2Z")]
    [InlineData("DreadApparitions", "A4:E", "", "A4:E, fear 1, defend A4:1")]
    public void DreamsDestroyNothing(string power, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, "A4", elements));

    /// <summary>A dream ends with its power: the next one begins with pieces that feel well.</summary>
    [Fact]
    public void DreamsAreForgotten()
    {
        _table.Put("A4:C");

        Assert.Equal("A4:C", _table.TryOut("PredatoryNightmares", "A4"));
        Assert.Equal("A4:C", _table.TryOut("PredatoryNightmares", "A4"));
        Assert.Equal((0, false), (_table["A4"].Cities.First().PretendDamage, _table["A4"].Cities.First().IsPretendDestroyed));
    }

    [Fact]
    public void OtherSpiritsPowersAreReal() => Assert.Equal("fear 1", _table.Put("A4:T").TryOut("RitualsOfDestruction", "A4"));

    /// <summary>The blight that the power brings takes a presence with it.</summary>
    [Fact]
    public void WhatBlightDestroysIsGone() => Assert.Equal("A4:B P", _table.Put("A4:2P").TryOut("Drought", "A4"));

    /// <summary>Where no board is left, nothing can wake up. Land 1 only sinks in a dream first.</summary>
    [Fact]
    public void ABoardSinksForGood() =>
        Assert.Equal("B1:P, fear 14", _table.Put("A1:C, A4:T Z A Q, B1:P").TryOut("CastDownIntoTheBrinyDeep", "A1", "all"));

    /// <summary>The player says where the terror begins. The explorer that has come to land 4 may rest there.</summary>
    [Fact]
    public void ADreamInTwoLands()
    {
        var power = _table.FindPower("NightTerrors");
        var (town, explorer) = (_table["A4"].Has(IslandPieceType.Town), _table["A5"].Has(IslandPieceType.Explorer));
        _table.Answer("A5, A4, A2");

        _table.Do(_table.Rules.DealDamage(power, new() { [power] = 3 }, new() { [town] = 2, [explorer] = 1 }));

        Assert.Equal(("A2:T, A4:E", 2), (_table.Look(), _table.FearMade));
    }

    /// <summary>Pieces: what stands in land 4. Option that must be offered, or nothing when the power does its only effect unasked.</summary>
    [Theory]
    [InlineData("CallOnMidnightsDreams", "E", "2 {Fear}", 2)]
    [InlineData("CallOnMidnightsDreams", "E Z", "2 {Fear}", 2)]
    [InlineData("DreamsOfTheZezir", "T 2Z", "1 Fear", 2)]
    [InlineData("DreamsOfTheZezir", "T 5Z", "1 Fear", 3)]
    public void FearInsteadOfTheOtherEffect(string power, string pieces, string option, int fear)
    {
        _table["A4"].Put(pieces);

        _table.Answer(option).Use(power, _table["A4"]);

        Assert.Equal(fear, _table.FearMade);
    }

    /// <summary>The gained card is played at once, but only when the dream itself was forgotten for it.</summary>
    [Theory]
    [InlineData("CallOnMidnightsDreams", true)]
    [InlineData("DreadApparitions", false)]
    public void ADreamBecomesAPower(string forgotten, bool isPlayed)
    {
        _table["A4"].Put("9Z");

        _table.Answer($"*, {forgotten}").Use("CallOnMidnightsDreams", _table["A4"]);

        var gained = (isPlayed ? _table.Spirit.PlayArea : _table.Spirit.Hand).PowerCardControllers.Single(card => card.IsMajor);
        Assert.Equal(isPlayed ? 9 - gained.EnergyCost : 0, _table.Spirit.Energy);
    }

    /// <summary>Fear from powers in the same land, but not the fear of those who see a town fall. Also after loading.</summary>
    [Fact]
    public void ApparitionsDefendAsLongAsPowersAreDreadful()
    {
        _table.Put("A4:5T, A5:T").Use("DreadApparitions", _table["A4"]);
        _table.Load();

        _table.Use("NightTerrors", _table["A4"], "4M 2A");
        _table.Use("NightTerrors", _table["A5"], "4M 2A");
        _table.Use("RitualsOfDestruction", _table["A4"]);
        _table.Run(_table.Rules.GenerateFear(null, 5, _table["A4"]));

        Assert.Equal("A4:4", _table.Defence);
    }

    /// <summary>The spirit has a sun and an air, so it may gain another of these.</summary>
    [Theory]
    [InlineData("2M 2A", 1, 1)]
    [InlineData("3M 2A 1N", 1, 2)]
    [InlineData("1M", 0, 1)]
    public void SleepersSeeWhatIsToCome(string elements, int cardsTurned, int sun)
    {
        var target = _table.OtherSpirit;
        _table.Do(_table.Rules.GainElements(null, target, [ElementType.Sun, ElementType.Air]));

        _table.Use("SpiritsMayYetDream", target, elements);

        Assert.Equal((cardsTurned, sun), (_table.Rules.FearDeck.FearCardControllers.Count(card => card.IsFlipped), target.Elements[ElementType.Sun]));
    }
}
