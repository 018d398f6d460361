using System.Globalization;
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>A whole program without a window, with one game that a <see cref="Monkey"/> plays. It writes down whatever goes wrong.</summary>
public sealed class MonkeyGame : IDisposable
{
    private const int MovesBetweenRests = 40, RestsBetweenComparisons = 3;
    private const float LongestEvent = 120;
    private const int MostFaults = 12;

    /// <summary>What a hasty hand may hear. Everything ends right all the same.</summary>
    private static readonly string[] Foreseen =
    [
        "Undo cancelled because it was tapped too quickly.",
        "Discarding activation that cannot be used",
        "UnregisterForBackButton called with object not on top",
        "PieceView.Update forcing end drag",
        "SetInFront(true) will not work on an inactive game object!",
    ];

    private readonly string _playersFolder = GameSerializer.PersistentDataPath;
    private readonly string _folder = Directory.CreateTempSubdirectory("emberveil-monkey-").FullName;
    private readonly int _thread = Environment.CurrentManagedThreadId;
    private readonly LogLevel _level = Log.Level;
    private readonly Stage.Stage _stage;
    private readonly TestPlayer _player;
    private readonly Monkey _monkey;
    private readonly int _seed, _spirits;
    private readonly bool _isAnimated;
    private readonly HashSet<string> _told = [];

    public MonkeyGame(int seed)
    {
        _seed = seed;
        _spirits = 1 + (seed % Math.Min(PlayableContent.SpiritIdentifiers.Count, GameConstants.AvailableBalancedBoards.Count));
        _isAnimated = seed % 4 == 0;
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
        AppScreens.Register();
    }

    public List<string> Faults { get; } = [];

    private GameViewController? Game => GameScreen.Find();
    private bool IsOver => Faults.Count >= MostFaults || Scenes.Active is { Name: AppScreens.EndGame } || Game is { GameController.IsGameOver: true };

    public void Play(int moves)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, _isAnimated);
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        Begin();

        for (int move = 1; move <= moves && !IsOver; move++)
        {
            if (Game is not { } game)
                ComeBack();
            else
                _monkey.Move(game);

            if (move % MovesBetweenRests == 0 && !IsOver)
                Rest(compares: move % (MovesBetweenRests * RestsBetweenComparisons) == 0);
        }
    }

    public override string ToString()
    {
        string course = Game?.GameController is { } rules ? rules.IsGameOver ? $"{rules.EndingResult}" : $"year {rules.TurnIndex + 1}" : "no game";
        return string.Create(CultureInfo.InvariantCulture, $"{_spirits} spirits, {(_isAnimated ? "animated" : "instant ")}, {_monkey.Moves,5} moves, {course}");
    }

    public void Dispose()
    {
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        Log.WarningDelegate -= HearWarning;
        Log.ErrorDelegate -= HearError;
        Log.Level = _level;
        GameSerializer.PersistentDataPath = _playersFolder;
        Directory.Delete(_folder, recursive: true);
    }

    private void Begin()
    {
        Scenes.Load(AppScreens.MainMenu);
        _player.Wait(0.1f);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.Spirits.AddRange(PlayableContent.SpiritIdentifiers.Take(_spirits));
        setup.Boards.AddRange(GameConstants.AvailableBalancedBoards.TakeLast(_spirits));
        setup.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(setup.Spirits, setup.Boards);
        setup.RandomSeed = _seed;
        OpenGame();
    }

    /// <summary>The monkey has left the game: it goes on with the saved one.</summary>
    private void ComeBack()
    {
        if (Scenes.Active is { Name: AppScreens.Loading })
            _player.Wait(0.1f);
        else if (GameSerializer.HasContinue())
            OpenGame();
        else
            AddFault($"The game is gone. The screen is {Scenes.Active?.Name}.");
    }

    private void OpenGame()
    {
        MenuController.PushViewController(AppScreens.Loading);
        Expect("The game doesn't begin", () => Game is { IsWaitingForPlayer: true });
    }

    /// <summary>Whatever has been done to it, the game must get back to where it waits for a sensible player, and tell the truth.</summary>
    private void Rest(bool compares)
    {
        if (Game == null)
            ComeBack();

        _monkey.CloseWindows();

        if (Game is not { } game)
            return;

        var reader = game.Node.Add<ScreenReader>(reader => reader.GameViewController = game);

        if (Scenes.Count > 1 || game.BlockingPanels.FirstOrDefault(panel => panel.Node.IsActive) is not null)
            AddFault($"Something stays open: {game.BlockingPanels.FirstOrDefault(panel => panel.Node.IsActive)?.Node.ToString() ?? "a screen over the game"}");

        if (Expect("The game hangs", () => game.IsWaitingForPlayer || IsOver) && compares && !IsOver)
            Compare(game);

        game.Node.Remove(reader);
    }

    private void Compare(GameViewController game)
    {
        // Cards that were put aside count, too. What lies under the pointer shows more, and so does a question that is half answered.
        if (game.GameController!.SpiritControllers.Any(game.RevealedCardsArea!.IsShowingForSpirit))
            game.RevealedCardsArea.Restore();

        _player.MoveTo(new Vector2(-1));
        game.PresentAgain();
        _player.Wait(0.5f);
        var (expected, shown) = ScreenTruth.ComparePieces(game);

        if (expected != shown)
            AddFault($"Pieces differ.{FindDifference(expected, shown)}");

        // The other screen has no island and says so.
        Log.Level = LogLevel.Error;
        string truth = ScreenTruth.DescribeAnew(game, () => _stage.Advance(0)), said = ScreenTruth.Describe(game.Panels!);
        Log.Level = LogLevel.Warning;

        if (truth != said)
            AddFault($"The screen lies.{FindDifference(truth, said)}");
    }

    private static string FindDifference(string expected, string shown)
    {
        string[] old = expected.Split('\n'), now = shown.Split('\n');
        var missing = old.Except(now).Take(6).Select(line => "- " + line.Trim());
        return string.Concat(missing.Concat(now.Except(old).Take(6).Select(line => "+ " + line.Trim())).Select(line => Environment.NewLine + line));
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
            AddFault($"{problem}. {error.Message} Open: {string.Join(", ", Game?.FindActivations<Activation>() ?? [])}");
            Faults.AddRange(Enumerable.Repeat("", Math.Max(0, MostFaults - Faults.Count)));
            return false;
        }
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
        if (Faults.Count < MostFaults && _told.Add(fault))
            Faults.Add($"after {_monkey.Moves} moves ({_monkey.LastMove}): {fault}");
    }
}
