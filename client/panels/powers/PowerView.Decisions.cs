/*
 * Holds the prompt that this power can answer, as an activation, its view and a handler that are
 * set together and cleared together. ActivateForUsePower stores them, then refreshes the option
 * views and the highlight, and Disarm clears them and refreshes both again. In between, a chosen
 * land or spirit goes through UsePowerOn to the handler. The view in the tooltip is armed and
 * disarmed along with this one.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The prompt that the power answers, and the thresholds that the player leaves out.
public partial class PowerView
{
    private UsePowerActivation? _usePowerActivation;
    private UsePowerActivationView? _usePowerActivationView;
    private Action<PowerTargetController>? _usePowerCompletionHandler;

    public bool HasActivation => _usePowerActivation != null;

    /// <summary>Without a handler the view only shows that the power can be used: it answers nothing.</summary>
    public void ActivateForUsePower(UsePowerActivation activation, UsePowerActivationView activationView, Action<PowerTargetController>? handler)
    {
        (_usePowerActivation, _usePowerActivationView, _usePowerCompletionHandler) = (activation, activationView, handler);
        UpdateOptionViews();
        UpdateInteractions();
        TooltipPowerView?.ActivateForUsePower(activation, activationView, handler);
    }

    /// <summary>
    /// The argument isn't read: the highlight follows the stored activation, whose CanBeUsedByView
    /// may have changed since.
    /// </summary>
    public void UpdateDisplayForUsePower(UsePowerActivation activation) => UpdateInteractions();

    public void DeactivateForUsePower(UsePowerActivation activation)
    {
        Disarm();
        HideTooltip();
    }

    public void TransferActivations(PowerView toOtherView)
    {
        if (_usePowerActivation == null)
            return;

        // Comes before Disarm, which clears the very fields that are passed on here. The
        // activation view can't be missing, as it was stored together with the activation.
        toOtherView.ActivateForUsePower(_usePowerActivation, _usePowerActivationView!, _usePowerCompletionHandler);
        Disarm();
        HideTooltip();
    }

    public void UpdateOptionViews() => UpdateOptionViews(_usePowerActivation, _usePowerActivationView);

    public void UpdateOptionViews(UsePowerActivation? activation, UsePowerActivationView? activationView)
    {
        foreach (var view in _optionViews.Values)
            view.UpdateForUsePower(activation, activationView);
    }

    /// <summary>The thresholds of another view of the power can be left out there, too.</summary>
    public void UpdateOtherPowerView(PowerView powerView) => powerView.UpdateOptionViews(_usePowerActivation, _usePowerActivationView);

    public bool CanUsePower() => _usePowerActivation is { CanBeUsedByView: true };

    /// <summary>
    /// Without an activation view the comparison with true turns null into false, so no target can
    /// be chosen.
    /// </summary>
    public bool CanPowerTarget(PowerTargetController target) =>
        _usePowerActivation != null && _usePowerActivationView?.CanPowerTargetBeChosen(_usePowerActivation, target) == true;

    public void UsePowerOnLand(LandController land) => UsePowerOn(land);

    public void UsePowerOnSpirit(SpiritController spirit) => UsePowerOn(spirit);

    public bool UpdateInteractions()
    {
        // While a view is being dragged the highlight stays off, and callers get false even if the
        // power could be used.
        bool canUse = CanUsePower() && DraggingView == null;
        SetHighlighted(canUse);
        return canUse;
    }

    private void Disarm()
    {
        (_usePowerActivation, _usePowerActivationView, _usePowerCompletionHandler) = (null, null, null);
        // With the fields cleared first, the option views receive null for both arguments and the
        // highlight goes off.
        UpdateOptionViews();
        UpdateInteractions();
        TooltipPowerView?.Disarm();
    }

    private void UsePowerOn(PowerTargetController target)
    {
        // Asked again at the moment of choice, since the answer may have changed after the
        // highlight was set. The prompt stays stored after the handler has run, until
        // DeactivateForUsePower or a transfer clears it.
        if (CanUsePower())
            _usePowerCompletionHandler?.Invoke(target);
    }
}
