/*
 * Runs one seeded session on a stage without a window. The constructor turns the save folder, the
 * log and the cheats to its own use, Play alternates between moves and checks, and Dispose gives
 * the static settings back; so two sessions must not overlap. After each move FollowGame notes
 * whether a game was finished or lost, and at intervals Rest waits until the game is calm and has
 * the screen compared with a newly built one. The log, the stage and the checks report through
 * AddFault, and a full list of faults ends the play.
 */
using System.Globalization;
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>A whole program without a window, in which a <see cref="Monkey"/> plays one game after the other. It writes down whatever goes wrong.</summary>
public sealed class MonkeyGame : IDisposable
{
    /// <summary>
    /// A rest comes after moves 40, 80, 120 and so on, and each third one, as after moves 120 and
    /// 240, also compares the screen.
    /// </summary>
    private const int MovesBetweenRests = 40, RestsBetweenComparisons = 3;
    private const int MovesOutsideTheGame = 25;
    private const float LongestEvent = 120;
    /// <summary>
    /// This is more than a limit for the report: reaching it makes HasGivenUp true and stops the
    /// play.
    /// </summary>
    private const int MostFaults = 12;

    /// <summary>What a hasty hand may hear. Everything ends right all the same.</summary>
    private static readonly string[] Foreseen =
    [
        "Undo cancelled because it was tapped too quickly.",
        "Discarding activation that cannot be used",
        "UnregisterForBackButton called with object not on top",
        "PieceView.Update forcing end drag",
        "SetInFront(true) will not work on an inactive game object!",
        "Land not found: ",
        "Piece ",
        "IslandView.FindPieceView: ",
        "No animation handled for AddIslandPiecesActionView: ",
        "Doubling up on placement",
        "No help context specified for state: ",
    ];

    /// <summary>
    /// Field initializers run before the body of the constructor, so this still reads the folder
    /// from before it is replaced there. The same holds for the log level below.
    /// </summary>
    private readonly string _playersFolder = GameSerializer.PersistentDataPath;
    private readonly string _folder = Directory.CreateTempSubdirectory("emberveil-monkey-").FullName;
    /// <summary>
    /// The log is shared by the process. Only what is said on the thread that made this game counts
    /// as its fault.
    /// </summary>
    private readonly int _thread = Environment.CurrentManagedThreadId;
    private readonly LogLevel _level = Log.Level;
    private readonly Stage.Stage _stage;
    private readonly TestPlayer _player;
    private readonly Monkey _monkey;
    private readonly MonkeySetup _setup;
    private readonly int _spirits;
    private readonly HashSet<string> _told = [];
    private readonly List<string> _endings = [];
    /// <summary>
    /// The rules seen after the latest move in a game. They are cleared once the end of that game
    /// has been judged, so that one departure isn't reported again after every further move.
    /// </summary>
    private GameController? _rules;
    private int _movesOutside;

    public MonkeyGame(int seed)
    {
        // Seeds in a row go through every number of spirits. If there were six boards, seed 5
        // would give 6 spirits and seed 6 would give 1 again.
        _spirits = 1 + (seed % GameConstants.AvailableBalancedBoards.Count);
        _setup = new(seed);
        // This has to come before the menu is loaded and any game is saved: the folder is
        // temporary, and Dispose deletes it with all that is in it.
        GameSerializer.PersistentDataPath = _folder;
        Log.Level = LogLevel.Warning;
        Log.WarningDelegate += HearWarning;
        Log.ErrorDelegate += HearError;
        _stage = Stage.Stage.Start(1280, 720);
        _stage.Failed += error => AddFault(error.ToString());
        _player = new(_stage);
        _monkey = new(_stage, _player, seed);
        Assets.Synchronous = true;
        GameAssets.Register();
        DebugHelper.AllowsCheats = seed % 5 == 0;
        AllScreens.Register();
        Scenes.Load(AppScreens.MainMenu);
        _player.Wait(0.1f);
    }

    public List<string> Faults { get; } = [];

    /// <summary>
    /// Looked up anew at each use, so the answer can change while time passes. Methods that wait
    /// keep the screen in a variable and compare it with this afterwards.
    /// </summary>
    private GameViewController? Game => GameScreen.Find();
    private bool HasGivenUp => Faults.Count >= MostFaults;

    public void Play(int moves)
    {
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        _setup.ChooseOptions();
        Begin();

        for (int move = 1; move <= moves && !HasGivenUp; move++)
        {
            // A tutorial is left before the monkey moves in it. Outside a game the count rises
            // with each move, and the 26th in a row brings the monkey back; FollowGame sets it to
            // zero as soon as a game with rules is there.
            if (Game is { IsTutorialEnabled: true })
                LeaveTutorial();
            else if (Game == null && ++_movesOutside > MovesOutsideTheGame)
                ComeBack();

            _monkey.Move(Game);
            FollowGame();

            if (move % MovesBetweenRests == 0 && !HasGivenUp)
                Rest(compares: move % (MovesBetweenRests * RestsBetweenComparisons) == 0);
        }
    }

    public override string ToString()
    {
        // Lists the endings so far and then where the monkey is now: the year, counted from 1
        // while TurnIndex starts at 0, or the name of the scene if no game is open.
        string course = string.Join(", ", _endings.Append(Game?.GameController is { } rules ? $"year {rules.TurnIndex + 1}" : $"{Scenes.Active?.Name}"));
        return string.Create(CultureInfo.InvariantCulture, $"{_spirits} spirits, {_monkey.Moves,5} moves: {course}. {_setup.Drawn}");
    }

    public void Dispose()
    {
        // The stage goes first, while the log is still heard and the temporary folder still
        // exists. The folder is deleted last, when the path no longer points to it.
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        Log.WarningDelegate -= HearWarning;
        Log.ErrorDelegate -= HearError;
        Log.Level = _level;
        DebugHelper.AllowsCheats = false;
        GameSerializer.PersistentDataPath = _playersFolder;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>What was finished or lost must be known, and what was left must be there to go on with.</summary>
    private void FollowGame()
    {
        // Otherwise the clock chooses, and no two runs are the same.
        NewGameDataContainer.Instance?.RandomSeed ??= _monkey.Moves;

        if (Game is { GameController: { } rules })
        {
            (_rules, _movesOutside) = (rules, 0);
            return;
        }

        // A screen that is there but has no rules yet is no departure. Without remembered rules
        // there is nothing to judge either.
        if (Game != null || _rules == null)
            return;

        // The remembered rules are asked, because the screen that held them is gone. A game left
        // before its end must have a saved game to continue.
        if (_rules.IsGameOver)
            _endings.Add($"{_rules.EndingResult}");
        else if (!GameSerializer.HasContinue())
            AddFault($"The game is gone. The screen is {Scenes.Active?.Name}.");

        _rules = null;
    }

    private void Begin()
    {
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        _setup.Fill(setup, _spirits);

        // PlayAhead gives null when the new game is to start from its beginning. Otherwise the
        // late position replaces it: the container is destroyed and the position is saved as the
        // one to continue, both before the loading screen is pushed.
        if (_setup.PlayAhead(setup) is { } late)
        {
            NewGameDataContainer.DestroyInstance();
            GameSerializer.SaveForContinue(late, null);
        }

        OpenGame();
    }

    /// <summary>The monkey has left the game: it goes on with the saved one or begins another.</summary>
    private void ComeBack()
    {
        _movesOutside = 0;

        // Whatever has been chosen there is forgotten.
        MenuController.PopToRootViewController();
        _player.Wait(0.1f);

        if (GameSerializer.HasContinue())
            OpenGame();
        else
            Begin();
    }

    /// <summary>It waits for one certain thing after the other, which no monkey finds.</summary>
    private void LeaveTutorial()
    {
        // Without this, FollowGame could take the abandoned tutorial for a lost game.
        _rules = null;
        MenuController.PopToRootViewController();
        _player.Wait(0.1f);
        Begin();
    }

    private void OpenGame()
    {
        MenuController.PushViewController(AppScreens.Loading);

        if (Expect("The game isn't opened", () => Game is { GameController: not null }))
            Settle(Game!, "The game doesn't begin");
    }

    /// <summary>Whatever has been done to it, the game must get back to where it waits for a sensible player, and tell the truth.</summary>
    private void Rest(bool compares)
    {
        _monkey.CloseWindows();

        if (Game is not { } game)
            return;

        // When the game is over, open windows are no fault; only an unfinished one must have them
        // all closed by now.
        if (game.GameController is { IsGameOver: false } && (Scenes.Count > 1 || game.BlockingPanels.Any(static panel => panel.IsOpen)))
            AddFault($"Something stays open: {game.BlockingPanels.FirstOrDefault(panel => panel.IsOpen)?.Node.ToString() ?? "a screen over the game"}");

        if (BaseView.DraggingView is { } dragged)
            AddFault($"Nobody holds {dragged.Node}, and it is still being dragged.");

        // Settle also succeeds when the game was left while waiting, so the screen is checked
        // again before it is compared.
        if (Settle(game, "The game hangs") && compares && Game == game)
            Compare(game);
    }

    /// <summary>Somebody reads what there is to read, until the game waits for an answer or is left.</summary>
    private bool Settle(GameViewController game, string problem)
    {
        // The reader is there only while waiting, so that it doesn't answer for the monkey. It is
        // removed only if this game is still the current one.
        var reader = game.Node.Add<ScreenReader>(reader => reader.GameViewController = game);

        // The last answer may not have been taken yet.
        _player.Wait(0.1f);
        bool isSettled = Expect(problem, () => game.IsWaitingForPlayer || Game != game);

        if (Game == game)
            game.Node.Remove(reader);

        return isSettled;
    }

    private void Compare(GameViewController game)
    {
        // Cards that were put aside count, too. What lies under the pointer shows more, and so does a question that is half answered.
        if (game.GameController!.SpiritControllers.Any(game.RevealedCardsArea!.IsShowingForSpirit))
            game.RevealedCardsArea.Restore();

        _player.MoveTo(new Vector2(-9999));
        game.PresentAgain();
        _player.Wait(0.5f);
        var (expected, shown) = ScreenTruth.ComparePieces(game);

        if (expected != shown)
            AddFault($"Pieces differ.{FindDifference(expected, shown)}");

        var (truth, said) = ScreenTruth.Compare(game, _player.Rest);

        if (truth != said)
            AddFault($"The screen lies.{FindDifference(truth, said)}");
    }

    private static string FindDifference(string expected, string shown)
    {
        // Each shown line strikes out one equal expected line, so repeated lines are counted.
        // Expected a, a, b and shown a, b, b leave one a missing and one b surplus.
        List<string> missing = [.. expected.Split('\n')], surplus = [];

        foreach (string line in shown.Split('\n'))
            if (!missing.Remove(line))
                surplus.Add(line);

        // Both texts have the same lines here, and callers pass only texts that differ, so some
        // pair must differ. Equal texts would make First throw.
        if (missing.Count == 0 && surplus.Count == 0)
        {
            var (first, other) = expected.Split('\n').Zip(shown.Split('\n')).First(static pair => pair.First != pair.Second);
            return $" Only the order differs, from here on:{Environment.NewLine}- {first.Trim()}{Environment.NewLine}+ {other.Trim()}";
        }

        return string.Concat(missing.Take(6).Select(static line => Environment.NewLine + "- " + line.Trim()).Concat(surplus.Take(6).Select(static line => Environment.NewLine + "+ " + line.Trim())));
    }

    private bool Expect(string problem, Func<bool> condition)
    {
        try
        {
            _player.Until(condition, LongestEvent);
            return true;
        }
        catch (TimeoutException error)
        {
            AddFault($"{problem}. {error.Message} {(Game is { } game ? DescribeStandstill(game) : "")}");
            // After a standstill, further moves would tell nothing. Empty entries fill the list up
            // to the limit and so end the play: with 3 faults noted, 9 are added. They go in
            // directly, since AddFault would drop the repeated ones.
            Faults.AddRange(Enumerable.Repeat("", Math.Max(0, MostFaults - Faults.Count)));
            return false;
        }
    }

    private static string DescribeStandstill(GameViewController game)
    {
        var panels = game.GameController?.SpiritControllers.SelectMany(game.FindSpiritViews).Where(static panel => panel.IsMoving).Select(static panel => panel.Node.Name) ?? [];
        var questions = game.FindActivations<Activation>().Select(static question => question + (question.HasViewGivenInfo ? " answered" : ""));
        return $"Shows: {game.IsShowingEvent}. Changes focus: {game.IsChangingFocus}. Answers: {game.IntentManager!.GetIntentCount()}. "
            + $"Panels that move: {string.Join(", ", panels)}. Open: {string.Join(", ", questions)}";
    }

    private void HearWarning(string message)
    {
        if (Environment.CurrentManagedThreadId == _thread && !Array.Exists(Foreseen, text => message.StartsWith(text, StringComparison.Ordinal)))
            AddFault("WARNING: " + message);
    }

    private void HearError(string message)
    {
        if (Environment.CurrentManagedThreadId == _thread)
            AddFault("ERROR: " + message);
    }

    /// <summary>A fault of every frame is told once.</summary>
    private void AddFault(string fault)
    {
        // The bare text is remembered, without the number of moves, so the same fault after moves
        // 10 and 50 is listed once, with the first number.
        if (Faults.Count < MostFaults && _told.Add(fault))
            Faults.Add($"after {_monkey.Moves} moves ({_monkey.LastMove}): {fault}");
    }
}
