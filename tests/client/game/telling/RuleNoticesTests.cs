/*
 * Checks the notices that name a rule when it acts: how long they stay, where they stand and when
 * they keep silent. Most tests hand rules straight to Notices.Tell and let time pass. The last one
 * plays real powers and reads what the game itself has told. What can be read at a moment comes
 * from Read, which joins the titles in the two places beside the strip. A rule is told once per
 * step, so BeginStep or Clear decides whether an earlier notice still counts.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameTelling;

/// <summary>What the screen says while rules act by themselves.</summary>
public sealed class RuleNoticesTests : GameScreenTest
{
    /// <summary>
    /// Seconds for which a notice must at least stay, even if another one is waiting.
    /// </summary>
    private const float LeastReading = 3;

    private static readonly string[] Names = ["First", "Second", "Third"];

    private RuleNotices Notices => Screen.HUDView!.RuleNotices!;

    /// <summary>
    /// Places that are switched off are left out, because they may still hold the rule they showed
    /// last.
    /// </summary>
    private string Read => string.Join(' ', new[] { Notices.PlateSide, Notices.FarSide }.Where(static place => place.Node.IsActive).Select(static place => place.Rule!.Title));

    /// <summary>A third one waits until another has been read. Nothing is said twice in a step.</summary>
    [Fact]
    public void EachRuleHasItsTimeAndItsPlace()
    {
        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"], "TheKingdomOfSweden", 3));
        var rules = Names.Select(name => new NamedRule(Rules.AdversaryController!, name, "Each {Town} counts.")).ToList();

        // Each rule is told twice in the same step. The second round must add nothing to the
        // queue.
        foreach (var rule in rules.Concat(rules))
            Notices.Tell(rule);

        Wait(0.5f);
        Assert.Equal("First Second", Read);
        Assert.False(AreOverEachOther(Notices.PlateSide.Node, Notices.FarSide.Node));
        // Half a second has passed already, so this ends at 2.9 seconds, just before the first
        // notice may leave. The next wait ends at 4.4, when the third must have taken a place.
        Wait(LeastReading - 0.6f);
        Assert.Equal("First Second", Read);
        Wait(1.5f);
        Assert.Contains("Third", Read);
        Wait(10);
        Assert.Equal("", Read);

        Notices.Tell(rules[0]);
        Wait(0.5f);
        Assert.Equal("", Read);
        // A new step forgets what was said in the last one, so the same rule can be read again.
        Notices.BeginStep();
        Notices.Tell(rules[0]);
        Wait(0.5f);
        Assert.Equal("First", Read);
    }

    /// <summary>Inner Lands wear the picture of their scenario for the whole game.</summary>
    [Fact]
    public void ALandWearsThePictureOfARuleOnce()
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], scenario: "GuardTheIslesHeart"));
        // Takes away what the start of the game may have said, so that only the notice below is
        // read.
        Notices.Clear();
        var scenario = Rules.ScenarioController!;
        var other = Rules.IslandController.LandControllers.First(land => !land.IsOcean && !scenario.ScenarioLands.Contains(land));
        Notices.Tell(new(scenario, "First", "Here and there."), lands: [scenario.ScenarioLands.First(), other]);
        Wait(0.5f);
        Assert.Equal("First", Read);
        // The rule is told for two lands, but one picture is found: the scenario's land wears it
        // already, and only the other one gets it.
        Assert.Single(FindAll<Image>(), static picture => picture.Node is { Name: "Art", Parent.Name: "Rule" });
    }

    /// <summary>Below the notice only its rim would be seen.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void ThePlateLightsUpBesideTheNotice(bool isRightTaken, bool isLit)
    {
        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"], "TheKingdomOfSweden", 3));
        Notices.Tell(new(Rules.AdversaryController!, "First", "Each {Town} counts."), isRightTaken);
        Wait(0.5f);
        // The light goes on only when the right side counts as taken and the notice stands
        // elsewhere.
        Assert.Equal(isLit, Screen.HUDView!.AdversaryPanel!.Node.Find("Rule Light")!.Get<Glow>()!.Enabled);
    }

    /// <summary>Whatever begins now and works later isn't nothing. Speed that was lent for the use isn't what the power does.</summary>
    [Theory]
    [InlineData("WashAway", "Wash Away")]
    [InlineData("CleansingFloods", "Cleansing Floods")]
    [InlineData("PullBeneathTheHungryEarth", "Pull Beneath the Hungry Earth")]
    [InlineData("GuardTheHealingLand", "")]
    [InlineData("AYearOfPerfectStillness", "")]
    [InlineData("GiftOfStrength", "")]
    [InlineData("EncompassingWard", "")]
    [InlineData("LightningsBoon", "")]
    public void APowerThatFindsNothingToDoSaysSo(string identifier, string said)
    {
        PlayUntil<UsePowerActivation>(["A", "B", "C"], [River, Earth, "LightningsSwiftStrike"], _ => true);
        Assert.True(Rules.IsCurrentState(StateType.FastPower));
        var power = Rules.PowerControllers.Single(power => power.Identifier == identifier);
        var spirit = power.OwnerSpiritController ?? Rules.SpiritControllers[0];

        // A power that no spirit owns yet is first gained by the first spirit, since it is used in
        // that spirit's name.
        if (power.OwnerSpiritController == null)
            Do(Rules.GainPowerCard(null, spirit, power.OwnerPowerCardController!, null, null, forgetIfMajor: false, isGrowthIcon: false, null));

        Do(Rules.DoAction(Rules.GainElements(null, spirit, [ElementType.Sun, ElementType.Earth, ElementType.Earth])));
        // The test runs in the fast phase, so slow powers are made fast for one use. This change
        // must not count as something the power has done.
        Do(Rules.CreateModifyPowerSpeedStatusEffect(spirit, spirit, newPowerSpeed: true, numberOfUses: 1));
        // A power that targets spirits gets its own spirit. Any other gets a land without
        // invaders, blight or Zezir, where a power that only acts on those finds nothing.
        PowerTargetController target = power.DoesTargetSpirit
            ? spirit
            : Rules.IslandController.LandControllers.First(static land => land.IsInPlay && !land.Invaders.Any() && !land.HasBlight && !land.HasZezir);
        Do(Rules.DoAction(Rules.UsePower(null, spirit, power, target, null, null, shouldSpendEnergy: false, null)));
        Wait(0.5f);
        Assert.Equal(said, Read);

        // Nothing takes it back any more.
        Rules.SuggestClearSaves();
        Assert.Equal("", Read);
    }

    /// <summary>
    /// Fails if the work isn't done after 20 seconds, for example because it waits for an answer
    /// that nobody gives.
    /// </summary>
    private void Do(Routine work)
    {
        var running = Screen.IntentManager!.Start(work);
        Player.Until(() => running.IsDone, seconds: 20);
    }
}
