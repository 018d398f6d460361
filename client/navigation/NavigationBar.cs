/*
 * Keeps a screen's title and right button settings in fields and copies them to the controls once
 * those are assigned. The setters store their values first, so they may be called before the
 * builder has set the label and button: OnStarted applies the stored values again. Clicks on the
 * right button arrive through RightButtonClicked_Internal and leave as the event.
 */
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>The title bar of a screen.</summary>
public sealed class NavigationBar : Component
{
    public Button? BackButton;
    public Label? TitleLabel;
    public Button? RightButton;
    public Label? RightButtonLabel;
    public string Title = "";
    public bool ShowRightButton;
    public string RightButtonTitle = "";

    public event Action? RightButtonClicked;

    /// <summary>An empty text keeps the title.</summary>
    public void SetTitle(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;

        Title = text;

        if (TitleLabel != null)
            TitleLabel.Text = text;
    }

    public void SetRightButtonVisible(bool show, string title)
    {
        (ShowRightButton, RightButtonTitle) = (show, title);

        if (RightButton == null)
            return;

        if (RightButtonLabel != null)
            RightButtonLabel.Text = title;

        RightButton.Node.SetActive(show);
    }

    /// <summary>The builder binds it to the right button.</summary>
    public void RightButtonClicked_Internal() => RightButtonClicked?.Invoke();

    protected override void OnStarted()
    {
        SetTitle(Title);
        SetRightButtonVisible(ShowRightButton, RightButtonTitle);
    }
}
