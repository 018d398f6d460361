using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens the window on the first screen.</summary>
public static class GameStart
{
    /// <returns>An exit code for the program.</returns>
    public static int Run()
    {
        Log.Level = LogLevel.Warning;
        return PlayerWindow.Run(Begin);
    }

    /// <summary>On a stage that has just been started.</summary>
    public static void Begin()
    {
        GameAssets.Register();
        AllScreens.Register();
        ToggleQualityButton.Restore();
        LogRecorder.Begin();
        Scenes.Load(AppScreens.SplashScreen);
    }
}
