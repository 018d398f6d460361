/*
 * Gives each test of a screen a fresh program: a stage, a player who clicks on it, registered
 * assets and screens, and no saved game. xUnit creates one instance per test, so the constructor
 * and Dispose enclose exactly one test. In between, a test opens a screen, clicks by title or
 * name, advances frames and looks at the labels. Much of the state is static, so classes that
 * override Dispose have to call this one too.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The real screens as at the start of the program, for a player who has neither games nor settings. The game screen is empty. A logged error fails the test.</summary>
[Collection("Stage")]
public abstract class ScreenTest : IDisposable
{
    /// <summary>
    /// Field initialisers run in this order and before the constructor's body, so the log exists
    /// before the stage starts.
    /// </summary>
    private readonly LogLines _log = new();
    private readonly Stage.Stage _stage = Stage.Stage.Start(1280, 720);
    private readonly TemporaryFolder _achievements = new();

    protected ScreenTest()
    {
        // Screens wait for pictures that workers paint, and on a busy machine those come late.
        Assets.Synchronous = true;
        Player = new(_stage);
        SocialHelper.Reset();
        SocialHelper.Service = new LocalGamesService(_achievements.Path);
        GameAssets.Register();
        AllScreens.Register();
        // Registered after AllScreens, with a builder that adds nothing, so a test can start a
        // game without the game screen being built.
        Scenes.Register(AppScreens.GameView, static _ => { });
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        NewsHelper.Forget();
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
    }

    protected TestPlayer Player { get; }

    protected static string ContinueFile => GameSerializer.GetSaveFilePath("ContinueGame");

    public virtual void Dispose()
    {
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        SocialHelper.Reset();
        _achievements.Dispose();
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        _log.Dispose();
        // The check comes last because a failed assertion throws, and the static state must be
        // reset by then for the next test.
        Assert.Empty(_log.Errors);
        GC.SuppressFinalize(this);
    }

    protected static void SaveGame() => Assert.True(GameSerializer.SaveForContinue(PlayableContent.CreateGame(1, ["A"], ["RiverSurgesInSunlight"]), null));

    protected void Open(string screen)
    {
        Scenes.Load(screen);
        Frames();
    }

    /// <summary>
    /// Four frames of 1/60 second are about 0.07 seconds of stage time.
    /// </summary>
    protected void Frames(int count = 4)
    {
        for (int i = 0; i < count; i++)
            _stage.Advance(1 / 60f);
    }

    /// <summary>
    /// Menu entries are found by their Title, whereas Click goes by the name of the button's node.
    /// </summary>
    protected void ClickEntry(string title) => Player.Click(Player.Find<MainMenuButton>(button => button.Title == title));

    /// <summary>By the words on it.</summary>
    protected void Click(string text) => Player.Click(Player.Find<Button>(button => button.Node.Name == text));

    /// <summary>
    /// Options and help are scenes beside the active one, so their labels are collected too; a
    /// scene that isn't loaded adds none. The text may be part of a live label, and its case
    /// matters.
    /// </summary>
    protected bool IsSeen(string text)
    {
        var labels = new List<Label>();

        foreach (var scene in (Scene?[])[Scenes.Active, Scenes.Find(AppScreens.Options), Scenes.Find(AppScreens.Help)])
            foreach (var root in scene?.Roots ?? [])
                root.GetInChildren(labels);

        return labels.Exists(label => label.IsLive && label.Text.Contains(text, StringComparison.Ordinal));
    }
}
