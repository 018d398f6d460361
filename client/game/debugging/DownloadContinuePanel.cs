using System.Net.Http;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Goes on with a saved game that lies on a server, such as that of a player who has reported a problem. Nothing starts it yet.</summary>
public class DownloadContinuePanel : Component
{
    public const string DebugContinueURLKey = "DebugContinueURL", DebugReplayKey = "DebugReplay";

    private static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = SaveFormat.LargestSize };

    // Set by the builder.
    public TextField DebugURLInputField = null!;
    public Label DebugErrorLabel = null!;
    public DropDown? DebugFileDropdown;
    public Toggle ReplayToggle = null!;

    public void DebugContinueFromURLPressed()
    {
    }

    /// <summary>The player's own game stays until the other one is known to be sound.</summary>
    public Routine DebugDownloadFile(string url, string fileName)
    {
        DebugErrorLabel.Text = $"Downloading {fileName}...";
        var download = Task.Run(() => Client.GetByteArrayAsync(new Uri(url)));

        while (!download.IsCompleted)
            yield return null;

        if (!download.IsCompletedSuccessfully)
        {
            DebugErrorLabel.Text = "Could not download file: " + (download.Exception?.InnerException?.Message ?? "The server doesn't answer.");
            yield break;
        }

        if (!GameSerializer.TakeOverContinue(fileName, download.Result))
        {
            DebugErrorLabel.Text = "Could not load game file. Please report a feedback which will include the error.";
            yield break;
        }

        TypedPreferences.SetString(DebugContinueURLKey, url);
        TypedPreferences.SetBool(DebugReplayKey, ReplayToggle.IsOn);
        TypedPreferences.Save();
        MenuController.PushViewController(AppScreens.Loading);
    }

    protected override void OnStarted()
    {
        DebugURLInputField.Text = TypedPreferences.GetString(DebugContinueURLKey);
        ReplayToggle.IsOn = TypedPreferences.GetBool(DebugReplayKey);
    }
}
