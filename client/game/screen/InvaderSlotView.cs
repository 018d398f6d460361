using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Where the invader card of one step lies. A click shows all slots and what their cards will do.</summary>
public class InvaderSlotView : LocationView
{
    public HUDView HUDView = null!;

    public override CardView? CreateCardView(
        CardController? card,
        CardViewFactory.CardViewType type,
        Func<CardController, IReadOnlyList<CardController>>? contextCards = null,
        bool enforceViewType = false,
        bool allowPartialLoading = false)
    {
        if (base.CreateCardView(card, type, contextCards, enforceViewType, allowPartialLoading) is not { } view)
            return null;

        // The slot says more than the face of the card.
        view.Node.Get<TooltipHelper>()?.Enabled = false;
        view.Node.Add<Clicker>().LeftClick += () =>
        {
            if (!view.CardButton.Interactable)
                HandleClick();
        };
        return view;
    }

    /// <summary>Beside the strip, or the edge of the screen would cut it.</summary>
    public Routine TurnCard(CardView view)
    {
        const float side = 180, gap = 14;
        var strip = HUDView.Node.Rect!.Local;
        float edge = IsInUpperHalf ? strip.Y - gap - side / 2 : strip.Top + gap + side / 2;
        float rise = HUDView.Node.Position.Y + edge - view.Node.Position.Y;
        return PresentCard(view, CardViewFactory.CardViewType.SmallCardFront, new(0, rise, 0), side / view.Rect!.Size.X);
    }

    /// <summary>The guide waits to turn over the card that it has lit.</summary>
    public override void HandleClick()
    {
        if (Location?.TopCard is { } card && FindCardView(card) is { } view && HUDView.GameViewController?.TutorialManager?.TutorialPanel?.ReadOnBy(view) == true)
            return;

        HUDView.ToggleInvaderInspector();
    }
}
