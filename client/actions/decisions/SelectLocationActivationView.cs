using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a land or a pile of cards.</summary>
public class SelectLocationActivationView : ActivationView<SelectLocationActivation>
{
    protected override void Arm(SelectLocationActivation activation)
    {
        foreach (var view in FindViews(activation))
            view.ActivateForSelectLocation(activation, this, location => IntendActivation(activation, location));
    }

    protected override void Disarm(SelectLocationActivation activation)
    {
        foreach (var view in FindViews(activation))
            view.DeactivateForSelectLocation(activation);
    }

    protected override void Refresh(SelectLocationActivation activation)
    {
        foreach (var view in FindViews(activation))
            view.UpdateDisplayForSelectLocation(activation);
    }

    private List<LocationView> FindViews(SelectLocationActivation activation) =>
        [.. activation.LocationChoices.Select(GameViewController.FindLocationView).OfType<LocationView>()];
}
