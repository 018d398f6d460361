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

        GameViewController.Marks?.ShowLosses(activation, activation.LocationChoices.OfType<LandController>().Select(land => (land, FindLoss(activation, land))));
        PlaceMap();
    }

    protected override void Disarm(SelectLocationActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);
        base.Disarm(activation);
    }

    private static LandLoss? FindLoss(SelectLocationActivation activation, LandController land) => activation.SelectLocationReason switch
    {
        SelectLocationReason.CascadingBlight => LandLoss.ByBlight(activation, land),
        SelectLocationReason.AddingTown or SelectLocationReason.AddingTownAndCity or SelectLocationReason.BuildingInLand => LandLoss.ByInvader(land, [IslandPieceType.Town]),
        SelectLocationReason.MovePieceToLand or SelectLocationReason.MovePieceToLegalPosition => LandLoss.ByInvader(land, FindTypes(activation.AssociatedPieces ?? [])),
        _ => null,
    };
}
