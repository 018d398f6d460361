using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>An action was stopped: whatever its beginning has lit is put right, and a land that was spared shows it.</summary>
public class CancelActionView : GameActionView<CancelAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(CancelAction action)
    {
        // A stopped action has no end of its own.
        GameViewController.MusicSwitchPoints?.StopBedZezir(action.GameAction);

        if (action.GameAction is InvaderAction invaders)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectDefend);
            Marks.SetHeldOff(invaders.LandTargetForInvaderAction, action.SourceSpiritController);
            yield return Wait.Seconds(GameConstants.PauseDuration);
        }
        else if (action.GameAction is UsePowerAction { PowerTarget: LandController land })
        {
            Marks.EndPower(land);
        }

        yield return Start(IslandView.ResetCamera(force: false));
    }
}
