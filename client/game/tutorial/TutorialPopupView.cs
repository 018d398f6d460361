using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One popup of the tutorial: the narrator and what he says.</summary>
public class TutorialPopupView : Component
{
    private const float FadeDuration = 0.3f;

    /// <summary>A popup that follows a clicked one so soon comes without flicker.</summary>
    private const float ShortestPause = 0.1f;

    // Set by the builder.
    public Label Label = null!;
    public Image TeacherImage = null!;

    /// <summary>Holds "Narrator" with each mood.</summary>
    public Atlas? TeacherAtlas;
    public Button NextButton = null!;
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

    /// <summary>Draws the eye, and stands still again.</summary>
    public void Nod()
    {
        if (_nod.IsDone)
            _nod = Node.PunchScale(0.05f, 0.4f);
    }

    private void HideCompletely()
    {
        if (!_shouldBeShown)
            Node.SetActive(false);
    }
}
