using Quillmarsh.Emberveil.Engine.Controller;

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

    public override void HandleClick() => HUDView.ToggleInvaderInspector();
}
