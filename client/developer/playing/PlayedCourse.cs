/*
 * Plays the program from the main menu through one or more whole games and into a fresh one, and
 * judges whether that went well. Run goes through the stretches in order; each waits for a screen
 * with Reach, clicks with ClickUntil and leaves the questions of the game to the PointerPlayer.
 * All of them share the first recorded problem: once it is set, the waiting, clicking and playing
 * routines stop early, so the course runs quickly to its report. IsWell then holds the verdict,
 * which PlayedProgram turns into an exit code.
 */
using System.Diagnostics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the scripted player does from the first screen to the second game. He leaves a picture of each stretch of the way.</summary>
public sealed class PlayedCourse : Component
{
    /// <summary>
    /// A game still going on at this turn index isn't played any further; the wait for the end
    /// screen then runs out and fails the course.
    /// </summary>
    private const int LastYears = 40;
    /// <summary>
    /// The first limits each wait for a screen and each series of clicks, the second each single
    /// call of Play, which usually covers one year.
    /// </summary>
    private static readonly TimeSpan LongestStretch = TimeSpan.FromMinutes(3), LongestGame = TimeSpan.FromMinutes(40);

    public string Folder = "";
    public int Seed;

    /// <summary>After the first come others with other spirits, each from the menu to its end: that shows what a long evening costs.</summary>
    public int Games = 1;

    /// <summary>Each with a spirit of its own.</summary>
    public int Boards = 1;

    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private Hand _hand = null!;
    private PointerPlayer _player = null!;
    private int _pictures;
    private int _game = 1;
    private int _years;
    private long _mostMemory;
    /// <summary>
    /// Null as long as all goes well. It keeps the first failure, since later ones tend to follow
    /// from it.
    /// </summary>
    private string? _problem;

    /// <summary>All of the way lies behind him, and nothing went wrong.</summary>
    public bool IsWell { get; private set; }

    /// <summary>
    /// Null also while the game screen is there but has no controller yet, so callers needn't check
    /// for that.
    /// </summary>
    private static GameViewController? Game => GameScreen.Find() is { GameController: not null } game ? game : null;

    protected override void OnStarted()
    {
        _hand = Node.Add<Hand>();
        _player = Node.Add<PointerPlayer>(player => (player.Hand, player.Seed) = (_hand, Seed));
        Start(Run());
    }

    private Routine Run()
    {
        // The first game has stretches of its own, so three games give two repeats here. Games
        // must be at least 1, because Repeat throws on a negative count.
        var others = Enumerable.Repeat<Func<Routine>>(PlayAnother, Games - 1);

        foreach (var stretch in (Func<Routine>[])[SetUp, PlayFirstYear, QuitAndContinue, PlayToTheEnd, .. others, BeginAgain])
        {
            if (_problem == null)
                yield return Start(stretch());
        }

        Tell($"{_player.Answers} questions answered, {_player.Unanswered.Count} of them without the pointer{string.Concat(_player.Unanswered.Select(static question => "\n  " + question))}");
        string errors = LogRecorder.GetErrorLogText();

        // Errors that the program logged without stopping fail the course as well, even if each
        // screen was reached.
        if (errors.Length > 0)
            Fail("Errors were logged: " + errors);

        // Must be settled before the window closes, because PlayedProgram reads it right after
        // that.
        IsWell = _problem == null;
        Screen.Quit();
    }

    private Routine SetUp()
    {
        yield return Start(Reach("the main menu", () => FindEntry("New Game") != null));
        yield return Start(Photograph("menu"));
        yield return Start(ClickUntil(() => FindEntry("New Game"), static () => Scenes.Active?.Name == AppScreens.NewGame));
        yield return Start(Reach("the set-up", () => FindButton("Start Game") != null));

        // The first answers of the story: a small island.
        if (Find<NewGameStoryButton>(static _ => true) != null)
            yield return Start(Photograph("story"));

        // Without a story panel the goal is met at once, and nothing is clicked.
        yield return Start(ClickUntil(static () => Find<NewGameStoryButton>(static _ => true), static () => Find<NewGameStoryPanel>(static _ => true) == null));
        yield return Start(Photograph("set-up"));

        if (Boards > 1)
        {
            EnterGame();
        }
        else
        {
            // Has to be set before the click on Start Game, which begins the game with it.
            NewGameDataContainer.Instance?.RandomSeed = Seed;
            yield return Start(ClickUntil(() => FindButton("Start Game"), static () => Scenes.Active?.Name != AppScreens.NewGame));
        }

        yield return Start(Reach("the game", static () => Game is { IslandView: not null }));
    }

    private Routine PlayFirstYear()
    {
        yield return Start(Play(static game => game.IsWaitingForPlayer));
        yield return Start(Photograph("first-question"));
        yield return Start(Play(static game => game.GameController!.TurnIndex > 0 && game.IsWaitingForPlayer));
    }

    private Routine QuitAndContinue()
    {
        // Nothing is left to save and continue if the game ended in its first year, so the stretch
        // is skipped.
        if (Game is not { GameController: { IsGameOver: false } rules } game)
            yield break;

        int year = rules.TurnIndex;
        yield return Start(ClickUntil(() => game.HUDView!.MenuButton, () => game.MenuPanel!.Node.IsActive));
        yield return Start(Photograph("game-menu"));
        yield return Start(ClickUntil(() => FindButton("Quit to Menu"), static () => Scenes.Active?.Name == AppScreens.MainMenu));
        yield return Start(Reach("the main menu again", () => FindEntry("Continue") != null));
        yield return Start(Photograph("menu-with-game"));
        yield return Start(ClickUntil(() => FindEntry("Continue"), static () => Scenes.Active?.Name != AppScreens.MainMenu));
        yield return Start(Reach("the saved game", static () => Game is { IslandView: not null }));

        // TurnIndex counts from zero, so the message adds one: index 1 is year 2. An earlier
        // problem has already been told and isn't covered with this one.
        if (_problem == null && Game?.GameController?.TurnIndex != year)
            Fail($"The game was left in year {year + 1} and goes on in year {Game?.GameController?.TurnIndex + 1}.");
    }

    private Routine PlayToTheEnd()
    {
        while (_problem == null && Game is { GameController: { IsGameOver: false, TurnIndex: < LastYears } rules })
        {
            int year = rules.TurnIndex;
            // Each pass has its own copy of the year, so the player stops at the first question of
            // a later one. From index 0 that is index 1, pictured as year-2, with one year counted
            // as played.
            yield return Start(Play(game => game.GameController!.TurnIndex > year && game.IsWaitingForPlayer));
            _years = year + 1;
            // Measured once after each year, so a short peak within a year can be missed.
            _mostMemory = Math.Max(_mostMemory, Environment.WorkingSet);

            if (Game is { GameController.IsGameOver: false })
                yield return Start(Photograph($"year-{year + 2}"));
        }

        yield return Start(Reach("the end of the game", static () => Scenes.Active?.Name == AppScreens.EndGame && FindButton("Try Again") != null));
        yield return Start(Photograph("ending"));
        Tell($"game {_game}, {_years} years, at most {Megabytes(_mostMemory)} MB; now {Megabytes(Environment.WorkingSet)}, {Megabytes(GC.GetTotalMemory(false))} of them managed");
        // Each game reports its own peak.
        _mostMemory = 0;
    }

    /// <summary>From the menu at once into a game that nobody has seen yet.</summary>
    private Routine PlayAnother()
    {
        yield return Start(ClickUntil(static () => FindButton("Main Menu"), static () => Scenes.Active?.Name == AppScreens.MainMenu));
        yield return Start(Reach("the main menu", () => FindEntry("New Game") != null));
        // Counted up before EnterGame, which derives spirits, boards and seed from the number of
        // the game.
        _game++;
        EnterGame();
        yield return Start(Reach("the next game", static () => Game is { IslandView: not null }));
        yield return Start(PlayToTheEnd());
    }

    /// <summary>Each game has other spirits and, while there are any, other boards.</summary>
    private void EnterGame()
    {
        // Does the work of the set-up screen without clicks: it fills the same container and goes
        // on to the loading screen. With seed 7, the third game gets 9, so each game differs but
        // can be repeated.
        var choice = NewGameDataContainer.CreateInstance(dontDestroy: true);
        choice.Clear();
        choice.Spirits.AddRange(TakeNext(PlayableContent.SpiritIdentifiers));
        choice.Boards.AddRange(TakeNext(GameConstants.AvailableBalancedBoards));
        choice.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(choice.Spirits, choice.Boards);
        choice.RandomSeed = Seed + _game - 1;
        MenuController.PushViewController(AppScreens.Loading);
    }

    /// <summary>
    /// With two boards, the third game takes the entries at 4 and 5. Past the end it starts over:
    /// in a list of five these are the entries 4 and 0.
    /// </summary>
    private IEnumerable<string> TakeNext(IReadOnlyList<string> all) => Enumerable.Range((_game - 1) * Boards, Boards).Select(index => all[index % all.Count]);

    private Routine BeginAgain()
    {
        yield return Start(ClickUntil(static () => FindButton("Try Again"), static () => Scenes.Active?.Name != AppScreens.EndGame));
        yield return Start(Reach("the next game", static () => Game is { IslandView: not null }));
        yield return Start(Play(static game => game.IsWaitingForPlayer));
        yield return Start(Photograph("next-game"));
    }

    private Routine Play(Func<GameViewController, bool> until)
    {
        if (_problem != null || Game is not { } game)
            yield break;

        var begin = _clock.Elapsed;
        // The time limit is part of the stop condition, so a game that hangs comes back here and
        // is reported with the questions it still asks.
        yield return Start(_player.Play(game, () => until(game) || _clock.Elapsed - begin > LongestGame));

        if (_clock.Elapsed - begin > LongestGame)
            Fail($"The game doesn't get on. It asks: {string.Join(", ", game.FindActivations<Activation>())}");
    }

    private Routine Reach(string place, Func<bool> isThere)
    {
        for (var begin = _clock.Elapsed; _problem == null && !isThere();)
        {
            // Fail sets the problem, and that ends the loop after one more step.
            if (_clock.Elapsed - begin > LongestStretch)
                Fail($"{place} didn't come. The screen is {Scenes.Active?.Name}.");

            yield return null;
        }

        if (_problem == null)
            Tell(place);
    }

    /// <summary>What is clicked may just be sliding in.</summary>
    private Routine ClickUntil(Func<Component?> find, Func<bool> isDone)
    {
        // The view is looked up anew in each round, because screens may replace it. The goal is
        // checked before each click, so nothing is clicked once it is met.
        for (var begin = _clock.Elapsed; _problem == null && !isDone();)
        {
            if (_clock.Elapsed - begin > LongestStretch)
                Fail($"A click on {find()?.Node} does nothing.");

            if (find() is { } view && _hand.CanReach(view))
                yield return Start(_hand.Click(view));

            // Gives the click time to take effect; otherwise the next round might click a second
            // time on something that is already on its way.
            yield return Wait.Seconds(0.5f);
        }
    }

    private Routine Photograph(string name)
    {
        // Of one game they show enough.
        if (_problem != null || _game > 1)
            yield break;

        // Large pictures are painted in the background.
        yield return Wait.Seconds(1);
        // The number rises only when a picture arrives, so the files sort in the order of the
        // course: 01-menu.png comes first.
        yield return Screen.Capture(picture => SkiaPainter.Save(picture, Path.Combine(Folder, $"{++_pictures:00}-{name}.png")));
    }

    /// <summary>
    /// Each problem is printed, but only the first is kept. It doesn't throw: callers run on, and
    /// their loops and the later stretches end by checking the field.
    /// </summary>
    private void Fail(string problem)
    {
        _problem ??= problem;
        Console.Error.WriteLine("PLAY: " + problem);
        Screen.Capture(picture => SkiaPainter.Save(picture, Path.Combine(Folder, "problem.png")));
    }

    private void Tell(string text) => Console.WriteLine($"PLAY {_clock.Elapsed:mm\\:ss}  {text}");

    /// <summary>
    /// Shifting by 20 divides by 1,048,576 and rounds down: 5,500,000 bytes become 5.
    /// </summary>
    private static long Megabytes(long bytes) => bytes >> 20;

    private static MainMenuButton? FindEntry(string title) => Find<MainMenuButton>(entry => entry.Title == title);

    /// <summary>By the words on it.</summary>
    private static Button? FindButton(string text) => Find<Button>(button => button.Node.Name == text);

    /// <summary>
    /// Searches the live views of the active scene at each call and gives null if none fits, which
    /// the waiting loops take as not there yet.
    /// </summary>
    private static T? Find<T>(Predicate<T> which)
        where T : Component => OnScreen.FindAll<T>().Find(which);
}
