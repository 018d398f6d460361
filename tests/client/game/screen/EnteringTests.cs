/*
 * Enters the game scene from the main menu with a saved game on disk and checks that a failure on
 * the way ends in the menu with a notice, not in a dead screen. The constructor writes the save. A
 * test then swaps in a faulty screen or a faulty choice of game, and EnterInVain makes the trip
 * there and back and checks that the save is still valid. One test starts from a described
 * position instead and looks at the undo button. The save, the registered scenes and the debug
 * settings are shared by the whole process, so Dispose puts them back.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The game screen finds its game by itself.</summary>
public sealed class EnteringTests : ViewTest
{
    private const string River = "RiverSurgesInSunlight";

    public EnteringTests()
    {
        AllScreens.Register();
        // Asserted here, because without a valid save the check for one in EnterInVain would fail
        // for the wrong reason.
        Assert.True(GameSerializer.SaveForContinue(PlayableContent.CreateGame(1, ["A"], [River]), null));
    }

    public override void Dispose()
    {
        // The base class may throw while it cleans up, and the shared state must be reset even
        // then, or the next test inherits it.
        try
        {
            base.Dispose();
        }
        finally
        {
            SocialHelper.Reset();
            DebugHelper.Use(new());
            DebugHelper.AllowsCheats = false;
            GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        }
    }

    /// <summary>He would sit before a dark screen.</summary>
    [Fact]
    public void AGameThatCannotBeShownLeadsThePlayerBackToTheMenu()
    {
        Scenes.Register(AppScreens.GameView, static scene => GameScreenTemplate.Create(scene).FocusSpiritView = null);
        EnterInVain();
        Assert.Contains(nameof(NullReferenceException), LogRecorder.GetErrorLogText(), StringComparison.Ordinal);
    }

    /// <summary>The saved game may be damaged in a way that shows only later.</summary>
    [Fact]
    public void AGameWhoseRulesFailLeadsThePlayerBackToTheMenu()
    {
        using var expected = new LogLines();
        Scenes.Register(AppScreens.GameView, static scene =>
        {
            var screen = GameScreenTemplate.Create(scene);
            screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
            // BrokenRule fails only once the screen waits for the player, so this error comes
            // after the game has been shown and not while it loads.
            screen.Node.Add<BrokenRule>(rule => rule.Screen = screen);
        });
        EnterInVain();
    }

    /// <summary>And the next time he comes to go on with the last one.</summary>
    [Fact]
    public void AGameThatCannotBeMadeLeadsThePlayerBackToTheMenu()
    {
        using var expected = new LogLines();
        // A board layout whose only pair is two nulls makes the creation of the game itself fail.
        EnterInVain(static () => NewGameDataContainer.CreateInstance(dontDestroy: true).BoardLayout = [(null!, null!)]);
        Assert.Null(NewGameDataContainer.Instance);
    }

    /// <summary>Elsewhere the first invader card that is turned over clears the copies away.</summary>
    [Fact]
    public void UndoNeverLeadsFromADescribedPositionIntoAnotherGame()
    {
        // The save from the constructor has seed 1 and the described game has seed 2. An undo file
        // of the first must not be offered in the second, although unlimited undo is on.
        GameSerializer.CopyNextUndoFile();
        DebugStart.Begin(DebugSettings.Parse($$"""{ "Spirits": ["{{River}}"], "RandomSeed": 2, "PracticeModes": ["UnlimitedUndo"] }"""));
        Frame();
        var screen = Player.Find<GameViewController>();
        screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
        Player.Until(() => screen.IsWaitingForPlayer, seconds: 60);
        Assert.False(screen.HUDView!.UndoButton!.Interactable);
    }

    /// <summary>The saved game stays, and the player hears of it once.</summary>
    private void EnterInVain(Action? chooseGame = null)
    {
        LogRecorder.Begin();
        Scenes.Load(AppScreens.MainMenu);
        Wait(0.1f);
        Assert.Equal("", Player.Find<MainMenuViewController>().NoticeLabel.Text);

        chooseGame?.Invoke();
        MenuController.PushViewController(AppScreens.GameView);
        // The menu is still the active scene right after the push. Without this wait the next one
        // would be fulfilled at once, before anything had failed.
        Player.Until(static () => Scenes.Active!.Name == AppScreens.GameView, seconds: 1);
        Player.Until(static () => Scenes.Active!.Name == AppScreens.MainMenu, seconds: 60);
        Assert.True(GameSerializer.IsContinueValid());
        Wait(0.1f);
        Assert.Equal("An error stopped your game. Your last save is kept, so try Continue. If that fails again, start a new game.", Player.Find<MainMenuViewController>().NoticeLabel.Text);
        // Coming back to the root of the menu a second time must show an empty notice.
        MenuController.PopToRootViewController();
        Wait(0.1f);
        Assert.Equal("", Player.Find<MainMenuViewController>().NoticeLabel.Text);
    }

    private sealed class BrokenRule : Component, IStep
    {
        public GameViewController Screen = null!;

        public void Step()
        {
            if (Screen.IsWaitingForPlayer)
                Screen.IntentManager!.Drive(Fail());
        }

        private static Routine Fail()
        {
            // The routine yields once before it throws, so the exception comes from a later step
            // and not from the one that starts it.
            yield return null;
            throw new InvalidOperationException("No such land.");
        }
    }
}
