/*
 * Writes a report as plain files into a folder named after its identifier: screenshots, then
 * attachments, then report.json as the table of contents. Send does all of it before it returns,
 * so both callbacks run inside the call. A caller must have its own state ready beforehand.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lays each report into a folder of its own beside the saved games, from where the player can hand it on.</summary>
public sealed class LocalReportingService : IUserReportingService
{
    /// <summary>
    /// The relaxed encoder leaves letters such as ä readable instead of escaping them.
    /// </summary>
    private static readonly JsonSerializerOptions Layout = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string Destination => Path.Combine(GameSerializer.PersistentDataPath, "reports");

    /// <summary>
    /// The identifier becomes the folder's name, hence hyphens in the time, since Windows allows no
    /// colons there. The panel looks up "Platform" and "Version" by these names.
    /// </summary>
    public UserReport CreateReport() => new()
    {
        Identifier = DateTime.Now.ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture),
        ProjectIdentifier = CurrentBundleVersion.bundleIdentifier,
        DeviceMetadata =
        {
            ("Platform", RuntimeInformation.OSDescription),
            ("Version", CurrentBundleVersion.version),
        },
    };

    public void Send(UserReport report, Action<float> progress, Action<bool> completed)
    {
        string folder = Path.Combine(Destination, report.Identifier);

        try
        {
            foreach (var (i, picture) in report.Screenshots.Index())
                SafeFile.Replace(Path.Combine(folder, $"screenshot-{i + 1}.png"), picture);

            foreach (var (i, attachment) in report.Attachments.Index())
            {
                // Drops any folder in the name, so that the file lands directly beside
                // report.json.
                SafeFile.Replace(Path.Combine(folder, Path.GetFileName(attachment.FileName)), attachment.Data);
                // The extra one stands for report.json: three attachments give 0.25, 0.5 and 0.75,
                // and 1 follows at the end. Screenshots don't count.
                progress((i + 1f) / (report.Attachments.Count + 1));
            }

            // Last: a folder with it is complete.
            SafeFile.Replace(Path.Combine(folder, "report.json"), JsonSerializer.SerializeToUtf8Bytes(Describe(report), Layout));
            progress(1);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The problem report can't be written. " + error.Message);
            completed(false);
            return;
        }

        // Outside the try, so that an IOException from the callback isn't taken for a failed
        // report and answered a second time.
        completed(true);
    }

    /// <summary>
    /// Attachments are listed with their length only, as their bytes lie beside it as files.
    /// </summary>
    private static object Describe(UserReport report) => new
    {
        report.Identifier,
        report.ProjectIdentifier,
        report.Summary,
        Fields = ToPairs(report.Fields),
        Dimensions = ToPairs(report.Dimensions),
        DeviceMetadata = ToPairs(report.DeviceMetadata),
        Attachments = report.Attachments.Select(static attachment => new { attachment.Name, attachment.FileName, attachment.ContentType, attachment.Data.Length }),
    };

    /// <summary>
    /// The serializer skips fields by default, and a tuple has nothing else; the anonymous objects
    /// turn them into properties.
    /// </summary>
    private static IEnumerable<object> ToPairs(List<(string Name, string Value)> pairs) => pairs.Select(static pair => new { pair.Name, pair.Value });
}
