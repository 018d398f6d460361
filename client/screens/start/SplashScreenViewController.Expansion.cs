/*
 * Handles the case that the main menu can't be loaded on Android because its data has yet to
 * arrive. DownloadOBB shows the download panel and leads to TryLoadingScene, which keeps trying to
 * open the menu; DownloadFile reaches the same loop after fetching a file by itself. The fields
 * remoteFile and enableBackButtonToQuit are read in every step, for the progress text and for
 * leaving the program.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Phones keep the game's pictures and sounds in a file of their own, which their shop delivers. On the desktop everything lies beside the program.
public sealed partial class SplashScreenViewController
{
    public Node? DownloadPanel;
    public Node? DownloadRetryButton;

    private const long Megabyte = 1_048_576;

    private bool enableBackButtonToQuit;
    private RemoteFile? remoteFile;

    public Routine DownloadOBB()
    {
        yield return null;
        Log.Debug("DownloadOBB starting");
        DownloadPanel?.SetActive(true);
        // Hidden again here because RetryDownload comes back through this routine.
        DownloadRetryButton?.SetActive(false);
        VersionLabel.SetActive(true);
        yield return Start(FetchGooglePlayFile());
    }

    public void RetryDownload() => Start(DownloadOBB());

    /// <summary>For the same file from a server of our own. Nobody needs it as long as the shops deliver.</summary>
    public Routine DownloadFile(string URL, string localPath)
    {
        remoteFile = new(URL, localPath);
        yield return Start(remoteFile.Download());

        if (remoteFile.IsComplete)
        {
            TriggerCheckForDataFiles();
            yield return Start(TryLoadingScene());
            yield break;
        }

        StatusLabel.Text = remoteFile.LastError is { } error
            ? "Could not download data. Make sure you're connected to the Internet.\nTechnical details: " + error
            : $"Download stopped at {MathF.Round(remoteFile.Progress * 100)}%. Press Retry to resume.";
        DownloadRetryButton?.SetActive(true);
        // Step writes the progress text as long as a file with a progress between 0 and 1 is set.
        // Without this, a download stopped at 40% would have its message overwritten at once.
        remoteFile = null;
    }

    public Routine TryLoadingScene()
    {
        Log.Debug("TryLoadingScene");

        while (true)
        {
            // The download isn't allowed here, or a failed try would start another download and
            // another loop inside this one.
            yield return Start(LoadInitialScene(allowDownloadOBB: false));
            yield return Wait.Seconds(0.5f);
        }
    }

    /// <summary>Those of older versions.</summary>
    public static void DeleteOldOBBFiles(string path, string currentFile)
    {
        try
        {
            Log.Debug("Current file is " + currentFile);

            // The paths found include the folder, so the current file is recognized by its ending
            // and may be given as a bare name.
            foreach (string file in Directory.EnumerateFiles(path, $"main.*.{CurrentBundleVersion.bundleIdentifier}.obb").Where(file => !file.EndsWith(currentFile, StringComparison.Ordinal)))
            {
                Log.Debug("Deleting old OBB file " + file);
                File.Delete(file);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The first file that can't be deleted ends the sweep; the rest stay, and the caller
            // goes on.
            Log.Error("Error deleting old OBB files! " + error.Message);
        }
    }

    /// <summary>
    /// The size is divided as a whole number, which drops the fraction: 157,286,400 bytes are 150
    /// MB, and a progress of 0.5 gives "75 of 150 MB (50% complete)".
    /// </summary>
    internal static string GetProgressText(float progress, long size) =>
        $"Downloading, {MathF.Round(progress * (size / Megabyte))} of {size / Megabyte} MB ({MathF.Round(progress * 100)}% complete)";

    private Routine FetchGooglePlayFile()
    {
        Log.Debug("FetchGooglePlayFile start");
        StatusLabel.Text = "Downloading data from Google Play, please wait...";
        yield return null;
        TriggerCheckForDataFiles();
        yield return Start(TryLoadingScene());
    }

    private void TriggerCheckForDataFiles()
    {
        Log.Debug("TriggerCheckForDataFiles");
        StatusLabel.Text = "Download complete! Please wait a moment. If the game does not start, press the Back button and then re-launch the game.";
        enableBackButtonToQuit = true;
        StartDummyActivity();
    }

    private static void StartDummyActivity() => Log.Error("Exception occurred while attempting to start DummyActivity - is the AndroidManifest.xml incorrect?");
}
