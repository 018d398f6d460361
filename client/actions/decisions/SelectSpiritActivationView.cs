/*
 * Arms the view of each spirit on offer with a callback that passes that spirit to
 * IntendActivation, and disarms by walking the same choices.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a spirit by its panel.</summary>
public class SelectSpiritActivationView : ActivationView<SelectSpiritActivation>
{
    protected override void Arm(SelectSpiritActivation activation)
    {
        foreach (var spirit in activation.SpiritChoices)
            GameViewController.FindSpiritView(spirit).ActivateForSelectSpirit(activation, () => IntendActivation(activation, spirit));
    }

    protected override void Disarm(SelectSpiritActivation activation)
    {
        // Reaches only spirits still in SpiritChoices, so the list must match the armed one.
        foreach (var spirit in activation.SpiritChoices)
            GameViewController.FindSpiritView(spirit).DeactivateForSelectSpirit(activation);
    }
}
