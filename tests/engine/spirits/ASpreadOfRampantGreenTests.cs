/*
 * Plays the powers, special rules, setup and growth of one spirit on a TestTable with two boards
 * and a second spirit. A test sets out pieces in a short notation, queues the player's answers,
 * runs a power or rule, and compares the table's own description with the expected text, often
 * along with the number of questions asked. In the notation, A4:2T E is what stands in land 4 of
 * board A, and an apostrophe is one damage.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The spirit that chokes what the invaders do, and always grows back.</summary>
public sealed class ASpreadOfRampantGreenTests
{
    /// <summary>
    /// The first spirit named is the one under test, the second is OtherSpirit. In the cases of the
    /// powers below, plenty of one element doesn't make up for another: with 1P 9W nothing happens,
    /// 2P defends with 2, 3P 1W with 4, and 4P 2W takes away one B as well.
    /// </summary>
    private readonly TestTable _table = new("A B", "ASpreadOfRampantGreen RiverSurgesInSunlight");

    /// <summary>Land 4 is a jungle, land 5 sands, land 7 a mountain.</summary>
    [Theory]
    [InlineData("AllEnvelopingGreen", "A4", "A4:2B", "", "1P 9W", "A4:2B")]
    [InlineData("AllEnvelopingGreen", "A4", "A4:2B", "", "2P", "A4:2B, defend A4:2")]
    [InlineData("AllEnvelopingGreen", "A4", "A4:2B", "", "3P 1W", "A4:2B, defend A4:4")]
    [InlineData("AllEnvelopingGreen", "A4", "A4:2B", "", "4P 2W", "A4:B, defend A4:4")]
    [InlineData("CreepersTearIntoMortar", "A4", "A4:E T'", "", "1P 9S", "A4:T' E")]
    [InlineData("CreepersTearIntoMortar", "A4", "A4:E T'", "", "2P", "A4:E, fear 1")]
    [InlineData("FieldsChokedWithGrowth", "A4", "A4:2T 4Z", "*, A3", "", "A3:T, A4:T 4Z")]
    [InlineData("FieldsChokedWithGrowth", "A4", "A4:2T 4Z", "Push 3 {Zezir}, A3", "", "A3:3Z, A4:2T Z")]
    [InlineData("FieldsChokedWithGrowth", "A4", "A4:2Z E", "A3", "", "A3:2Z, A4:E")]
    [InlineData("OvergrowInANight", "A4", "A4:E", "", "", "A4:E P")]
    [InlineData("OvergrowInANight", "A4", "A4:E P", "3 {Fear}", "", "A4:E P, fear 3")]
    [InlineData("OvergrowInANight", "A4", "A4:P", "", "", "A4:2P")]
    [InlineData("StemTheFlowOfFreshWater", "A4", "A4:2T E", "", "", "A4:T T' E")]
    [InlineData("StemTheFlowOfFreshWater", "A5", "A5:C T' E", "", "", "A5:C' E, fear 1")]
    [InlineData("StemTheFlowOfFreshWater", "A7", "A7:2T E", "", "", "A7:2T' E")]
    [InlineData("StemTheFlowOfFreshWater", "A7", "A7:E", "", "", "A7:E")]
    public void PowersDoWhatTheySay(string power, string land, string before, string answers, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(answers).TryOut(power, land, elements));

    /// <summary>The creepers come back at once, but a repeat allows no further one.</summary>
    [Theory]
    [InlineData("2P", 1)]
    [InlineData("3P 1S", 2)]
    [InlineData("4P 2S", 3)]
    public void CreepersRepeat(string elements, int uses)
    {
        // Nine cities with 3 health each make 27, far more than the uses can take away, so the
        // count never ends for lack of a target.
        _table["A4"].Put("P 9C");
        var prompt = _table.Rules.CreateUsePowerActivation(null, _table.FindPower("CreepersTearIntoMortar"));
        _table.Rules.Activate(null, [prompt]);

        // The same prompt is enabled again after a use as long as the elements allow a repeat.
        // Each use deals 1 damage: 2P leaves 26, and 4P 2S leaves 24 after three uses. If a repeat
        // could grant another one, the count would be wrong.
        while (prompt.IsEnabled)
        {
            prompt.GiveInfo(_table["A4"], TestTable.ReadElements(elements), shouldSpendEnergy: true);
            _table.Run(prompt.Proceed());
        }

        Assert.Equal(27 - uses, _table["A4"].Cities.Sum(city => city.CurrentHealth));
    }

    /// <summary>What was destroyed stays where it is: only growth brings it back.</summary>
    [Fact]
    public void TheGiftAddsPresenceFromTheTrackNextToPresence()
    {
        _table["A1"].Put("Q");
        int destroyed = _table.OtherSpirit.OutOfGame.AllPresenceControllers.Count();

        _table.Use("GiftOfProliferation", _table.OtherSpirit);

        var question = _table.Asked.OfType<MovePresenceActivation>().Single();
        Assert.Equal("A1 A2 A5 A6", question.DestinationChoices.OfType<LandController>().OrderBy(land => land.LandNumber).Names());
        // Two are on the island, the one set out above and the new one. As many are destroyed as
        // before, so the new one came from the track.
        Assert.Equal((2, destroyed), (_table.OtherSpirit.PresenceOnIsland.Count(), _table.OtherSpirit.OutOfGame.AllPresenceControllers.Count()));
    }

    /// <summary>The jungles of board A are lands 1 and 4.</summary>
    [Theory]
    [InlineData("A4:Z", "", "A1:P, A4:Z, A8:P", "A1")]
    [InlineData("", "A4", "A4:P, A8:P", "A4")]
    [InlineData("A1:Z, A4:Z", "", "A1:Z, A4:Z, A8:P", "")]
    public void ItBeginsInAJungleWithoutZezir(string before, string answers, string after, string home)
    {
        // With a Z in land 4, only land 1 is left and nobody is asked. With none in either, the
        // answer picks land 4. With both taken, there is no home, and only the presence in land 8
        // is placed.
        _table.Put(before).Answer(answers);

        _table.Run(_table.Spirit.Setup());

        // The home is noted at the land, not at the spirit, so all lands are searched. No home
        // gives an empty text.
        var homes = _table.Rules.IslandController.LandControllers.Where(land => land.Land.HomeOfSpirit == _table.Spirit.Spirit);
        Assert.Equal((after, home), (_table.Look(), homes.Names()));
    }

    /// <summary>At a sacred site the player is asked, unless it won't happen anyway. The second time there is no site left.</summary>
    [Theory]
    [InlineData("E 3P", "*, *", "E P", 2)]
    [InlineData("E 2P", "*", "T E P", 1)]
    [InlineData("E 2P", "-, -", "T E 2P", 2)]
    [InlineData("E P Q", "", "T E P Q", 0)]
    public void VinesChokeRavagesAndBuilds(string before, string answers, string after, int questions)
    {
        var land = _table.Answer(answers)["A4"].Put(before);

        // The ravage comes first and may use up the site. With 3P, each refusal costs one P and
        // both are offered. With 2P, one P is left after the ravage, so the build goes ahead
        // unasked and adds a T. P and Q belong to different spirits and make no site together.
        _table.Do(_table.Rules.RavageLand(null, land));
        _table.Do(_table.Rules.BuildLand(null, land));

        Assert.Equal((after, questions), (land.Look(), _table.Asked.Count));
    }

    [Fact]
    public void NobodyPaysForWhatWontHappen()
    {
        var land = _table["A4"].Put("2T 2P");
        // The power has already called off both actions. The two P are a sacred site, so without
        // this effect the player would be asked and could lose presence for nothing.
        _table.Run(_table.Rules.CreateSkipInvaderActionsStatusEffect(_table.FindPower("AllEnvelopingGreen"), land));

        _table.Do(_table.Rules.RavageLand(null, land));
        _table.Do(_table.Rules.BuildLand(null, land));

        Assert.Equal(("2T 2P", 0), (land.Look(), _table.Asked.Count));
    }

    /// <summary>On a blighted island each destroyed presence costs 1 energy. The track stays free.</summary>
    [Theory]
    [InlineData(false, 0, true, 0)]
    [InlineData(true, 0, false, 0)]
    [InlineData(true, 2, true, 1)]
    [InlineData(true, 2, false, 2)]
    public void GrowthBringsDestroyedPresenceBack(bool isBlighted, int energy, bool isFromDestroyed, int energyAfter)
    {
        _table["A4"].Put("P");
        _table.Game.BlightCard.SetFlipped(isBlighted);
        _table.Spirit.Spirit.AdjustEnergy(energy);
        // The phase is set by hand and then loaded, so that growth is on offer without playing the
        // turns before it.
        _table.Spirit.Spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);
        _table.SetState(StateType.SpiritPhase);
        _table.Load();
        var spirit = _table.Spirit;

        var groups = _table.Offered.OfType<SelectGrowthGroupActivation>().First();
        groups.GiveInfo(spirit.AlwaysGrowthGroupController!);
        _table.Run(groups.Proceed());
        var move = _table.Offered.OfType<MovePresenceActivation>().Single();
        var destroyed = spirit.OutOfGame.AllPresenceControllers.ToList();
        // Destroyed presence may be chosen when it is free or can be paid for: on a blighted
        // island with 0 energy it must not be offered.
        Assert.Equal(!isBlighted || energy > 0, destroyed.TrueForAll(move.PresenceChoices.Contains));

        move.GiveInfo(isFromDestroyed ? destroyed[0] : spirit.PresenceOnTracks.First(move.PresenceChoices.Contains), _table["A4"]);
        _table.Run(move.Proceed());

        // The land goes from one P to two in every case. Of 2 energy on a blighted island, 1 is
        // left after taking a destroyed presence, and both after taking one from the track.
        Assert.Equal(("2P", energyAfter), (_table["A4"].Look(), spirit.Energy));
    }
}
