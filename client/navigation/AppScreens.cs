using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The screens around a game by the names of their scenes.</summary>
public static class AppScreens
{
    public const string SplashScreen = "SplashScreen";
    public const string MainMenu = "MainMenu";
    public const string NewGame = "NewGame";
    public const string Loading = "Loading";
    public const string GameView = "GameView";
    public const string Help = "Help";
    public const string Options = "Options";
    public const string Credits = "Credits";
    public const string CardBrowser = "CardBrowser";
    public const string Statistics = "Statistics";
    public const string Achievements = "Achievements";
    public const string EndGame = "EndGame";

    /// <summary>None while another screen is the active one.</summary>
    public static T? Find<T>(string name)
        where T : Component =>
        Scenes.Active is { } scene && scene.Name == name ? scene.Roots.Select(static root => root.Get<T>()).FirstOrDefault(static screen => screen != null) : null;
}
