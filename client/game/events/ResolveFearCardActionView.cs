using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The fear card stands large before its effect begins.</summary>
public class ResolveFearCardActionView : GameActionView<ResolveFearCardAction>
{
    public override bool ImplementsWillPerformAction => true;

    protected override Routine WillPerform(ResolveFearCardAction action)
    {
        // Otherwise it is shown when it turns over.
        if (action.FearCardBeingResolved.IsFlipped)
            yield return Start(AnimateShowingFearCard(action.FearCardBeingResolved));
    }
}
