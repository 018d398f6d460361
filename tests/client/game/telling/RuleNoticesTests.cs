using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What the screen says while rules act by themselves.</summary>
public sealed class RuleNoticesTests : GameScreenTest
{
    private const float LeastReading = 3;

    private static readonly string[] Names = ["First", "Second", "Third"];

    private RuleNotices Notices => Screen.HUDView!.RuleNotices!;

    private string Read => string.Join(' ', new[] { Notices.PlateSide, Notices.FarSide }.Where(static place => place.Node.IsActive).Select(static place => place.Rule!.Title));

    /// <summary>A third one waits until another has been read. Nothing is said twice in a step.</summary>
    [Fact]
    public void EachRuleHasItsTimeAndItsPlace()
    {
        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"], "TheKingdomOfSweden", 3));
        var rules = Names.Select(name => new NamedRule(Rules.AdversaryController!, name, "Each {Town} counts.")).ToList();

        foreach (var rule in rules.Concat(rules))
            Notices.Tell(rule);

        Wait(0.5f);
        Assert.Equal("First Second", Read);
        Assert.False(AreOverEachOther(Notices.PlateSide.Node, Notices.FarSide.Node));
        Wait(LeastReading - 0.6f);
        Assert.Equal("First Second", Read);
        Wait(1.5f);
        Assert.Contains("Third", Read);
        Wait(10);
        Assert.Equal("", Read);

        Notices.Tell(rules[0]);
        Wait(0.5f);
        Assert.Equal("", Read);
        Notices.BeginStep();
        Notices.Tell(rules[0]);
        Wait(0.5f);
        Assert.Equal("First", Read);
    }

    [Theory]
    [InlineData(River, "WashAway", "Wash Away")]
    [InlineData(Earth, "GuardTheHealingLand", "")]
    public void APowerThatFindsNothingToDoSaysSo(string owner, string card, string said)
    {
        Play(1, ["A"], [owner]);
        var power = Rules.FindPowerCardControllers(found => found.Identifier == card).Single().PowerController;
        var land = Rules.IslandController.LandControllers.First(land => land.IsInPlay && !land.PieceControllersInPlay.Any(static piece => piece.IsExplorer || piece.IsTown));
        var spirit = Rules.SpiritControllers[0];
        var use = Screen.IntentManager!.Start(Rules.DoAction(Rules.UsePower(null, spirit, power, land, null, null, shouldSpendEnergy: false, null)));
        Player.Until(() => use.IsDone, seconds: 20);
        Wait(0.5f);
        Assert.Equal(said, Read);
    }
}
