namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Catches what a test logs. Tests run side by side, so each sees only its own messages.</summary>
public sealed class LogCapture : IDisposable
{
    private static readonly AsyncLocal<LogCapture?> Current = new();
    private readonly LogCapture? _outer = Current.Value;

    static LogCapture()
    {
        Log.DebugDelegate += message => Current.Value?.Debugs.Add(message);
        Log.WarningDelegate += message => Take(capture => capture.Warnings, "WARNING: " + message, message, Log.ExceptionOnWarning);
        Log.ErrorDelegate += message => Take(capture => capture.Errors, "ERROR: " + message, message, Log.ExceptionOnError);
    }

    public LogCapture() => Current.Value = this;

    public List<string> Debugs { get; } = [];
    public List<string> Warnings { get; } = [];
    public List<string> Errors { get; } = [];

    public void Dispose() => Current.Value = _outer;

    /// <summary>Without a capture the logger behaves as if it had no handler.</summary>
    private static void Take(Func<LogCapture, List<string>> list, string line, string message, bool isThrown)
    {
        if (Current.Value is { } capture)
            list(capture).Add(message);
        else if (isThrown)
            throw new InvalidOperationException(line);
        else
            Console.WriteLine(line);
    }
}
