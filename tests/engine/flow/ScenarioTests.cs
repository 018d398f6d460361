/*
 * Checks how the rules find the class of a scenario, run its part of the set-up and offer its
 * action. Create makes a definition with the given identifier and hands it to the factory; Start
 * also puts the resulting controller into the game. The identifiers LongNight and Broken lead to
 * the two controllers at the end, which are declared in the engine's own namespace for scenarios.
 * The first counts how often it is called, the second can't be constructed.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Controller.Scenarios;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow
{
    /// <summary>The class of a scenario is found by its name; it may change the set-up and lend the players an action.</summary>
    public sealed class ScenarioTests
    {
        /// <summary>
        /// xUnit makes a new instance of the class for each test case, so none sees the prompts or
        /// the scenario of another.
        /// </summary>
        private readonly TestTable _table = new();

        private GameController Rules => _table.Rules;

        [Fact]
        public void AnActionOfTheScenarioCanBeUsedInPowerPhases()
        {
            var scenario = Start("LongNight");
            _table.RunState(StateType.FastPower);
            var prompt = Assert.Single(Rules.FindActivations<ScenarioActivation>());
            Assert.Single(Rules.FindActivations<ContinueActivation>());
            // Kept before the first use, since the same prompt object lives on while its string
            // changes.
            string identity = prompt.ActivationString;

            _table.Run(prompt.Proceed());
            Assert.NotEqual(identity, prompt.ActivationString);
            // After one use NumberOfNights is 1, still below 2, so the prompt can be used again.
            Assert.True(prompt.IsEnabled);

            _table.Run(prompt.Proceed());
            Assert.Equal(2, scenario.NumberOfNights);
            // The second use has brought NumberOfNights to 2, so ShouldActivationBeEnabled says
            // no. With nothing left to use, the prompt to continue goes as well.
            Assert.Empty(Rules.Activations);
            Assert.Equal(2, Rules.GetNumberOfScenarioActivationsUsedThisState());
        }

        [Fact]
        public void AdjustmentsFollowTheSetupOnce()
        {
            var scenario = Start("LongNight");
            _table.Do(Rules.CompleteSetup(null));
            // The second call must find the adjustments already made, or the counter would reach
            // 2.
            _table.Do(Rules.CompleteSetup(null));
            Assert.Equal(1, scenario.NumberOfAdjustments);
        }

        /// <summary>The scenario is set up before the spirits are, but the players answer when all of them are there.</summary>
        [Theory]
        [InlineData(false)]
        [InlineData(true)]
        public void QuestionsOfTheSetupWaitForTheSpirits(bool isLoaded)
        {
            var table = new TestTable("A B", isSetUp: true).Answer("A7");
            // The scenario must be in place before StartGame, or its set-up would have no part in
            // it.
            table.Rules.ScenarioController = Create("LongNight", table.Rules);

            if (isLoaded)
                table.SetState(StateType.PlayerSetup);

            table.Run(table.Rules.StartGame(isLoaded, forceRebuildAdjacencyMatrix: false));
            // Going on from this prompt lets the postponed question of the set-up be asked; A7 has
            // been laid ready as its answer.
            table.Run(table.Rules.FindActivation<StartOfGameActivation>()!.Proceed());

            // Board B has only one land to choose.
            Assert.Single(table.Asked);
            Assert.Equal((1, 1), (table["A7"].NumberOfBeasts, table["B7"].NumberOfBeasts));
        }

        [Fact]
        public void RulesThatCantBeFoundOrMadeAreReported()
        {
            using var log = new LogCapture();
            // An unknown name falls back to the plain controller with a warning. The exact match
            // matters, because any scenario class derived from it would pass otherwise.
            Assert.IsType<ScenarioController>(Create("Unheard", Rules), exactMatch: true);
            Assert.Single(log.Warnings);
            Assert.Empty(log.Errors);

            // A constructor that throws yields null and one logged error with the message of the
            // exception, which doesn't reach the caller.
            Assert.Null(Create("Broken", Rules));
            Assert.Equal("It is broken.", Assert.Single(log.Errors));
        }

        private LongNightScenarioController Start(string identifier)
        {
            var controller = Assert.IsType<LongNightScenarioController>(Create(identifier, Rules));
            Rules.ScenarioController = controller;
            return controller;
        }

        private static ScenarioController? Create(string identifier, GameController rules)
        {
            // The raw string starts with two dollar signs, so single braces belong to the JSON and
            // only doubled ones insert the identifier.
            var definition = BaseDefinition.CreateDefinition<ScenarioDefinition>(JsonElement.Parse($$"""
                {"identifier": "{{identifier}}", "title": "Test", "difficulty": 1, "flavorText": "", "notablyHarderBody": [], "rulesChangesBody": []}
                """));
            return GameModifierControllerFactory.CreateScenarioController(rules, new Scenario(definition));
        }
    }
}

namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios
{
    /// <summary>Its action can be used twice. In the set-up, a beast joins the presence on each board.</summary>
    public sealed class LongNightScenarioController(GameController game, Scenario scenario) : ScenarioController(game, scenario)
    {
        public int NumberOfNights { get; private set; }
        public int NumberOfAdjustments { get; private set; }
        public override bool HasAfterSetupAdjustments => true;
        /// <summary>
        /// Keeps the prompt after a use, so that ShouldActivationBeEnabled alone sets the limit of
        /// two.
        /// </summary>
        public override bool ShouldDeactivateAfterUse => false;

        public override bool ShouldCreateActivationForState(StateController state) => state.IsPowerState;

        public override bool ShouldActivationBeEnabled(ScenarioActivation activation) => NumberOfNights < 2;

        /// <summary>
        /// At this point the spirits have no presence yet, so the question is handed over for the
        /// start of the game. The lands are picked in a lambda, which looks for presence only when
        /// OnEachBoard calls it.
        /// </summary>
        public override Routine PerformAdditionalInvaderSetup() => Rules.AddOrExecuteStartOfGameRoutine(OnEachBoard(
            board => board.LandControllers.Where(land => land.NumberOfPresence > 0), SelectLocationReason.AddingBeast, "lands with presence", AddOne(PieceKind.Beast)));

        /// <summary>
        /// Being an iterator, it counts when the routine is run and not when it is merely created.
        /// The same holds for PerformScenarioUniqueAction.
        /// </summary>
        public override Routine MakeAfterSetupAdjustments()
        {
            NumberOfAdjustments++;
            yield break;
        }

        public override Routine PerformScenarioUniqueAction(LocationController? location)
        {
            NumberOfNights++;
            yield break;
        }
    }

    public sealed class BrokenScenarioController : ScenarioController
    {
        /// <summary>
        /// The base constructor has already finished when this throws.
        /// </summary>
        public BrokenScenarioController(GameController game, Scenario scenario)
            : base(game, scenario) => throw new InvalidOperationException("It is broken.");
    }
}
