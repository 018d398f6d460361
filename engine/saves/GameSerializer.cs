namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Writes games to files and reads them back. All files lie in one folder: the game to continue, the copies for undo and the
/// games that are over. A failure is logged and told by the result; nothing is thrown, and the last good file stays.
/// </summary>
public static partial class GameSerializer
{
    internal const string ContinueName = "ContinueGame";

    /// <summary>The failure of the last load; none after a good one.</summary>
    public static Exception? LastLoadGameException { get; private set; }

    public static bool SaveForContinue(Game game, ITutorialSwitch? tutorial)
    {
        string path = GetSaveFilePath(ContinueName);
        bool isSaved = SaveGameToPath(game, path, quiet: true, tutorial);
        Log.Debug($"SaveForContinue: {isSaved} {path}");
        return isSaved;
    }

    public static bool SaveForFutureStatistics(Game game, ITutorialSwitch? tutorial) =>
        SaveGameToPath(game, $"{GetSaveFolder()}EndGame-{DateTime.Now.ToBinary()}{Extension}", quiet: false, tutorial);

    public static bool SaveGameToPath(Game game, string path, bool quiet, ITutorialSwitch? tutorial)
    {
        game.ViewData = GetViewData(tutorial);
        return SaveObjectToPath(game, path, quiet);
    }

    public static bool SaveObjectToPath(object obj, string path, bool quiet)
    {
        if (Serialize(obj) is not { } bytes || !TryWrite(path, bytes))
            return false;

        if (!quiet)
        {
            Log.Debug($"Serialized object is {bytes.Length} bytes");
            Log.Debug($"Successfully saved object to {path}");
        }

        return true;
    }

    public static Game? LoadContinueGame(ITutorialSwitch? tutorial) => GetContinueGameFileName() is { } name ? LoadGame(name, tutorial) : null;

    public static Game? LoadGame(string name, ITutorialSwitch? tutorial) => UseViewData(LoadDataFromFile(name) as Game, tutorial);

    public static object? LoadDataFromFile(string name) => Load(name, () => ReadFile(GetSaveFolder() + name));

    public static bool HasContinue() => GetContinueGameFileName() != null;

    /// <summary>Reads the whole file.</summary>
    public static bool IsContinueValid()
    {
        if (GetContinueGameFileName() is not { } name)
            return false;

        if (LoadDataFromFile(name) is Game)
            return true;

        Log.Debug("IsContinueValid: game is null.");
        return false;
    }

    /// <summary>A saved game from elsewhere takes the place of the one to continue. What can't be loaded replaces nothing.</summary>
    public static bool TakeOverContinue(string name, byte[] bytes)
    {
        if (LoadGame(name, bytes, tutorial: null) == null || !TryWrite(GetSaveFilePath(ContinueName), bytes))
            return false;

        RemoveUndoFiles();
        RemoveFeedbackFiles();
        return true;
    }

    /// <summary>For a file whose bytes are needed besides the game in them.</summary>
    internal static Game? LoadGame(string name, byte[] bytes, ITutorialSwitch? tutorial) => UseViewData(Load(name, () => bytes) as Game, tutorial);

    private static Game? UseViewData(Game? game, ITutorialSwitch? tutorial)
    {
        if (game != null)
            ProcessViewData(game.ViewData, tutorial);

        return game;
    }

#pragma warning disable CA1031 // Whatever goes wrong with a file, the game on the screen goes on.
    internal static byte[]? Serialize(object obj)
    {
        try
        {
            return SaveFormat.Write(obj);
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to serialize. Reason: {failure}");
            return null;
        }
    }

    private static object? Load(string name, Func<byte[]> readBytes)
    {
        LastLoadGameException = null;

        try
        {
            object loaded = SaveFormat.Read(readBytes());
            Log.Debug($"Successfully loaded data from {name} ({GetSaveFolder()}{name})");
            return loaded;
        }
        catch (Exception failure)
        {
            // What is known to be wrong with a file is told in one sentence.
            Log.Error($"Failed to load game. Reason: {(failure is UnreadableSaveException or IOException ? failure.Message : failure)}");
            LastLoadGameException = failure;
            return null;
        }
    }
#pragma warning restore CA1031
}
