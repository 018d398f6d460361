using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a spirit by its panel.</summary>
public class SelectSpiritActivationView : ActivationView<SelectSpiritActivation>
{
    public override string? GetHintText(Activation activation) => ((SelectSpiritActivation)activation).SelectSpiritReason switch
    {
        SelectSpiritReason.PayEnergy => "Click a Spirit to spend their Energy.",
        SelectSpiritReason.ForgetPowerOrDestroyPresence => "Click a Spirit to have them forget a Power or destroy {Presence}.",
        SelectSpiritReason.AddPresence => "Click a Spirit to add {Presence}.",
        SelectSpiritReason.GainPowerCard => "Click a Spirit to gain a Power Card.",
        _ => null,
    };

    protected override void Arm(SelectSpiritActivation activation)
    {
        Log.Debug("Select spirit reason: " + activation.SelectSpiritReason);
        ArmPanels(activation);
    }

    protected override void Disarm(SelectSpiritActivation activation)
    {
        foreach (var spirit in activation.SpiritChoices)
        {
            GameViewController.FindSpiritView(spirit).Disarm(activation);

            foreach (var figure in FindFigures(spirit))
                figure.Disarm(activation);
        }
    }

    /// <summary>The light of the panel follows.</summary>
    protected override void Refresh(SelectSpiritActivation activation) => ArmPanels(activation);

    private void ArmPanels(SelectSpiritActivation activation)
    {
        foreach (var spirit in activation.SpiritChoices)
        {
            GameViewController.FindSpiritView(spirit).Arm(activation, () => IntendActivation(activation, spirit));

            foreach (var figure in FindFigures(spirit))
                figure.Arm(activation, () => IntendActivation(activation, spirit));
        }
    }
}
