using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// One spirit at a time may have the large panel.
public partial class GameViewController
{
    /// <summary>From the place of the large panel to where it comes from. It settles while the screen dissolves.</summary>
    public Vector2 FocusAnimationOffset = new(0, 16);

    private Vector2 _focusHome;

    /// <summary>Events wait meanwhile, as the change waits for events.</summary>
    public bool IsChangingFocus { get; private set; }

    /// <summary>Focuses the spirit, or ends its focus. Open prompts move along. Start it on the IntentManager: it ends with the game.</summary>
    public Routine ToggleSpiritFocus(SpiritController spirit, bool animated, bool updateStatusEffects)
    {
        while (IsChangingFocus)
            yield return null;

        // Claimed first: in a long series one event follows the other without a gap.
        IsChangingFocus = true;
        UpdateUndoButton();

        try
        {
            while (IsShowingEvent)
                yield return null;

            Log.Debug("ToggleSpiritFocus: " + spirit.Identifier);
            var focused = FocusSpiritView!.Node.IsActive ? FocusSpiritView.SpiritController : null;

            // Panels that fold up one by one would be seen without their contents.
            if (animated)
                SoftSwitch.Dissolve();

            if (focused == null)
            {
                Focus(spirit, animated ? GameConstants.SpiritFocusDuration : 0);
            }
            else if (focused == spirit)
            {
                Unfocus(spirit);
            }
            else
            {
                Log.Debug("ToggleSpiritFocus switching focus to " + spirit.Identifier);
                GiveBackFocus(focused);
                GiveFocus(spirit);
            }

            ActivationViewFactory?.FollowFocus();

            if (updateStatusEffects)
                ShowAllStatusEffects();
        }
        finally
        {
            IsChangingFocus = false;
            UpdateQuestions();
            UpdateUndoButton();
        }
    }

    /// <summary>The rules wait for a choice on the spirit's panel. Folded up into a strip, it would show nothing of it.</summary>
    public void BringIntoSight(SpiritController spirit)
    {
        if (FindSpiritView(spirit).IsFolded)
            IntentManager!.Start(ToggleSpiritFocus(spirit, animated: true, updateStatusEffects: true));
    }

    /// <summary>Single spirits have another one than several, whose strips stand above it.</summary>
    internal void CreateFocusPanel(int spirits)
    {
        FocusSpiritView?.Node.Destroy();
        FocusSpiritView = SpiritPanelTemplate.CreateFocused(Panels!, spirits, IsInverted);

        // It may come from behind the strips.
        FocusSpiritView.Node.SiblingIndex = SpiritViewParent!.SiblingIndex;
        FocusSpiritView.Node.SetActive(false);
        _focusHome = FocusSpiritView.Rect!.AnchoredPosition;
    }

    private void Focus(SpiritController spirit, float duration)
    {
        Log.Debug("ToggleSpiritFocus focusing on " + spirit.Identifier);

        foreach (var view in _regularSpiritViews.Values)
            view.SetMinimized(true, focused: false, animated: false);

        FocusSpiritView!.Node.SetActive(true);
        GiveFocus(spirit);
        Tweens.Kill(FocusSpiritView.Rect!);
        FocusSpiritView.Rect!.AnchoredPosition = _focusHome;

        if (duration <= 0)
            return;

        FocusSpiritView.Rect.AnchoredPosition = _focusHome + FocusAnimationOffset;
        FocusSpiritView.Rect.AnchorTo(_focusHome, duration).With(Ease.CubicOut);
    }

    private void Unfocus(SpiritController spirit)
    {
        Log.Debug("ToggleSpiritFocus removing focus from " + spirit.Identifier);
        var regular = _regularSpiritViews[spirit];

        foreach (var view in _regularSpiritViews.Values)
            view.SetMinimized(false, focused: false, animated: false);

        regular.SisterView?.GiveWay(animated: false);
        MoveSpirit(spirit, regular);
        FocusSpiritView!.Node.SetActive(false);
    }

    private void GiveFocus(SpiritController spirit)
    {
        var regular = _regularSpiritViews[spirit];

        if (_regularSpiritViews.Count > 1)
            FocusSpiritView!.UseHeaderOf(regular);

        MoveSpirit(spirit, FocusSpiritView!);
        regular.SetMinimized(true, focused: true, animated: false);
    }

    private void GiveBackFocus(SpiritController spirit)
    {
        Log.Debug("ToggleSpiritFocus previous focus was on " + spirit.Identifier);
        _regularSpiritViews[spirit].SetMinimized(true, focused: false, animated: false);
        MoveSpirit(spirit, _regularSpiritViews[spirit]);
    }

    /// <summary>The other panel is ready before the open prompts come to it.</summary>
    private void MoveSpirit(SpiritController spirit, SpiritView view)
    {
        var previous = _spiritViews[spirit];

        // Both panels write into the same header: two would count in it.
        previous.UpdateEnergy(null, null, animated: false);
        ConfigureSpiritView(view, spirit);
        previous.TransferActivations(view);
    }
}
