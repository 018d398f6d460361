/*
 * Hands a question about growth to the growth panel of the spirit concerned. Arming gives the
 * panel the restricted choice and a callback, which sends the chosen group through
 * IntendActivation. Refreshing, disarming and the tutorial effect reach the panel in the same way,
 * through FindPanel, which looks it up anew for each call.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses how a spirit grows.</summary>
public class SelectGrowthGroupActivationView : ActivationView<SelectGrowthGroupActivation>
{
    public override string? GetHintText(Activation activation) => "Click a growth group to use it.";

    public override void ShowTutorialEffect(Activation activation, bool show)
    {
        base.ShowTutorialEffect(activation, show);
        FindPanel((SelectGrowthGroupActivation)activation)
            ?.ShowTutorialEffectsForSelectGrowthGroup((SelectGrowthGroupActivation)activation, GetRestrictedChoice(activation), show);
    }

    protected override void Arm(SelectGrowthGroupActivation activation)
    {
        Log.Debug("SelectGrowthGroup Activate: " + Describe(activation));
        FindPanel(activation)?.ActivateForSelectGrowthGroup(activation, GetRestrictedChoice(activation), group => IntendActivation(activation, group));
    }

    protected override void Disarm(SelectGrowthGroupActivation activation)
    {
        Log.Debug("SelectGrowthGroup Deactivate: " + Describe(activation));
        FindPanel(activation)?.DeactivateForSelectGrowthGroup(activation);
    }

    /// <summary>
    /// Leaves the choice and the callback as Arm has set them.
    /// </summary>
    protected override void Refresh(SelectGrowthGroupActivation activation) => FindPanel(activation)?.UpdateInteractions();

    private static string Describe(SelectGrowthGroupActivation activation) => string.Join(", ", activation.GrowthGroupChoices.Select(static group => group.Identifier));

    /// <summary>
    /// The result is null when the spirit's view has no growth panel; the callers then leave out
    /// their step.
    /// </summary>
    private GrowthPanel? FindPanel(SelectGrowthGroupActivation activation) => GameViewController.FindSpiritView(activation.SpiritController).GrowthPanel;
}
