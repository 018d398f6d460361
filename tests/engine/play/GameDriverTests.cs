/*
 * Checks that the driver ends a game that can't go on and puts the reason into Problem, and that
 * GameCheck finds a broken position. The first two tests provoke a failure through the player or
 * an event; the last damages the model directly.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>A game that stands still or breaks a rule is noticed and says why.</summary>
public sealed class GameDriverTests
{
    private static Game CreateGame() => PlayableContent.CreateGame(1, ["A"], ["VitalStrengthOfTheEarth"]);

    [Fact]
    public void AStandstillNamesTheOpenPrompts()
    {
        var driver = new GameDriver(CreateGame(), rules => new SleepingPlayer(rules));
        driver.PlayToEnd();
        Assert.StartsWith("The game stands still.", driver.Problem, StringComparison.Ordinal);
        // The player never picks a prompt, so the game stops at its first one, and the text has to
        // name it.
        Assert.Contains(nameof(StartOfGameActivation), driver.Problem);
    }

    [Fact]
    public void AnErrorInTheRulesEndsTheGame()
    {
        var driver = new GameDriver(CreateGame(), rules => new IdlePlayer(rules));
        // The exception is thrown inside the rules' own event. PlayToEnd must not let it through
        // but return and leave its message in Problem.
        driver.Rules.OnSuggestSaveInvoker += () => throw new InvalidOperationException("a fault");
        driver.PlayToEnd();
        Assert.Contains("a fault", driver.Problem);
    }

    [Fact]
    public void FaultsInThePositionAreFound()
    {
        var rules = new GameController(CreateGame());
        // A new game has no faults, so the single one found below comes from the removal.
        Assert.Empty(GameCheck.FindFaults(rules));

        var land = rules.IslandController.LandControllers.First(land => land.Land.NumberOfPieces > 0).Land;
        var lost = land.Pieces[0];
        // The piece is taken off the land in the model, without an action of the rules, and so
        // belongs to no place.
        land.RemovePiece(lost);
        Assert.Equal($"{lost.Identifier} lies nowhere; it thinks of nothing.", Assert.Single(GameCheck.FindFaults(rules)));
    }

    private sealed class SleepingPlayer(GameController rules) : GamePlayer(rules)
    {
        /// <summary>
        /// Null means that no prompt is chosen, which leaves them all open.
        /// </summary>
        protected override Activation? ChoosePrompt(List<Activation> usable) => null;

        protected override bool WantsToSkip(Activation prompt) => true;

        protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) => choices[0];

        protected override int ChooseNumber(Activation prompt, int least, int most) => least;
    }
}
