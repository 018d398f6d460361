using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Prompts that are answered by dropping something somewhere.
public abstract partial class ActivationView
{
    /// <summary>Where the dragged view may be dropped; none for prompts that are answered without a drag.</summary>
    public virtual IEnumerable<LocationController>? GetPossibleDropLocations(Activation activation, BaseView? draggedView) => null;

    public virtual IEnumerable<SpiritController>? GetPossibleDropSpirits(Activation activation) => null;

    /// <summary>Lights everything that accepts the dragged view.</summary>
    public virtual void BeginDrag(Activation activation, BaseView draggedView)
    {
        foreach (var location in GetPossibleDropLocations(activation, draggedView) ?? [])
            if (GameViewController.FindLocationView(location) is { } view && view.AcceptsDroppedView(draggedView, activation))
                view.SetHighlighted(true, LocationView.CanDropHighlightIndex);

        foreach (var view in FindDropSpiritViews(activation))
            view.SetHighlighted(view.AcceptsDroppedView(draggedView, activation), SpiritView.CanDropHighlightIndex);
    }

    public virtual void EndDrag(Activation activation, BaseView draggedView)
    {
        foreach (var location in GetPossibleDropLocations(activation, draggedView) ?? [])
        {
            if (GameViewController.FindLocationView(location) is not { } view)
                continue;

            // Another question may still wait for a click there.
            view.SetHighlighted(false);
            view.UpdateInteractions();
        }

        foreach (var view in FindDropSpiritViews(activation))
            view.SetHighlighted(false);
    }

    /// <summary>All that would take the view if it was let go there.</summary>
    public IEnumerable<BaseView> FindDropViews(Activation activation, BaseView draggedView) =>
        (GetPossibleDropLocations(activation, draggedView) ?? []).Select(GameViewController.FindLocationView).Concat<BaseView?>(FindDropSpiritViews(activation)).OfType<BaseView>();

    private IEnumerable<SpiritView> FindDropSpiritViews(Activation activation) =>
        (GetPossibleDropSpirits(activation) ?? []).SelectMany(GameViewController.FindSpiritViews);
}
