/*
 * Checks what a tester has typed and shows the first thing that is missing. The builder fills the
 * public fields before the component is used; from then on the events of the subject field start
 * the search. Each time the form is enabled, it fetches the remembered name and resets the message
 * and the search flag. Sending asks for a problem first, and only without one does it change the
 * texts and lock the button.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The form that testers had before <see cref="UserReportingPanel"/>. It still says what is missing, but sends nothing, and no screen opens it.</summary>
public class FeedbackPanel : Component
{
    public const string TrelloUserNameKey = "TrelloUserName";

    // Set by the builder.
    public TextField SubjectInputField = null!, BodyInputField = null!, TrelloNameInputField = null!;
    public Toggle? BugCheckbox, FeatureCheckbox;
    public Label StatusLabel = null!, SendButtonLabel = null!;
    public Label? TitleLabel;
    public Button SendButton = null!, ViewCardButton = null!, CloseButton = null!;
    public Node? SearchResultParent;
    public Template<FeedbackSearchResult>? SearchResultPrefab;
    public bool ShouldCaptureScreenshot;
    public CanvasGroup[] CanvasGroupsToHideForScreenshot = [];

    /// <summary>A name that nobody may use, and another form of it that stands for the real one.</summary>
    public string ReservedName = "", ReservedForm = "";

    private readonly string _cardURL = "";
    /// <summary>
    /// Set by the first search and cleared only when the form is enabled again; until then further
    /// searches end at once.
    /// </summary>
    private bool _searching;

    public void SetStatus(string text, bool error) => (StatusLabel.Text, StatusLabel.Color) = (text, error ? new(1, 0, 0) : Color.Black);

    public void Send()
    {
        SetStatus("", error: false);

        // The pattern matches only if there is a value. Null means that nothing is missing, and
        // the method goes on below.
        if (FindProblem() is var (problem, field))
        {
            SetStatus(problem, error: true);
            field.Focus();
            return;
        }

        SetStatus("Sending...", error: false);
        SendButtonLabel.Text = "Sending...";
        SendButton.Interactable = false;
    }

    public void ViewCard() => Screen.OpenLink(_cardURL);

    protected override void OnCreated()
    {
        SubjectInputField.Submitted += () => Start(Search());
        // A space at the end means that a word has just been finished, so the search doesn't start
        // at every letter.
        SubjectInputField.Changed += text =>
        {
            if (text.EndsWith(' '))
                Start(Search());
        };
    }

    protected override void OnEnabled()
    {
        // If no name is remembered, the text that the field already has stays.
        TrelloNameInputField.Text = TypedPreferences.GetString(TrelloUserNameKey, TrelloNameInputField.Text);
        SetStatus("", error: false);
        ViewCardButton.Interactable = CloseButton.Interactable = _searching = false;
    }

    /// <summary>Once for each time that the form is shown. There is nothing to search in.</summary>
    private Routine Search()
    {
        if (_searching)
            yield break;

        _searching = true;
        yield return null;
    }

    private (string Problem, TextField Field)? FindProblem()
    {
        // The order decides which problem is told: name, subject, details. The name counts only
        // while its field is live; otherwise it is neither checked nor remembered.
        if (TrelloNameInputField.IsLive && FindNameProblem() is { } problem)
            return (problem, TrelloNameInputField);

        // Only a length of zero counts as missing: unlike the name, these two texts are not
        // trimmed.
        if (SubjectInputField.Text.Length == 0)
            return ("Subject is required.", SubjectInputField);

        return BodyInputField.Text.Length == 0 ? ("Details are required.", BodyInputField) : null;
    }

    private string? FindNameProblem()
    {
        string name = TrelloNameInputField.Text.Trim().Replace("@", "", StringComparison.Ordinal);
        // Stored before the checks, so even an empty or refused name is remembered, and in the
        // form that was typed.
        TypedPreferences.SetString(TrelloUserNameKey, name);

        if (name.Length == 0)
            return "Trello name is required.";

        if (name == ReservedName)
        {
            TrelloNameInputField.Text = "";
            return "Please use your own name.";
        }

        TrelloNameInputField.Text = name == ReservedForm ? ReservedName : name;
        return null;
    }
}
