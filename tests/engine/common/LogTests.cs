namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The logger's switches are shared by everything, so nothing else runs beside these tests.</summary>
[CollectionDefinition(nameof(LogTests), DisableParallelization = true)]
[Collection(nameof(LogTests))]
public sealed class LogTests : IDisposable
{
    private readonly (LoggerDelegate?, LoggerDelegate?, LoggerDelegate?) _handlers = (Log.DebugDelegate, Log.WarningDelegate, Log.ErrorDelegate);
    private readonly (bool, bool) _exceptions = (Log.ExceptionOnWarning, Log.ExceptionOnError);
    private readonly TextWriter _console = Console.Out;
    private readonly StringWriter _written = new() { NewLine = "\n" };

    public LogTests()
    {
        Log.DebugDelegate = null;
        Log.WarningDelegate = null;
        Log.ErrorDelegate = null;
        (Log.ExceptionOnWarning, Log.ExceptionOnError) = (false, false);
        Console.SetOut(_written);
    }

    public void Dispose()
    {
        (Log.DebugDelegate, Log.WarningDelegate, Log.ErrorDelegate) = _handlers;
        (Log.ExceptionOnWarning, Log.ExceptionOnError) = _exceptions;
        Log.ResetSettings();
        Console.SetOut(_console);
    }

    [Theory]
    [InlineData(LogLevel.Debug, false, "DEBUG: d\nWARNING: w\nERROR: e\n")]
    [InlineData(LogLevel.Debug, true, "WARNING: w\nERROR: e\n")]
    [InlineData(LogLevel.Warning, false, "WARNING: w\nERROR: e\n")]
    [InlineData(LogLevel.Error, false, "ERROR: e\n")]
    [InlineData(LogLevel.None, false, "")]
    public void LevelAndSilenceDecideWhatIsWritten(LogLevel level, bool silent, string expected)
    {
        (Log.Level, Log.Silent) = (level, silent);
        WriteAll();
        Assert.Equal(expected, _written.ToString());
    }

    [Fact]
    public void HandlersReceiveTheBareMessageInsteadOfTheConsole()
    {
        var received = new List<string>();
        Log.DebugDelegate = Log.WarningDelegate = Log.ErrorDelegate = received.Add;
        (Log.ExceptionOnWarning, Log.ExceptionOnError) = (true, true);
        WriteAll();
        Assert.Equal(["d", "w", "e"], received);
        Assert.Empty(_written.ToString());
    }

    [Fact]
    public void WithoutAHandlerProblemsCanBeThrown()
    {
        (Log.ExceptionOnWarning, Log.ExceptionOnError) = (true, true);
        Assert.Equal("WARNING: w", Assert.ThrowsAny<Exception>(() => Log.Warning("w")).Message);
        Assert.Equal("ERROR: e", Assert.ThrowsAny<Exception>(() => Log.Error("e")).Message);

        Log.Level = LogLevel.None;
        WriteAll();
        Assert.Empty(_written.ToString());
    }

    [Fact]
    public void ChannelsAreSwitchedOneByOneAndReset()
    {
        LogName[] usuallyOn = [LogName.Default, LogName.InitiatedDamage, LogName.ResolvedAction, LogName.StatusEffect, LogName.MireAndMoth];
        Assert.Equal(usuallyOn, Enum.GetValues<LogName>().Where(Log.IsLogNameEnabled));

        Log.ToggleAllLogs(false);
        Log.ToggleLogName(LogName.Pretend, true);
        Log.Debug("dropped");
        Log.Debug(LogName.Pretend, "written");
        Assert.Equal("DEBUG: written\n", _written.ToString());

        Log.ResetSettings();
        Assert.Equal(usuallyOn, Enum.GetValues<LogName>().Where(Log.IsLogNameEnabled));
    }

    private static void WriteAll()
    {
        Log.Debug("d");
        Log.Warning("w");
        Log.Error("e");
    }
}
