using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Instead of dragging a power to its target, the player may click the one and then the other.
public partial class UsePowerActivationView : IStep
{
    // Set by the builder.
    public AimedPowerPanel? AimedPowerPanel;
    public PromptButton? CancelButton;

    /// <summary>Its power was clicked and waits for a target.</summary>
    private UsePowerActivation? _aimed;

    /// <summary>The spirit with the large panel when the targets were armed.</summary>
    private SpiritController? _focused;

    /// <summary>Why a power couldn't be used where it was dropped last.</summary>
    private NamedRule? _refusal;

    private SpiritController? Focused => GameViewController.FocusSpiritView is { Node.IsActive: true } panel ? panel.SpiritController : null;

    /// <summary>The player reads, leaves out thresholds or wants a button: no arrow is in his way.</summary>
    public bool IsReading => AimedPowerPanel is { IsPointerReading: true };

    public bool IsAimed(UsePowerActivation? activation) => activation != null && _aimed == activation;

    /// <summary>The power was clicked. Another click puts it back.</summary>
    public void ToggleAiming(UsePowerActivation activation)
    {
        bool wasAimed = IsAimed(activation);
        StopAiming();

        if (wasAimed || !activation.CanBeUsedByView)
            return;

        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        _aimed = activation;
        ArmTargets();
        AimedPowerPanel?.Show(activation, this, GetPossibleDropLocations(activation, null)!, canLeaveOut: true);
        CancelButton?.Serve(activation, "Cancel", StopAiming);
        ShowHintOnTop(activation);
    }

    public override void BeginDrag(Activation activation, BaseView draggedView)
    {
        StopAiming();

        // Others than at the beginning may be in reach.
        ArmLands((UsePowerActivation)activation);
        base.BeginDrag(activation, draggedView);
        AimedPowerPanel?.Show((UsePowerActivation)activation, this, GetPossibleDropLocations(activation, draggedView)!, canLeaveOut: false);
    }

    public override void EndDrag(Activation activation, BaseView draggedView)
    {
        base.EndDrag(activation, draggedView);
        AimedPowerPanel?.Hide();
    }

    /// <summary>The power was let go, perhaps on a land that it can't be used on: then the player reads why.</summary>
    public void ExplainRefusal(UsePowerActivation activation)
    {
        var lands = IslandView?.Boards.SelectMany(static board => board.LandViews) ?? [];

        if (GameViewController.IsGuided || lands.FirstOrDefault(static land => land.IsUnderPointer) is not { Land: var land } || CanPowerTargetBeChosen(activation, land))
            return;

        WithdrawRefusal();
        _refusal = new(activation.PowerToUse, activation.PowerToUse.Title ?? "", FindObstacle(activation, land));
        HUDView?.RuleNotices?.Answer(_refusal);
    }

    /// <summary>The player has tried something else since.</summary>
    private void WithdrawRefusal()
    {
        if (_refusal != null)
            HUDView?.RuleNotices?.Withdraw(_refusal);

        _refusal = null;
    }

    private static string FindObstacle(UsePowerActivation activation, LandController land)
    {
        var power = activation.PowerToUse;

        if (activation.ExtraTargetsOnly)
            return "It can be repeated only in some lands: they light up when you drag it.";

        if (!power.GameController!.IsLandInPlay(power, land))
            return $"{land.NameOnMap} isn't in play.";

        if (!power.DoesTargetLand || !land.DoesMatchTargetType(power, power.TargetType))
            return $"It needs another target: {TargetBarView.DescribeTarget(power.TargetType).Target}.";

        return activation.GetEnergyCostForPowerTarget(land) > activation.SpiritUsingPower?.Energy
            ? "There isn't enough {Energy} to reach that far."
            : $"{land.NameOnMap} is beyond its range.";
    }

    /// <summary>Other panels show the spirits now.</summary>
    void IStep.Step()
    {
        if (_aimed != null && _focused != Focused)
            ArmTargets();
    }

    private static string GetAimingHint(UsePowerActivation activation)
    {
        bool isForLand = activation.PowerTargetChoices.All(static target => target is LandController);
        bool hasPrice = activation.PowerTargetChoices.Any(target => activation.GetEnergyCostForPowerTarget(target) != null);
        return $"Choose a {(isForLand ? "land" : "Spirit")} for <b>{activation.PowerToUse.Title}</b>.{(hasPrice ? " Beyond its range, it costs {Energy}." : "")}";
    }

    private void StopAiming()
    {
        if (_aimed is not { } activation)
            return;

        _aimed = null;
        DisarmTargets(activation);
        AimedPowerPanel?.Hide();
        CancelButton?.Release(activation);
        UpdateHint(activation);
    }

    /// <summary>Those that can be chosen now, and no others.</summary>
    private void ArmTargets()
    {
        var activation = _aimed!;
        DisarmTargets(activation);
        _focused = Focused;

        foreach (var land in FindTargets<LandController>(activation))
            IslandView?.FindLandView(land)?.Arm(activation, AimAt(activation, land));

        foreach (var spirit in FindTargets<SpiritController>(activation))
        {
            foreach (var view in GameViewController.FindSpiritViews(spirit))
                view.Arm(activation, AimAt(activation, spirit));

            foreach (var view in FindFigures(spirit))
                view.Arm(activation, AimAt(activation, spirit));
        }
    }

    private Reply AimAt(UsePowerActivation activation, PowerTargetController target) => new(() => Use(activation, target)) { IsTarget = true };

    private void DisarmTargets(UsePowerActivation activation)
    {
        if (GameViewController.GameController is not { } rules)
            return;

        foreach (var land in rules.IslandController.LandControllers)
            IslandView?.FindLandView(land)?.Disarm(activation);

        foreach (var view in rules.SpiritControllers.SelectMany(GameViewController.FindSpiritViews))
            view.Disarm(activation);

        foreach (var view in rules.SpiritControllers.SelectMany(FindFigures))
            view.Disarm(activation);

        // It may have been closed since.
        GameViewController.FocusSpiritView?.Disarm(activation);
    }

    /// <summary>All other powers say the same: the newest line is read.</summary>
    private void ShowHintOnTop(UsePowerActivation activation)
    {
        GameViewController.HintPanel?.RemoveHint(activation);
        UpdateHint(activation);
    }
}
