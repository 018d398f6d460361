using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens the game screen without the menus, in the position that a file of settings describes.</summary>
public static class DebugStart
{
    public const string Argument = "--position";

    private const int WrongUse = 2;

    /// <returns>An exit code for the program.</returns>
    public static int Run(IReadOnlyList<string> arguments)
    {
        try
        {
            var settings = arguments is [_, var file] ? DebugSettings.Parse(File.ReadAllText(file)) : throw new FormatException($"{Argument} needs a file.");
            Log.Level = LogLevel.Warning;
            return PlayerWindow.Run(() => Begin(settings));
        }
        catch (Exception problem) when (problem is FormatException or IOException or UnauthorizedAccessException)
        {
            Terminal.Complain(problem.Message);
            return WrongUse;
        }
    }

    /// <summary>On a stage that has just been started.</summary>
    public static void Begin(DebugSettings settings)
    {
        GameAssets.Register();
        AllScreens.Register();
        LogRecorder.Begin();
        var node = new Node(nameof(DebugHelper));
        node.Add<DebugHelper>(helper => helper.Settings = [settings]);
        Scenes.Keep(node);
        DebugHelper.Use(settings);
        DebugHelper.AllowsCheats = true;
        Scenes.Load(AppScreens.GameView);
    }
}
