using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>Whole games over the real screen.</summary>
public sealed class WholeGameOnScreenTests : GameScreenTest
{
    /// <summary>The screen only shows: the same player meets the same end, and at each question exactly the pieces of the rules stand on the island.</summary>
    [Theory]
    [InlineData(1, "A", "RiverSurgesInSunlight", BoardStyle.Textured3D)]
    [InlineData(4, "B,C", "VitalStrengthOfTheEarth,RiverSurgesInSunlight", BoardStyle.Textured3D)]
    [InlineData(4, "A", "RiverSurgesInSunlight", BoardStyle.Classic2D)]
    public void AGameEndsAsWithoutAScreen(int seed, string boards, string spirits, BoardStyle style)
    {
        var alone = new GameDriver(PlayableContent.CreateGame(seed, boards.Split(','), spirits.Split(',')), rules => new RandomPlayer(rules, seed));
        alone.PlayToEnd();

        Play(seed, boards.Split(','), spirits.Split(','), style);
        LetPlay(rules => new RandomPlayer(rules, seed), until: () =>
        {
            AssertShowsAllPieces();
            return false;
        });

        Assert.Equal(alone.Rules.EndingResult, Rules.EndingResult);
        Assert.Equal(alone.Rules.Journal.JournalEntries.Select(entry => entry.GetType()), Rules.Journal.JournalEntries.Select(entry => entry.GetType()));
        Assert.Equal(GamePosition.Describe(alone.Rules), GamePosition.Describe(Rules));
    }

    /// <summary>Whatever has happened, undo included: at rest the screen says the same as one that has never seen anything else.</summary>
    [Theory]
    [InlineData(3, "C", "RiverSurgesInSunlight", true, BoardStyle.Textured3D)]
    [InlineData(5, "A,D", "RiverSurgesInSunlight,VitalStrengthOfTheEarth", false, BoardStyle.Textured3D)]
    [InlineData(7, "B,C,D", "LightningsSwiftStrike,ShadowsFlickerLikeFlame,Thunderspeaker", false, BoardStyle.Textured3D)]
    [InlineData(2, "C", "VovivarOdozivurirEveviruZodIvezoz", false, BoardStyle.Classic2D)]
    [InlineData(6, "A", "Thunderspeaker", true, BoardStyle.Classic2D)]
    [InlineData(6, "A,B", "VitalStrengthOfTheEarth,LightningsSwiftStrike", false, BoardStyle.Textured3D, true)]
    public void AtRestTheScreenTellsTheTruth(int seed, string boards, string spirits, bool isAnimated, BoardStyle style, bool hasSpiritsBelow = false)
    {
        const int questionsBetween = 7, questionsBetweenUndos = 3 * questionsBetween;
        int questions = 0;
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, hasSpiritsBelow);
        Play(seed, boards.Split(','), spirits.Split(','), style);
        LetPlay(rules => new GreedyPlayer(rules, seed), until: () =>
        {
            if (++questions % questionsBetween == 0)
                AssertTellsTheTruth();

            if (questions % questionsBetweenUndos == 0 && Screen.HUDView!.UndoButton!.Interactable)
            {
                var undone = Rules;
                Player.Click(Screen.HUDView.UndoButton);
                WaitForQuestion();
                Assert.NotSame(undone, Rules);
                AssertTellsTheTruth();
            }

            return false;
        });
    }

    private void AssertShowsAllPieces()
    {
        var (expected, shown) = ScreenTruth.ComparePieces(Screen);
        Assert.Equal(expected, shown);
    }
}
