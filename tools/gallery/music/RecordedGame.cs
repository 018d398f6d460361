/*
 * Plays a game from the main menu to its ending while the recorder writes the sound. Play goes
 * from phase to phase through Listen, which lets the program's time pass until a condition holds
 * or the phase's limit is reached. What Play and Begin set up between two calls of Listen
 * therefore unfolds in the phase that follows.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>What a short game sounds like with music and effects: from the menu through some years to a victory.</summary>
internal sealed class RecordedGame(WaveRecorder recorder)
{
    private const int Years = 3, Seed = 1;
    /// <summary>
    /// Limits in seconds of recorded sound. Menu has no condition that could end it early, so it
    /// lasts its full 20.
    /// </summary>
    private const float Menu = 20, Loading = 60, LongestYear = 1200, Ending = 60;
    private const float Pause = 0.8f, ReadingPause = 2.5f;

    private string _told = "";

    public void Play(int spirits)
    {
        // Pictures that come late would make the game wait, and the recording with it.
        Assets.Synchronous = true;
        AllScreens.Register();
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        Scenes.Load(AppScreens.MainMenu);
        Listen("menu", Menu);
        Begin(spirits);
        // The condition below also keeps the screen it finds. The rest of the method needs that
        // screen and its GameController.
        GameViewController? screen = null;
        Listen("loading", Loading, () => (screen = GameScreen.Find()) is { GameController: not null });
        screen!.Node.Add<ScreenPlayer>(player =>
        {
            (player.GameViewController, player.CreatePlayer) = (screen, static rules => new GreedyPlayer(rules, Seed));
            (player.Pause, player.ReadingPause) = (Pause, ReadingPause);
        });

        // Year 2, for example, ends when TurnIndex reaches 2, when the game is over, or after 1200
        // seconds.
        for (int year = 1; year <= Years && !screen.GameController!.IsGameOver; year++)
            Listen($"year {year}", LongestYear, () => screen.GameController.TurnIndex >= year || screen.GameController.IsGameOver);

        var rules = screen.GameController!;

        if (!rules.IsGameOver)
            screen.IntentManager!.Start(rules.DoAction(rules.GameOver(null, EndingResult.WinInvadersDestroyed)));

        Listen("ending", Ending, static () => !MusicHelper.IsPlayingMusic());
    }

    private static void Begin(int spirits)
    {
        var choice = NewGameDataContainer.CreateInstance(dontDestroy: true);
        choice.Clear();
        choice.Spirits.AddRange(PlayableContent.SpiritIdentifiers.Take(spirits));
        choice.Boards.AddRange(GameConstants.AvailableBalancedBoards.Take(spirits));
        // Derived from the spirits and boards, so both lists must be filled first.
        choice.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(choice.Spirits, choice.Boards);
        choice.RandomSeed = Seed;
        MenuController.PushViewController(AppScreens.Loading);
    }

    /// <summary>Tells on the way which stems come and go.</summary>
    private void Listen(string phase, float seconds, Func<bool>? until = null)
    {
        Console.WriteLine($"{recorder.Time:mm\\:ss}  {phase}");
        recorder.Record(seconds, () =>
        {
            // A stem that is fading out counts as gone already, and sorting keeps a mere change of
            // order from being told.
            string stems = string.Join(", ", Sound.Playing(GameConstants.MusicCategory).Where(static voice => voice.FadeOut == 0).Select(static voice => voice.Item).Order());

            if (stems != _told)
                Console.WriteLine($"{recorder.Time:mm\\:ss}    {_told = stems}");

            return until?.Invoke() == true;
        });
    }
}
