/*
 * Checks single powers by setting up a small position, using the power with given elements, and
 * comparing what comes of it. The large theory does this in text: TryOut returns the pieces left,
 * followed by defense, fear and energy where there are some, so an empty result means that nothing
 * is left or gained. The other tests look at what such a text does not show, namely a repeat
 * effect, a build that fails to happen, and energy that depends on cards played earlier.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>What the powers of the first two spirits do, and the cards of their progressions, each in a small position.</summary>
public sealed class SpiritPowerTests
{
    /// <summary>
    /// No spirits are named, so the table seats its own two: earth is Spirit and river is
    /// OtherSpirit.
    /// </summary>
    private readonly TestTable _table = new("A B");

    /// <summary>
    /// Land 4 of board A is a jungle, 3 lies at the coast, 5 is sands, 6 a wetland. The answers take as many pieces as they may and push them into
    /// the first land.
    /// </summary>
    [Theory]
    [InlineData("RitualsOfDestruction", "A4", "A4:6E 2Z", "", "A4:4E 2Z")]
    [InlineData("RitualsOfDestruction", "A4", "A4:6E 3Z", "", "A4:E 3Z, fear 2")]
    [InlineData("GuardTheHealingLand", "A4", "A4:2B", "", "A4:B, defend A4:4")]
    [InlineData("GuardTheHealingLand", "A4", "", "", "defend A4:4")]
    [InlineData("DrawOfTheFruitfulEarth", "A4", "A2:3E 3Z T", "", "A2:T E Z, A4:2E 2Z")]
    [InlineData("FlashFloods", "A4", "A4:3E", "", "A4:2E")]
    [InlineData("FlashFloods", "A3", "A3:3E", "", "A3:E")]
    [InlineData("MassiveFlooding", "A4", "A4:C 2T 2E", "1W", "A4:C 2T 2E")]
    [InlineData("MassiveFlooding", "A4", "A4:C 2T 2E", "2W", "A2:T, A4:C T 2E")]
    [InlineData("MassiveFlooding", "A4", "A4:6E", "3W 1S", "A2:3E, A4:E")]
    [InlineData("MassiveFlooding", "A4", "A4:C 2T 2E", "4W 2S", "A4:C'', fear 2")]
    [InlineData("RiversBounty", "A4", "A4:Z", "", "A4:Z")]
    [InlineData("RiversBounty", "A4", "A2:Z, A4:Z", "", "A4:3Z, energy 1")]
    [InlineData("WashAway", "A4", "A4:C 2T 2E Z", "", "A2:2T E, A4:C E Z")]
    [InlineData("CallToIsolation", "A4", "A4:E 2T 2Z", "", "A2:T E, A4:T 2Z")]
    [InlineData("CallToMigrate", "A4", "A2:2Z, A4:Z", "", "A2:3Z")]
    [InlineData("GiftOfLivingEnergy", "", "", "", "energy 1")]
    [InlineData("NaturesResilience", "A4", "A4:B", "1W", "A4:B, defend A4:6")]
    [InlineData("SongOfSanctity", "A6", "A6:3E T B", "", "A1:3E, A6:T B")]
    [InlineData("SongOfSanctity", "A6", "A6:T B", "", "A6:T")]
    [InlineData("UncannyMelting", "A4", "A4:E B", "", "A4:E B, fear 1")]
    [InlineData("UncannyMelting", "A5", "A5:B", "", "")]
    [InlineData("TheTreesAndStonesSpeakOfWar", "A4", "A4:4E 3Z", "", "A4:E 3Z, defend A4:6")]
    [InlineData("TheTreesAndStonesSpeakOfWar", "A4", "A4:4E 3Z", "3S 2P", "A2:2Z, A4:E Z, defend A2:4 A4:2")]
    [InlineData("VigorOfTheBreakingDawn", "A4", "A2:9E, A4:5E 2Z", "", "A2:9E, A4:E 2Z")]
    [InlineData("VigorOfTheBreakingDawn", "A4", "A2:9E, A4:5E 2Z", "3S 1W 2N", "A2:5E 2Z, A4:E")]
    [InlineData("InfiniteVitality", "A4", "A2:B, A4:Z B", "", "A2:B, A4:Z B")]
    [InlineData("InfiniteVitality", "A4", "A2:B, A4:Z", "3E 2P 1N", "A4:Z")]
    public void PowersDoWhatTheySay(string power, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, land, elements));

    /// <summary>Played again itself, the gift gives nothing.</summary>
    [Theory]
    [InlineData("1E", null)]
    [InlineData("2E", 1)]
    [InlineData("3E 1S", 3)]
    [InlineData("4E 2S", 6)]
    public void StrengthRepeatsCardsUpToACost(string elements, int? maxCost)
    {
        // The gift is given to the other spirit, so the test can see that the repeat belongs to
        // the receiver.
        _table.Use("GiftOfStrength", _table.OtherSpirit, elements);

        // Too few elements leave no effect, which gives null here; a second effect would throw.
        var effect = _table.Game.StatusEffects.OfType<RepeatPowerStatusEffect>().SingleOrDefault();
        // With "1E" both sides are a pair of nulls. With "3E 1S" the cost limit is 3 and the
        // spirit is the receiver.
        Assert.Equal((maxCost, maxCost == null ? null : _table.OtherSpirit.Spirit), (effect?.MaxPowerCost, effect?.SpiritToRepeatPower));
    }

    [Fact]
    public void NothingHappensInAYearOfPerfectStillness()
    {
        // The explorer gives the invaders a reason to build, so an unchanged land speaks for the
        // power.
        var land = _table["A4"].Put("E");
        _table.Use("AYearOfPerfectStillness", land);

        _table.Do(_table.Rules.BuildLand(null, land));

        // Look on a land leaves out its name, hence "E" and not "A4:E".
        Assert.Equal("E", _table["A4"].Look());
    }

    /// <summary>The owner gains 1 whatever it has played, another spirit as much as it has played.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void VigorRewardsPlayedCards(bool onOwner, int energy)
    {
        // The card belongs to river, so river is the owner in the first row and earth the other
        // spirit in the second.
        var (river, earth) = (_table.OtherSpirit, _table.Spirit);
        var target = onOwner ? river : earth;

        // The boon itself stays in hand, as it is used afterwards. The list is made before playing
        // because cards leave the hand meanwhile, and the cost of 0 keeps payments out of the
        // energy compared at the end.
        foreach (var card in target.Hand.PowerCardControllers.Where(card => card.Identifier != "BoonOfVigor").Take(2).ToList())
            _table.Do(_table.Rules.PlayPowerCard(null, target, card, overrideCost: 0));

        _table.Use("BoonOfVigor", target);

        // Two cards were played in both rows, so 1 for the owner cannot be mistaken for a reward
        // by cards, nor 2 for a flat gain of 1.
        Assert.Equal(energy, target.Energy);
    }
}
