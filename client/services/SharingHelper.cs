using System.Globalization;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Takes a picture of the screen to show to others: it goes onto the desktop, and some words for it into the clipboard.</summary>
public sealed class SharingHelper : Component
{
    public const string ScreenshotName = "screenshot.jpg";

    private const int Quality = 92;

    private static readonly string HomeFolder = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    /// <summary>On machines without a desktop the player's own folder takes its place.</summary>
    public string DesktopFolder = Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory) is { Length: > 0 } desktop ? desktop : HomeFolder;

    /// <summary>For the player: where the picture lies.</summary>
    public string Place => DesktopFolder == HomeFolder ? "in your home folder" : "on your desktop";

    public bool ScreenshotSuccess { get; private set; }
    public bool ShareSuccess { get; private set; }

    private static string CacheFolder => Path.Combine(GameSerializer.PersistentDataPath, "cache");

    /// <summary>Whoever has waited for it finds out by the two flags how it went.</summary>
    public Routine ShareScreenshotWithText(string text, string subject, string title)
    {
        (ScreenshotSuccess, ShareSuccess) = (false, false);
        string path = Path.Combine(CacheFolder, ScreenshotName);
        yield return Screen.Capture(picture => ScreenshotSuccess = TrySave(picture, path));

        Screen.ClipboardText = text;
        Log.Debug($"Share Text: {text} Subject: {subject} Title: {title}");

        if (ScreenshotSuccess && DesktopFolder.Length > 0)
            ShareSuccess = TryCopy(path, Path.Combine(DesktopFolder, FindName(DateTime.Now)));
    }

    /// <summary>Reads well and is a name on every system.</summary>
    internal static string FindName(DateTime time) => string.Create(CultureInfo.InvariantCulture, $"Emberveil Screenshot {time:yyyy-MM-dd} at {time:h.mm.ss tt}.jpg");

    private static bool TrySave(SKBitmap picture, string path)
    {
        try
        {
            using var file = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
            SafeFile.Replace(path, file.AsSpan());
            Log.Debug($"Screenshot ({path}) saved!");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Could not save screenshot to " + path);
            Log.Error(error.ToString());
            return false;
        }
    }

    private static bool TryCopy(string path, string target)
    {
        try
        {
            File.Copy(path, target, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error.ToString());
            return false;
        }
    }
}
