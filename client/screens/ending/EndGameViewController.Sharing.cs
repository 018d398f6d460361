using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The picture for friends: what the screen says, without what can be clicked.
public sealed partial class EndGameViewController
{
    private const string Subject = "Screenshot from Emberveil", Title = "Share Screenshot";
    private const float ResultSeconds = 3;

    /// <summary>Gives way to the picture.</summary>
    public Node ButtonPanel = null!;

    /// <summary>Is seen in the picture only.</summary>
    public SharingHelper ScreenshotPanel = null!;

    public CanvasGroup ShareResultPanel = null!;
    public Label ShareResultLabel = null!;

    /// <summary>Where to find it.</summary>
    public Label ShareNoteLabel = null!;

    private string _sharingText = "";
    private Handle _sharing = Handle.Done;

    public void ShareClicked()
    {
        // The result of the last one may still be read.
        _sharing.Stop();
        Tweens.Kill(ShareResultPanel);
        ScreenshotPanel.Node.SetActive(true);
        _sharing = Start(ShareScreenshot());
    }

    private Routine ShareScreenshot()
    {
        ButtonPanel.SetActive(false);
        ShareResultPanel.Node.SetActive(false);
        yield return null;
        yield return Start(ScreenshotPanel.ShareScreenshotWithText(_sharingText, Subject, Title));

        bool isShared = ScreenshotPanel.ShareSuccess;
        ScreenshotPanel.Node.SetActive(false);
        ButtonPanel.SetActive(true);
        ShareResultLabel.Text = isShared ? "Screenshot shared!" : "Could not share screenshot, please try again.";
        ShareNoteLabel.Text = isShared ? $"It's {ScreenshotPanel.Place} and a caption is on your clipboard, ready for you to post." : $"It couldn't be saved {ScreenshotPanel.Place}.";
        ShareResultPanel.Alpha = 1;
        ShareResultPanel.Node.SetActive(true);
        yield return Wait.Seconds(ResultSeconds);

        yield return ShareResultPanel.FadeTo(0, GameConstants.FadeDuration);
        ShareResultPanel.Node.SetActive(false);
    }
}
