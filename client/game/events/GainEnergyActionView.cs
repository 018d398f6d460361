/*
 * Plays the sound of gained energy, then updates both the spirit's energy and its energy per turn
 * with animation, and doesn't wait for the counting before DIZivuvaDedere checks the action.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The energy of a spirit counts up.</summary>
public class GainEnergyActionView : GameActionView<GainEnergyAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(GainEnergyAction action)
    {
        EffectsHelper.PlayEffect(GameConstants.EffectEnergyGain);
        var panel = GameViewController.FindSpiritView(action.SpiritGainingEnergy);
        panel.UpdateEnergy(action, null, animated: true);
        panel.UpdateEnergyPerTurn(null, animated: true);
        DIZivuvaDedere.CheckGainEnergyAction(action);
        yield return null;
    }
}
