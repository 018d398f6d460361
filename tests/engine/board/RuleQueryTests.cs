/*
 * Registers TestRules with the game and checks how their answers are combined. Yes or no questions
 * go to the rules in the order of registration until one has an opinion, whereas numeric changes
 * are added up. A rule with no opinion answers null and is passed over. The last test follows
 * registration itself, where entries are counted and a removal too many is logged.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>How rules that change other rules are heard.</summary>
public sealed class RuleQueryTests : IDisposable
{
    private readonly LogCapture _log = new();
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    public void Dispose() => _log.Dispose();

    [Theory]
    [InlineData(new object?[] { }, true)]
    [InlineData(new object?[] { null, false, true }, false)]
    [InlineData(new object?[] { null, true, false }, true)]
    public void TheFirstRuleWithAnOpinionDecides(object?[] answers, bool expected)
    {
        // With null, false, true the first rule is skipped and the second decides, so the land is
        // not ravaged. Without any rules the default is true.
        foreach (object? answer in answers)
            _ = new TestRule(Rules, answer, AskType.LandCanBeRavaged);

        Assert.Equal(expected, Rules.CanLandBeRavaged(_table["A5"]));
    }

    [Fact]
    public void AnEndingStandsWhenTheFirstRuleLeavesIt()
    {
        var first = new TestRule(Rules, false, AskType.ReplacesEnding);
        var second = new TestRule(Rules, true, AskType.ReplacesEnding);
        // The false of the first rule ends the search, so the second is not reached although it
        // would replace the ending.
        Assert.Null(Rules.AskForControllersWithReplacementEndings(EndingResult.WinTerrorVictory));

        Rules.RemoveFromAllAskLists(first);
        Assert.Same(second, Rules.AskForControllersWithReplacementEndings(EndingResult.WinTerrorVictory));
    }

    [Theory]
    [InlineData(1, null, new int[] { }, 1)]
    [InlineData(1, null, new[] { 1, -1 }, 1)]
    [InlineData(1, null, new[] { 2, 1 }, 4)]
    [InlineData(1, 3, new[] { 1 }, 4)]
    [InlineData(null, null, new[] { 2 }, null)]
    public void RulesChangeARangeButNeverGiveOne(int? printed, int? fromText, int[] changes, int? expected)
    {
        // Any power with the wanted printed range will do. A range from the text takes the place
        // of the printed one before changes are added: 3 + 1 = 4, not 1 + 1. A power without a
        // range stays without one, whatever the rules add.
        var power = Rules.FindPowerControllers(p => p.RangeDistance == printed).First();

        foreach (int change in changes)
            _ = new TestRule(Rules, change, AskType.PowerRange);

        Assert.Equal(expected, Rules.GetPowerRange(source: null, power, fromText));
    }

    [Fact]
    public void ARuleThatIsRegisteredTwiceCountsOnceAndStaysUntilItHasLeftTwice()
    {
        int before = _table["A5"].DefenseValue;
        // The question is given twice on purpose: the rule is entered twice but asked once, so the
        // defence rises by 2 and not by 4.
        var rule = new TestRule(Rules, 2, AskType.DefenseValueAdjustment, AskType.DefenseValueAdjustment);
        Assert.Equal(before + 2, _table["A5"].DefenseValue);

        Rules.RemoveFromAskList(AskType.DefenseValueAdjustment, rule);
        Assert.Equal(before + 2, _table["A5"].DefenseValue);

        // Only the second removal silences the rule, and up to here nothing may have been logged.
        Rules.RemoveFromAskList(AskType.DefenseValueAdjustment, rule);
        Assert.Equal(before, _table["A5"].DefenseValue);
        Assert.Empty(_log.Warnings);

        Rules.RemoveFromAskList(AskType.DefenseValueAdjustment, rule);
        // The message is compared word for word, so it must stay the same as the engine's text.
        Assert.Equal(["Attempted to remove a controller to a non-existant AskType list: DefenseValueAdjustment"], _log.Warnings);
    }
}
