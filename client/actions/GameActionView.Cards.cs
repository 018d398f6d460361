using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Cards that slide, shrink and turn over, for all events in which they do.
public abstract partial class GameActionView
{
    /// <summary>A large card as small as a card in a pile, and the other way round.</summary>
    private const float ShrunkScale = 0.18f, GrownScale = 4.4f;

    /// <summary>Above everything else that moves.</summary>
    private const int ShrinkingSorting = 200, TurningSorting = 3;

    /// <summary>The card still slides when this ends.</summary>
    protected Routine AnimateMovingInvaderCard(CardController card, LocationView? fromView, LocationView? toView)
    {
        var oldView = fromView?.FindCardView(card);

        if (toView == null)
        {
            oldView?.Fade(0, GameConstants.FadeDuration);
            yield return Wait.Seconds(GameConstants.FadeDuration);
            oldView?.Node.Destroy();
            yield break;
        }

        if (toView.CreateCardView(card, toView.CardViewType, allowPartialLoading: true) is not { } newView || oldView == null)
            yield break;

        // The container needs a frame to give it its place.
        newView.Fade(0, 0);
        yield return null;

        oldView.IgnoreLayout(true);
        oldView.SetInFront(true);
        oldView.Node.MoveToWorld(newView.Node.Position, GameConstants.InvaderCardMoveDuration);
        oldView.Node.TurnTo(Quaternion.Identity, GameConstants.InvaderCardMoveDuration).Then(() =>
        {
            oldView.Node.Destroy();
            newView.Fade(1, 0);
        });
    }

    protected Routine AnimateMovingFullCardToSmallCard(CardView fullView, LocationView toView)
    {
        if (CreatePlaceholder(fullView.Card!, toView) is not { } placeholder)
            yield break;

        yield return null;

        var place = placeholder.Node.Position;
        var smallView = toView.CreateCardView(fullView.Card, toView.CardViewType, allowPartialLoading: true)!;
        smallView.IgnoreLayout(true);
        smallView.SetInFront(true, ShrinkingSorting, sortingLayerName: nameof(Layer.Front));
        smallView.Node.Position = fullView.Node.Position;
        smallView.Node.LocalScale = new(GrownScale);
        smallView.Fade(1, 0);

        float half = GameConstants.FullCardMoveToSmallCardDuration / 2;
        fullView.Node.ScaleTo(ShrunkScale, half);
        smallView.Node.ScaleTo(toView.CardScale, half);
        fullView.Node.TurnTo(smallView.Node.LocalRotation, half);
        fullView.Node.MoveToWorld(place, half);
        smallView.Node.MoveToWorld(place, half);
        fullView.Fade(0, half);
        yield return Wait.Seconds(half);

        smallView.IgnoreLayout(false);
        smallView.SetInFront(false);
        placeholder.Node.Destroy();
    }

    protected Routine AnimateMovingSmallPowerCard(CardController card, LocationView fromView, LocationView toView)
    {
        if (fromView.FindCardView(card) is not { } view)
            yield break;

        view.IgnoreLayout(true);
        view.SetInFront(true);
        view.ShowTooltip(false);
        var placeholder = CreatePlaceholder(card, toView);
        yield return null;

        if (placeholder != null)
        {
            view.Node.TurnTo(placeholder.Node.LocalRotation, GameConstants.CardMoveDuration);
            view.Node.ScaleTo(toView.CardScale, GameConstants.CardMoveDuration);
            view.Node.MoveToWorld(placeholder.Node.Position, GameConstants.CardMoveDuration);
            yield return Wait.Seconds(GameConstants.CardMoveDuration);
            placeholder.Node.Destroy();
        }

        toView.AddCardView(view);
        view.IgnoreLayout(false);
        view.SetInFront(false);
    }

    /// <summary>A card turns over into a large one, is read, and shrinks into its place.</summary>
    protected Routine AnimateShowingTemporaryFullCardFromSmallCard(
        CardController card,
        CardViewFactory.CardViewType smallType,
        LocationView fromLocationView,
        LocationView toLocationView,
        Vector3 initialOffset,
        float initialScale)
    {
        float half = GameConstants.CardFlipDuration / 2, quarter = half / 2;

        if (fromLocationView.CreateCardView(card, smallType, enforceViewType: true, allowPartialLoading: true) is not { } smallView)
            yield break;

        var fullView = TemporaryFullCardPanel.ShowSingleFullCard(card, front: true, hideDuringLoading: false);
        float fullScale = fullView.Node.LocalScale.X;
        smallView.Fade(0, 0);
        fullView.Fade(0, 0);
        yield return null;

        fromLocationView.AdjustCardCount(-1);
        smallView.SetInFront(true, TurningSorting);
        smallView.IgnoreLayout(true);
        smallView.Node.LocalPosition += initialOffset;
        smallView.Node.LocalScale = new(initialScale);
        yield return Wait.Until(() => !smallView.IsLoadingImages);

        var target = fullView.Node.Position;
        smallView.Fade(1, 0);
        smallView.Node.MoveToWorld(target, half).With(Ease.CubicIn);
        smallView.Node.ScaleTo(1, half).With(Ease.CubicIn);
        smallView.Node.TurnToEuler(new(0, -90, 0), quarter).With(Ease.CubicIn);
        EffectsHelper.PlayEffect(GameConstants.EffectCardReveal);
        yield return Wait.Seconds(quarter);
        yield return Wait.Until(() => fullView.Node.IsDestroyed || !fullView.IsLoadingImages);

        if (fullView.Node.IsDestroyed)
            yield break;

        fullView.Fade(1, 0);
        fullView.Node.Position = smallView.Node.Position * 1.05f;
        fullView.Node.LocalScale = new(ShrunkScale);
        fullView.Node.LocalEuler = new(0, 90, 0);
        fullView.SetInFront(true, TurningSorting);
        smallView.Node.Destroy();
        fullView.Node.ScaleTo(fullScale, half);
        fullView.Node.MoveToWorld(target, half).With(Ease.CubicOut);
        fullView.Node.TurnToEuler(Vector3.Zero, half).With(Ease.CubicOut);

        yield return Start(DimmingPanel.ShowForDuration(half + GameConstants.FearCardDisplayDuration, clickToHide: true));
        yield return Start(AnimateMovingFullCardToSmallCard(fullView, toLocationView));
        TemporaryFullCardPanel.HideCard();
    }

    /// <summary>Unseen, it shows where the container will put the card.</summary>
    private static CardView? CreatePlaceholder(CardController card, LocationView location)
    {
        var view = location.CreateCardView(card, location.CardViewType, allowPartialLoading: true);
        view?.Fade(0, 0);
        return view;
    }
}
