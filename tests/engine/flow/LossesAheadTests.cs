/*
 * Plays whole games under scenarios and adversaries and holds the warnings of a loss against what
 * happens. WarningsComeTrue varies the seed, the spirits and the player; Play watches one game
 * through two handlers that share its local variables. Before a change of state it checks and
 * renews the warning that reaches to the next powers; after the change it does the same for the
 * warning about a single step. Once a game is lost by such a rule, the loss must have been
 * announced, as far as it could be.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>Nobody loses by the rule of a scenario or an adversary without having been warned, and nobody is warned of what doesn't come.</summary>
public sealed class LossesAheadTests
{
    /// <summary>
    /// Steps in which a loss must have been foretold. Explore is missing, because there it depends
    /// on whose rule was broken; Play treats it apart.
    /// </summary>
    private static readonly StateType[] Foreseen = [StateType.HighImmigration, StateType.Ravage, StateType.Build, StateType.TimePasses];

    [Theory]
    [InlineData(null, "TheKingdomOfEngland", 6)]
    [InlineData("GuardTheIslesHeart", null, null)]
    [InlineData("GuardTheIslesHeart", "TheKingdomOfEngland", 3)]
    [InlineData("ZezirInsurrection", "TheKingdomOfSweden", 6)]
    [InlineData("ZezirInsurrection", "TheKingdomOfEngland", 6)]
    [InlineData("Blitz", "TheKingdomOfEngland", 6)]
    public void WarningsComeTrue(string? scenario, string? adversary, int? level)
    {
        int lost = 0;

        // Nine seeds in a row pair each number of spirits with each player, so 45 seeds do so five
        // times. Seed 5 gives 1 + 5 % 3 = 3 spirits, the player at 5 / 3 % 3 = 1, "random", and
        // skips five spirits.
        for (int seed = 0; seed < 45; seed++)
        {
            int spirits = 1 + seed % 3;
            string player = new[] { "idle", "random", "greedy" }[seed / 3 % 3];
            var game = PlayableContent.CreateGame(
                seed, [.. new[] { "A", "B", "C" }.Take(spirits)], [.. PlayableContent.SpiritIdentifiers.Skip(seed % 8).Take(spirits)], adversary, level, scenario);
            lost += Play(game, rules => GamePlayerFactory.Create(player, rules, seed), $"{player}, seed {seed}") ? 1 : 0;
        }

        // If no game were lost by these rules, the last checks in Play would never have been
        // reached.
        Assert.True(lost > 0);
    }

    /// <summary>Whether the game is lost by one of these rules.</summary>
    private static bool Play(Game game, Func<GameController, GamePlayer> createPlayer, string name)
    {
        var driver = new GameDriver(game, createPlayer);
        var rules = driver.Rules;
        // The first is about the step now running, the second about the time up to the next
        // powers, as told when a phase of the players was left.
        LossAhead? warning = null, lastWarning = null;
        // isPrevented and isSaved excuse a warning that doesn't come true; each is cleared when
        // its warning is renewed.
        bool isNear = false, isPrevented = false, isSaved = false, isLostBeforePowers = false;

        // What the player reads when he ends a phase.
        rules.AddWillPerformActionHandler(
            action =>
            {
                if (action is not ChangeStateAction { ToStateController: { } next })
                    return false;

                // Getting this far means that the foretold loss didn't come, so something must
                // have averted it. A loss when time passes can be judged only at the next spirit
                // phase, others already at the next power phase.
                if (lastWarning is not { End.IsExplore: true } && (next.StateType == StateType.SpiritPhase || (next.IsPowerState && lastWarning is { End.IsTimePasses: false })))
                    Assert.True(lastWarning == null || isSaved, $"{name}, turn {rules.TurnIndex}, in time: {lastWarning?.Text}");

                // Renewed only after the check: when the spirit phase gives way to FastPower, a
                // new warning would otherwise be judged before the steps it speaks of had run.
                if (rules.StateController is { } phase && (phase.IsPowerState || phase.StateType == StateType.SpiritPhase))
                    (lastWarning, isSaved) = (rules.FindLossBeforeNextPowers(), false);

                return false;
            },
            static _ => DoNothing());
        rules.AddDidPerformActionHandler(
            action =>
            {
                isPrevented |= action is CancelAction;
                // A resolved fear card excuses the long warning too, whereas for the single step
                // only a cancelled action is noted.
                isSaved |= action is CancelAction or ResolveFearCardAction;

                // It is said to whoever has no power left to prevent it.
                if (rules.StateController?.StateType == StateType.SpiritPhase)
                    isLostBeforePowers = rules.FindLossBeforeNextPowers() != null;
                else if (action is UsePowerAction use && rules.StateController?.StateType == StateType.FastPower)
                    Assert.False(isLostBeforePowers, $"{name}, turn {rules.TurnIndex}: {use.PowerToUse.Title}");

                if (action is not ChangeStateAction { ToStateController: { } next })
                    return false;

                // What is built in the first turn may stand until it ends. What the next card brings isn't known.
                Assert.True(warning is null or { End.IsExplore: true } || isPrevented || rules.FindLossIn(rules.FindStateController(StateType.TimePasses)!) != null, $"{name}, turn {rules.TurnIndex}: {warning?.Text}");
                (warning, isPrevented) = (rules.FindLossIn(next), false);
                // Read at each change of state, so in the end it tells how things stood when the
                // last step began. A rule without a count gives null, which is taken as not near.
                isNear = rules.ScenarioController?.CountLoss()?.IsNear == true || rules.AdversaryController?.CountLoss()?.IsNear == true;
                return false;
            },
            static _ => DoNothing());
        driver.PlayToEnd();
        Assert.Null(driver.Problem);

        if (rules.EndingResult is not (EndingResult.LoseAdversary or EndingResult.LoseScenario))
            return false;

        Assert.True(isNear, name);
        // A missing warning is allowed where the loss fell outside the Foreseen steps, such as in
        // a power phase. In Explore only a loss to the adversary must have been foretold.
        Assert.True(warning != null || !(Foreseen.Contains(rules.StateController!.StateType) || (rules.StateController.IsExplore && rules.EndingResult == EndingResult.LoseAdversary)), name);
        return true;
    }

    private static Routine DoNothing()
    {
        yield break;
    }
}
