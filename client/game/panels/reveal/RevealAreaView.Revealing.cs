/*
 * Animates newly revealed cards for a spirit's tab. RevealCardsAnimated builds the tab and creates
 * the cards invisibly so that the layout can place them, then runs Reveal for one card after
 * another. Reveal has Fly bring a card back from the origin to its edge-on position, then lets the
 * real card take over and finish the turn. Cards can be destroyed and the panel hidden between any
 * two waits, so both are checked again along the way.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Cards fly in from their deck and turn over, one after the other.
public partial class RevealAreaView
{
    public Routine RevealCardsAnimated(IEnumerable<CardController> cards, SpiritController spirit, LocationView? originLocationView)
    {
        Log.Debug("RevealCardsAnimated: " + originLocationView?.Node.Name);

        if (originLocationView == null)
        {
            RevealCardsImmediate(cards, spirit);
            yield break;
        }

        // Copied once, because the list is walked here, used for the tab and captured by each
        // card's callback.
        IReadOnlyList<CardController> revealed = [.. cards];
        // Creates the _locationViews entry that is read two lines below, after removing an earlier
        // one of the same spirit.
        AddGainPowerCardTab(spirit, revealed);
        ShowTabForSpirit(spirit);
        var container = _locationViews[spirit];
        // ToList creates the views right now and once; a lazy query would create them anew on each
        // pass below.
        var views = revealed.Select(card => container.CreateCardView(card, CardViewFactory.CardViewType.FullCardFront, _ => revealed, allowPartialLoading: true))
            .OfType<CardView>().ToList();
        // Transparent but still part of the layout, so each card gets its final place by the end
        // of the frame.
        views.ForEach(static view => view.Fade(0, 0));
        views.ForEach(view => view.Paint(container.CardScale));
        yield return Wait.EndOfFrame;

        // From now on their places are fixed.
        views.ForEach(static view => view.IgnoreLayout(true));

        foreach (var view in views)
        {
            // The player may have undone it meanwhile.
            if (view.Node.IsDestroyed)
                yield break;

            Log.Debug("Revealed: " + view.Card);
            // Also ends on destruction, since a destroyed view might never report itself painted.
            yield return Wait.Until(() => view.Node.IsDestroyed || view.IsPainted);

            // Not here: the player may put the area aside at any time.
            yield return GameViewController.IntentManager!.Start(Reveal(view, container, originLocationView));
        }

        // Only after the last card has turned do the cards go back under the layout's control.
        foreach (var view in views.Where(static view => !view.Node.IsDestroyed))
            view.IgnoreLayout(false);

        ShowFullCard.AllowLeftClicks(container.Node);
    }

    private Routine Reveal(CardView view, LocationView container, LocationView origin)
    {
        float half = GameConstants.CardFlipDuration / 2;
        // Remembered before the flight, because Fly moves the view away from its place.
        var place = view.Node.Position;

        // With the panel out of sight the card simply appears, with no flight or turn.
        if (!Node.IsActiveInScene)
        {
            view.Fade(1, 0);
            yield break;
        }

        // Without a card back there is no flight, and the card turns over on its own place.
        if (CardViewFactory.CreateCardView(view.Card, CardViewFactory.CardViewType.SmallCardBack, origin.CardParent ?? origin.Node) is { } small)
            yield return GameViewController.IntentManager!.Start(Fly(small, place, view));

        view.Fade(1, 0);
        view.Node.LocalScale = new(TemporaryFullCardPanel.ShrunkScale);
        // Edge-on, continuing from the -90 degrees at which the back ends, so the exchange of the
        // two views is hardly visible.
        view.Node.LocalEuler = new(0, 90, 0);

        if (Node.IsActiveInScene)
            view.SetInFront(true, TemporaryFullCardPanel.TurningSorting, useGraphicRaycaster: true);

        view.Node.ScaleTo(container.CardScale, half);
        view.Node.MoveToWorld(place, half).With(Ease.CubicOut);
        // Scaling, moving and turning run together for the same time, so waiting for the turn
        // covers all three.
        yield return view.Node.TurnToEuler(Vector3.Zero, half).With(Ease.CubicOut);

        if (!view.Node.IsDestroyed)
            view.SetInFront(false);
    }

    /// <summary>Face down, from the deck to where it turns over.</summary>
    private static Routine Fly(CardView small, Vector3 place, CardView view)
    {
        // The back moves for half but turns for a quarter, and only the quarter is waited for.
        // With a CardFlipDuration of 0.8, it is exchanged after 0.2 in mid-flight, and the card
        // needs another 0.4 to arrive.
        float half = GameConstants.CardFlipDuration / 2, quarter = half / 2;

        try
        {
            small.IgnoreLayout(true);
            yield return null;

            small.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
            small.Node.MoveToWorld(place, half).With(Ease.CubicIn);
            small.Node.TurnToEuler(new(0, -90, 0), quarter).With(Ease.CubicIn);
            EffectsHelper.PlayEffect(GameConstants.EffectCardReveal);
            yield return Wait.Seconds(quarter);

            // The card takes over near where the back is now, and Reveal moves it on to its place
            // from there.
            view.Node.Position = small.Node.Position * 1.05f;
        }
        finally
        {
            // In a finally block, so that the back is also removed when the routine fails or is
            // disposed early.
            small.Node.Destroy();
        }
    }
}
