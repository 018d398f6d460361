/*
 * Loads the main menu beside the splash scene and removes the splash scene once the menu stands.
 * OnStarted sets up analytics, carries over an old preference, fades in the logo and starts
 * LoadInitialScene. If the menu doesn't appear, that routine turns to the download on Android and
 * otherwise shows a failure text. Meanwhile each step reports the progress of a running download
 * and, once quitting is enabled, watches the Back button.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The first screen: it prepares what lives as long as the program and makes way for the main menu.</summary>
public sealed partial class SplashScreenViewController : Component, IStep
{
    private const string OldBlightCardKey = "UseBlightCard";

    private const float LogoDelay = 0.5f, LogoFadeDuration = 0.5f;

    /// <summary>Only whoever has to wait for the menu sees it.</summary>
    public Image LogoImage = null!;
    public Label StatusLabel = null!;
    public Node VersionLabel = null!;

    private string _initialScene = "";

    void IStep.Step()
    {
        // Exactly 0 and 1 are left out, so the text set before the first bytes and the one set
        // after the last are not overwritten.
        if (remoteFile is { Progress: > 0 and < 1 and var progress })
            StatusLabel.Text = GetProgressText(progress, remoteFile.RemoteFileSize);

        if (enableBackButtonToQuit && AndroidHelper.IsBackButtonPressed())
            Screen.Quit();
    }

    public Routine LoadInitialScene(bool allowDownloadOBB)
    {
        // The menu appears at once and as a whole.
        foreach (var load in MainMenuTemplate.LargePictures.Select(static picture => Assets.LoadSprite(picture, static _ => { })).ToList())
            yield return load;

        yield return Scenes.LoadBeside(_initialScene);

        // A scene that is found doesn't prove that its menu was built, so the menu controller must
        // exist as well.
        if (Scenes.Find(_initialScene) is { } scene && MenuController.Instance != null)
        {
            Scenes.Active = scene;
            MenuController.SetRootViewController();
            yield return null;
            // Comes last, because this component and its routine belong to the scene that goes.
            Scenes.Unload(AppScreens.SplashScreen);
            yield break;
        }

        Log.Warning(Scenes.Find(_initialScene) == null
            ? "Could not load initial scene: " + _initialScene
            : "MenuController instance is null, means MainMenu did not actually load!");

        if (allowDownloadOBB && OperatingSystem.IsAndroid())
            yield return Start(DownloadOBB());
        else
            ShowFailure();
    }

    protected override void OnStarted()
    {
        Log.Debug("System Information: " + Environment.NewLine + BuildInfo.GetSystemInformationText(includeErrorLog: false));
        _initialScene = AppScreens.MainMenu;
        // Must come before the startup event, which would be dropped while the service is off.
        AnalyticsHelper.Initialize(enableService: true);
        AnalyticsHelper.LogStartupEvent(BuildInfo.Platform, BuildInfo.Store, BuildInfo.IsProduction, BuildInfo.IsBeta);
        Log.Debug($"qmrPlatform: {BuildInfo.Platform}, qmrStore: {BuildInfo.Store}, qmrBuildType: {BuildInfo.BuildType}");
        RenameOldPreference();
        // Starts transparent, stays so for 0.5 seconds and is fully visible after 1 second.
        LogoImage.Color = Color.White.WithAlpha(0);
        LogoImage.ColorTo(Color.White, LogoFadeDuration).After(LogoDelay);
        Start(LoadInitialScene(allowDownloadOBB: true));
    }

    private static void RenameOldPreference()
    {
        if (!TypedPreferences.HasKey(OldBlightCardKey))
            return;

        // The meaning is reversed: a stored true for using the card becomes false for going
        // without it. Deleting the old key afterwards keeps a later start from overwriting a newer
        // choice.
        TypedPreferences.SetBool(GameConstants.NoBlightCardKey, !TypedPreferences.GetBool(OldBlightCardKey));
        TypedPreferences.DeleteKey(OldBlightCardKey);
    }

    private void ShowFailure()
    {
        StatusLabel.Text = "The main menu can't be opened, so the game can't start. Its files may be incomplete. Press Escape to leave.";
        VersionLabel.SetActive(true);
        enableBackButtonToQuit = true;
    }
}
