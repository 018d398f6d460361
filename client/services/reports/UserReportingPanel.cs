/*
 * Leads a problem report from the picture of the screen to its delivery. CreateUserReport asks for
 * the picture, FinishReport builds the report from it, SubmitUserReport checks and sends it, and
 * HandleSent either closes it or keeps it for another try. CurrentUserReport and two flags hold
 * the progress; State is worked out from them, and Step shows or hides the form and popups
 * accordingly. In silent mode FinishReport submits at once.
 */
using System.Globalization;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The form for a problem report. What the player has written stays until the report has arrived, or until he gives it up himself.</summary>
public partial class UserReportingPanel : Component, IStep
{
    /// <summary>
    /// Fill writes under these names, and ComposeEmail finds the description by its own.
    /// </summary>
    public const string DescriptionField = "Description", CategoryField = "Category", SentEmailField = "Sent Email";

    /// <summary>
    /// Least numbers of characters, counted after trimming.
    /// </summary>
    private const int SummaryLength = 10, DescriptionLength = 50;
    private const int LargestScreenshot = 2048, LargestThumbnail = 512;
    private const float ErrorSeconds = 5;

    // Set by the builder.
    public TextField SummaryInput = null!, DescriptionInput = null!;
    public DropDown? CategoryDropdown;
    public Image? ThumbnailViewer;
    public Node UserReportForm = null!, SubmittingPopup = null!, ErrorPopup = null!, SentPopup = null!;
    public Label ProgressText = null!, ErrorText = null!, SentText = null!;
    public Button? UserReportButton;
    public bool ShouldCaptureScreenshot = true;
    public bool IsHotkeyEnabled = true;

    /// <summary>Sends without showing the form.</summary>
    public bool IsInSilentMode;

    /// <summary>Without one there is no mail.</summary>
    public string SupportAddress = "";

    private bool _isCreatingUserReport, _isSubmitting, _isShowingError;

    public event Action? UserReportSubmitting;
    public event Action? UserReportCancelled;

    public IUserReportingService Service { get; set; } = new LocalReportingService();
    public UserReport? CurrentUserReport { get; private set; }

    /// <summary>
    /// Worked out anew at each call, so it can't disagree with the report and flags. In silent mode
    /// a finished report counts as Idle, which keeps the form and the submitting popup hidden.
    /// </summary>
    public ReportFormState State => CurrentUserReport switch
    {
        null => _isCreatingUserReport ? ReportFormState.CreatingUserReport : ReportFormState.Idle,
        _ when IsInSilentMode => ReportFormState.Idle,
        _ => _isSubmitting ? ReportFormState.SubmittingForm : ReportFormState.ShowingForm,
    };

    /// <summary>Begins with the picture of the screen as the player sees it, before the form covers it.</summary>
    public void CreateUserReport()
    {
        if (_isCreatingUserReport || CurrentUserReport != null)
            return;

        // Set before the capture, because FinishReport clears it and might be called at once.
        _isCreatingUserReport = true;
        Screen.Capture(FinishReport);
    }

    /// <param name="sendEmail">A mail with the same text is prepared when the report has arrived.</param>
    public void SubmitUserReport(bool sendEmail)
    {
        if (_isSubmitting || CurrentUserReport is not { } report)
            return;

        string summary = SummaryInput.Text.Trim(), description = DescriptionInput.Text.Trim();

        // Silent mode has no form in which the player could lengthen the texts, so they aren't
        // checked.
        if (!IsInSilentMode && !IsLongEnough(summary, description))
            return;

        // Must come before Send: LocalReportingService answers before it returns, and HandleSent
        // clears the flag. Set afterwards, it would stay on and block the next submission.
        _isSubmitting = true;
        Fill(report, summary, description, sendEmail);
        // Handlers find CurrentUserReport filled in, but not yet sent.
        RaiseUserReportSubmitting();
        Service.Send(report, ShowProgress, isSent => HandleSent(report, isSent, sendEmail));
    }

    /// <summary>Bound to the form's button: the player gives it up.</summary>
    public void CancelUserReport()
    {
        ClearForm();
        PutAside();
    }

    /// <summary>Not now: what was written waits for the next report.</summary>
    public void PutAside()
    {
        // Without a report State is no longer ShowingForm, so the next step hides the form.
        // Pictures and attachments are dropped with it; only the texts in the input fields remain.
        CurrentUserReport = null;
        RaiseUserReportCancelled();
    }

    public void ClearForm() => (SummaryInput.Text, DescriptionInput.Text) = ("", "");

    public bool IsSubmitting() => _isSubmitting;

    public void ShowError(string text)
    {
        ErrorText.Text = text;
        // The popup itself follows in Step, which reads this flag.
        _isShowingError = true;
        Schedule(nameof(ClearErrorImmediate), ErrorSeconds, ClearErrorImmediate);
    }

    public void ClearErrorImmediate() => _isShowingError = false;

    /// <summary>Whole, in the middle of its place.</summary>
    public void SetThumbnail(UserReport report)
    {
        if (ThumbnailViewer == null)
            return;

        ThumbnailViewer.Enabled = report.Thumbnail.Length > 0;

        if (!ThumbnailViewer.Enabled)
            return;

        // Each has an address of its own: an old picture may still be drawn.
        string address = "reports/" + report.Identifier;
        // Not disposed here, since the drawing function below holds the picture and may run after
        // this method has returned.
        var picture = SKImage.FromEncodedData(Convert.FromBase64String(report.Thumbnail));
        Assets.AddPicture(address, new(picture.Width, picture.Height), canvas => canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear)), PictureKind.Picture);
        ThumbnailViewer.Sprite = Assets.Sprite(address);
    }

    void IStep.Step()
    {
        // The two modifiers may be held, but B must go down in this very step, so holding it
        // doesn't ask again and again.
        if (IsHotkeyEnabled && Keys.IsDown(Key.LeftShift) && Keys.IsDown(Key.LeftAlt) && Keys.WentDown(Key.B))
            CreateUserReport();

        // Read after the hotkey, so that a report begun just now already disables the button in
        // this step.
        var state = State;
        UserReportButton?.Interactable = state == ReportFormState.Idle;
        UserReportForm.SetActive(state == ReportFormState.ShowingForm);
        SubmittingPopup.SetActive(state == ReportFormState.SubmittingForm);
        ErrorPopup.SetActive(_isShowingError);
    }

    protected virtual void RaiseUserReportSubmitting() => UserReportSubmitting?.Invoke();

    protected virtual void RaiseUserReportCancelled() => UserReportCancelled?.Invoke();

    /// <summary>
    /// Receives the captured screen. The report becomes CurrentUserReport only when its attachments
    /// are complete, so the form never shows a half-made one; and it must be set before
    /// SubmitUserReport, which returns without it.
    /// </summary>
    private void FinishReport(SKBitmap screen)
    {
        var report = Service.CreateReport();

        if (report.ProjectIdentifier.Length == 0)
            Log.Warning("The service for problem reports is not configured.");

        if (ShouldCaptureScreenshot)
            report.Screenshots.Add(Encode(screen, LargestScreenshot));

        report.Thumbnail = Convert.ToBase64String(Encode(screen, LargestThumbnail));
        Attach(report);
        // Platform "Linux" and version "1.2" become "Linux.1.2"; if the service gave neither, it
        // is "Unknown.0.0".
        report.Dimensions.Add(("Platform.Version", $"{FindMetadata(report, "Platform", "Unknown")}.{FindMetadata(report, "Version", "0.0")}"));
        (CurrentUserReport, _isCreatingUserReport) = (report, false);
        SetThumbnail(report);

        if (IsInSilentMode)
            SubmitUserReport(sendEmail: false);
    }

    private static string FindMetadata(UserReport report, string name, string missing) =>
        report.DeviceMetadata.Where(pair => pair.Name == name).Select(static pair => pair.Value).FirstOrDefault(missing);

    /// <summary>
    /// Gives a PNG whose longer side is at most the given size, with the proportions kept.
    /// </summary>
    private static byte[] Encode(SKBitmap screen, int largest)
    {
        // 4096 x 2160 with a limit of 2048 gives 0.5, hence 2048 x 1080. The limit of 1 keeps
        // small screens from being enlarged.
        float scale = Math.Min(1, largest / (float)Math.Max(screen.Width, screen.Height));
        // Stays null if nothing has to shrink; the screen is then encoded as it is, and it isn't
        // disposed here.
        using var small = scale < 1
            ? screen.Resize(new SKImageInfo((int)(screen.Width * scale), (int)(screen.Height * scale)), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))
            : null;
        using var file = (small ?? screen).Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    private bool IsLongEnough(string summary, string description)
    {
        // One complaint at a time, the summary first: 9 characters there are too few, 10 are
        // enough. A null input means that both texts pass.
        var (input, error) = summary.Length < SummaryLength
            ? (SummaryInput, $"Please include a short summary of your feedback (at least {SummaryLength} characters).")
            : description.Length < DescriptionLength ? (DescriptionInput, $"Please include a detailed description (at least {DescriptionLength} characters).") : (null, "");

        if (input == null)
            return true;

        input.FocusAtEnd();
        ShowError(error);
        return false;
    }

    /// <summary>Anew each time: a report that couldn't be sent may have been changed since.</summary>
    private void Fill(UserReport report, string summary, string description, bool sendEmail)
    {
        report.Summary = summary;
        report.Fields.Clear();
        // Removes only what this method adds below, so that "Platform.Version" from FinishReport
        // survives a second try.
        report.Dimensions.RemoveAll(static pair => pair.Name is CategoryField or SentEmailField);

        // Without a drop-down, or with an empty one, there is no option to read, and the report
        // goes without a category.
        if (CategoryDropdown is { Options.Count: > 0 } categories)
        {
            var category = (CategoryField, categories.Options[categories.Value].Text);
            report.Dimensions.Add(category);
            report.Fields.Add(category);
        }

        // Only "maybe", because the mail is merely opened for the player, who may never send it.
        var mail = (SentEmailField, sendEmail ? "maybe" : "no");
        report.Fields.AddRange([(DescriptionField, description), mail]);
        report.Dimensions.Add(mail);
    }

    /// <summary>
    /// A share of 0.25 reads "25.00%", with a point in any language.
    /// </summary>
    private void ShowProgress(float share) => ProgressText.Text = (share * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%";

    private void HandleSent(UserReport report, bool isSent, bool sendEmail)
    {
        // Cleared in either case. After a failure the report and texts are still there, so State
        // returns to ShowingForm and the player can submit again.
        _isSubmitting = false;

        if (!isSent)
        {
            ShowError("The feedback could not be sent. Please try again later.");
            return;
        }

        // Makes room for the next report, as CreateUserReport refuses while there is one. The code
        // below uses the parameter instead.
        CurrentUserReport = null;
        ClearForm();
        SentText.Text = $"Thank you! Your report is in the folder \"{report.Identifier}\" in {Service.Destination}.";
        SentPopup.SetActive(!IsInSilentMode);

        if (sendEmail)
            ComposeEmail(report);
    }
}
