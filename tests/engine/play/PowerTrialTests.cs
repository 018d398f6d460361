/*
 * Compares what PowerTrial foretells about a power with what the power then does. One test plays
 * whole games with a random player that runs a trial on each power it picks and looks at the deeds
 * after the use. The other sets up a single turn and asks for the forecast alone. Both step a
 * trial until CanDoSomething is no longer null, since null means undecided.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>What a power could do is known before it is used.</summary>
public sealed class PowerTrialTests
{
    private static readonly string[] Spirits = ["Thunderspeaker", "OceansHungryGrasp", "LightningsSwiftStrike"];

    /// <summary>In whole games a power that was given up never does anything, and some are given up.</summary>
    [Fact]
    public void NoPowerIsGivenUpThatFindsSomethingToDo()
    {
        int given = 0;

        for (int seed = 1; seed <= 6; seed++)
        {
            Forecaster? player = null;
            var driver = new GameDriver(PlayableContent.CreateGame(seed, ["A", "B", "C"], Spirits), rules =>
            {
                new CardDealer(rules, seed).Join();
                return player = new(rules, seed);
            });
            driver.PlayToEnd();
            Assert.Null(driver.Problem);
            Assert.Empty(player!.Mistakes);
            given += player.GivenUp;
        }

        // If no power had been given up, Mistakes would be empty for lack of anything to compare.
        Assert.NotEqual(0, given);
    }

    /// <summary>Defence ends with the turn. Who has a choice may take something else.</summary>
    [Theory]
    [InlineData("SapTheStrengthOfMultitudes", false, false)]
    [InlineData("SapTheStrengthOfMultitudes", true, true)]
    [InlineData("SapTheStrengthOfMultitudes ManifestIncarnation", false, true)]
    [InlineData("EncompassingWard", false, false)]
    [InlineData("EncompassingWard", true, true)]
    [InlineData("ConfoundingMists", false, true)]
    public void DefenceIsOfUseOnlyIfInvadersCanRavage(string cards, bool hasRavageCard, bool isOfUse)
    {
        var table = new TestTable().Put("A5:C E Z 2P, A4:E");
        Array.ForEach(cards.Split(' '), card => table.Play(card));

        if (hasRavageCard)
            table.Game.RavageSlot.AddCard(table.Game.ExploreSlot.InvaderCards.First());

        table.RunState(StateType.FastPower);
        var trial = new PowerTrial(table.Rules.FindActivation<UsePowerActivation>()!);

        while (trial.CanDoSomething == null)
            trial.Step();

        Assert.Equal(isOfUse, trial.CanDoSomething);
    }

    private sealed class Forecaster : RandomPlayer
    {
        /// <summary>
        /// The trial of the power picked last, null until the first one is picked.
        /// </summary>
        private PowerTrial? _trial;

        public Forecaster(GameController rules, int seed)
            : base(rules, seed) => rules.AddTrigger<UsePowerAction>(null, use => use.PowerToUse == _trial?.Prompt.PowerToUse, Compare, TriggerTiming.After, TriggerPriority.High);

        public List<string> Mistakes { get; } = [];
        public int GivenUp { get; private set; }

        /// <summary>
        /// The choice is returned whatever the trial says, so a power that was given up is still
        /// used and can prove the forecast wrong.
        /// </summary>
        protected override Activation? ChoosePrompt(List<Activation> usable)
        {
            var chosen = base.ChoosePrompt(usable);

            if (chosen is not UsePowerActivation power)
                return chosen;

            _trial = new(power);

            while (_trial.CanDoSomething == null)
                _trial.Step();

            return chosen;
        }

        /// <summary>
        /// Only a forecast of false is checked. A power that was expected to do something may still
        /// do nothing.
        /// </summary>
        private Routine Compare(UsePowerAction use)
        {
            if (_trial!.CanDoSomething == true)
                yield break;

            GivenUp++;

            // Messages, status effects that can't matter and defence in a turn without a ravage
            // count as nothing done. Any other deed refutes the forecast, such as a DefendAction
            // while CanRavageThisTurn is true.
            if (use.Deeds.Any(static deed => deed is not (MessageAction or AddStatusEffectAction { StatusEffectController.CanMatter: false } or DefendAction { Rules.CanRavageThisTurn: false })))
                Mistakes.Add($"{use}: {use.Deeds.ToCommaList()}");
        }
    }
}
