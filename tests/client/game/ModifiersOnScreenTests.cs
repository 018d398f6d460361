/*
 * Plays the same game twice with the same greedy player, first by the rules alone and then over
 * the real screen, and expects the same final position. On the way the panels are compared at
 * intervals with a screen built afresh, which shows what the real one failed to update.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Whole games under each scenario and against each kingdom: the screen follows the rules that they change.</summary>
public sealed class ModifiersOnScreenTests : GameScreenTest
{
    [Theory]
    [InlineData("Blitz", "TheKingdomOfEngland", 3)]
    [InlineData("ZezirInsurrection", "TheKingdomOfSweden", 5)]
    [InlineData("GuardTheIslesHeart", null, null)]
    [InlineData("RitualsOfTerror", "TheKingdomOfBrandenburgPrussia", 3)]
    [InlineData(null, "TheKingdomOfEngland", 6)]
    public void TheScreenTellsTheTruthUntilTheEnd(string? scenario, string? adversary, int? level)
    {
        const int seed = 3, questionsBetween = 9;
        var alone = new GameDriver(CreateGame(), rules => new GreedyPlayer(rules, seed));
        alone.PlayToEnd();
        int questions = 0;

        Show(CreateGame());
        LetPlay(rules => new GreedyPlayer(rules, seed), until: () =>
        {
            // The count rises after the comparison, so the panels are checked before answers 0, 9,
            // 18 and so on.
            if (questions++ % questionsBetween == 0)
                Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));

            // Never asks to stop, so play goes on until the game is over.
            return false;
        });

        Assert.Equal(GamePosition.Describe(alone.Rules), GamePosition.Describe(Rules));

        Game CreateGame() => PlayableContent.CreateGame(seed, ["A", "B"], ["Thunderspeaker", "VitalStrengthOfTheEarth"], adversary, level, scenario);
    }
}
