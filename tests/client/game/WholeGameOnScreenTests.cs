using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Whole games over the real screen.</summary>
public sealed class WholeGameOnScreenTests : GameScreenTest
{
    /// <summary>The screen only shows: the same player meets the same end, and at the end exactly the pieces of the rules stand on the island.</summary>
    [Theory]
    [InlineData(1, "A", "RiverSurgesInSunlight", BoardStyle.Textured3D)]
    [InlineData(4, "B,C", "VitalStrengthOfTheEarth,RiverSurgesInSunlight", BoardStyle.Textured3D)]
    [InlineData(4, "A", "RiverSurgesInSunlight", BoardStyle.Classic2D)]
    public void AGameEndsAsWithoutAScreen(int seed, string boards, string spirits, BoardStyle style)
    {
        var alone = new GameDriver(PlayableContent.CreateGame(seed, boards.Split(','), spirits.Split(',')), rules => new RandomPlayer(rules, seed));
        alone.PlayToEnd();

        Play(seed, boards.Split(','), spirits.Split(','), style);
        LetPlay(rules => new RandomPlayer(rules, seed));
        Frame();

        Assert.Equal(alone.Rules.EndingResult, Rules.EndingResult);
        Assert.Equal(alone.Rules.Journal.JournalEntries.Select(entry => entry.GetType()), Rules.Journal.JournalEntries.Select(entry => entry.GetType()));
        Assert.Equal(GamePosition.Describe(alone.Rules), GamePosition.Describe(Rules));

        var shown = FindAll<PieceView>(Screen.IslandView!.Node).Select(view => $"{view.FindLandView()?.Land.Identifier} {view.Piece.Identifier}").Order();
        var expected = Rules.IslandController.LandControllers
            .SelectMany(land => land.AllPieceControllers.Where(PieceViewFactory.HasView).Select(piece => $"{land.Identifier} {piece.Identifier}")).Order();
        Assert.Equal(expected, shown);
    }

    /// <summary>Whatever has happened: at rest the screen says the same as one that has never seen anything else.</summary>
    [Theory]
    [InlineData(3, "C", "RiverSurgesInSunlight")]
    [InlineData(5, "A,D", "RiverSurgesInSunlight,VitalStrengthOfTheEarth")]
    public void AtRestTheScreenTellsTheTruth(int seed, string boards, string spirits)
    {
        const int questionsBetween = 7;
        int questions = 0;
        Play(seed, boards.Split(','), spirits.Split(','));
        LetPlay(rules => new RandomPlayer(rules, seed), until: () =>
        {
            if (questions++ % questionsBetween == 0)
                Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));

            return false;
        });
    }
}
