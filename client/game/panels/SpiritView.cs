/*
 * Takes powers dragged onto the panel and does its work of each step. GetDroppedView finds what is
 * dragged and AcceptsDroppedView asks the power whether it can target the spirit; the highlight
 * while hovering and the drop itself both rest on that answer.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The panel of a spirit: its energy, elements, cards and powers. The template decides which parts there are.</summary>
public partial class SpiritView : BaseView, IDrop, IPointerEnter, IPointerExit
{
    public const int ClickHighlightIndex = 0;
    public const int CanDropHighlightIndex = 1;
    public const int DragOverHighlightIndex = 2;

    public SpiritController? SpiritController { get; protected set; }

    /// <summary>A power that is being aimed and can reach the spirit.</summary>
    public virtual bool AcceptsDroppedView(BaseView? draggedView, Activation? activation) =>
        SpiritController != null && draggedView != null && draggedView.IsBeingDragged() && draggedView.Node.Get<PowerView>()?.CanPowerTarget(SpiritController) == true;

    public void OnPointerEnter(PointerEvent e) => ShowDragOver(e, isOver: true);

    public void OnPointerExit(PointerEvent e) => ShowDragOver(e, isOver: false);

    public virtual void OnDrop(PointerEvent e)
    {
        Log.Debug("SpiritView.OnDrop: " + Node.Name);
        var view = GetDroppedView(e);

        // Refuses a null view and one without a PowerView, which is why neither is checked again
        // below.
        if (!AcceptsDroppedView(view, null))
            return;

        Log.Debug("View dropped: " + view!.Node.Name);
        view.Node.Get<PowerView>()!.UsePowerOnSpirit(SpiritController!);
        SetHighlighted(false);
    }

    public static BaseView? GetDroppedView(PointerEvent e) => e.Dragged?.Get<BaseView>();

    public override void Step()
    {
        base.Step();
        // Starts at most one queued count per step, and only once the one before is done.
        CountEnergy();
        FollowDrowning();
        FollowPresses();
        FollowScreenWidth();

        // Whether the whole title fits depends on the scale, which can change without a new
        // Configure.
        if (SpiritController != null && _titleScale != Stage.Stage.Current.Scale)
            ShowTitle(SpiritController);

        if (ChoiceCover != null && ChoiceCover.IsActive != CanBeClicked)
            ChoiceCover.SetActive(CanBeClicked);
    }

    private void ShowDragOver(PointerEvent e, bool isOver)
    {
        // Leaving the panel goes back to the highlight for a possible target instead of none,
        // since the power is still being dragged.
        if (AcceptsDroppedView(GetDroppedView(e), null))
            SetHighlighted(true, isOver ? DragOverHighlightIndex : CanDropHighlightIndex);
    }
}
