/*
 * Names, lists, reads, writes and deletes the files in the player's folder for the rest of
 * GameSerializer. Paths are built from PersistentDataPath, and most methods take a complete file
 * name, while GetSaveFileFullName makes one from the name of a save. Trouble with reading,
 * writing, listing or deleting is logged and not thrown: TryWrite turns it into false, ReadBytes
 * into null, and Try just returns.
 */
using System.Globalization;

namespace Quillmarsh.Emberveil.Engine.Model;

// The folder and the names in it.
public static partial class GameSerializer
{
    private const string Prefix = "save-";
    private const string Extension = ".dat";
    private const string FeedbackText = "Feedback";

    private static string? _persistentDataPath;

    /// <summary>The folder of the player's files, found when it is first needed. Tests and tools set their own before.</summary>
    public static string PersistentDataPath
    {
        get => _persistentDataPath ??= FindPersistentDataPath();
        set => _persistentDataPath = value;
    }

    /// <summary>
    /// Ends with a separator, so a file name can be appended directly.
    /// </summary>
    public static string GetSaveFolder() => PersistentDataPath + Path.DirectorySeparatorChar;

    /// <summary>
    /// Trimmed, so that spaces around a name don't lead to a second file: " Ash " becomes
    /// save-Ash.dat.
    /// </summary>
    public static string GetSaveFileFullName(string name) => Prefix + name.Trim() + Extension;

    public static string GetSaveFilePath(string name) => GetSaveFolder() + GetSaveFileFullName(name);

    public static string GetLogFilePath() => GetSaveFolder() + "log.txt";

    public static string GetLogCopyFilePath() => GetSaveFolder() + "log-copy.txt";

    public static void CopyLogFile() => Try(
        () =>
        {
            if (File.Exists(GetLogFilePath()))
                File.Copy(GetLogFilePath(), GetLogCopyFilePath(), overwrite: true);
        },
        "Failed to copy the log file. Reason: ");

    /// <summary>
    /// Expects the complete file name with prefix and extension; null and empty give false.
    /// </summary>
    public static bool DoesSaveFilenameExist(string? name) => !string.IsNullOrEmpty(name) && File.Exists(GetSaveFolder() + name);

    /// <summary>
    /// Returns a file name without its folder, ready for ReadBytes, or null if there is no game to
    /// continue.
    /// </summary>
    public static string? GetContinueGameFileName()
    {
        string name = GetSaveFileFullName(ContinueName);
        return DoesSaveFilenameExist(name) ? name : null;
    }

    public static bool HasPastGames() => FindFileNames().Exists(name => name.EndsWith(Extension, StringComparison.Ordinal));

    public static string GetSaveNameFromFileName(string fileName) => fileName.Replace(Prefix, "").Replace(Extension, "");

    /// <summary>Games for several players at several machines would have a prefix of their own; there are none.</summary>
#pragma warning disable IDE0060
    public static bool IsSaveFile(string filename, bool forceMultiplayer, bool ignoreFeedback) =>
#pragma warning restore IDE0060
        filename.StartsWith(Prefix, StringComparison.Ordinal)
        && filename.EndsWith(Extension, StringComparison.Ordinal)
        && !(ignoreFeedback && filename.Contains(FeedbackText, StringComparison.Ordinal));

    /// <summary>
    /// If ReadFile throws, the assignment is never reached and the result stays null.
    /// </summary>
    public static byte[]? ReadBytes(string name)
    {
        byte[]? bytes = null;
        Try(() => bytes = ReadFile(GetSaveFolder() + name), "Failed to read game data. Reason: ");
        return bytes;
    }

    /// <summary>
    /// With expandName, "Undo-007" is written to save-Undo-007.dat; without it, the name must
    /// already be complete.
    /// </summary>
    public static bool WriteBytes(string name, byte[] bytes, bool expandName) => TryWrite(expandName ? GetSaveFilePath(name) : GetSaveFolder() + name, bytes);

    public static void DeleteSaveFilename(string name) => Try(() => SafeFile.Delete(GetSaveFolder() + name), "Failed to delete save file. Reason: ");

    /// <summary>Deletes the game to continue with all that belongs to it. Games that are over stay.</summary>
    public static void RemoveContinue(bool forceMultiplayer, bool keepFeedbackFiles)
    {
        Log.Debug("RemoveContinue");
        (FeedbackSaveIndex, PiecePlaces, Deeds) = (0, null, null);

        // Undo copies have the same prefix and extension, so they go too. Each deletion has its
        // own Try: one that fails doesn't stop the others.
        foreach (string name in FindFileNames().Where(name => IsSaveFile(name, forceMultiplayer, keepFeedbackFiles)))
            Try(() => SafeFile.Delete(GetSaveFolder() + name), "Failed to delete continue file. Reason: ");
    }

    /// <summary>
    /// Matches the text anywhere in a name, with case, whatever the prefix or extension. An empty
    /// text would match every file.
    /// </summary>
    public static void RemoveSaveFiles(string text)
    {
        foreach (string path in FindFileNames().Where(name => name.Contains(text, StringComparison.Ordinal)).Select(name => GetSaveFolder() + name))
        {
            Log.Debug($"Deleting file: {path}");
            Try(() => SafeFile.Delete(path), "Failed to delete file. Reason: ");
        }
    }

    public static void RemoveFeedbackFiles() => RemoveSaveFiles(FeedbackText);

    /// <summary>A file that can't hold a game isn't read at all.</summary>
    private static byte[] ReadFile(string path) =>
        new FileInfo(path) is { Exists: true, Length: > SaveFormat.LargestSize } ? throw SaveReader.TooLarge() : SafeFile.Read(path);

    /// <summary>
    /// Both kinds of failure end in false and differ only in what is logged, so the caller must
    /// check the result.
    /// </summary>
    private static bool TryWrite(string path, byte[] bytes)
    {
        try
        {
            SafeFile.Replace(path, bytes);
            return true;
        }
        catch (IOException failure)
        {
            Log.Error($"Failed to create file. Reason: {failure.Message}");
        }
#pragma warning disable CA1031 // The game on the screen goes on.
        catch (Exception failure)
#pragma warning restore CA1031
        {
            Log.Error($"Failed to save for some other reason: {failure.Message}");
        }

        return false;
    }

    /// <summary>
    /// Returns names without their folder, as a finished list, so callers can delete files while
    /// they go through it. A missing folder gives an empty list.
    /// </summary>
    private static List<string> FindFileNames()
    {
        List<string> names = [];
        Try(
            () =>
            {
                if (Directory.Exists(PersistentDataPath))
                    names.AddRange(Directory.EnumerateFiles(PersistentDataPath).Select(path => Path.GetFileName(path)));
            },
            "Failed to list the saved games. Reason: ");
        return names;
    }

    /// <summary>
    /// The caller isn't told of a failure; an action with a result has to hand it out through a
    /// captured variable, as ReadBytes does.
    /// </summary>
    private static void Try(Action action, string failureText)
    {
        try
        {
            action();
        }
#pragma warning disable CA1031 // The game on the screen goes on.
        catch (Exception failure)
#pragma warning restore CA1031
        {
            Log.Error(failureText + failure.Message);
        }
    }

    private static string FindPersistentDataPath()
    {
        // DoNotVerify gives the path even if the folder doesn't exist yet.
        string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        // Without such a folder, the program's own is used. Its trailing separator is cut because
        // GetSaveFolder adds one.
        return data.Length > 0 ? Path.Combine(data, "Emberveil") : Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);
    }
}
