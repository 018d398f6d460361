/*
 * Collects log messages by hooking into the static log delegates, and keeps those of its own
 * thread while it is the innermost collector there. Nested ones must be disposed in reverse order,
 * since each puts its predecessor back.
 */
using Quillmarsh.Emberveil.Common;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What this thread logs until the end of the test. One within another takes everything: so a test catches the errors that it means.</summary>
internal sealed class LogLines : IDisposable
{
    [ThreadStatic]
    private static LogLines? _innermost;

    private readonly int _thread = Environment.CurrentManagedThreadId;
    /// <summary>
    /// Field initializers run before the constructor's body, so this still sees the previous
    /// collector.
    /// </summary>
    private readonly LogLines? _outer = _innermost;

    public LogLines()
    {
        _innermost = this;
        Log.DebugDelegate += AddDebug;
        Log.WarningDelegate += AddWarning;
        Log.ErrorDelegate += AddError;
    }

    public List<string> Debugs { get; } = [];
    public List<string> Warnings { get; } = [];
    public List<string> Errors { get; } = [];

    public void Dispose()
    {
        _innermost = _outer;
        Log.DebugDelegate -= AddDebug;
        Log.WarningDelegate -= AddWarning;
        Log.ErrorDelegate -= AddError;
    }

    private void AddDebug(string message) => Add(Debugs, message);
    private void AddWarning(string message) => Add(Warnings, message);
    private void AddError(string message) => Add(Errors, message);

    private void Add(List<string> lines, string message)
    {
        // Every living collector hears every message, also from tests on other threads.
        if (Environment.CurrentManagedThreadId == _thread && _innermost == this)
            lines.Add(message);
    }
}
