/*
 * Hands the removed slot to the HUD once the rules have performed the action, and waits until its
 * routine is done.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip loses a place for invader cards.</summary>
public class RemoveInvaderCardSlotActionView : GameActionView<RemoveInvaderCardSlotAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(RemoveInvaderCardSlotAction action)
    {
        yield return Start(HUDView.RemoveInvaderCardSlot(action.InvaderSlotBeingRemoved));
    }
}
