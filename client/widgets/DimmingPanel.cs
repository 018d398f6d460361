using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Darkens the whole screen behind what the player should look at.</summary>
public class DimmingPanel : Component, IStep
{
    public Image DimmingImage = null!;
    public Color HiddenColor = Color.Clear;
    public Color ShowingColor = Palette.Dimmer;

    /// <summary>Covers the screen; its click is bound to <see cref="ClickedByHand"/>.</summary>
    public Button? HideButton;

    /// <summary>Something lies over it, such as the menu: what is read behind it waits.</summary>
    public Func<bool> IsCovered { get; set; } = static () => false;

    private bool _shouldBeShown;
    private Tween? _fade;

    /// <summary>For so many seconds of the player's time it has been shown.</summary>
    private float _age;

    public void Show(bool animated = true, bool clickToHide = false)
    {
        bool wasHidden = !Node.IsActive;

        if (!_shouldBeShown)
            _age = 0;

        Node.SetActive(true);
        _shouldBeShown = true;

        if (wasHidden)
            DimmingImage.Color = HiddenColor;

        // Decisions ask for it again and again: it goes on from where it is.
        FadeTo(ShowingColor, animated);
        DimmingImage.CatchesPointer = clickToHide;

        if (HideButton != null)
            HideButton.Interactable = clickToHide;
    }

    public void Hide(bool animated = true)
    {
        // Asked again and again, it would never end.
        if (animated && !_shouldBeShown && _fade is { IsDone: false })
            return;

        _shouldBeShown = false;

        if (!animated)
            StopRoutines();

        FadeTo(HiddenColor, animated).Then(() =>
        {
            if (!_shouldBeShown)
                Node.SetActive(false);
        });
    }

    /// <summary>Ends when the time is up, or earlier when the panel is hidden by a click or by somebody else.</summary>
    public Routine ShowForDuration(float duration, bool animated = true, bool clickToHide = false)
    {
        Show(animated, clickToHide);

        for (float remaining = duration; _shouldBeShown; remaining -= IsCovered() ? 0 : Clock.Delta)
        {
            if (remaining <= 0)
            {
                // Nobody has clicked: what the player takes hold of while it fades is meant.
                DimmingImage.CatchesPointer = false;
                Hide(animated);
                yield break;
            }

            yield return null;
        }
    }

    public void Clicked() => Hide();

    /// <summary>The second half of a double click was meant for what has opened the panel: nobody has read anything yet.</summary>
    public void ClickedByHand()
    {
        if (_age > GameConstants.MobileDoubleTapDelay)
            Clicked();
    }

    void IStep.Step() => _age += Clock.RealDelta;

    private Tween FadeTo(Color color, bool animated)
    {
        Tweens.Kill(DimmingImage);
        return _fade = DimmingImage.ColorTo(color, animated ? GameConstants.FadeDuration : 0);
    }
}
