/*
 * Turns the enlarged card or spirit panel over, leafs to its neighbours and shows the hand of a
 * spirit. Leafing asks the context function for the current list and shows the neighbour through
 * ShowCard or ShowSpirit. Flipping runs as a routine that replaces the view, so it ends by
 * updating the buttons and connecting the prompts again. The buttons follow from _showingFront,
 * _showingHand and the current view, which is why UpdateButtons has to be called after these
 * change.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The other side, the neighbours, and the hand of a spirit.
public partial class FullCardPanel
{
    private const float HandMoveDuration = 0.3f;
    /// <summary>
    /// Size and darkness at the middle of a flip, when both sides are seen edge-on.
    /// </summary>
    private const float TurnedScale = 0.9f, Dimming = 0.5f;

    // Set by the builder.
    public Button? FlipButton, NextButton, PreviousButton, ShowHandButton;
    public Label? ShowHandButtonLabel;

    /// <summary>Places of an enlarged spirit panel: in the middle, and so that its hand is seen.</summary>
    public Vector2 SpiritViewOffset, SpiritViewHandModeOffset;

    private bool _showingFront, _showingHand;

    /// <summary>The side that turns away.</summary>
    private BaseView? _turning;

    private BaseView? FullView => (BaseView?)FullCardView ?? FullSpiritView;

    // Bound to their buttons.
    public void NextCard() => ShowAdjacentCard(1);

    public void PreviousCard() => ShowAdjacentCard(-1);

    public void FlipCard()
    {
        // A second flip during the first would replace the view that is still turning, so it is
        // ignored.
        if (FullView != null && _turning == null)
            Start(Flip());
    }

    public void ToggleShowingHand()
    {
        if (FullSpiritView is not { } view)
            return;

        // Changed before UpdateButtons, which hides the arrows and the flip button of a spirit
        // while its hand is shown.
        _showingHand = !_showingHand;
        UpdateButtons();
        // Must follow UpdateButtons, which would switch the button on again. It stays off until
        // the move has ended.
        ShowHandButton?.Interactable = false;
        // A faded hand is still in its place and would catch the pointer unseen.
        LetPointerThrough(view.HandView, passes: !_showingHand);
        view.HandView?.Fade(_showingHand ? 1 : 0, GameConstants.GetAnimationDuration(HandMoveDuration));
        view.Node.MoveTo(new(_showingHand ? SpiritViewHandModeOffset : SpiritViewOffset, 0), GameConstants.GetAnimationDuration(HandMoveDuration)).Then(() =>
        {
            ShowHandButton?.Interactable = true;
            ShowHandButtonLabel?.Text = _showingHand ? "Show Spirit Panel" : "Show Hand";
        });
    }

    private static void LetPointerThrough(BaseView? view, bool passes)
    {
        if (view != null)
            (view.Node.Get<CanvasGroup>() ?? view.Node.Add<CanvasGroup>()).BlocksPointer = !passes;
    }

    private void ShowAdjacentCard(int offset)
    {
        SoftSwitch.Dissolve();

        if (FullCardView?.Card is { } card && _contextCards is { } cards)
        {
            // A card opens on its flip side only if that may be seen and is the default for it.
            if (FindNeighbour(cards(card), card, offset) is { } next)
                ShowCard(next, CardViewFactory.ShouldAllowViewingFlipSide(next) && CardViewFactory.ShouldDefaultToFlipSide(next), cards);
        }
        else if (FullSpiritView?.SpiritController is { } spirit && _contextSpirits is { } spirits)
        {
            // The next spirit is shown from the same side as this one.
            if (FindNeighbour(spirits(spirit), spirit, offset) is { } next)
                ShowSpirit(next, _showingFront, spirits);
        }
    }

    /// <summary>None beyond the ends, and none for something that isn't in the list.</summary>
    private static T? FindNeighbour<T>(IReadOnlyList<T>? things, T thing, int offset)
        where T : class
    {
        // Gives -1 for a missing list or thing. That has to be checked by itself, since -1 + 1 = 0
        // would wrongly lead to the first entry. In a list of three, going on from place 2 gives
        // 3, which is past the end, so the result is null.
        int place = things?.IndexOf(thing) ?? -1;
        return place >= 0 && place + offset >= 0 && place + offset < things!.Count ? things[place + offset] : null;
    }

    private void UpdateButtons()
    {
        UpdateNextPrevious();
        FlipButton?.Node.SetActive(CanFlip());
        // Flip switches it off while the view turns.
        FlipButton?.Interactable = true;
        KeepPlaceOfShowHand();

        if (!_showingHand)
            ShowHandButtonLabel?.Text = "Show Hand";
    }

    /// <summary>The back has no hand. The room for the button stays, so that the one beside it doesn't move away from the pointer.</summary>
    private void KeepPlaceOfShowHand()
    {
        if (ShowHandButton is not { } button)
            return;

        // Skipped on the back of a spirit panel, where the missing hand would remove the button
        // and its room with it.
        if (_showingFront || FullSpiritView == null)
            button.Node.SetActive(FullSpiritView?.HandView != null);

        button.Interactable = _showingFront;
        var group = button.Node.Get<CanvasGroup>() ?? button.Node.Add<CanvasGroup>();
        (group.Alpha, group.BlocksPointer) = _showingFront ? (1, true) : (0, false);
    }

    private void UpdateNextPrevious()
    {
        if (_contextCards != null && (FullCardView?.Card is not { } card || _contextCards(card) == null))
            Log.Warning(GetType().Name + ".UpdateNextPrevious() has a null Card or _contextCards.");

        bool hasNext = HasNeighbour(1), hasPrevious = HasNeighbour(-1);
        NextButton?.Node.SetActive(hasNext);
        PreviousButton?.Node.SetActive(hasPrevious);
        // Half the width as seen on the screen, plus the gap: a view 600 wide at a scale of 1.5
        // puts the arrows 450 and the gap away from the middle.
        float side = FullView is { Rect: { } rect } ? rect.Size.X * Place.LocalScale.X / 2 + FullCardTemplate.ArrowGap : 0;
        NextButton?.Node.Rect!.AnchoredPosition = new(side, 0);
        PreviousButton?.Node.Rect!.AnchoredPosition = new(-side, 0);
    }

    private bool HasNeighbour(int offset)
    {
        if (FullCardView?.Card is { } card)
            return FindNeighbour(_contextCards?.Invoke(card), card, offset) != null;

        // No leafing between spirits while the hand is shown.
        return !_showingHand && FullSpiritView?.SpiritController is { } spirit && FindNeighbour(_contextSpirits?.Invoke(spirit), spirit, offset) != null;
    }

    private bool CanFlip()
    {
        if (FullCardView?.Card is { } card)
            return CardViewFactory.CanEverBeFlipped(card) && CardViewFactory.ShouldAllowViewingFlipSide(card);

        return FullSpiritView != null && !_showingHand;
    }

    /// <summary>Half a turn of the old side, half a turn of the new one.</summary>
    private Routine Flip()
    {
        float half = GameConstants.CardFlipDuration / 2;
        // Kept here because FullView means the new side as soon as that is created below.
        var old = _turning = FullView!;
        FlipButton?.Interactable = false;
        ShowHandButton?.Interactable = false;
        _showingFront = !_showingFront;

        if (FullCardView != null)
            FullCardView = CreateCardView(FullCardView.Card!, _showingFront);
        else
            FullSpiritView = CreateSpiritView(FullSpiritView!.SpiritController!, _showingFront);

        var turned = FullView!;
        // The new side waits unseen at 90 degrees, in the place of the old one. The old side turns
        // from 0 to -90 and the new one from 90 to 0, so the two halves look like one movement.
        turned.Node.SetActive(false);
        turned.Node.LocalPosition = old.Node.LocalPosition;
        turned.Node.LocalEuler = new(0, 90, 0);
        turned.Node.LocalScale = new(TurnedScale);
        turned.DimmerImage?.Color = Color.Black.WithAlpha(Dimming);
        turned.BeforeFlip();
        old.BeforeFlip();
        EffectsHelper.PlayEffect(GameConstants.EffectCardFlip);
        old.Node.TurnBy(new(0, -90, 0), half).With(Ease.Linear);
        old.Node.ScaleTo(TurnedScale, half).With(Ease.Linear);
        old.DimmerImage?.ColorTo(Color.Black.WithAlpha(Dimming), half).With(Ease.Linear);
        yield return Wait.Seconds(half);

        // Both sides are edge-on now, so the exchange isn't noticed.
        turned.Node.SetActive(true);
        old.Node.Destroy();
        turned.Node.TurnToEuler(Vector3.Zero, half).With(Ease.Linear);
        turned.Node.ScaleTo(1, half).With(Ease.Linear);
        turned.DimmerImage?.ColorTo(Color.Black.WithAlpha(0), half).With(Ease.Linear);
        yield return Wait.Seconds(half);

        turned.AfterFlip();
        // From here on FlipCard works again.
        _turning = null;
        UpdateButtons();
        // The new view knows nothing of the open prompts yet.
        ConnectActivations();
    }
}
