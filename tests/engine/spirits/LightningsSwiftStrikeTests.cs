/*
 * Tests the powers of one spirit and its rule that slow powers may be used in the fast phase, one
 * for each Air or by a boon. The tests of that rule call Begin, which prepares land A4, gives Air,
 * plays cards and starts the fast phase. They then alternate between Use, which answers an offered
 * prompt, and Usable, which lists the powers that are still offered. The table is shared by the
 * helpers, so each use lowers what the next look at Usable can show.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The spirit that strikes before anyone can answer.</summary>
public sealed class LightningsSwiftStrikeTests
{
    private readonly TestTable _table = new("A B", "LightningsSwiftStrike RiverSurgesInSunlight");

    /// <summary>
    /// The columns are power, pieces before, answers, elements and pieces after.
    /// ThunderingDestruction needs both elements: 1A 9F does nothing, while 3A 2F takes one
    /// building. With 6A 5F it takes two cities and a town, which makes 2 + 2 + 1 = 5 fear.
    /// </summary>
    [Theory]
    [InlineData("HarbingersOfTheLightning", "A2:T, A4:3Z", "A2", "", "A2:T 2Z, A4:Z, fear 1")]
    [InlineData("HarbingersOfTheLightning", "A2:E, A4:T 3Z", "A2", "", "A2:E 2Z, A4:T Z")]
    [InlineData("HarbingersOfTheLightning", "A2:T, A4:3Z", "-", "", "A2:T, A4:3Z")]
    [InlineData("RagingStorm", "A4:C T' 2E Z", "", "", "A4:C' Z, fear 1")]
    [InlineData("RagingStorm", "A4:Z", "", "", "A4:Z")]
    [InlineData("ShatterHomesteads", "A4:C 2T E", "", "", "A4:C T E, fear 2")]
    [InlineData("ShatterHomesteads", "A4:C E", "", "", "A4:C E, fear 1")]
    [InlineData("ThunderingDestruction", "A4:2C 2T E", "", "1A 9F", "A4:2C 2T E")]
    [InlineData("ThunderingDestruction", "A4:2C 2T E", "", "3A 2F", "A4:2C T E, fear 1")]
    [InlineData("ThunderingDestruction", "A4:2C 2T E", "City", "4A 3F", "A4:C 2T E, fear 2")]
    [InlineData("ThunderingDestruction", "A4:2C 2T E", "City, Town", "5A 4F", "A4:C T E, fear 3")]
    [InlineData("ThunderingDestruction", "A4:2C 2T E", "City, City, Town", "6A 5F", "A4:T E, fear 5")]
    public void PowersDoWhatTheySay(string power, string before, string answers, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(answers).TryOut(power, "A4", elements));

    [Fact]
    public void ItBeginsInTheSands()
    {
        _table.Run(_table.Spirit.Setup());
        Assert.Equal("A5:2P", _table.Look());
    }

    /// <summary>For each Air a slow power, also when the game was loaded meanwhile. What was used as fast can't be used as slow any more.</summary>
    [Fact]
    public void EachAirMakesASlowPowerFast()
    {
        // Two Air allow two slow powers, but all four cards are offered, because uses are counted
        // and not cards. LightningsBoon is fast by itself and takes none of them.
        Begin(air: 2, "RagingStorm ShatterHomesteads HarbingersOfTheLightning LightningsBoon");
        Assert.Equal("HarbingersOfTheLightning LightningsBoon RagingStorm ShatterHomesteads", Usable);

        Use("RagingStorm");
        // The new rules must still know that one of the two was used. Otherwise two more could
        // follow, and the check after ShatterHomesteads would fail.
        _table.Load();
        Assert.Equal("HarbingersOfTheLightning LightningsBoon ShatterHomesteads", Usable);

        Use("ShatterHomesteads");
        Assert.Equal("LightningsBoon", Usable);

        // Three Air less two uses leave one, so the remaining slow power comes back at once, in
        // the middle of the phase.
        _table.Do(_table.Rules.GainElements(null, _table.Spirit, [ElementType.Air]));
        Assert.Equal("HarbingersOfTheLightning LightningsBoon", Usable);

        // In the slow phase the limit no longer matters: what is left is the one slow power that
        // wasn't used, and the fast boon is gone.
        BeginPhase(StateType.SlowPower);
        Assert.Equal("HarbingersOfTheLightning", Usable);
    }

    /// <summary>The boon lasts for two more, and isn't spent as long as there is Air.</summary>
    [Fact]
    public void TheBoonComesOnTopOfTheAir()
    {
        Begin(air: 1, "RagingStorm ShatterHomesteads HarbingersOfTheLightning LightningsBoon SongOfSanctity");
        // One Air and two from the boon make three slow powers. After two of them both remaining
        // cards are still offered, after the third none is.
        Use("LightningsBoon");

        foreach (string power in new[] { "RagingStorm", "ShatterHomesteads" })
            Use(power);

        Assert.Equal("HarbingersOfTheLightning SongOfSanctity", Usable);
        Use("HarbingersOfTheLightning");
        Assert.Equal("", Usable);
    }

    /// <summary>Another spirit has the boon, but not the Air.</summary>
    [Fact]
    public void OthersAreOnlyFastWithTheBoon()
    {
        // The three Air belong to the first spirit, and WashAway stays slow for the second. The
        // same controller is read before and after the boon, so its speed has to follow the
        // change.
        _table.Put("A4:2Q");
        Begin(air: 3, "LightningsBoon");
        var wash = _table.Play("WashAway", _table.OtherSpirit).PowerController;
        Assert.False(wash.Speed);

        _table.Use("LightningsBoon", _table.OtherSpirit);
        Assert.True(wash.Speed);
    }

    /// <summary>A power that the boon has made fast stays so: to repeat it takes nothing from the others.</summary>
    [Fact]
    public void RepeatsDoNotSpendTheBoon()
    {
        // Without Air only the two from the boon count. RagingStorm takes one however often it is
        // used; if the repeat took the second, ShatterHomesteads would be missing.
        Begin(air: 0, "LightningsBoon RagingStorm ShatterHomesteads");
        Use("LightningsBoon");

        for (int i = 0; i < 2; i++)
            _table.Use("RagingStorm", _table["A4"]);

        Assert.Contains("ShatterHomesteads", Usable);
    }

    /// <summary>The next turn begins as if nothing had been used.</summary>
    [Fact]
    public void TheSwiftnessIsBackInTheNextTurn()
    {
        Begin(air: 1, "RagingStorm ShatterHomesteads");
        Use("RagingStorm");
        Assert.Equal("", Usable);

        // The phase in which time passes has to be run, not only entered, before the cards are
        // played again.
        _table.Do(_table.Rules.ChangeState(null, _table.Rules.FindStateController(StateType.TimePasses)));
        _table.RunState(StateType.TimePasses);
        Begin(air: 1, "RagingStorm ShatterHomesteads");

        Assert.Equal("RagingStorm ShatterHomesteads", Usable);
    }

    /// <summary>
    /// Sorted by identifier, so that the tests don't depend on the order of the prompts. It is
    /// empty when no power is offered.
    /// </summary>
    private string Usable => string.Join(' ', _table.Offered.OfType<UsePowerActivation>().Select(prompt => prompt.PowerToUse.Identifier).Order());

    private void Begin(int air, string cards)
    {
        // The many pieces keep A4 a useful target even after several powers have destroyed some of
        // them.
        _table.Put("A4:2P 9C 9T Z");
        // The Air is there before the phase begins, since it decides which slow powers are
        // offered.
        _table.Spirit.Spirit.AdjustElement(ElementType.Air, air);

        foreach (string card in cards.Split(' '))
            _ = _table.Play(card, _table.Spirit);

        BeginPhase(StateType.FastPower);
    }

    private void BeginPhase(StateType type)
    {
        // Prompts of the phase before are removed first, or Usable would list them along with the
        // new ones.
        _table.Rules.Deactivate(null, prompt => prompt is UsePowerActivation);
        _table.RunState(type);
    }

    private void Use(string power)
    {
        // First throws when the power isn't offered, so each use also proves that it was allowed.
        // Powers that target a spirit get the spirit itself, the others land A4.
        var prompt = _table.Offered.OfType<UsePowerActivation>().First(offered => offered.PowerToUse.Identifier == power);
        prompt.GiveInfo(prompt.PowerToUse.DoesTargetSpirit ? _table.Spirit : _table["A4"], null, shouldSpendEnergy: true);
        _table.Run(prompt.Proceed());
    }
}
