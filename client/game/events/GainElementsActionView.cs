/*
 * Shows the gained elements on the spirit through ShowElements and waits until that has ended
 * before DIZivuvaDedere checks the action.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The elements of a spirit count up.</summary>
public class GainElementsActionView : GameActionView<GainElementsAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(GainElementsAction action)
    {
        yield return Start(ShowElements(action.SpiritGainingElements, action.ElementsToGain));
        DIZivuvaDedere.CheckGainElementsAction(action);
    }
}
