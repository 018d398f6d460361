using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Scenes in which developers look at views without a game. The program opens on one when its arguments name it.</summary>
public static class TestScenes
{
    public const string Argument = "--scene";

    private const int WrongUse = 2;

    public static IReadOnlyDictionary<string, Action<Scene>> All { get; } = new Dictionary<string, Action<Scene>>
    {
        ["cards"] = CardTestTemplates.BuildGrid,
        ["card"] = CardTestTemplates.BuildCard,
        ["board"] = static scene => MapTestScene.Build(scene),
        ["defence"] = static scene => MapTestScene.Build(scene, map => map.OnlyDefendIndicators = true),
        ["homes"] = static scene => MapTestScene.Build(scene, map => map.TestSpiritHome = GameConstants.AvailableSpirits[0]),
        ["promo"] = PromoVideoScene.Build,
    };

    /// <returns>An exit code for the program.</returns>
    public static int Run(IReadOnlyList<string> arguments)
    {
        if (arguments is [_, var name] && All.TryGetValue(name, out var build))
            return Open(name, build, LogLevel.Debug);

        Terminal.Complain($"Emberveil {Argument} {string.Join('|', All.Keys)}");
        return WrongUse;
    }

    /// <summary>What is chosen there stays apart from the player's options.</summary>
    /// <returns>An exit code for the program.</returns>
    internal static int Open(string name, Action<Scene> build, LogLevel level)
    {
        Log.Level = level;
        TypedPreferences.IsEditor = true;
        return PlayerWindow.Run(() =>
        {
            GameAssets.Register();
            ScreenPictures.Register();
            Scenes.Register(name, build);
            Scenes.Load(name);
        });
    }
}
