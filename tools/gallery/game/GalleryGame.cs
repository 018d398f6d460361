using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Real games for the gallery, played by themselves up to some point. The same arguments always give the same position.</summary>
public static class GalleryGame
{
    public static readonly string[] TwoSpirits = ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"];

    private const int MostGames = 20;

    /// <summary>Plays until the state of the turn (0 = the first) has begun.</summary>
    public static GameController Play(int seed, IReadOnlyList<string> boards, IReadOnlyList<string> spirits, int turn, StateType state, string? adversary = null, string? scenario = null)
    {
        var game = PlayableContent.CreateGame(seed, boards, spirits, adversary, adversary == null ? null : 3, scenario);
        var driver = new GameDriver(game, rules => new GreedyPlayer(rules, seed));

        while (!driver.IsOver && (driver.Rules.TurnIndex < turn || driver.Rules.Game.State?.StateType != state))
            driver.Step();

        return driver.Problem == null ? driver.Rules : throw new InvalidOperationException(driver.Problem);
    }

    /// <summary>
    /// The last saved position before the rules ask such a question in the turn or later: in this game, or in one of the next seeds.
    /// A <see cref="CreatePlayer"/> with the same values soon comes to the question.
    /// </summary>
    /// <param name="card">The first spirit holds it from the start.</param>
    public static Game FindQuestion(
        int seed,
        IReadOnlyList<string> boards,
        IReadOnlyList<string> spirits,
        int turn,
        Predicate<Activation> question,
        string? adversary = null,
        string? scenario = null,
        bool hasFixedOrder = false,
        string? card = null)
    {
        for (int i = 0; i < MostGames; i++)
        {
            WaitingPlayer player = null!;
            var game = hasFixedOrder
                ? new(boards, DefaultBoardLayout.Create(boards), spirits, spiritsUsingPowerProgression: spirits, randomSeed: seed + i)
                : PlayableContent.CreateGame(seed + i, boards, spirits, adversary, adversary == null ? null : 3, scenario);

            if (card != null)
                DebugGame.Arrange(game, new() { PowersInHand = [card] });

            byte[] saved = SaveFormat.Write(game);
            var driver = new GameDriver(game, rules => player = new(rules, seed, turn, question));
            driver.Rules.OnSuggestSaveInvoker += () => saved = SaveFormat.Write(game);

            while (!driver.IsOver && !player.IsWaiting)
                driver.Step();

            if (player.IsWaiting)
                return (Game)SaveFormat.Read(saved);
        }

        throw new InvalidOperationException($"None of {MostGames} games asks such a question. One that a single card asks needs its {nameof(QuestionScene<>.Card)}.");
    }

    /// <summary>Answers everything but the question that is looked for.</summary>
    public static GamePlayer CreatePlayer(GameController rules, int seed, int turn, Predicate<Activation> question) => new WaitingPlayer(rules, seed, turn, question);

    private sealed class WaitingPlayer(GameController rules, int seed, int turn, Predicate<Activation> question) : GreedyPlayer(rules, seed)
    {
        public bool IsWaiting { get; private set; }

        protected override Activation? ChoosePrompt(List<Activation> usable)
        {
            // No player takes cards back, but that can be asked for, too.
            IsWaiting = Rules.TurnIndex >= turn && usable.Concat(Rules.Activations.Where(static prompt => prompt.CanBeUsedByView)).Any(prompt => question(prompt));
            return IsWaiting ? null : base.ChoosePrompt(usable);
        }
    }
}
