namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// Ends a step: the player has no further use for the prompts that are still on offer. Where nothing else can be used any more,
/// it continues by itself, except at the end of a phase.
/// </summary>
public class ContinueActivation(
    GameController gameController, BaseController? source, IEnumerable<SpiritController>? decisionMakers, ContinueReason continueReason)
    : Activation(
        gameController, source, decisionMakers, isPersistent: false, isExclusive: false, isOptional: true, isGrowthIcon: false, skipToAutoResolve: false)
{
    private bool _endsOnlyRepeat;

    public ContinueReason ContinueReason => continueReason;

    /// <summary>After a repeat that was declined, nothing else may be left.</summary>
    public override bool ShouldCheckForContinueAfterActivation => true;
    public override string ActivationString => $"Continue-{continueReason}-{Rules.StateIndex}-{SourceController?.Identifier}-";

    public override string ToFriendlyString() => $"Continue ({continueReason})";

    public override string ToString() => $"[{GetType().Name}: ActivationString={ActivationString} Title={Title}]";

    /// <summary>A power may have to be repeated before any other is used. Whoever declines that may still go on with the phase.</summary>
    public void GiveInfo(bool endsOnlyRepeat) => _endsOnlyRepeat = endsOnlyRepeat;

    /// <summary>A question that must be answered comes first.</summary>
    public override bool ShouldBeEnabledNow() =>
        !Rules.Activations.Any(other => other != this && other is { IsEnabled: true, IsPersistent: false, IsOptional: false });

    /// <summary>Only a prompt on offer listens: one that is never offered would never be withdrawn and listen for ever.</summary>
    public override void OnStart()
    {
        Rules.OnActivationInvoker += CheckForSelfDeactivation;
        Rules.OnDeactivationInvoker += CheckForSelfDeactivation;
    }

    public override void OnDeactivation()
    {
        Rules.OnActivationInvoker -= CheckForSelfDeactivation;
        Rules.OnDeactivationInvoker -= CheckForSelfDeactivation;
    }

    /// <summary>Exclusive prompts end wherever they belong, the others only within the group of this prompt.</summary>
    public void Continue()
    {
        var ended = Rules.Activations
            .Where(activation => activation is { IsExclusive: false, IsPersistent: false } && (!IsGrouped || activation.IsPartOfGroup(ActivationGroup)))
            .ToList();

        Rules.Deactivate(this, activation => activation.IsExclusive);
        Rules.Deactivate(this, ended);
    }

    /// <summary>Asked after each offer, each withdrawal and some uses.</summary>
    public void CheckForSelfDeactivation(IReadOnlyList<Activation> triggeringActivation)
    {
        if (!IsActivated || IsProceeding || continueReason == ContinueReason.FinishedPhase)
            return;

        if (Rules.Activations.Any(MayStillBeUsed) || triggeringActivation.Any(activation => activation.IsGrouped))
            return;

        if (continueReason == ContinueReason.FinishedUsingPowers && Rules.CanChosenElementsAllowPower())
            return;

        if (IsEnabled)
            Continue();
        else if (triggeringActivation.Contains(this))
            DeactivateSelf();
    }

    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(endsOnlyRepeat: information is [true, ..]);

    protected override Routine DoActivation()
    {
        if (_endsOnlyRepeat && Rules.FindRepeatThatComesFirst() is { } repeat)
        {
            yield return Do(Rules.ExpireStatusEffect(this, repeat));
            yield break;
        }

        Continue();
        yield return null;
    }

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        _endsOnlyRepeat = false;
    }

    private bool MayStillBeUsed(Activation other) =>
        other != this
        && !other.IsPersistent
        && (other.IsEnabled || other.IsDisabledBySomeSource(source => source.DisabledActivationsShouldBlockContinue));
}
