/*
 * Compares the lands that the rules foretell for the invaders with those where they then act. One
 * test plays whole games: two handlers share a list of foretold lands and a list of lands acted
 * in, and the announcement of the next step closes one comparison and opens the next. The other
 * tests lay out a small position, use a fear card or a power, and ask FindLandsToActIn without
 * running the step itself.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>Where the invaders act can be asked before they do.</summary>
public sealed class InvaderLandsTests
{
    /// <summary>As soon as a step is announced, or its card lies face up, the lands are known, and asking changes nothing.</summary>
    [Theory]
    [InlineData(1, "A")]
    [InlineData(2, "B,C")]
    [InlineData(3, "A,B,C,D")]
    public void TheLandsOfAStepAreKnownBeforehand(int seed, string boards)
    {
        string[] names = boards.Split(',');
        var game = PlayableContent.CreateGame(seed, names, [.. PlayableContent.SpiritIdentifiers.Take(names.Length)]);
        var driver = new GameDriver(game, rules => new GreedyPlayer(rules, seed));
        var rules = driver.Rules;
        var (expected, actual) = (new List<LandController>(), new List<LandController>());
        var differences = new List<string>();
        int compared = 0;

        rules.AddDidPerformActionHandler(
            action =>
            {
                // A forecast made when the step was announced can't know a card that is still face
                // down, so it is made again once an invader card has been flipped.
                if (action is FlipCardAction { CardBeingFlipped: InvaderCardController })
                    expected = rules.FindLandsToActIn(rules.StateController!);

                return false;
            },
            static _ => DoNothing());
        rules.AddWillPerformActionHandler(
            action =>
            {
                // A land counts as soon as its action is announced. If that action is cancelled,
                // one entry for its land is taken out again, so that a stopped action isn't taken
                // for one that happened.
                if (action is InvaderAction { LandTargetForInvaderAction: var land })
                    actual.Add(land);
                else if (action is CancelAction { GameAction: InvaderAction stopped })
                    actual.Remove(stopped.LandTargetForInvaderAction);
                else if (action is ChangeStateAction { ToStateController: { } next })
                    Compare(next);

                return false;
            },
            static _ => DoNothing());

        driver.PlayToEnd();
        Assert.Null(driver.Problem);
        Assert.Empty(differences);
        // Without this, a game that ended early would pass with hardly anything compared.
        Assert.True(compared > 5);

        // Runs while the change is only announced, so rules.StateController is still the step that
        // ends and next is the one that follows. Both lists start afresh here, even when the step
        // that ends isn't one of the invaders'.
        void Compare(StateController next)
        {
            if (rules.StateController is { IsInvaderState: true } state)
            {
                // The player may choose the order; and an early ravage may drive the invaders out of a later land.
                if (state.IsRavage)
                    expected = [.. actual.Intersect(expected), .. expected.Except(actual).Where(static land => land.HasInvaders())];

                // For a ravage the forecast has been put into the order played: foretold A1 A3 A5
                // and played A5 A1 give A5 A1, plus A3 only if invaders still stand there, which
                // is then a difference. A land that wasn't foretold fails too. In other steps the
                // foretold order itself must match.
                if (!expected.SequenceEqual(actual))
                    differences.Add($"{state.StateType} in {actual.ToCommaList()} instead of {expected.ToCommaList()}");

                compared++;
            }

            actual.Clear();
            expected = rules.FindLandsToActIn(next);
        }
    }

    /// <summary>Fear cards may keep the invaders from all that they would do in some lands.</summary>
    [Theory]
    [InlineData("Quarantine", StateType.Ravage, "A1:T D, A2:T")]
    [InlineData("PanickedByWildBeasts", StateType.Ravage, "A1:T A, A2:T")]
    [InlineData("PanickedByWildBeasts", StateType.Build, "A1:T A, A2:T")]
    public void SparedLandsAreLeftOut(string card, StateType step, string position)
    {
        var table = new TestTable(cards: card).Put(position);
        var slot = step == StateType.Ravage ? table.Game.RavageSlot : table.Game.BuildSlot;
        // The coastal card names A1 and A2 alike, so A2 alone in the result shows that the fear
        // card has spared A1.
        slot.AddCard(table.Game.ExploreSlot.InvaderCards.First(static card => card.LandTypes.Contains(LandType.Coastal)));
        table.SetTerrorLevel(3);
        table.SetState(StateType.Fear);
        table.Do(table.Rules.ResolveFearCard(null, table.Rules.FearCardControllers.First(controller => controller.Identifier == card)));

        Assert.Equal("A2", table.Rules.FindLandsToActIn(table.Rules.FindStateController(step)!).Names());
    }

    /// <summary>In Slow Powers the next ravage is that of the next turn: 7 damage, of which the rule of the spirit with its sacred site there takes 3.</summary>
    [Theory]
    [InlineData("EntrancingApparitions", "A5", "")]
    [InlineData("EncompassingWard", null, "")]
    [InlineData("ParalyzingFright", "A5", "")]
    [InlineData("CallToTrade", "A5", "")]
    [InlineData("InfiniteVitality", "A5", "all")]
    [InlineData("PromisesOfProtection", "A5", "")]
    [InlineData("InstrumentsOfTheirOwnRuin", "A5", "all")]
    public void WhatEndsWithTheTurnHoldsNoLaterRavageOff(string power, string? target, string elements)
    {
        var table = new TestTable().Put("A5:C 2T 3Z 2P, A4:E");
        var land = table["A5"];
        // The card is chosen by the terrain of A5, so that A5 is due to ravage and A4 stays out of
        // the forecast.
        table.Game.RavageSlot.AddCard(table.Game.ExploreSlot.InvaderCards.First(card => card.LandTypes.Contains(land.LandType)));
        table.SetState(StateType.FastPower);
        table.Use(power, target == null ? table.Spirit : land, elements);
        // The power has to change the forecast for the ravage of this turn, or the checks below
        // would prove nothing about its end.
        Assert.NotEqual(("A5", 4, 2), Foresee());

        table.SetState(StateType.SlowPower);
        // The ravage of this turn is over by now, so an effect that ends with the turn no longer
        // counts: 7 - 3 = 4 damage, and 2 Zezir fall.
        Assert.Equal(("A5", 4, 2), Foresee());

        table.Do(table.Rules.TimePasses(null));
        table.SetState(StateType.SpiritPhase);
        // Now the turn has really ended, and the forecast must equal the one made while the effect
        // still stood.
        Assert.Equal(("A5", 4, 2), Foresee());

        (string Lands, int Damage, int Zezir) Foresee() =>
            (table.Rules.FindLandsToActIn(table.Rules.FindStateController(StateType.Ravage)!).Names(), table.Rules.GetDamageAhead(land), RavageAction.CountFallingZezir(land));
    }

    private static Routine DoNothing()
    {
        yield break;
    }
}
