/*
 * Plays one seeded game on a stage that it advances itself, and lets the checks compare at each
 * question and around each action. The constructor sets up the stage, the screen, the checks and
 * the game in that order, Play answers questions until the end, and Dispose undoes the global
 * state. Handlers added in Listen pass the actions of the rules to the checks through Tell, while
 * PlayToEnd calls AtRest before each answer. The folder, the stage and the preferences are static,
 * so one process can run only one game at a time.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>One game on the real screen, without a window and without animations. Each thing that the screen says is compared with what happens.</summary>
internal sealed class ClaimGame : IDisposable
{
    private const int LastYears = 12;

    /// <summary>Nobody looks at the way from one question to the next: few long frames do, on a small screen.</summary>
    private const float Frame = 0.1f;
    private const int MostFrames = 3000, Width = 320, Height = 180;

    /// <summary>One of so many games is played by somebody who also leaves out what he could do.</summary>
    private const int CarelessIn = 3;

    private static readonly int[] Spirits = [1, 2, 1, 1, 2];

    /// <summary>
    /// Read before the body of the constructor runs, so it still holds the folder that Dispose has
    /// to put back.
    /// </summary>
    private readonly string _playersFolder = GameSerializer.PersistentDataPath;
    private readonly string _folder = Directory.CreateTempSubdirectory("emberveil-claims-").FullName;
    private readonly ClaimTable _table;
    private readonly Stage.Stage _stage;
    private readonly MonkeySetup _setup;
    private readonly GameViewController _screen;
    private readonly WarningCheck _warnings;
    private readonly ClaimCheck[] _checks;
    private readonly int _seed;
    private int _questions;

    public ClaimGame(int seed, ClaimTable table)
    {
        (_seed, _table) = (seed, table);
        GameSerializer.PersistentDataPath = _folder;
        _stage = Stage.Stage.Start(Width, Height);
        _stage.Failed += error => _table.Add("The screen works", false, $"{NameMoment()}: {error}");
        var player = new TestPlayer(_stage);
        Assets.Synchronous = true;
        GameAssets.Register();
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        DebugHelper.Use(new() { BoardStyle = BoardStyle.Classic2D });
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        player.Wait(Frame);
        _screen = player.Find<GameViewController>();
        _screen.Node.Add<ScreenReader>(reader => reader.GameViewController = _screen);
        _warnings = new(_screen, table, NameMoment, player);
        // Made before the game is displayed, so that NoticeCheck hears the notices from the start.
        // Tell calls them in this order.
        _checks =
        [
            new NoticeCheck(_screen, table, NameMoment), new ForecastCheck(_screen, table, NameMoment), new CountCheck(_screen, table, NameMoment),
            new WordCheck(_screen, table, NameMoment), _warnings,
        ];
        _setup = new(seed);
        var choice = NewGameDataContainer.CreateInstance(dontDestroy: true);
        _setup.Fill(choice, Spirits[seed % Spirits.Length]);
        _screen.Start(_screen.DisplayGame(choice.CreateGame(), continuingGame: false));
        // The controller is read right after Start, so DisplayGame must have set it by its first
        // pause.
        Listen(_screen.GameController!);
    }

    /// <summary>Whatever breaks off one game, the others are played.</summary>
    public void Play()
    {
        try
        {
            Wait();
            PlayToEnd(_screen.GameController!);
        }
        catch (Exception error)
        {
            _table.Add("The game goes on", false, $"{NameMoment()}: {error}");
        }
    }

    public override string ToString() => $"{_questions} questions, year {_screen.GameController?.TurnIndex + 1}. {_setup.Drawn}";

    public void Dispose()
    {
        NewGameDataContainer.DestroyInstance();
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        // Put back before the temporary folder is deleted, so that the path does not point to a
        // folder that is gone.
        GameSerializer.PersistentDataPath = _playersFolder;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>To all that happens, the set-up included.</summary>
    private void Listen(GameController rules)
    {
        new CardDealer(rules, _seed).Join();
        rules.AddWillPerformActionHandler(Tell(static (check, action) => check.Before(action)), static _ => Nothing());
        rules.AddDidPerformActionHandler(Tell(static (check, action) => check.After(action)), static _ => Nothing());
    }

    private void PlayToEnd(GameController rules)
    {
        // Chosen by the seed, so that a seed replays with the same kind of player: 3, 6 and 9 get
        // the random one.
        GamePlayer opponent = _seed % CarelessIn == 0 ? new RandomPlayer(rules, _seed) : new GreedyPlayer(rules, _seed);

        // TurnIndex counts from 0, so years 1 to 12 are played. A game still going after that
        // stops here with IsGameOver false, and the checks must cope with it.
        while (!rules.IsGameOver && rules.TurnIndex < LastYears)
        {
            _questions++;
            Array.ForEach(_checks, static check => check.AtRest());

            // Press is asked only about a ContinueActivation, and when it returns true no intent
            // is added here. Without an answer, too, the loop just waits and looks again.
            if (opponent.Answer(ScreenPlayer.FindQuestions(_screen)) is { } answered && !(answered is ContinueActivation end && _warnings.Press(end)) && _screen.IsAllowedToProceed(answered))
                _screen.IntentManager!.AddIntent(new GivenIntent(answered));

            Wait();
        }

        // No change of phase follows, so the last step has to be closed here before the game is.
        Array.ForEach(_checks, static check => check.EndStep());
        Array.ForEach(_checks, static check => check.EndGame());
    }

    private void Wait()
    {
        // At least one frame must pass, as the screen may still count as waiting for the question
        // that was just answered. The limit is 3000 frames of 0.1 s, which is 300 s of stage time.
        for (int frames = 0; frames == 0 || !(_screen.IsWaitingForPlayer || _screen.GameController is { IsGameOver: true }); frames++)
        {
            if (frames == MostFrames)
                throw new TimeoutException("Nobody is asked, and nothing ends.");

            _stage.Advance(Frame);
        }
    }

    private string NameMoment() => $"seed {_seed}, year {_screen.GameController?.TurnIndex + 1}, {_screen.StateController?.StateType}";

    /// <summary>The screen has shown the action by then.</summary>
    private GameController.GameControllerShouldNotifyActionEvent Tell(Action<ClaimCheck, GameAction> tell) => action =>
    {
        foreach (var check in _checks)
        {
            // Only while the change is unfinished: each check closes the old step before it hears
            // of the change, and does not close the new one when the change is done.
            if (action is ChangeStateAction { IsFinished: false })
                check.EndStep();

            tell(check, action);
        }

        return false;
    };

    private static Routine Nothing()
    {
        yield break;
    }
}
