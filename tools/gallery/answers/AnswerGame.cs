/*
 * Plays one game on an offscreen stage, with players, screen size and board style all derived from
 * the seed. The constructor sets up stage, screen and game; Play then alternates between a check
 * of all open questions and one real answer by a GreedyPlayer, until the game or a limit ends it.
 * Errors from the log, the stage and the check all end in AddFault. Settings of the whole process
 * are changed meanwhile, so a game must be disposed before the next is built.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>One game on the real screen, without a window. At each of its questions an <see cref="AnswerCheck"/> looks whether the pointer reaches all answers.</summary>
public sealed class AnswerGame : IDisposable
{
    private const int LastYears = 12, MostFaults = 12;
    private const float LongestEvent = 120, Pause = 0.7f;

    private static readonly int[] Spirits = [1, 2, 4];
    private static readonly Vector2[] Sizes = [new(1280, 720), new(1920, 1080)];

    /// <summary>
    /// Field initializers run before the constructor's body, so this and the log level below still
    /// hold the values that Dispose has to restore.
    /// </summary>
    private readonly string _playersFolder = GameSerializer.PersistentDataPath;
    private readonly string _folder = Directory.CreateTempSubdirectory("emberveil-answers-").FullName;
    private readonly LogLevel _level = Log.Level;
    private readonly Stage.Stage _stage;
    private readonly TestPlayer _player;
    private readonly MonkeySetup _setup;
    private readonly GameViewController _screen;
    private readonly HashSet<string> _told = [];
    private readonly int _seed;
    private readonly OffscreenPainter? _gpu;
    private readonly string _pictures;
    private readonly string _layout;
    private int _answers, _questions;

    /// <param name="seed">Says what is played, and on which of the screens.</param>
    /// <param name="gpu">Draws the moment of a fault.</param>
    /// <param name="folder">For its pictures.</param>
    /// <param name="cards">Power cards that the first spirit holds from the start.</param>
    public AnswerGame(int seed, OffscreenPainter? gpu = null, string folder = "", params string[] cards)
    {
        (_seed, _gpu, _pictures) = (seed, gpu, folder);
        // The seed is read like a number with mixed digits: spirits change with each seed, size
        // every 3, style every 6, and the inverted screen comes with the last 12 of each 36. Seed
        // 7 gives 2 spirits (7 % 3 = 1), 1280 × 720 (7 / 3 = 2, even), Classic2D (7 / 6 = 1, odd)
        // and no inversion (7 / 12 = 0).
        int spirits = Spirits[seed % Spirits.Length];
        var size = Sizes[seed / Spirits.Length % Sizes.Length];
        var style = seed / Spirits.Length / Sizes.Length % 2 == 0 ? BoardStyle.Textured3D : BoardStyle.Classic2D;
        bool isInverted = seed / (Spirits.Length * Sizes.Length * 2) % 3 == 2;
        _layout = $"{spirits} spirits{(isInverted ? " below" : "")}, {size.X} × {size.Y}, {style}";
        GameSerializer.PersistentDataPath = _folder;
        Log.Level = LogLevel.Warning;
        Log.ErrorDelegate += HearError;
        _stage = Stage.Stage.Start((int)size.X, (int)size.Y);
        _stage.Failed += error => AddFault(error.ToString());
        gpu?.Serve(_stage);
        _player = new(_stage);
        Assets.Synchronous = true;
        GameAssets.Register();
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, isInverted);
        DebugHelper.Use(new() { BoardStyle = style });
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        _player.Wait(0.1f);
        _screen = _player.Find<GameViewController>();
        _setup = new(seed);
        var choice = NewGameDataContainer.CreateInstance(dontDestroy: true);
        _setup.Fill(choice, spirits);
        var game = choice.CreateGame();
        DebugGame.Arrange(game, new() { PowersInHand = cards });
        _screen.Start(_screen.DisplayGame(game, continuingGame: false));
    }

    public List<string> Faults { get; } = [];

    /// <param name="mostAnswers">The game may end before.</param>
    public void Play(int mostAnswers = int.MaxValue)
    {
        var reader = _screen.Node.Add<ScreenReader>(reader => reader.GameViewController = _screen);
        _player.Until(() => _screen.IsWaitingForPlayer, LongestEvent);
        var check = new AnswerCheck(_screen, _player, new(_seed), AddFault);
        var rules = _screen.GameController!;
        var opponent = new GreedyPlayer(rules, _seed);

        // The limits are tested only between stops, so a check may go beyond mostAnswers before
        // the game ends.
        while (!rules.IsGameOver && rules.TurnIndex < LastYears && _answers < mostAnswers && Faults.Count < MostFaults)
        {
            _player.Rest(Pause);
            reader.Enabled = false;
            // The check counts on from stop to stop, so only what this run adds goes into the
            // total.
            int known = check.Answers;
            check.Run();
            _answers += check.Answers - known;
            _questions++;
            reader.Enabled = true;
            // Far outside the screen, so that the pointer rests on nothing while the game goes on.
            _player.MoveTo(new Vector2(-9999));
            _player.Rest(Pause);

            // The check has left the questions open; this is what moves the game on. The answer
            // goes straight to the rules as an intent, not through a click. Without one, the loop
            // comes round and checks again.
            if (opponent.Answer(ScreenPlayer.FindQuestions(_screen)) is { } answered && _screen.IsAllowedToProceed(answered))
                _screen.IntentManager!.AddIntent(new GivenIntent(answered));

            // Lets the answer take effect first, as the wait below could otherwise end at once on
            // the question just answered.
            _player.Wait(0.1f);

            try
            {
                _player.Until(() => _screen.IsWaitingForPlayer || rules.IsGameOver, LongestEvent);
            }
            catch (TimeoutException error)
            {
                // A game that hangs is a fault and ends here. The wait before the loop has no such
                // net, so its timeout reaches the caller.
                AddFault(error.Message);
                return;
            }
        }
    }

    public override string ToString() => $"{_layout}: {_questions} stops, {_answers} answers, year {_screen.GameController?.TurnIndex + 1}. {_setup.Drawn}";

    /// <summary>
    /// Puts back what the constructor changed for the whole process. The folder is deleted last,
    /// when the data path no longer points to it.
    /// </summary>
    public void Dispose()
    {
        NewGameDataContainer.DestroyInstance();
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        Log.ErrorDelegate -= HearError;
        Log.Level = _level;
        GameSerializer.PersistentDataPath = _playersFolder;
        Directory.Delete(_folder, recursive: true);
    }

    private void HearError(string message) => AddFault("ERROR: " + message);

    /// <summary>A fault that stays is told once.</summary>
    private void AddFault(string fault)
    {
        // Compared without year and stop, so the same message in a later year is still a repeat.
        // Once the list is full, new ones are dropped.
        if (!_told.Add(fault) || Faults.Count == MostFaults)
            return;

        // The screen may still be null if something fails during construction. Stops are counted
        // after each check, so faults of the first check carry stop 0.
        Faults.Add($"year {_screen?.GameController?.TurnIndex + 1}, {_screen?.GameController?.StateController?.StateType}, stop {_questions}: {fault}");

        if (_gpu == null)
            return;

        using var picture = _gpu.Paint(_stage, Color.Black);
        // The third fault of seed 7 becomes "007-03.png".
        SkiaPainter.Save(picture, Path.Combine(_pictures, $"{_seed:000}-{Faults.Count:00}.png"));
    }
}
