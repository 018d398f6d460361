/*
 * Holds the texts from GoalTexts against the ending that the rules really reach, without any
 * screen. Arrange clears the island of a fresh game and sets up a small position at a given terror
 * level, the texts are read from it, and Act performs one rule action so that the rules look for
 * an ending. The order matters: the texts must be read before Act, as the player would read them
 * before the game ends. One test goes through all pairings of scenario and adversary, the other
 * through the scenarios alone.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What the player reads about winning and losing is what ends the game, whichever scenario and adversary is in play.</summary>
public sealed class GoalTests
{
    private const int InnerLand = 7;

    /// <summary>
    /// The leading null is the game without a scenario.
    /// </summary>
    private static readonly string?[] _scenarios = [null, .. Constants.AvailableScenarioIdentifiers];

    /// <summary>
    /// No adversary comes first, then seven entries for each one: no level, and levels 1 to 6.
    /// </summary>
    private static readonly (string? Identifier, int? Level)[] _adversaries =
        [(null, null), .. Constants.AvailableAdversaryIdentifiers.SelectMany(static adversary => new int?[] { null, 1, 2, 3, 4, 5, 6 }.Select(level => (adversary, level)))];

    /// <summary>A position in which only one thing decides the game. Whoever doesn't read of it plays on, or finds another ending.</summary>
    [Theory]
    [InlineData(1, "5:2Zezir 4:2Zezir", EndingResult.WinInvadersDestroyed, "You win when no {Explorer} and no {Town} and no {City} are left.")]
    [InlineData(2, "5:1Explorer 4:4Zezir", EndingResult.WinInvadersDestroyed, "You win when no {Town} and no {City} are left.")]
    [InlineData(3, "5:1Town 4:4Zezir", EndingResult.WinInvadersDestroyed, "You win when no {City} is left.")]
    [InlineData(4, "5:2City 4:4Zezir", EndingResult.WinTerrorVictory, "The Invaders flee.")]
    [InlineData(2, "5:1City 5:2Zezir 4:2Zezir", EndingResult.WinScenario, "You win when no land has more {Town}/{City} than {Zezir}.")]
    [InlineData(3, "5:1City 5:2Zezir 4:2Zezir", EndingResult.WinScenario, "You win when fewer lands than there are Spirits have more {Town}/{City} than {Zezir}.")]
    [InlineData(1, "5:1City 4:1Zezir", EndingResult.LoseScenario, "The Invaders win if the island has fewer than 2 {Zezir} per Spirit.")]
    [InlineData(1, "7:1City 4:4Zezir", EndingResult.LoseScenario, "the Invaders win if an Inner Land has {Town}/{City}.")]
    [InlineData(1, "5:1City 5:6Town 4:4Zezir", EndingResult.LoseAdversary, "The Invaders win if any land has 7 or more {Town}/{City}.")]
    public void TheGameEndsAsThePlayerReads(int terrorLevel, string position, EndingResult ending, string words)
    {
        // Counts the games in which the words are read. If the words were never shown and the
        // ending never came, every comparison below would hold, so a count of 0 fails the test.
        int games = 0;

        foreach (string? scenario in _scenarios)
            foreach (var (adversary, level) in _adversaries)
            {
                // Arrange and Act change the game, so each pairing gets a new one.
                var rules = Arrange(terrorLevel, position, PlayableContent.CreateGame(1, ["A"], ["VitalStrengthOfTheEarth"], adversary, level, scenario));
                bool isTold = GoalTexts.Describe(rules).Any(line => line?.Contains(words, StringComparison.Ordinal) == true);
                Act(rules);
                games += isTold ? 1 : 0;
                // Works both ways: words without the ending fail, and so does the ending without
                // the words.
                Assert.True(isTold == (rules.EndingResult == ending), $"{scenario}, {adversary} {level}: the player {(isTold ? "reads" : "doesn't read")} \"{words}\", and the game ends with {rules.EndingResult}.");
            }

        Assert.NotEqual(0, games);
    }

    /// <summary>Without Invaders a game is over, and fear cards raise the terror level, unless the line says something else.</summary>
    [Fact]
    public void OneLineSaysWhetherAScenarioIsWonAsUsual()
    {
        foreach (string identifier in Constants.AvailableScenarioIdentifiers)
        {
            var rules = Arrange(1, "5:2Zezir 4:2Zezir", PlayableContent.CreateGame(1, ["A"], ["VitalStrengthOfTheEarth"], scenario: identifier));
            string line = GoalTexts.Summarize(rules.ScenarioController!);
            Act(rules);
            Assert.Equal(rules.EndingResult == EndingResult.WinInvadersDestroyed, line.Contains("You win and lose as usual.", StringComparison.Ordinal));
            Assert.Equal(rules.GetNextTerrorLevelCard() == null, line.Contains("fear cards doesn't win", StringComparison.Ordinal));
        }
    }

    private static GameController Arrange(int terrorLevel, string position, Game game)
    {
        var rules = new GameController(game) { HasStartGameCompleted = true };
        // Keyed by land number, which works because these games have a single board. A second
        // board would repeat the numbers, and ToDictionary throws on duplicates.
        var lands = rules.IslandController.LandControllers.ToDictionary(static land => land.LandNumber, static land => land.Land);

        foreach (var land in lands.Values)
            game.OutOfGame.AddPieces(land.Pieces);

        // "5:2Zezir 4:2Zezir" gives land 5 two pieces and land 4 two pieces. The count is the one
        // character after the colon, so it can't exceed 9.
        foreach (string[] pieces in position.Split(' ').Select(static pieces => pieces.Split(':')))
            lands[int.Parse(pieces[0])].AddPieces(PieceFactory.CreateIslandPieces(Enum.Parse<IslandPieceType>(pieces[1][1..]), pieces[1][0] - '0', game));

        // The lands have just been emptied, so the spirit gets a presence on land 4 again. Act
        // moves another one to the same land.
        lands[4].AddPiece(rules.SpiritControllers[0].PresenceControllers.First().Piece);
        game.SetState(game.States.First(static state => state.StateType == StateType.SlowPower));
        game.SetTerrorLevelCard(rules.CardControllers.OfType<TerrorLevelCardController>().First(card => card.TerrorLevel == terrorLevel).TerrorLevelCard);
        game.IncreaseTurnIndex();

        // This scenario needs to be told which land it is about. Land 7 is the one that the Inner
        // Land case puts a City on.
        if (game.Scenario?.Identifier == "GuardTheIslesHeart")
            game.Scenario.AddScenarioLand(lands[InnerLand]);

        // The controllers of the new pieces.
        return new(game) { HasStartGameCompleted = true };
    }

    /// <summary>A step of the rules after which they look whether the game is over.</summary>
    private static void Act(GameController rules)
    {
        var runner = new Runner();
        // Routines that the rules start themselves must run on the same runner, so this is set
        // before the action begins.
        rules.StartRoutine = routine => runner.Start(routine);
        var presence = rules.SpiritControllers[0].PresenceControllers.Last();
        var land = rules.IslandController.LandControllers.First(static land => land.LandNumber == 4);
        // Moving a presence to land 4 leaves the Invaders and the Zezir as they were arranged, so
        // the position still decides the ending.
        var step = runner.Start(rules.PerformRuleAction(
            null, source => rules.DoAction(rules.MovePieces(source, new() { [presence] = land })), RuleActionType.SpiritAction));

        // There is no time limit here: an action that waited for an answer would keep this loop
        // going.
        while (!step.IsDone)
            runner.Step();
    }
}
