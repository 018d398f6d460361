/*
 * Refreshes the defend indicator of each land view named by the action, and plays a sound and
 * drops the badge where defence is above zero.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The badge of a land shows its new defence.</summary>
public class DefendActionView : GameActionView<DefendAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(DefendAction action)
    {
        foreach (var land in action.LandsToDefend)
        {
            if (GameViewController.FindLocationView(land) is not LandView view)
                continue;

            view.UpdateDefendIndicator();

            // At zero or below, the indicator has been updated already, but nothing is celebrated.
            if (land.DefenseValue <= 0)
                continue;

            EffectsHelper.PlayEffect(GameConstants.EffectDefend);
            Drop(view.DefendIndicator?.DefendObject);
        }

        yield return null;
    }

    private static void Drop(Node? badge)
    {
        const float height = 1.8f, duration = 0.2f;

        if (badge == null)
            return;

        // An older tween would pull at the same scale, so it ends before the badge jumps to 1.8
        // and shrinks to 1.
        Tweens.Kill(badge);
        badge.LocalScale = new(height);
        badge.ScaleTo(1, GameConstants.GetAnimationDuration(duration)).With(Ease.CubicIn);
    }
}
