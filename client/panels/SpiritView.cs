using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The panel of a spirit: its energy, elements, cards and powers.</summary>
public partial class SpiritView : BaseView, IDrop
{
    public const int ClickHighlightIndex = 0;
    public const int CanDropHighlightIndex = 1;
    public const int DragOverHighlightIndex = 2;

    public SpiritController? SpiritController { get; protected set; }

    /// <summary>A power that is being aimed and can reach the spirit.</summary>
    public virtual bool AcceptsDroppedView(BaseView? draggedView, Activation? activation) =>
        SpiritController != null && draggedView != null && draggedView.IsBeingDragged() && draggedView.Node.Get<PowerView>()?.CanPowerTarget(SpiritController) == true;

    public virtual void OnDrop(PointerEvent e)
    {
        var view = e.Dragged?.Get<BaseView>();

        if (AcceptsDroppedView(view, null))
            view!.Node.Get<PowerView>()!.UsePowerOnSpirit(SpiritController!);
    }
}
