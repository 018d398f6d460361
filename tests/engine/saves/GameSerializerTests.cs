/*
 * Tests the static GameSerializer on real files: the game to continue, past games, feedback files
 * and undo copies. SaveFolder points the serializer at a fresh temporary folder, a test calls the
 * serializer, and the outcome is read from file names, bytes or the messages that LogCapture
 * caught. The path, FeedbackSaveIndex and LastLoadGameException are static, so these tests share
 * the SaveFolder collection and can't run side by side.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>The files of saved games: none is lost, and a bad one is reported.</summary>
[Collection(nameof(SaveFolder))]
public sealed class GameSerializerTests : IDisposable
{
    private const string ContinueFile = "save-ContinueGame.dat";

    /// <summary>
    /// xUnit builds a new instance of the class for each test, so every test starts with an empty
    /// folder, an empty log and its own game.
    /// </summary>
    private readonly SaveFolder _folder = new();
    private readonly LogCapture _log = new();
    private readonly Game _game = SaveFolder.StartGame().Game;

    public void Dispose()
    {
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void TheTutorialIsRemembered()
    {
        var tutorial = new TutorialStub { IsTutorialEnabled = true };
        GameSerializer.FeedbackSaveIndex = 4;
        Assert.True(GameSerializer.SaveForContinue(_game, tutorial));
        // Saving puts both values into the game itself as JSON. The text is spelled out because
        // its keys are part of what lies on the players' disks.
        Assert.Equal("""{"s":4,"t":true}""", _game.ViewData);

        // Both values are changed first, so only the load can bring back 4 and true. The hints
        // were never switched on here: loading does that because the stub wants them.
        GameSerializer.FeedbackSaveIndex = 0;
        tutorial.IsTutorialEnabled = false;
        Assert.NotNull(GameSerializer.LoadContinueGame(tutorial));
        Assert.Equal((4, true, true), (GameSerializer.FeedbackSaveIndex, tutorial.IsTutorialEnabled, tutorial.AreHintsEnabled));
    }

    [Theory]
    [InlineData(null, "view data is empty")]
    [InlineData("[1]", "not the right type")]
    [InlineData("{\"s\":", "Failed to load view data")]
    [InlineData("{\"s\":\"many\"}", "Failed to load view data")]
    [InlineData("{\"s\":1,\"s\":2}", "Failed to load view data")]
    public void BadViewDataIsReported(string? data, string warning)
    {
        // The cases are no text, JSON of another shape, JSON that is cut off, a word in place of a
        // number, and a key given twice. None may throw, and each gives exactly one warning.
        GameSerializer.ProcessViewData(data, null);
        Assert.Contains(warning, Assert.Single(_log.Warnings));
    }

    /// <summary>A folder stands in the way of the file that is written first, as a full disk would.</summary>
    [Fact]
    public void AFailedSaveLeavesTheLastGoodFile()
    {
        GameSerializer.SaveForContinue(_game, null);
        byte[]? good = GameSerializer.ReadBytes(ContinueFile);
        Directory.CreateDirectory(GameSerializer.GetSaveFolder() + $"unfinished-{Environment.ProcessId}.tmp");
        // Without a new turn index the second save would hold the same bytes, and the comparison
        // below would prove nothing.
        _game.IncreaseTurnIndex();

        Assert.False(GameSerializer.SaveForContinue(_game, null));
        Assert.Equal(good, GameSerializer.ReadBytes(ContinueFile));
        Assert.Single(_log.Errors);
    }

    [Fact]
    public void AFailedSaveLeavesNothingUnfinished()
    {
        // This time the folder has the name of the finished file, so the save fails only at its
        // last step. Files doesn't list folders, so an empty list means that the temporary file
        // was removed.
        Directory.CreateDirectory(GameSerializer.GetSaveFilePath("ContinueGame"));
        Assert.False(GameSerializer.SaveForContinue(_game, null));
        Assert.Empty(_folder.Files);
    }

    [Fact]
    public void AFileThatIsNoGameIsReportedAndNotLoaded()
    {
        Assert.False(GameSerializer.IsContinueValid());
        _folder.Write(ContinueFile);

        Assert.Null(GameSerializer.LoadContinueGame(null));
        Assert.IsType<UnreadableSaveException>(GameSerializer.LastLoadGameException);
        Assert.Equal("Failed to load game. Reason: The file is no saved game.", Assert.Single(_log.Errors));

        // A journal can be written and read by the same format, yet it is no game:
        // LoadDataFromFile returns it, while IsContinueValid must still say no.
        GameSerializer.SaveObjectToPath(_game.Journal, GameSerializer.GetSaveFilePath("ContinueGame"), quiet: true);
        Assert.False(GameSerializer.IsContinueValid());
        Assert.IsType<Journal>(GameSerializer.LoadDataFromFile(ContinueFile));
    }

    [Fact]
    public void TheNewestUndoCopyHasTheHighestNumber()
    {
        // Past 999 the order of the names breaks down: as text, 1000 comes before 999. The numbers
        // themselves have to be compared, and the next one is 1000, with four digits.
        _folder.Write(ContinueFile, "save-Undo-998.dat", "save-Undo-999.dat");
        GameSerializer.CopyNextUndoFile();
        Assert.Equal("save-Undo-1000.dat", GameSerializer.GetLastUndoFileName());

        GameSerializer.RemoveUndoFiles();
        GameSerializer.CopyNextUndoFile();
        Assert.Equal("save-Undo-000.dat", GameSerializer.GetLastUndoFileName());
        Assert.Equal(-1, GameSerializer.GetUndoFileIndex("save-Undo-last.dat"));
    }

    [Fact]
    public void ANewGameDeletesTheOldOneAndNothingElse()
    {
        Assert.True(GameSerializer.SaveForFutureStatistics(_game, null));
        string pastGame = Assert.Single(_folder.Files);
        _folder.Write(ContinueFile, "save-Undo-000.dat", "save-Feedback-1.dat", "log.txt");

        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: true);
        // Files are in ordinal order, so the expected list also relies on the name of the past
        // game sorting before log.txt.
        Assert.Equal([pastGame, "log.txt", "save-Feedback-1.dat"], _folder.Files);

        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        Assert.Equal([pastGame, "log.txt"], _folder.Files);
    }

    private sealed class TutorialStub : ITutorialSwitch
    {
        public bool IsTutorialEnabled { get; set; }
        public bool ArePostTutorialHintsWanted => true;
        public bool AreHintsEnabled { get; private set; }

        public void EnableTutorial(bool isEnabled) => IsTutorialEnabled = isEnabled;

        public void EnablePostTutorialHints(bool isEnabled) => AreHintsEnabled = isEnabled;
    }
}
