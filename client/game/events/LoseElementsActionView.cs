/*
 * Once the model has changed, passes the spirit and the element types it lost to the shared
 * ShowElements, which updates its panel.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The elements of a spirit count down.</summary>
public class LoseElementsActionView : GameActionView<LoseElementsAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(LoseElementsAction action) => ShowElements(action.SpiritLosingElements, action.ElementsToLose);
}
