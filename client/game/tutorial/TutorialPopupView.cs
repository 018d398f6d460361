using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One popup of the tutorial: the narrator and what he says.</summary>
public class TutorialPopupView : Component
{
    private const float FadeDuration = 0.3f, AnswerDuration = 4;

    /// <summary>A popup that follows a clicked one so soon comes without flicker.</summary>
    private const float ShortestPause = 0.1f;

    // Set by the builder.
    public Label Label = null!;
    public Image TeacherImage = null!;

    /// <summary>Holds "Narrator" with each mood.</summary>
    public Atlas? TeacherAtlas;
    public Button NextButton = null!;

    /// <summary>In the place of the button, for those who try something else.</summary>
    public Label AnswerLabel = null!;
    public CanvasGroup CanvasGroup = null!;

    private bool _shouldBeShown;
    private Handle _nod = Handle.Done;
    private float _lastHideTime = float.MinValue;

    public Rect RectTransform => Node.Rect!;

    /// <summary>What it says now; none from the moment in which it was closed or cleared.</summary>
    public TutorialPopup? Popup { get; private set; }

    public void Configure(TutorialPopup popup)
    {
        Popup = popup;
        Label.Text = popup.Text;
        NextButton.Node.SetActive(popup.HoldsGame);
        NextButton.GetLabel().Text = popup.IsLastGuided ? "Play On" : "Next";
        ClearAnswer();

        if (popup.Sprite is { } mood)
            TeacherImage.Sprite = TeacherAtlas?["Narrator" + mood];
    }

    /// <summary>Nothing waits for it any more.</summary>
    public void Close()
    {
        Popup?.HasBeenClosed = true;
        Popup = null;
    }

    public void Show(bool animated)
    {
        Node.SetActive(true);
        _shouldBeShown = true;
        Tweens.Kill(CanvasGroup);
        bool fades = animated && Clock.Now - _lastHideTime >= ShortestPause;
        CanvasGroup.Alpha = fades ? 0 : 1;

        if (fades)
            CanvasGroup.FadeTo(1, FadeDuration);
    }

    public void Hide(bool animated)
    {
        if (_shouldBeShown)
            _lastHideTime = Clock.Now;

        _shouldBeShown = false;
        Tweens.Kill(CanvasGroup);

        if (animated && Node.IsActiveInScene)
            CanvasGroup.FadeTo(0, FadeDuration).Then(HideCompletely);
        else
            HideCompletely();
    }

    /// <summary>Draws the eye to what has to be done first.</summary>
    public void AnswerWrongClick()
    {
        if (_nod.IsDone)
            _nod = (NextButton.Node.IsActive ? NextButton.Node : Node).PunchScale(NextButton.Node.IsActive ? 0.15f : 0.05f, 0.4f);

        if (NextButton.Node.IsActive)
            return;

        AnswerLabel.Text = "Not there.\nFollow the light.";
        Schedule(nameof(ClearAnswer), AnswerDuration, ClearAnswer);
    }

    /// <summary>Also when the player has found what is meant.</summary>
    internal void ClearAnswer() => AnswerLabel.Text = "";

    private void HideCompletely()
    {
        if (!_shouldBeShown)
            Node.SetActive(false);
    }
}
