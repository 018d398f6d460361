using Quillmarsh.Emberveil.Common;

namespace Quillmarsh.Emberveil.Tests.Client;

/// <summary>What this thread logs until the end of the test.</summary>
internal sealed class LogLines : IDisposable
{
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public LogLines()
    {
        Log.DebugDelegate += AddDebug;
        Log.WarningDelegate += AddWarning;
        Log.ErrorDelegate += AddError;
    }

    public List<string> Debugs { get; } = [];
    public List<string> Warnings { get; } = [];
    public List<string> Errors { get; } = [];

    public void Dispose()
    {
        Log.DebugDelegate -= AddDebug;
        Log.WarningDelegate -= AddWarning;
        Log.ErrorDelegate -= AddError;
    }

    private void AddDebug(string message) => Add(Debugs, message);
    private void AddWarning(string message) => Add(Warnings, message);
    private void AddError(string message) => Add(Errors, message);

    private void Add(List<string> lines, string message)
    {
        if (Environment.CurrentManagedThreadId == _thread)
            lines.Add(message);
    }
}
