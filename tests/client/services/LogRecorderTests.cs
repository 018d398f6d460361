/*
 * Exercises the recorder behind problem reports, with its player log and error log in memory, and
 * the readable game log that it writes to disk. The constructor starts a stage and keeps one
 * recorder on it; the static LogRecorder methods then work through that one. Tests write by way of
 * Log or the recorder itself and compare the resulting texts. Resetting the stage ends the
 * recording.
 */
using Quillmarsh.Emberveil.Common;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What problem reports carry, and the readable log of a game.</summary>
[Collection("Stage")]
public sealed class LogRecorderTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly LogRecorder _recorder;

    public LogRecorderTests()
    {
        Stage.Stage.Start(1920, 1080);
        var node = new Node("Log");
        _recorder = node.Add<LogRecorder>();
        Scenes.Keep(node);
    }

    public void Dispose()
    {
        // The recorder ends with the stage, before the folder that may hold its log file is
        // deleted.
        Stage.Stage.Reset();
        _folder.Dispose();
    }

    [Fact]
    public void ErrorsStandInBothLogsAndWarningsInOne()
    {
        Log.Debug("all is well");
        Log.Warning("clouds");
        Log.Error("storm");
        LogRecorder.LogException(new InvalidOperationException("flood"));

        string player = LogRecorder.GetPlayerLogText(), errors = LogRecorder.GetErrorLogText();
        // The debug line is in neither log, and the warning stands without a stack trace, directly
        // before the error.
        Assert.StartsWith("WARNING: clouds" + Environment.NewLine + "ERROR: storm", player);
        Assert.DoesNotContain("all is well", player);
        Assert.DoesNotContain("clouds", errors);
        Assert.Contains("ERROR: storm" + Environment.NewLine + "   at ", errors);
        Assert.Contains("EXCEPTION: InvalidOperationException: flood", errors);
        Assert.Contains("**ERROR LOG:**", BuildInfo.GetSystemInformationText(includeErrorLog: true));

        LogRecorder.Clear();
        Assert.Equal("", LogRecorder.GetPlayerLogText());
        // Clear empties the player log but leaves the errors for a later report.
        Assert.Equal(errors, LogRecorder.GetErrorLogText());
    }

    private sealed class BrokenView : Component, IStep
    {
        void IStep.Step() => throw new InvalidOperationException("broken view");
    }

    [Fact]
    public void AViewThatFailsInEveryFrameIsRecordedOnceAndTheGameGoesOn()
    {
        bool goesOn = false;
        _recorder.Node.Add<BrokenView>();
        // Due after one second, on the same node as the broken view. The 100 frames last about 1.7
        // seconds, so some 60 failures come before it.
        _recorder.Schedule("last", 1, () => goesOn = true);

        for (int frame = 0; frame < 100; frame++)
            Stage.Stage.Current.Advance(1 / 60f);

        // Split gives one piece more than there are matches: two pieces mean one record.
        Assert.Equal(2, LogRecorder.GetErrorLogText().Split("EXCEPTION: InvalidOperationException: broken view").Length);
        Assert.True(goesOn);
    }

    [Fact]
    public void OnlyTheLastLinesAreKept()
    {
        // Five messages of half the limit are two and a half times too much.
        for (int i = 0; i < 5; i++)
            _recorder.LogMessageReceived(new string((char)('a' + i), LogBuffer.Most / 2), "", LogMessageType.Warning);

        string text = LogRecorder.GetPlayerLogText();
        // The limit counts characters, not lines: with prefix and line break two messages are
        // slightly longer than Most, so the older of them loses its beginning.
        Assert.Equal(LogBuffer.Most, text.Length);
        Assert.DoesNotContain('a', text);
        Assert.EndsWith("e" + Environment.NewLine, text);
    }

    [Fact]
    public void TheReadableLogIsOnTheDiskAtOnce()
    {
        string path = _folder.File("log.txt");
        File.WriteAllText(path, "an old game");
        // Without an open file the line is dropped quietly, as is the one after closing below.
        LogRecorder.WriteFriendlyLogFileOutput("lost");
        LogRecorder.InitializeFriendlyLog(path, append: false);
        LogRecorder.WriteFriendlyLogFileOutput("one");
        // Read while the recorder still has the file open, so the line can't be waiting in a
        // buffer.
        Assert.Equal(["one"], Read(path));

        LogRecorder.InitializeFriendlyLog(path, append: true);
        LogRecorder.WriteFriendlyLogFileOutput("two");
        LogRecorder.CloseFriendlyLogFileOutput();
        LogRecorder.WriteFriendlyLogFileOutput("lost");
        Assert.Equal(["one", "two"], Read(path));
    }

    /// <summary>The game writes its errors into the same file: a full disk must not lead round in circles.</summary>
    [Fact]
    public void AFailingFileIsGivenUp()
    {
        using var log = new LogLines();
        LoggerDelegate writeToGameLog = LogRecorder.WriteFriendlyLogFileOutput;
        // From here on an error about the file is itself sent to the file, which could go on
        // without end.
        Log.ErrorDelegate += writeToGameLog;

        try
        {
            // A folder can't be opened as a file, so this fails at the opening.
            LogRecorder.InitializeFriendlyLog(_folder.Path, append: false);
            Assert.StartsWith("Could not open log file", Assert.Single(log.Errors));

            LogRecorder.InitializeFriendlyLog(_folder.File("log.txt"), append: false);
            // Takes the stream away beneath the writer, so that the next write fails as on a full
            // disk.
            _recorder.FriendlyLogFileOutput!.BaseStream.Dispose();
            LogRecorder.WriteFriendlyLogFileOutput("lost");
            Assert.Contains("Could not write to log file", log.Errors);
            Assert.Null(_recorder.FriendlyLogFileOutput);
        }
        finally
        {
            // The delegate is static and would carry the hook into later tests if an assertion
            // failed.
            Log.ErrorDelegate -= writeToGameLog;
        }
    }

    [Fact]
    public void ThereIsOnlyOneRecorder()
    {
        var second = new Node("Second");
        second.Add<LogRecorder>();
        Scenes.Keep(second);
        Log.Warning("once");
        // Equal, not Contains: a second active recorder would have doubled the line.
        Assert.Equal("WARNING: once" + Environment.NewLine, LogRecorder.GetPlayerLogText());
        second.Destroy();
        // The second one's end must not take the first along.
        Stage.Stage.Current.Advance(0);
        Assert.True(LogRecorder.IsRecording());
        Stage.Stage.Reset();
        Assert.False(LogRecorder.IsRecording());
        Assert.Equal("LogRecorder not initialized.", LogRecorder.GetErrorLogText());
    }

    [Fact]
    public void ALineThatComesEveryFrameIsWrittenNowAndThen()
    {
        using var log = new LogLines();

        for (int frame = 0; frame < 650; frame++)
        {
            Stage.Stage.Current.Advance(1 / 60f);
            DebugX.LogInfrequent(nameof(ALineThatComesEveryFrameIsWrittenNowAndThen), "again");
        }

        // 650 frames are about 10.8 seconds; as many calls under one key leave three lines.
        Assert.Equal(3, log.Debugs.Count(line => line == "again"));
    }

    private static string[] Read(string path)
    {
        // The recorder may still be writing, so the reader has to allow others write access, or
        // opening could fail.
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
    }
}
