/*
 * Turns a target that the player drops a power on, or clicks after it, into an intent. Arm makes
 * the views of the power and the lands answer, Refresh keeps them current and Disarm takes it
 * back. Both ways of choosing end in Use, which stops aiming and then sends the target with the
 * elements and the leave to spend energy. The set of left-out thresholds, kept for each
 * activation, shapes both the targets on offer and what Use sends.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player aims a power at a land or a spirit, and may leave out thresholds that he has reached.</summary>
public partial class UsePowerActivationView : ActivationView<UsePowerActivation, HashSet<PowerElementOption>>
{
    /// <summary>
    /// The first case that holds wins. An aimed power asks for its target before anything else is
    /// looked at, and null gives no hint where the power can do nothing.
    /// </summary>
    public override string? GetHintText(Activation activation) =>
        IsAimed((UsePowerActivation)activation) ? GetAimingHint((UsePowerActivation)activation)
        : !GameViewController.PowerProspects.CanDoSomething((UsePowerActivation)activation) ? null
        : activation.GameController!.FindRepeatThatComesFirst() != null ? $"Click and drag <b>{((UsePowerActivation)activation).PowerToUse.Title}</b> to repeat it."
        : "Click and drag a power to use it.";

    /// <summary>
    /// Left-out thresholds count here, too. If a spirit has 3 of an element and leaves out the one
    /// threshold, which needs 3 of it, the rules are asked with 2, and targets that needed the
    /// third drop out.
    /// </summary>
    public virtual bool CanPowerTargetBeChosen(UsePowerActivation activation, PowerTargetController target) =>
        IsAllowed(activation, target) && activation.CanPowerTargetBeChosen(target, GetElementsInUse(activation, returnNullIfUsingAll: false));

    public override IEnumerable<LocationController>? GetPossibleDropLocations(Activation activation, BaseView? draggedView) =>
        FindTargets<LocationController>((UsePowerActivation)activation);

    public override IEnumerable<SpiritController>? GetPossibleDropSpirits(Activation activation) =>
        FindTargets<SpiritController>((UsePowerActivation)activation);

    protected override void Arm(UsePowerActivation activation)
    {
        Log.Debug($"UsePower: {activation.Identifier} choices: {string.Join(", ", activation.PowerTargetChoices.Select(static target => target.Identifier))}");
        ArmPower(activation);
        ArmLands(activation);
    }

    protected override void Disarm(UsePowerActivation activation)
    {
        // Aiming ends first: otherwise the Cancel button and the clickable targets would stay
        // behind for a question that is gone.
        if (IsAimed(activation))
            StopAiming();

        FindView(activation)?.DeactivateForUsePower(activation);
        FindListedView(activation)?.DeactivateForUsePower(activation);

        // The choices may have changed since the lands were armed.
        foreach (var land in GameViewController.GameController?.IslandController.LandControllers ?? [])
            IslandView?.FindLandView(land)?.DeactivateForUsePower(activation);
    }

    protected override void Refresh(UsePowerActivation activation)
    {
        // A power can become unusable while it waits for its target. Then the targets are
        // withdrawn before the player clicks one.
        if (IsAimed(activation) && !activation.CanBeUsedByView)
            StopAiming();

        // An innate power joins the cards in play when its elements are there, perhaps after the prompt.
        if (FindView(activation) is { HasActivation: false })
            ArmPower(activation);

        FindView(activation)?.UpdateDisplayForUsePower(activation);
        FindListedView(activation)?.UpdateDisplayForUsePower(activation);
    }

    private void ArmPower(UsePowerActivation activation)
    {
        FindView(activation)?.ActivateForUsePower(activation, this, target => Use(activation, target));
        // The view in the list gets no callback for a target, so a choice reaches Use through the
        // other view or the target itself.
        FindListedView(activation)?.ActivateForUsePower(activation, this, null);
    }

    /// <summary>They answer to a dragged power.</summary>
    private void ArmLands(UsePowerActivation activation)
    {
        // Only the choices and the tutorial count here, not the elements in use as in FindTargets.
        // BeginDrag calls this again because the choices may have grown.
        foreach (var land in activation.PowerTargetChoices.OfType<LandController>().Where(land => IsAllowed(activation, land)))
            IslandView?.FindLandView(land)?.ActivateForUsePower(activation, target => Use(activation, target));
    }

    private void Use(UsePowerActivation activation, PowerTargetController target)
    {
        // Ends the aiming of whichever power is aimed, even if another one was dragged, and does
        // nothing if none is.
        StopAiming();
        WithdrawRefusal();
        var power = activation.PowerToUse;
        EffectsHelper.PlayEffect("Spirit-" + activation.SpiritUsingPower?.Identifier);
        EffectsHelper.PlayEffect(power.IsFastPower ? GameConstants.EffectPowerUseOnLandFast : GameConstants.EffectPowerUseOnLandSlow);
        // Null says that nothing is left out. Otherwise this is a reduced copy, and the spirit's
        // own elements stay as they are.
        var elements = GetElementsInUse(activation, returnNullIfUsingAll: true);
        // One left-out threshold with a price in energy is enough to forbid spending.
        bool useEnergy = AllowedSpendingEnergy(activation);
        Log.Debug($"Elements in use: {string.Concat((elements ?? []).Select(static element => $"{element.Key}={element.Value} "))} useEnergy: {useEnergy}");
        IntendActivation(activation, target, elements, useEnergy);
    }

    /// <summary>
    /// The list is complete when it is returned, so thresholds toggled later don't change it: it
    /// must be asked for again.
    /// </summary>
    private List<T> FindTargets<T>(UsePowerActivation activation)
        where T : class =>
        [.. activation.PowerTargetChoices.Where(target => target is T && CanPowerTargetBeChosen(activation, target)).OfType<T>()];

    /// <summary>The tutorial may have left only one land. Spirits are always allowed.</summary>
    private bool IsAllowed(UsePowerActivation activation, PowerTargetController target) =>
        target is SpiritController || GetRestrictedChoice(activation) is not { } restricted || restricted == target.Identifier;

    private PowerView? FindView(UsePowerActivation activation) => GameViewController.FindPowerView(activation.PowerToUse, allowInspectorView: true);

    /// <summary>Innate powers stand in a list of their own, too. It shows that they can be used.</summary>
    private PowerView? FindListedView(UsePowerActivation activation) =>
        activation is { PowerCardWithPower: null, SpiritUsingPower: { } spirit }
            ? GameViewController.FindSpiritView(spirit).FindInnatePowerView(activation.PowerToUse, inPlayArea: false)
            : null;
}
