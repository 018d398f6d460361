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
        KeepMemoryLow();

        // The player waits for these: they are painted while everything else begins.
        foreach (string picture in MainMenuTemplate.LargePictures)
            Assets.LoadSprite(picture, static _ => { });

        Scenes.Load(AppScreens.SplashScreen);
    }

    private static void KeepMemoryLow()
    {
        // All ways out of a game and into the next lead past these, and they must not come late.
        foreach (string picture in (string[])[.. MainMenuTemplate.LargePictures, ScreenPictures.Sea])
            Assets.Sprite(picture)!.IsKept = true;

        // Whoever has left a game may stay in the menu for long.
        Scenes.Unloaded += static scene =>
        {
            if (scene.Name is not (AppScreens.GameView or AppScreens.EndGame))
                return;

            // The last screen shows the island of the game, and whoever tries again plays on it.
            string? next = MenuController.TopViewController;
            bool isSameIsland = next == AppScreens.EndGame || (scene.Name == AppScreens.EndGame && next == AppScreens.Loading);

            if (!isSameIsland)
                BoardLooks.ForgetOthers(0);

            Screen.TidyUp();
        };
    }
}
