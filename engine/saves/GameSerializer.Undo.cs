using System.Globalization;

namespace Quillmarsh.Emberveil.Engine.Model;

// Numbered copies of the game to continue; undo goes back to the newest.
public static partial class GameSerializer
{
    private const string UndoText = "Undo";

    public static List<string> GetUndoFiles() => [.. FindFileNames().Where(name => name.Contains(UndoText, StringComparison.Ordinal))];

    public static void RemoveUndoFiles() => RemoveSaveFiles(UndoText);

    public static int GetUndoFileIndex(string name)
    {
        string digits = name.Replace(UndoText, "").Replace(Prefix, "").Replace(Extension, "").Replace("-", "");

        if (int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int index))
            return index;

        Log.Error($"Could not get undo file index from name: {name} str:{digits}");
        return -1;
    }

    /// <summary>By number: as texts, 1000 would come before 999.</summary>
    public static string? GetLastUndoFileName() => GetUndoFiles().MaxBy(GetUndoFileIndex);

    public static void CopyNextUndoFile()
    {
        int index = GetLastUndoFileName() is { } last ? GetUndoFileIndex(last) + 1 : 0;
        string name = $"{UndoText}-{index:000}";

        if (GetContinueGameFileName() is not { } continueFile || ReadBytes(continueFile) is not { } bytes)
            return;

        if (!WriteBytes(name, bytes, expandName: true))
            Log.Error($"Failed to write undo file to {name}");
    }

    /// <summary>Call it before a game is continued. One that ended in the middle of an answer left a copy of the same position: an undo to it would change nothing.</summary>
    public static void RemoveRepeatedUndoFile()
    {
        if (GetContinueGameFileName() is { } continueFile
            && GetLastUndoFileName() is { } copy
            && ReadBytes(continueFile) is { } position
            && ReadBytes(copy) is { } copied
            && position.AsSpan().SequenceEqual(copied))
            DeleteSaveFilename(copy);
    }
}
