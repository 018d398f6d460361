using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>
/// A game on empty lands in which a test tries one rule: it puts pieces down, lets something happen and looks at the island.
/// <code>
/// var table = new TestTable().Put("A5:C 4T Z, A4:E");
/// table.Use("Drought", table["A5"]);
/// Assert.Equal("A4:E, A5:C' T' Z B", table.Look());
/// </code>
/// See <see cref="Notation"/> for the letters and <see cref="ScriptedPlayer"/> for answers to what the rules ask.
/// </summary>
internal sealed partial class TestTable
{
    private readonly Queue<string> _answers = [];
    private Runner _runner = new();
    private ScriptedPlayer _script;

    /// <summary>The rules report their problems and go on. Here an error ends the test, unless a <see cref="LogCapture"/> catches it.</summary>
    static TestTable() => Log.ExceptionOnError = true;

    /// <summary>Several names are separated by blanks. There are as many spirits as boards.</summary>
    /// <param name="cards">Fear and invader cards that must be in their decks. All power cards are.</param>
    /// <param name="isSetUp">The game is as new: the pieces of the set-up stand on the island, and no state has begun.</param>
    public TestTable(
        string boards = "A",
        string spirits = "VitalStrengthOfTheEarth RiverSurgesInSunlight",
        string? adversary = null,
        int? adversaryLevel = null,
        string? scenario = null,
        string blightCard = "DownwardSpiral",
        string cards = "",
        PracticeModeType? practiceMode = null,
        bool isSetUp = false)
    {
        string[] boardNames = boards.Split(' ');
        string[] cardNames = cards.Split(' ', StringSplitOptions.RemoveEmptyEntries);

        Game = new Game(
            boardNames,
            DefaultBoardLayout.Create(boardNames),
            spirits.Split(' ').Take(boardNames.Length),
            blightCard,
            adversaryIdentifier: adversary,
            adversaryLevel: adversaryLevel,
            scenarioIdentifier: scenario,
            includeInvaderCardIdentifiers: cardNames,
            includeFearCardIdentifiers: cardNames.Except(Constants.AvailableInvaderCardIdentifiers),
            randomSeed: 1,
            practiceModes: practiceMode is { } mode ? [mode] : null,
            usingMireAndMoth: true);
        Rules = CreateRules();

        if (isSetUp)
            return;

        foreach (var land in Rules.IslandController.LandControllers)
            Game.OutOfGame.AddPieces(land.Land.Pieces);

        SetState(StateType.SlowPower);
    }

    public Game Game { get; }
    public GameController Rules { get; private set; }
    public SpiritController Spirit => Rules.SpiritControllers[0];
    public SpiritController OtherSpirit => Rules.SpiritControllers[1];

    /// <summary>By its short name, like "A3".</summary>
    public LandController this[string land] =>
        Rules.FindLandController(land, includeOutOfPlay: true) ?? throw new ArgumentException($"There is no land {land}.", nameof(land));

    /// <summary>The questions whose answers the rules have waited for.</summary>
    public List<Activation> Asked { get; } = [];

    /// <summary>What has happened; an action stands behind those that were a part of it.</summary>
    public List<GameAction> Actions { get; } = [];

    public IEnumerable<string> Messages => Actions.OfType<MessageAction>().Select(action => action.Message);
    public int FearMade => Rules.Journal.FindJournalEntries<AdjustFearGeneratedJournalEntry>().Sum(entry => Math.Max(0, entry.AmountOfFearGenerated));

    /// <summary>"A3:2 A4:1" for the lands that are defended.</summary>
    public string Defence => string.Join(
        ' ', Rules.IslandController.LandControllers.Where(land => land.DefenseValue > 0).Select(land => $"{land.Name()}:{land.DefenseValue}"));

    /// <summary>Instead of the script: answers one of the prompts and returns it.</summary>
    public Func<IReadOnlyList<Activation>, Activation>? Player { get; set; }

    /// <summary>"A3:2T Z, A4:E" puts two towns and one of the Zezir into land 3 of board A, and an explorer into land 4.</summary>
    public TestTable Put(string position)
    {
        foreach (string[] land in position.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(part => part.Split(':')))
            this[land[0]].Put(land[1]);

        return this;
    }

    /// <summary>The whole island, in the form that <see cref="Put"/> takes.</summary>
    public string Look() => string.Join(
        ", ", Rules.IslandController.LandControllers.Where(land => land.Land.Pieces.Count > 0).Select(land => $"{land.Name()}:{land.Look()}"));

    /// <summary>"A4, -, Town" answers the next three questions, see <see cref="ScriptedPlayer"/>.</summary>
    public TestTable Answer(string answers)
    {
        foreach (string answer in answers.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            _answers.Enqueue(answer);

        return this;
    }

    public T Do<T>(T action)
        where T : GameAction?
    {
        Run(Rules.DoAction(action));
        return action;
    }

    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, $"The rules wait for something that never comes. On offer: {string.Join(", ", Rules.Activations)}");
    }

    [MemberNotNull(nameof(_script))]
    private GameController CreateRules()
    {
        _runner = new Runner();
        var rules = new GameController(Game) { DebugDoNotAllowGameOver = true, HasStartGameCompleted = true, StartRoutine = routine => _runner.Start(routine) };
        _script = new ScriptedPlayer(rules, _answers);
        rules.AddDidPerformActionHandler(_ => true, Remember);
        rules.OnExclusiveActivationInvoker = AnswerAll;
        return rules;
    }

    private Routine AnswerAll(IReadOnlyList<Activation> offered, ActivationGroup group)
    {
        while (!group.IsFinished)
        {
            var prompt = (Player ?? _script.AnswerFirst)(offered);
            Asked.Add(prompt);
            yield return Rules.Run(prompt.Proceed());
        }
    }

    private Routine Remember(GameAction action)
    {
        Actions.Add(action);
        yield break;
    }
}
