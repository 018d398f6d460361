using System.Globalization;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lets a game play itself and shows it at a pace that one can follow.</summary>
public class Spectator : Component, IStep
{
    /// <summary>Most steps of the rules change nothing that is seen: several go by in one picture.</summary>
    private const int StepsPerFrame = 20;

    private const float PauseAfterNews = 0.5f;
    private const float PauseAfterState = 0.35f;

    private static readonly float[] Speeds = [0.5f, 1, 2, 4, 8];

    public SpectatorOptions Options = null!;
    public SpectatorPanel Panel = null!;

    /// <summary>Holds the island.</summary>
    public Node World = null!;

    private GameDriver? _driver;
    private IslandView? _island;

    /// <summary>Still being built; until it stands, the last one stays on the screen.</summary>
    private IslandView? _nextIsland;
    private IslandFollower? _follower;
    private float _pauseUntil;
    private int _speed = 1;
    private bool _isReady;
    private bool _isPaused;
    private bool _isSilent;

    /// <summary>None until the first game has begun.</summary>
    public GameController? Rules => _driver?.Rules;

    public bool IsOver => _driver?.IsOver == true;

    public void Step()
    {
        TakeKeys();

        if (!_isReady || _isPaused)
            return;

        for (int i = 0; i < StepsPerFrame && !IsOver && Clock.Now >= _pauseUntil && !_follower!.IsBusy; i++)
            _driver!.Step();

        if (IsOver)
            End();
        else
            Panel.StateLabel.Text = SpectatorNews.DescribeState(Rules!);
    }

    public void SetPaused(bool isPaused)
    {
        _isPaused = isPaused;
        SpectatorPanel.SetText(Panel.PauseButton, isPaused ? "Go On" : "Pause");
    }

    /// <summary>Everything that moves goes with it.</summary>
    public void SetSpeed(int index)
    {
        _speed = Math.Clamp(index, 0, Speeds.Length - 1);
        Clock.Scale = Speeds[_speed];
        SpectatorPanel.SetText(Panel.SpeedButton, $"Speed {Speeds[_speed].ToString(CultureInfo.InvariantCulture)}×");
    }

    /// <summary>For this run only: the volumes that the player has chosen stay stored.</summary>
    public void SetSilent(bool isSilent)
    {
        _isSilent = isSilent;
        SpectatorPanel.SetText(Panel.SoundButton, isSilent ? "Sound Off" : "Sound On");

        if (isSilent)
            Sound.SetVolume(GameConstants.EffectsCategory, 0);
        else
            AudioHelper.UpdateEffectsVolumeFromPrefs();
    }

    public void ShowNextGame()
    {
        Options = Options with { Seed = Options.Seed + 1 };
        StopRoutines();
        Start(Begin());
    }

    protected override void OnStarted()
    {
        Panel.PauseButton.Clicked += () => SetPaused(!_isPaused);
        Panel.SpeedButton.Clicked += () => SetSpeed((_speed + 1) % Speeds.Length);
        Panel.SoundButton.Clicked += () => SetSilent(!_isSilent);
        Panel.NextButton.Clicked += ShowNextGame;

        // Sounds are made while the island is being painted.
        AudioHelper.CreateAudioControllerIfNecessary();
        SetSpeed(_speed);
        Start(Begin());
    }

    private Routine Begin()
    {
        _isReady = false;
        Panel.Clear();
        Panel.StateLabel.Text = $"Game {Options.Seed}";
        _driver = new(Options.CreateGame(), rules => new RandomPlayer(rules, Options.Seed));
        _nextIsland?.Node.Destroy();
        _nextIsland = Assets.Template<IslandView>(Options.IsFlat ? "IslandView2D" : "IslandView3D")!.Create(World);
        _nextIsland.SetRoom(SpectatorPanel.Room);
        var style = Options.IsFlat ? BoardStyle.Classic2D : BoardStyle.Textured3D;
        yield return Start(_nextIsland.ConfigureAsync(Rules!.IslandController, style, useAlternateMaterial: false, _island));
        _island?.Node.Destroy();
        (_island, _nextIsland) = (_nextIsland, null);
        _island.FinishConfiguration();
        Panel.Node.SetActive(true);
        Screen.TidyUp();

        // The news call the lands by their numbers.
        _island.ShowLandNumbers(true);
        _follower = _island.Node.Add<IslandFollower>(follower => (follower.Island, follower.Rules) = (_island, Rules));
        _follower.Begin();
        Rules.OnShouldNotifyDidPerformActionInvoker += static _ => true;
        Rules.OnDidPerformActionInvoker += Show;
        _isReady = true;
    }

    /// <summary>The rules go on with their next step, and that comes when everything has been shown.</summary>
    private Routine Show(GameAction action)
    {
        bool hasChanged = _follower!.Follow();

        if (SpectatorNews.Tell(action) is { } news)
        {
            Panel.Tell(news);
            Pause(PauseAfterNews);
        }

        if (action is ChangeStateAction)
            Pause(PauseAfterState);

        if (action is DefendAction defence && defence.LandsToDefend.Any(static land => land.DefenseValue > 0))
            EffectsHelper.PlayEffect(GameConstants.EffectDefend);

        if (hasChanged || Clock.Now < _pauseUntil)
            yield return null;
    }

    private void Pause(float seconds) => _pauseUntil = Math.Max(_pauseUntil, Clock.Now + seconds);

    private void TakeKeys()
    {
        if (Keys.WentDown(Key.Space))
            SetPaused(!_isPaused);

        if (Keys.WentDown(Key.Point))
            SetSpeed(_speed + 1);

        if (Keys.WentDown(Key.Comma))
            SetSpeed(_speed - 1);

        if (Keys.WentDown(Key.M))
            SetSilent(!_isSilent);

        if (Keys.WentDown(Key.N))
            ShowNextGame();
    }

    /// <summary>The last position stays on the screen.</summary>
    private void End()
    {
        _isReady = false;

        if (_driver!.Problem is { } problem)
        {
            Log.Error(problem);
            Panel.StateLabel.Text = "Broken off";
            Panel.Tell("The rules can't go on. The log says why.");
            return;
        }

        _follower!.Follow();
        var ending = Rules!.EndingResult!.Value;
        Panel.StateLabel.Text = GameOverAction.IsWin(ending) ? "Victory" : "Defeat";
        Panel.Tell(SpectatorNews.Describe(ending));
    }
}
