using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The energy of a spirit counts down.</summary>
public class PayEnergyActionView : GameActionView<PayEnergyAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(PayEnergyAction action)
    {
        // A card that is played has a sound of its own.
        if (action.SourceController is SelectSpiritActivation)
            EffectsHelper.PlayEffect(GameConstants.EffectEnergyPay);

        GameViewController.FindSpiritView(action.SpiritPayingEnergy).UpdateEnergy(null, action, animated: true);
        yield return null;
    }
}
