using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens the window on the first screen.</summary>
public static class GameStart
{
    /// <summary>Fits on every display; the player may enlarge it.</summary>
    private const int Width = 1280, Height = 720;

    /// <returns>An exit code for the program.</returns>
    public static int Run()
    {
        Log.Level = LogLevel.Warning;
        return GameWindow.Run(new("Emberveil", Width, Height) { Background = Palette.Ink, Icon = GameAssets.Icon }, Begin);
    }

    /// <summary>On a stage that has just been started.</summary>
    public static void Begin()
    {
        GameAssets.Register();
        AppScreens.Register();
        ToggleQualityButton.Restore();

        // After an error that nobody expected, the game goes on.
        var recorder = new Node(nameof(LogRecorder));
        recorder.Add<LogRecorder>();
        Scenes.Keep(recorder);
        Scenes.Load(AppScreens.SplashScreen);
    }
}
