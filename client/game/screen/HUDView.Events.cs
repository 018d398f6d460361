using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Cards of the strip that turn over or leave for good.
public partial class HUDView
{
    // Set by the builder.
    public TemporaryFullCardPanel TemporaryFullCardPanel = null!;
    public DimmingPanel DimmingPanel = null!;

    /// <summary>Where fear arrives, and where the blight card lies.</summary>
    public Node FearSign = null!, BlightSign = null!;

    /// <summary>1 if what leaves the strip rises, -1 if it goes down.</summary>
    public int AwayFromEdge => _isInverted ? -1 : 1;

    /// <summary>At once while nobody looks.</summary>
    public Routine FlipCardInInspector(CardController card)
    {
        MultiInspectorPanel? inspector = card switch
        {
            FearCardController => FearInspectorPanel,
            InvaderCardController => InvaderInspectorPanel,
            _ => null,
        };

        if (inspector == null || card.OwnerLocationController is not { } location)
            yield break;

        if (inspector.FindLocationView(location) is not { } view)
        {
            Log.Warning("Could not find fear card location: " + location);
            yield break;
        }

        if (view.FindCardView(card) is not { } cardView)
            yield break;

        if (view.Node.IsActiveInScene)
            yield return Start(view.FlipCardView(cardView, CardViewFactory.CardViewType.SmallCardFront, inPlace: true));
        else
            view.ReplaceCardView(cardView, CardViewFactory.CardViewType.SmallCardFront);
    }

    /// <summary>A power may have shown the player what he earns. That card stays open until it takes effect.</summary>
    public void LayOpenEarnedFear(FearCardController card)
    {
        if (card is { IsFlipped: true, OwnerLocationController.LocationType: LocationType.FearEarned } && EarnedFearView is { } pile && pile.FindCardView(card) == null)
            pile.CreateCardView(card, pile.CardViewType);
    }

    public Routine FlipBlightCard(BlightCardController card)
    {
        var place = (BlightCardButton?.Node ?? BlightSign).Position;
        return ShowTurned(card, isFront: false, CardViewFactory.CardViewType.SmallCardFront, place, place, GameConstants.BlightCardDisplayDuration, () => UpdateBlight(card));
    }

    /// <summary>The player has chosen it in the fear window, which gives way to it. Cards that have been earned lie in the strip, the others behind the counter.</summary>
    public Routine ShowChosenFearCard(FearCardController card)
    {
        bool isEarned = card.OwnerLocationController?.LocationType == LocationType.FearEarned;
        var place = (isEarned && EarnedFearView != null ? EarnedFearView.Node : FearSign).Position;
        var start = FearInspectorPanel is { Node.IsActiveInScene: true } window && window.FindCardView(card) is { } chosen ? chosen.Node.Position : place;
        ShowFearInspector(false);
        return ShowTurned(card, isFront: true, CardViewFactory.CardViewType.SmallCardBack, start, place, GameConstants.FearCardDisplayDuration, static () => { });
    }

    /// <summary>The card comes near, turns over, is read and goes where it belongs.</summary>
    private Routine ShowTurned(CardController card, bool isFront, CardViewFactory.CardViewType smallType, Vector3 start, Vector3 end, float duration, Action turned)
    {
        var fullView = TemporaryFullCardPanel.ShowSingleFullCard(card, isFront, hideDuringLoading: false);
        fullView.Fade(0, 0);
        var smallView = CardViewFactory.CreateCardView(card, smallType, TemporaryFullCardPanel.Node)!;
        smallView.Node.Position = start;
        smallView.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        smallView.Fade(0, 0);
        smallView.Fade(1, GameConstants.FadeDuration / 2);
        yield return null;

        yield return Start(TemporaryFullCardPanel.TurnOver(smallView, fullView));
        turned();
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.CardFlipDuration / 2 + duration, clickToHide: true));
        yield return Start(TemporaryFullCardPanel.PutBack(fullView, end));
    }

    /// <summary>Of all places only that of high immigration can go. Its neighbours close the gap.</summary>
    public Routine RemoveInvaderCardSlot(LocationController location)
    {
        if (HighImmigrationSlotView?.Location != location || InvaderSlots is not { } row)
            yield break;

        float fade = GameConstants.FadeDuration;
        var parts = new[] { HighImmigrationSlotView.Node, HighImmigrationLabel?.Node }.OfType<Node>().ToList();
        var items = parts.Select(static part => part.Get<LayoutItem>()).OfType<LayoutItem>().Select(static item => (Item: item, item.Minimum, item.Preferred)).ToList();
        parts.ForEach(part => (part.Get<CanvasGroup>() ?? part.Add<CanvasGroup>()).FadeTo(0, fade));

        var moves = items.ConvertAll<Handle>(part =>
            part.Item.Value(1, 0, 2 * fade, share => (part.Item.Minimum, part.Item.Preferred) = (Narrow(part.Minimum, share), Narrow(part.Preferred, share))));
        moves.Add(row.Value(0, 1, 2 * fade, SpreadInvaderSlots));

        // The last of their steps would undo what follows.
        foreach (var move in moves)
            yield return move;

        // An earlier position of the game may need the place again.
        foreach (var part in parts)
        {
            part.SetActive(false);
            part.Get<CanvasGroup>()!.Alpha = 1;
        }

        foreach (var (item, minimum, preferred) in items)
            (item.Minimum, item.Preferred) = (minimum, preferred);

        row.Padding = WidePadding;
        yield return null;
    }

    /// <summary>From the places of four to those of three. The gap before the one that goes is made up for at the other end.</summary>
    private void SpreadInvaderSlots(float share) =>
        (InvaderSlots!.Spacing, InvaderSlots.Padding) = (float.Lerp(NarrowSpacing, WideSpacing, share), share * (WidePadding + new Vector4(WideSpacing, 0, 0, 0)));

    private static Vector2 Narrow(Vector2 size, float share) => size with { X = size.X * share };
}
