using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// While the screen is open, everything that is logged goes into the readable log of the game, too.
public partial class GameViewController
{
    private LogLevel? _levelOutside;

    private static void EngineLogDebugHandler(string message) => LogRecorder.WriteFriendlyLogFileOutput(message);

    private static void EngineLogWarningHandler(string message) => Record("WARNING: ", message, Log.WarningDelegate);

    private static void EngineLogErrorHandler(string message) => Record("ERROR: ", message, Log.ErrorDelegate);

    private static void Record(string kind, string message, LoggerDelegate? listeners)
    {
        // Anybody else who listens has brought it to the console already, or kept it from there.
        if (listeners?.HasSingleTarget == true)
            Console.WriteLine("ENGINE " + kind + message);

        LogRecorder.WriteFriendlyLogFileOutput(kind + message);
    }

    private void OpenLog()
    {
        _levelOutside = Log.Level;
        Log.DebugDelegate += EngineLogDebugHandler;
        Log.WarningDelegate += EngineLogWarningHandler;
        Log.ErrorDelegate += EngineLogErrorHandler;
        Log.Level = LogLevel.Debug;
        LogRecorder.InitializeFriendlyLog(GameSerializer.GetLogFilePath(), append: false);
        LogRecorder.WriteFriendlyLogFileOutput("GameView Start");
    }

    /// <summary>Screens that never started have nothing to close.</summary>
    private void CloseLog()
    {
        if (_levelOutside is not { } level)
            return;

        _levelOutside = null;
        Log.DebugDelegate -= EngineLogDebugHandler;
        Log.WarningDelegate -= EngineLogWarningHandler;
        Log.ErrorDelegate -= EngineLogErrorHandler;
        Log.Level = level;
        LogRecorder.CloseFriendlyLogFileOutput();
    }
}
