using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Phones keep the game's pictures and sounds in a file of their own, which their shop delivers. On the desktop everything lies beside the program.
public sealed partial class SplashScreenViewController
{
    public Node? DownloadPanel;
    public Node? DownloadRetryButton;

    private bool enableBackButtonToQuit;

    public Routine DownloadOBB()
    {
        yield return null;
        Log.Debug("DownloadOBB starting");
        DownloadPanel?.SetActive(true);
        DownloadRetryButton?.SetActive(false);
        VersionLabel.SetActive(true);
        yield return Start(FetchGooglePlayFile());
    }

    public void RetryDownload() => Start(DownloadOBB());

    public Routine TryLoadingScene()
    {
        Log.Debug("TryLoadingScene");

        while (true)
        {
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

            foreach (string file in Directory.EnumerateFiles(path, $"main.*.{CurrentBundleVersion.bundleIdentifier}.obb").Where(file => !file.EndsWith(currentFile, StringComparison.Ordinal)))
            {
                Log.Debug("Deleting old OBB file " + file);
                File.Delete(file);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Error deleting old OBB files! " + error.Message);
        }
    }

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
