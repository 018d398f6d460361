using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a land or a pile of cards.</summary>
public partial class SelectLocationActivationView : ActivationView<SelectLocationActivation>
{
    public override string GetSkipButtonText(Activation activation) => activation.SkipToAutoResolve ? "Choose For Me" : "Skip";

    /// <summary>Back to the whole island.</summary>
    public override void PlaceMap()
    {
        if (IslandView is { } island)
            island.Start(island.ResetCamera(force: false));
    }

    protected override void Arm(SelectLocationActivation activation)
    {
        base.Arm(activation);

        // Who says the order weighs the damage.
        if (activation.SelectLocationReason == SelectLocationReason.RavageLand)
            GameViewController.Marks?.ShowDamageAhead(activation, activation.LocationChoices.OfType<LandController>());

        PlaceMap();
    }

    protected override void Disarm(SelectLocationActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);
        base.Disarm(activation);
    }
}
