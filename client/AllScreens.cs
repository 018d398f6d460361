using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Who builds which screen. A new one gets its line here, and what leads to it appears by itself.</summary>
public static class AllScreens
{
    /// <summary>Once for each stage, after the pictures.</summary>
    public static void Register()
    {
        ScreenPictures.Register();
        Rays.Register();
        Scenes.Register(AppScreens.SplashScreen, SplashScreenTemplate.Build);
        Scenes.Register(AppScreens.MainMenu, MainMenuTemplate.Build);
        Scenes.Register(AppScreens.NewGame, NewGameTemplate.Build);
        Scenes.Register(AppScreens.Loading, LoadingTemplate.Build);
        Scenes.Register(AppScreens.Help, HelpTemplate.Build);
        Scenes.Register(AppScreens.Options, OptionsTemplate.Build);
        Scenes.Register(AppScreens.CardBrowser, CardBrowserTemplate.Build);
        Scenes.Register(AppScreens.Credits, CreditsTemplate.Build);
        Scenes.Register(AppScreens.Statistics, StatisticsTemplate.Build);
        Scenes.Register(AppScreens.Achievements, AchievementsTemplate.Build);
        Scenes.Register(AppScreens.EndGame, EndGameTemplate.Build);
        GameScreenTemplate.Register();
    }
}
