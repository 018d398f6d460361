/*
 * Collects the files for a new report and prepares the mail once it has been sent. FinishReport
 * calls Attach before the form appears, and HandleSent calls ComposeEmail after success. A saved
 * game or log that can't be read is noted in the log and left out, so the report still comes about
 * with the rest.
 */
using System.Text;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What goes with the report, and the mail about it.
public partial class UserReportingPanel
{
    /// <summary>
    /// The game in progress comes on top of these, which makes 21 saved games at most.
    /// </summary>
    private const int MostUndoFiles = 20;

    /// <summary>Longer links are cut off by some systems, or don't open at all.</summary>
    private const int LongestMail = 1500;

    private static readonly string Line = new('-', 25);

    /// <summary>The game in progress with its last steps, or else the last one that was finished; and what was logged.</summary>
    private static void Attach(UserReport report)
    {
        if (GameSerializer.GetContinueGameFileName() is { } continueFile)
        {
            // Sorted by index, the newest steps are at the end: of steps 1 to 25, 6 to 25 go
            // along, oldest first, after the game itself.
            foreach (string name in (string[])[continueFile, .. GameSerializer.GetUndoFiles().OrderBy(GameSerializer.GetUndoFileIndex).TakeLast(MostUndoFiles)])
                AddSaveGameAttachment(report, name);
        }
        else
            AttachFile(report, FindLastEnding(), "application/octet-stream");

        if (!LogRecorder.IsRecording())
            return;

        report.Attachments.Add(new("PlayerLog.txt", "PlayerLog.txt", "text/plain", Encoding.UTF8.GetBytes(LogRecorder.GetPlayerLogText())));
        AttachFile(report, GameSerializer.GetLogFilePath(), "application/text");
    }

    /// <summary>
    /// The folder is checked first because listing a missing one throws. Without any match MaxBy
    /// gives null, which AttachFile passes over.
    /// </summary>
    private static string? FindLastEnding() => Directory.Exists(GameSerializer.PersistentDataPath)
        ? Directory.EnumerateFiles(GameSerializer.PersistentDataPath, "EndGame-*.dat").MaxBy(File.GetLastWriteTimeUtc)
        : null;

    private static void AddSaveGameAttachment(UserReport report, string name)
    {
        Log.Debug("AddSaveGameAttachment " + name);

        if (GameSerializer.ReadBytes(name) is not { } bytes)
        {
            Log.Warning("Could not read save game!");
            return;
        }

        Log.Debug($"Save game is {bytes.Length} bytes");
        report.Attachments.Add(new(name, name, "application/octet-stream", bytes));
    }

    /// <summary>Whoever writes the log may go on meanwhile.</summary>
    private static void AttachFile(UserReport report, string? path, string contentType)
    {
        // Also ends here for a null path, for which File.Exists is false.
        if (!File.Exists(path))
            return;

        try
        {
            // Sharing for writing and deleting is needed on Windows, where a file that another
            // handle is writing to could not be opened otherwise.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            // The length is taken once, so lines appended later are not read. If the file shrinks
            // meanwhile, ReadExactly throws an EndOfStreamException, which is an IOException and
            // is caught below.
            byte[] bytes = new byte[file.Length];
            file.ReadExactly(bytes);

            if (bytes.Length > 0)
                report.Attachments.Add(new(Path.GetFileName(path), Path.GetFileName(path), contentType, bytes));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Exception attaching file: {path} {error}");
        }
    }

    /// <summary>Opens in the player's own mail program; nothing is sent by itself.</summary>
    private void ComposeEmail(UserReport report)
    {
        if (SupportAddress.Length == 0)
            return;

        string description = report.Fields.Find(static field => field.Name == DescriptionField).Value;
        // The description comes first, so that a cut takes the system information and diagnostics
        // before it.
        string body = string.Join('\n', description, "", Line, BuildInfo.GetSystemInformationText(true), Line, "Diagnostics: " + report.Identifier);
        // Cut before escaping, since a cut afterwards could split a sequence such as %20.
        string text = body.Length > LongestMail ? body[..LongestMail] : body;
        Screen.OpenLink($"mailto:{SupportAddress}?subject={Uri.EscapeDataString("Emberveil Feedback - " + report.Summary)}&body={Uri.EscapeDataString(text)}");
    }
}
