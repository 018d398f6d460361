using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a land or a pile of cards.</summary>
public partial class SelectLocationActivationView : ActivationView<SelectLocationActivation>
{
    /// <summary>Has been answered without the player.</summary>
    private SelectLocationActivation? _decided;

    public override bool IsAnsweredByItself(Activation activation) => activation == _decided;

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
        AnswerWithOnlyOcean(activation);
    }

    protected override void Refresh(SelectLocationActivation activation)
    {
        base.Refresh(activation);
        AnswerWithOnlyOcean(activation);
    }

    protected override void Disarm(SelectLocationActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);
        base.Disarm(activation);
    }

    /// <summary>When a spirit grows, each ocean into which it gathers has a question of its own. With one left, there is nothing to decide.</summary>
    private void AnswerWithOnlyOcean(SelectLocationActivation activation)
    {
        if (activation is not { SelectLocationReason: SelectLocationReason.Gather, CanBeUsedByView: true, IsWaiting: false, LocationChoices: [var ocean] } || ActivationAllowProceed.Count > 1)
            return;

        _decided = activation;
        IntendActivation(activation, ocean);
    }

    private static LandLoss? FindLoss(SelectLocationActivation activation, LandController land) => activation.SelectLocationReason switch
    {
        SelectLocationReason.CascadingBlight => LandLoss.ByBlight(activation, land),
        SelectLocationReason.AddingTown or SelectLocationReason.AddingTownAndCity or SelectLocationReason.BuildingInLand => LandLoss.ByInvader(land, [IslandPieceType.Town]),
        SelectLocationReason.MovePieceToLand or SelectLocationReason.MovePieceToLegalPosition => LandLoss.ByInvader(land, FindTypes(activation.AssociatedPieces ?? [])),
        _ => null,
    };
}
