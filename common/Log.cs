namespace Quillmarsh.Emberveil.Common;

/// <summary>
/// The one logger of the game. Each kind of message goes to its handlers or, as long as it has none, to the console.
/// Rules report their problems here and go on; the two exception switches let tests notice.
/// </summary>
public static class Log
{
    private static Dictionary<LogName, bool> _logToggles = DefaultToggles();

    public static LoggerDelegate? DebugDelegate { get; set; }
    public static LoggerDelegate? WarningDelegate { get; set; }
    public static LoggerDelegate? ErrorDelegate { get; set; }
    public static LogLevel Level { get; set; } = LogLevel.Debug;

    /// <summary>Drops debug messages only.</summary>
    public static bool Silent { get; set; }

    /// <summary>Throws warnings that have no handler.</summary>
    public static bool ExceptionOnWarning { get; set; }

    /// <summary>Throws errors that have no handler.</summary>
    public static bool ExceptionOnError { get; set; }

    public static void Debug(string message) => Debug(LogName.Default, message);

    public static void Debug(LogName name, string message)
    {
        if (Level <= LogLevel.Debug && !Silent && IsLogNameEnabled(name))
            Write(DebugDelegate, "DEBUG: ", message, isThrown: false);
    }

    public static void Warning(string message)
    {
        if (Level <= LogLevel.Warning)
            Write(WarningDelegate, "WARNING: ", message, ExceptionOnWarning);
    }

    public static void Error(string message)
    {
        if (Level <= LogLevel.Error)
            Write(ErrorDelegate, "ERROR: ", message, ExceptionOnError);
    }

    public static void ToggleLogName(LogName name, bool toggle) => _logToggles[name] = toggle;

    public static void ToggleAllLogs(bool toggle)
    {
        foreach (var name in Enum.GetValues<LogName>())
            ToggleLogName(name, toggle);
    }

    public static bool IsLogNameEnabled(LogName name) => _logToggles.GetValueOrDefault(name);

    /// <summary>Leaves the handlers and the exception switches as they are.</summary>
    public static void ResetSettings()
    {
        Level = LogLevel.Debug;
        Silent = false;
        _logToggles = DefaultToggles();
    }

    private static void Write(LoggerDelegate? handler, string prefix, string message, bool isThrown)
    {
        if (handler != null)
            handler(message);
        else if (isThrown)
            throw new InvalidOperationException(prefix + message);
        else
            Console.WriteLine(prefix + message);
    }

    private static Dictionary<LogName, bool> DefaultToggles() => Enum.GetValues<LogName>().ToDictionary(
        name => name,
        name => name is LogName.Default or LogName.InitiatedDamage or LogName.ResolvedAction or LogName.StatusEffect or LogName.MireAndMoth);
}
