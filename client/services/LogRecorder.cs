using System.Text;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Shows warnings and errors on the console and keeps them for problem reports. It also writes the readable log of a game.
/// One recorder lives through all scenes.
/// </summary>
public sealed class LogRecorder : Component
{
    private const string NoRecorder = "LogRecorder not initialized.";

    private static LogRecorder? _instance;

    private readonly LogBuffer _playerLog = new();
    private readonly LogBuffer _errorLog = new();
    private (string Text, int Frame) _lastException;

    /// <summary>The readable log of the game while it is open.</summary>
    public StreamWriter? FriendlyLogFileOutput { get; private set; }

    /// <summary>Once for each stage. With it the game goes on after an error that nobody expected.</summary>
    public static void Begin()
    {
        var node = new Node(nameof(LogRecorder));
        node.Add<LogRecorder>();
        Scenes.Keep(node);
    }

    public static bool IsRecording() => _instance != null;

    /// <summary>Warnings, errors and exceptions.</summary>
    public static string GetPlayerLogText() => _instance?._playerLog.ToString() ?? NoRecorder;

    /// <summary>Errors and exceptions only.</summary>
    public static string GetErrorLogText() => _instance?._errorLog.ToString() ?? NoRecorder;

    /// <summary>The errors stay.</summary>
    public static void Clear() => _instance?._playerLog.Clear();

    /// <summary>An error that nobody expected: it is shown, and the game goes on. The recorder hears of those of the stage by itself.</summary>
    public static void LogException(Exception error)
    {
        Console.WriteLine("EXCEPTION: " + error);
        _instance?.LogMessageReceived($"{error.GetType().Name}: {error.Message}", error.StackTrace ?? "", LogMessageType.Exception);
    }

    public static void InitializeFriendlyLog(string path, bool append) => _instance?.Open(path, append);

    /// <summary>The line is on the disk when this returns. Without an open file nothing happens.</summary>
    public static void WriteFriendlyLogFileOutput(string message) => _instance?.Write(message);

    public static void CloseFriendlyLogFileOutput() => _instance?.Close();

    public void LogMessageReceived(string condition, string stackTrace, LogMessageType type)
    {
        switch (type)
        {
            case LogMessageType.Error:
                AddError($"ERROR: {condition}{Environment.NewLine}{stackTrace}{Environment.NewLine}");
                break;
            case LogMessageType.Exception:
                AddError($"EXCEPTION: {condition}{Environment.NewLine}{stackTrace}{Environment.NewLine}");
                break;
            case LogMessageType.Warning:
                _playerLog.Add($"WARNING: {condition}{Environment.NewLine}");
                break;
            default:
                break;
        }
    }

    protected override void OnCreated()
    {
        if (_instance != null)
            return;

        _instance = this;
        Scenes.Keep(Node);
        Log.WarningDelegate += ReceiveWarning;
        Log.ErrorDelegate += ReceiveError;
        Stage.Stage.Current.Failed += ReceiveException;
    }

    protected override void OnDestroyed()
    {
        if (_instance != this)
            return;

        Close();
        Log.WarningDelegate -= ReceiveWarning;
        Log.ErrorDelegate -= ReceiveError;
        Stage.Stage.Current.Failed -= ReceiveException;
        _instance = null;
    }

    // The logger leaves the console to its handlers as soon as there are any.
    private void ReceiveWarning(string message)
    {
        Console.WriteLine("WARNING: " + message);
        LogMessageReceived(message, "", LogMessageType.Warning);
    }

    private void ReceiveError(string message)
    {
        Console.WriteLine("ERROR: " + message);
        LogMessageReceived(message, Environment.StackTrace, LogMessageType.Error);
    }

    /// <summary>A view that fails in every frame must not bury everything else.</summary>
    private void ReceiveException(Exception error)
    {
        var last = _lastException;
        _lastException = (error.ToString(), Clock.Frame);

        if (last.Text != _lastException.Text || Clock.Frame > last.Frame + 1)
            LogException(error);
    }

    private void AddError(string text)
    {
        _playerLog.Add(text);
        _errorLog.Add(text);
    }

    private void Open(string path, bool append)
    {
        Close();
        Log.Debug($"Opening friendly log file at {path} append:{append}");

        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);

            // Others may read it meanwhile: a problem report, or a curious player.
            var file = new FileStream(path, append ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.ReadWrite);
            FriendlyLogFileOutput = new(file, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Error("Could not open log file: " + error.Message);
        }
    }

    private void Write(string message)
    {
        try
        {
            FriendlyLogFileOutput?.WriteLine(message);
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            // Forgotten first: the game's own handler writes errors into this very file.
            FriendlyLogFileOutput = null;
            Log.Error("Could not write to log file");
            Log.Error(error.ToString());
        }
    }

    private void Close()
    {
        if (FriendlyLogFileOutput == null)
            return;

        Log.Debug("Closing friendly log file");
        var file = FriendlyLogFileOutput;
        FriendlyLogFileOutput = null;

        try
        {
            file?.Dispose();
        }
        catch (IOException error)
        {
            Log.Error("Could not close log file");
            Log.Error(error.ToString());
        }
    }
}
