/*
 * Leads from the program's arguments to a window with a self-playing game, and returns the exit
 * code. Run answers a call for help or faulty arguments in the terminal, without opening a window.
 * Otherwise the window's callback registers the assets, begins the recording and calls Load, which
 * registers the scene and opens it.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The scene in which a game plays itself. The program opens on it when its arguments say which game.</summary>
public static class SpectatorScene
{
    private const string Name = "Spectator";
    private const int WrongUse = 2;

    /// <returns>An exit code for the program.</returns>
    public static int Run(IReadOnlyList<string> arguments)
    {
        // Help wins wherever it stands, even beside arguments that Parse would refuse.
        if (arguments.Any(static argument => argument is "--help" or "-h"))
        {
            Terminal.Tell(SpectatorOptions.Usage);
            return GameWindow.Ended;
        }

        SpectatorOptions options;

        try
        {
            options = SpectatorOptions.Parse(arguments);
        }
        catch (FormatException problem)
        {
            Terminal.Complain($"{problem.Message}{Environment.NewLine}{Environment.NewLine}{SpectatorOptions.Usage}");
            return WrongUse;
        }

        Log.Level = LogLevel.Warning;
        return PlayerWindow.Run(() =>
        {
            GameAssets.Register();
            LogRecorder.Begin();
            Load(options);
        });
    }

    public static void Load(SpectatorOptions options)
    {
        DebugHelper.Use(new() { BoardStyle = options.IsFlat ? BoardStyle.Classic2D : BoardStyle.Textured3D });
        Scenes.Register(Name, scene =>
        {
            var screen = GameScreenTemplate.Create(scene);
            screen.SavesGame = false;
            // WatchedGames displays its first game on this screen when it starts, so it needs both
            // values.
            screen.Node.Add<WatchedGames>(games => (games.Screen, games.Options) = (screen, options));
        });
        Scenes.Load(Name);
    }
}
