/*
 * Hides the icon of a status effect through the game view controller, after the action has been
 * performed, and waits for no animation.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The icon of an effect that has ended vanishes.</summary>
public class ExpireStatusEffectActionView : GameActionView<ExpireStatusEffectAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(ExpireStatusEffectAction action)
    {
        Log.Debug("Expire status effect: " + action.StatusEffectController);
        GameViewController.HideStatusEffect(action.StatusEffectController);
        yield return null;
    }
}
