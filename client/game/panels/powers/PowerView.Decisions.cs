using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The prompt that the power answers, and the thresholds that the player leaves out.
public partial class PowerView
{
    // Places in HighlightGraphics.
    public const int CanUseHighlightIndex = 0;
    public const int AimedHighlightIndex = 1;

    private static readonly Color RestingTint = new(0.4f, 0.42f, 0.46f, 1);

    /// <summary>Set by the builder: they darken while powers are used and this one can't be, since it is too fast, too slow or has been used, or would find nothing to do.</summary>
    public Image?[] RestingImages = [];

    /// <summary>Each step of a turn allows other powers, and only those of cards in play.</summary>
    private (StateController? State, bool IsInPlay) _shownMoment;

    private UsePowerActivation? _usePowerActivation;
    private UsePowerActivationView? _usePowerActivationView;
    private Action<PowerTargetController>? _usePowerCompletionHandler;

    public override object? Subject => Power;

    public override bool HasActivation => _usePowerActivation != null || base.HasActivation;

    /// <summary>Without a handler the view only shows that the power can be used: it answers nothing.</summary>
    public void ActivateForUsePower(UsePowerActivation activation, UsePowerActivationView activationView, Action<PowerTargetController>? handler)
    {
        _usePowerActivation = activation;
        _usePowerActivationView = activationView;
        _usePowerCompletionHandler = handler;
        UpdateOptionViews();
        UpdateInteractions();
        TooltipPowerView?.ActivateForUsePower(activation, activationView, handler);
    }

    public override IEnumerable<BaseView> FindDropViews(Activation activation) =>
        _usePowerCompletionHandler != null && activation == _usePowerActivation && CanUsePower() ? _usePowerActivationView!.FindDropViews(activation, this) : [];

    public void UpdateDisplayForUsePower(UsePowerActivation activation) => UpdateInteractions();

    public void DeactivateForUsePower(UsePowerActivation activation)
    {
        Disarm();
        HideTooltip();
    }

    public void TransferActivations(PowerView toOtherView)
    {
        HandOver(toOtherView);

        if (_usePowerActivation == null)
            return;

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

    public bool CanPowerTarget(PowerTargetController target) =>
        _usePowerActivation != null && _usePowerActivationView?.CanPowerTargetBeChosen(_usePowerActivation, target) == true;

    public void UsePowerOnLand(LandController land) => UsePowerOn(land);

    /// <summary>The power lies on a panel itself: let go where it was taken, it isn't meant for the spirit there.</summary>
    public void UsePowerOnSpirit(SpiritController spirit)
    {
        if (!IsUnderPointer)
            UsePowerOn(spirit);
    }

    public override bool UpdateInteractions()
    {
        bool canUse = (CanUsePower() || CanBeClicked) && DraggingView == null;
        ShowWhetherResting();

        if (CanUsePower() && (IsDragged || _isAimedByClick))
            SetHighlighted(true, AimedHighlightIndex);
        else if (canUse && (CanBeClicked || IsWorthUsing()))
            SetHighlighted(true, CanUseHighlightIndex);
        else
            SetHighlighted(false);

        return canUse;
    }

    /// <summary>What would find nothing to do looks like what can't be used, until the player takes it all the same.</summary>
    private bool IsWorthUsing() =>
        CanUsePower() && (IsDragged || _isAimedByClick || _usePowerActivationView!.GameViewController.PowerProspects.CanDoSomething(_usePowerActivation!));

    private void ShowWhetherResting()
    {
        _shownMoment = FindMoment();
        bool isResting = _shownMoment is { IsInPlay: true, State.IsPowerState: true } && !IsWorthUsing() && !IsAtWork(Power!);

        foreach (var image in RestingImages)
            image?.Color = isResting ? RestingTint : Color.White;
    }

    /// <summary>It may ask something: the player sees which power it is.</summary>
    private static bool IsAtWork(PowerController power) =>
        power.GameController!.UnresolvedGameActions.Any(action => action is UsePowerAction { IsFinished: false } use && use.PowerToUse == power);

    private (StateController? State, bool IsInPlay) FindMoment() =>
        (Power?.GameController?.StateController, Power?.OwnerPowerCardController is not { } card || card.OwnerLocationController is { IsPlayArea: true });

    /// <summary>The prompt may end while its power is still in the player's hand.</summary>
    private void Disarm()
    {
        if (IsDragged && _usePowerActivation != null)
            _usePowerActivationView!.EndDrag(_usePowerActivation, this);

        _usePowerActivation = null;
        _usePowerActivationView = null;
        _usePowerCompletionHandler = null;
        FollowClicks();
        UpdateOptionViews();
        UpdateInteractions();
        TooltipPowerView?.Disarm();
    }

    private void UsePowerOn(PowerTargetController target)
    {
        if (CanUsePower())
            _usePowerCompletionHandler?.Invoke(target);
    }
}
