using System.Globalization;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lines for the console that are dropped in builds for players, or that come too often for it.</summary>
public static class DebugX
{
    /// <summary>Seconds between two lines of the same key.</summary>
    public const float LogFrequency = 5;

    private const Level BuildLevel = Level.Production;

    private static readonly Dictionary<string, float> _logTimeouts = [];

    /// <summary>The first builds in which a line is dropped no longer.</summary>
    public enum Level
    {
        Dev = 0,
        Beta = 1,
        Production = 2,
    }

    public static void Log(Level level, string message, Component? context = null)
    {
        if (level >= BuildLevel)
            Write(message, context);
    }

    public static void LogFormat(Level level, string message, params object?[] args)
    {
        if (level >= BuildLevel)
            Write(string.Format(CultureInfo.InvariantCulture, message, args), null);
    }

    /// <summary>For what is called every frame: the first line is written, then one every few seconds.</summary>
    public static void LogInfrequent(string key, string message, Component? context = null)
    {
        if (IsDue(key))
            Write(message, context);
    }

    public static void LogFormatInfrequent(string key, string message, params object?[] args)
    {
        if (IsDue(key))
            Write(string.Format(CultureInfo.InvariantCulture, message, args), null);
    }

    private static bool IsDue(string key)
    {
        float wait = _logTimeouts.GetValueOrDefault(key) - Clock.Delta;
        _logTimeouts[key] = wait <= 0 ? LogFrequency : wait;
        return wait <= 0;
    }

    private static void Write(string message, Component? context) =>
        Common.Log.Debug(context == null ? message : $"{message} ({context.Node})");
}
