using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows games that play themselves, one after another as the viewer wishes. He may take over at any time.</summary>
public class WatchedGames : Component, IStep
{
    /// <summary>Long enough to see what is being decided.</summary>
    private const float Pause = 0.8f;

    private const float ReadingPause = 2.5f;

    public GameViewController Screen = null!;
    public SpectatorOptions Options = null!;

    private ScreenPlayer _player = null!;
    private bool _isSilent;

    public void Step()
    {
        if (Keys.WentDown(Key.Space))
            _player.Enabled = !_player.Enabled;

        if (Keys.WentDown(Key.N))
            ShowNextGame();

        if (Keys.WentDown(Key.M))
            SetSilent(!_isSilent);
    }

    public void ShowNextGame()
    {
        Options = Options with { Seed = Options.Seed + 1 };
        ShowGame();
    }

    protected override void OnStarted()
    {
        // Sounds are made while the island is being painted.
        AudioHelper.CreateAudioControllerIfNecessary();
        _player = Node.Add<ScreenPlayer>(player =>
        {
            player.GameViewController = Screen;
            player.Pause = Pause;
            player.ReadingPause = ReadingPause;
            player.CreatePlayer = rules => new RandomPlayer(rules, Options.Seed);
        });
        ShowGame();
    }

    private void ShowGame()
    {
        // The last one may still be on its way to the screen.
        Screen.StopRoutines();
        Screen.Start(Screen.DisplayGame(Options.CreateGame(), continuingGame: false));
    }

    /// <summary>For this run only: the volumes that the player has chosen stay stored.</summary>
    private void SetSilent(bool isSilent)
    {
        _isSilent = isSilent;

        if (isSilent)
            Sound.SetVolume(GameConstants.EffectsCategory, 0);
        else
            AudioHelper.UpdateEffectsVolumeFromPrefs();
    }
}
