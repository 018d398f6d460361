using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Cards that slide, shrink and turn over, for all events in which they do.
public abstract partial class GameActionView
{
    /// <summary>A card in a pile as large as one at full size.</summary>
    private const float GrownScale = 4.4f;

    private const int ShrinkingSorting = 200;

    /// <summary>The card still slides when this ends.</summary>
    protected Routine AnimateMovingInvaderCard(CardController card, LocationView? fromView, LocationView? toView)
    {
        var oldView = fromView?.FindCardView(card);

        if (toView == null)
        {
            oldView?.Fade(0, GameConstants.FadeDuration);
            yield return Wait.Seconds(GameConstants.FadeDuration);
            oldView?.Node.Destroy();

            if (fromView != null)
                ShowNextCard(fromView);

            yield break;
        }

        if (oldView == null)
        {
            toView.CreateCardView(card, toView.CardViewType);
            yield break;
        }

        // Before a first game the strip is hidden.
        if (!oldView.Node.IsActiveInScene)
        {
            oldView.Node.Destroy();
            toView.CreateCardView(card, toView.CardViewType);
            ShowNextCard(fromView!);
            yield break;
        }

        if (CreatePlaceholder(card, toView) is not { } newView)
            yield break;

        // The container gives it its place at the end of the frame.
        yield return Wait.EndOfFrame;

        // From here on it belongs to the other place.
        oldView.IgnoreLayout(true);
        oldView.Node.SetParent(toView.CardParent);
        oldView.SetInFront(true);
        ShowNextCard(fromView!);
        oldView.Node.MoveToWorld(newView.Node.Position, GameConstants.InvaderCardMoveDuration);
        oldView.Node.TurnTo(Quaternion.Identity, GameConstants.InvaderCardMoveDuration).Then(() =>
        {
            oldView.Node.Destroy();
            newView.Node.LocalScale = new(toView.CardScale);
            newView.Fade(1, 0);
        });
    }

    protected Routine AnimateMovingFullCardToSmallCard(CardView fullView, LocationView toView)
    {
        float half = GameConstants.FullCardMoveToSmallCardDuration / 2;

        // Into a pile that shows no cards, or into a panel that is folded up.
        if (CreatePlaceholder(fullView.Card!, toView) is not { Node.IsActiveInScene: true } placeholder)
        {
            toView.FindCardView(fullView.Card!)?.Node.Destroy();
            fullView.Node.ScaleTo(TemporaryFullCardPanel.ShrunkScale, half);
            fullView.Node.MoveToWorld(toView.Node.Position, half);
            fullView.Fade(0, half);
            yield return Wait.Seconds(half);
            yield break;
        }

        yield return Wait.EndOfFrame;

        var place = placeholder.Node.Position;
        var smallView = toView.CreateCardView(fullView.Card, toView.CardViewType, allowPartialLoading: true)!;
        smallView.IgnoreLayout(true);
        smallView.SetInFront(true, ShrinkingSorting, sortingLayerName: nameof(Layer.Front));
        smallView.Node.Position = fullView.Node.Position;
        smallView.Node.LocalScale = new(GrownScale);

        // As large as the card, it would be in the way. The faces change while both shrink.
        smallView.NameLabel?.Enabled = false;
        smallView.Fade(0, 0);
        smallView.Fade(1, half / 2, delay: half / 4);
        fullView.Node.ScaleTo(TemporaryFullCardPanel.ShrunkScale, half);
        smallView.Node.ScaleTo(toView.CardScale, half);
        fullView.Node.TurnTo(smallView.Node.LocalRotation, half);
        fullView.Node.MoveToWorld(place, half);
        smallView.Node.MoveToWorld(place, half);
        fullView.Fade(0, half / 2, delay: half / 4);
        yield return Wait.Seconds(half);

        smallView.NameLabel?.Enabled = true;
        smallView.IgnoreLayout(false);
        smallView.SetInFront(false);
        placeholder.Node.Destroy();
    }

    protected Routine AnimateMovingSmallPowerCard(CardController card, LocationView fromView, LocationView toView) =>
        fromView.FindCardView(card) is { } view ? MoveInto(toView, view) : Nothing();

    /// <summary>Out of a pile that shows no cards, or out of the window in which they are looked at. That closes.</summary>
    protected Routine AnimateTakingCardFromPile(CardController card, LocationView pile, LocationView toView)
    {
        var window = pile.InspectorPanel is { Node.IsActive: true } open ? open : null;
        var seen = window?.LocationView?.FindCardView(card);
        var start = (seen ?? (BaseView)pile).Node.Position;

        if (toView.CreateCardView(card, toView.CardViewType, allowPartialLoading: true) is not { } view)
            yield break;

        if (seen != null)
            window!.Close();
        else
            view.Node.LocalScale *= 0.5f;

        view.IgnoreLayout(true);
        view.Node.Position = start;
        yield return Start(MoveInto(toView, view));
    }

    /// <summary>A card comes out of its pile, turns over into a large one, is read, and shrinks into its place.</summary>
    protected Routine AnimateShowingTemporaryFullCardFromSmallCard(
        CardController card, CardViewFactory.CardViewType smallType, LocationView fromLocationView, LocationView toLocationView, float initialScale, float reading)
    {
        var panel = TemporaryFullCardPanel;
        var fullView = panel.ShowSingleFullCard(card, front: true, hideDuringLoading: false);
        fullView.Fade(0, 0);

        // After an undo it lies there face up.
        fromLocationView.FindCardView(card)?.Node.Destroy();
        fromLocationView.AdjustCardCount(-1);
        var smallView = CardViewFactory.CreateCardView(card, smallType, panel.Node)!;
        smallView.Node.Position = fromLocationView.Node.Position;
        smallView.Node.LocalScale = new(initialScale);
        smallView.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        yield return Wait.Until(() => !smallView.IsLoadingImages);
        yield return Start(panel.TurnOver(smallView, fullView));
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.CardFlipDuration / 2 + reading, clickToHide: true));
        yield return Start(AnimateMovingFullCardToSmallCard(fullView, toLocationView));
        panel.HideCard();
        fromLocationView.UpdateCardCount();
        toLocationView.UpdateCardCount();
    }

    protected Routine AnimateShowingFearCard(CardController card) =>
        AnimateShowingTemporaryFullCardFromSmallCard(card, CardViewFactory.CardViewType.SmallCardBack, HUDView.EarnedFearView!, HUDView.EarnedFearView!, initialScale: 0.58f, GameConstants.FearCardDisplayDuration);

    /// <summary>The invader cards that are still to come lie in the first place, face down.</summary>
    private static void ShowNextCard(LocationView pile)
    {
        if (pile.Location is { LocationType: LocationType.Explore, TopCard: { } next } && pile.FindCardView(next) == null)
            pile.CreateCardView(next, pile.CardViewType);
    }

    /// <summary>A small card goes to its place among the others.</summary>
    private static Routine MoveInto(LocationView toView, CardView view)
    {
        // In a panel that is folded up nobody sees the way.
        if (!view.Node.IsActiveInScene)
        {
            toView.AddCardView(view);
            view.IgnoreLayout(false);
            view.Node.LocalScale = new(toView.CardScale);
            yield break;
        }

        view.IgnoreLayout(true);
        view.SetInFront(true);
        view.ShowTooltip(false);
        var placeholder = CreatePlaceholder(view.Card!, toView);
        yield return Wait.EndOfFrame;

        if (placeholder != null)
        {
            view.Node.TurnTo(placeholder.Node.LocalRotation, GameConstants.CardMoveDuration);
            view.Node.ScaleTo(toView.CardScale, GameConstants.CardMoveDuration);
            view.Node.MoveToWorld(placeholder.Node.Position, GameConstants.CardMoveDuration);

            // It goes under the sheet there.
            if (toView.Node.GetInParents<SpiritView>()?.Sheets is { LieOverCards: true, IsOpen: true })
                view.Fade(0, GameConstants.CardMoveDuration / 2, delay: GameConstants.CardMoveDuration / 2);

            yield return Wait.Seconds(GameConstants.CardMoveDuration);
            view.Fade(1, 0);
            placeholder.Node.Destroy();
        }

        toView.AddCardView(view);
        view.IgnoreLayout(false);
        view.SetInFront(false);
    }

    /// <summary>It can't be seen, but shows where the container will put the card.</summary>
    private static CardView? CreatePlaceholder(CardController card, LocationView location)
    {
        var view = location.CreateCardView(card, location.CardViewType, allowPartialLoading: true);
        view?.Fade(0, 0);

        // The pointer finds nothing there, either.
        view?.Node.LocalScale = Vector3.Zero;
        return view;
    }

    /// <summary>Of all spirits: cards in play, and innate powers beside them.</summary>
    protected List<PowerView> FindPlayedViews()
    {
        var views = new List<PowerView>();

        foreach (var spirit in GameViewController.GameController!.SpiritControllers)
            GameViewController.FindSpiritView(spirit).PlayAreaView?.CardParent?.GetInChildren(views);

        return views;
    }
}
