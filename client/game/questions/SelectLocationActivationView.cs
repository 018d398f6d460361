using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a land or a pile of cards.</summary>
public partial class SelectLocationActivationView : ActivationView<SelectLocationActivation>
{
    public override string GetSkipButtonText(Activation activation) => activation.SkipToAutoResolve ? "Choose For Me" : "Skip";

    protected override void Arm(SelectLocationActivation activation)
    {
        string? restricted = GetRestrictedChoice(activation);

        foreach (var view in FindViews(activation))
            if (restricted == null || restricted == view.Location!.Identifier)
                view.Arm(activation, () => IntendActivation(activation, view.Location));

        // Who says the order weighs the damage.
        if (activation.SelectLocationReason == SelectLocationReason.RavageLand)
            GameViewController.Marks?.ShowDamageAhead(activation, activation.LocationChoices.OfType<LandController>());

        if (IslandView is { } island)
            island.Start(island.ResetCamera(force: false));
    }

    protected override void Disarm(SelectLocationActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);

        foreach (var view in FindViews(activation))
            view.Disarm(activation);
    }

    protected override void Refresh(SelectLocationActivation activation)
    {
        foreach (var view in FindViews(activation))
            view.UpdateInteractions();
    }

    private List<LocationView> FindViews(SelectLocationActivation activation) =>
        [.. activation.LocationChoices.Select(GameViewController.FindLocationView).OfType<LocationView>()];
}
