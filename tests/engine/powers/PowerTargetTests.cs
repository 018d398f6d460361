/*
 * Checks which targets a power offers, both before its use and for a second land asked for during
 * it. Most tests play a card on a table and compare the choices as sorted text from Look. The last
 * one runs a power whose own effect is replaced by RecordingPower, so only the asking and the
 * handing over of the target are tried.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>What powers can be aimed at.</summary>
public sealed class PowerTargetTests
{
    /// <summary>Range 2 from a sacred site, only coasts; range 1 from any presence.</summary>
    [Theory]
    [InlineData("Tsunami", "A4", 1, "")]
    [InlineData("Tsunami", "A4", 2, "A1 A2 A3")]
    [InlineData("Tsunami", "A8", 2, "A2 A3")]
    [InlineData("GnawingRootbiters", "A8", 1, "A4 A7 A8")]
    [InlineData("GnawingRootbiters", "A8", 0, "")]
    public void TheRangeIsCountedFromPresence(string card, string land, int presence, string targets)
    {
        var table = new TestTable();
        // One presence isn't a sacred site, two are, which is why Tsunami finds nothing from A4
        // with 1. "0P" puts nothing down, and then there is no range at all.
        table[land].Put($"{presence}P");

        Assert.Equal(targets, Look(table.Play(card).PowerController.GetPowerTargetChoices()));
    }

    /// <summary>Who plays alone may help himself.</summary>
    [Theory]
    [InlineData("ReachingGrasp", "A", "VitalStrengthOfTheEarth")]
    [InlineData("ReachingGrasp", "A B", "RiverSurgesInSunlight")]
    [InlineData("ElementalBoon", "A B", "RiverSurgesInSunlight VitalStrengthOfTheEarth")]
    public void SomePowersAreForOtherSpirits(string card, string boards, string targets)
    {
        // One board means one spirit, two boards two.
        var table = new TestTable(boards);

        Assert.Equal(targets, Look(table.Play(card).PowerController.GetPowerTargetChoices()));
    }

    /// <summary>A card that nobody holds is looked at in the library and while it is drawn.</summary>
    [Fact]
    public void ACardInTheDeckHasNoTargets()
    {
        // Looked up but not played, so it has no owner. The questions below must then give empty
        // answers and not throw.
        var power = new TestTable().Rules.FindPowerCardController("Tsunami")!.PowerController;

        Assert.Null(power.OwnerSpiritController);
        Assert.Empty(power.GetPowerTargetChoices());
        Assert.False(power.DoesSpiritHavePowerElements());
    }

    /// <summary>One land lies within 2, the other within 1. It doesn't matter which of them is named first.</summary>
    [Theory]
    [InlineData("A4", "A1 A2 A3 A5 A6 A7 A8")]
    [InlineData("A5", "A1 A2 A3 A4 A6 A7 A8")]
    [InlineData("A6", "A2 A3 A4 A5 A7 A8")]
    public void ASecondLandIsAskedForDuringTheUse(string first, string choices)
    {
        var table = new TestTable();
        table["A4"].Put("2P");
        var card = PieceFactory.CreatePowerCard("FireAndFlood", table.Spirit.Spirit)!;
        table.Spirit.PlayArea.Location.AddCard(card);
        // Wraps the power of the real card, so its targeting stays while its effect is replaced.
        var power = new RecordingPower(table.Rules, card.Power);

        table.Do(table.Rules.UsePower(null, table.Spirit, power, table[first], null, null, false, table["A4"]));

        var prompt = Assert.IsType<SelectLocationActivation>(Assert.Single(table.Asked));
        // A1 and A6 are both only within 2, so after A6 the land A1 drops out. A4 and A5 are
        // within 1 and leave all others open.
        Assert.Equal(choices, Look(prompt.Choices));
        // No answer was lined up, so the first choice is taken, and exactly that one must reach
        // the power.
        Assert.Equal([prompt.Choices[0]], power.ExtraTargets!.Cast<LocationController>());
    }

    /// <summary>
    /// Lands go by their short title, spirits by their identifier. Sorting makes the order of the
    /// choices irrelevant.
    /// </summary>
    private static string Look(IEnumerable<object> targets) =>
        string.Join(' ', targets.Select(target => (target as LandController)?.ShortTitle ?? ((BaseController)target).Identifier).Order());

    private sealed class RecordingPower(GameController game, Power power) : PowerController(game, null, power)
    {
        public List<PowerTargetController>? ExtraTargets { get; private set; }

        protected override Routine Use(LandController land)
        {
            // Read while the use is running and kept for the test to look at afterwards.
            ExtraTargets = Now.ExtraTargets;
            yield break;
        }
    }
}
