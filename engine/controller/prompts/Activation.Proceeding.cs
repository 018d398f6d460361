using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The use of a prompt: the answer is checked, the prompt's own step runs, then whoever waits for the use responds.
public abstract partial class Activation
{
    private readonly List<(Func<Activation?, Routine?>? Response, int? Use)> _responses = [];
    private bool _shouldSuggestSaveWhenDone;

    /// <summary>The client has given an answer and it was accepted.</summary>
    public virtual bool HasViewGivenInfo { get; set; }

    /// <summary>The client promises to run <see cref="Proceed"/>, so that nobody else does.</summary>
    public bool ViewWillCallProceed { get; set; }
    public bool IsProceeding { get; private set; }
    public int NumberOfTimesUsed { get; protected set; }

    /// <summary>The prompt can't be used without an answer of the client.</summary>
    public virtual bool DoesRequireViewToCallGiveInfo => false;
    public virtual bool ShouldCheckForContinueAfterActivation => false;
    public virtual bool ShouldSaveAfterActivation() => false;

    public bool IsReadyToProceed() => GetWarningOutput() == null;

    /// <summary>What is still missing; none when the prompt is ready.</summary>
    public virtual string? GetWarningOutput() => DoesRequireViewToCallGiveInfo && !HasViewGivenInfo ? "it has not yet been given a valid answer" : null;

    /// <summary>
    /// Run by the client after its answer. A refusal only leaves a warning: no response runs, the use doesn't count, and the
    /// prompt waits for another answer.
    /// </summary>
    public Routine Proceed()
    {
        ViewWillCallProceed = false;
        EvaluateIsEnabled();

        if (FindReasonToRefuse() is { } reason)
        {
            Log.Warning(reason);
            ClearAnswer();
            yield break;
        }

        Rules.AddProceedingActivation(this);
        yield return Run(PerformUse());
        yield return Run(RunResponses());
        NumberOfTimesUsed++;

        if (IsActivated)
            ClearAnswer();

        Rules.RemoveProceedingActivation(this);

        if (!_shouldSuggestSaveWhenDone)
            yield break;

        _shouldSuggestSaveWhenDone = false;
        Rules.SuggestSaveNow();
    }

    /// <summary>Runs after each use, or only after the use with the given number, counted from 0.</summary>
    public void AddResponse(Func<Activation?, Routine?>? response, int? usesBeforeResponse = null) => _responses.Add((response, usesBeforeResponse));

    /// <summary>A save was asked for while the prompt was at work. It must hold the whole step.</summary>
    public void SuggestSaveWhenDone() => _shouldSuggestSaveWhenDone = true;

    /// <summary>The continue prompt may have nothing left to wait for.</summary>
    public void CheckForContinue() =>
        Rules.FindActivation<ContinueActivation>(activation => activation.IsEnabled)?.CheckForSelfDeactivation([this]);

    /// <summary>What the prompt does once it is answered.</summary>
    protected abstract Routine DoActivation();

    /// <summary>After a refusal, and after a use that leaves the prompt on offer: the old answer must not count again.</summary>
    protected virtual void ClearAnswer() => HasViewGivenInfo = false;

    private string? FindReasonToRefuse()
    {
        if (!IsEnabled && !AllowIfDisabled)
            return $"View called Proceed() on Activation while it was disabled. Not proceeding. ({this})";

        return GetWarningOutput() is { } missing ? $"{GetType().Name}: View called Proceed(), however {missing}." : null;
    }

    /// <summary>No rival can be used while the step runs.</summary>
    private Routine PerformUse()
    {
        IsProceeding = true;

        if (ActivationGroup is { } group)
        {
            yield return Run(group.BeforeUseActivation(this));
            yield return Run(DoActivation());
            yield return Run(group.AfterUseActivation(this));
        }
        else
        {
            Rules.DisableActivations(this);
            yield return Run(DoActivation());
            Rules.EnableActivations(this);
        }

        IsProceeding = false;
        UseActivationJournalEntry?.SetCompleted(true);

        if (ShouldSaveAfterActivation())
            Rules.SuggestSaveNow();

        if (ShouldCheckForContinueAfterActivation)
            CheckForContinue();
    }

    private Routine RunResponses()
    {
        // Responses may add others, which then run as well.
        for (int i = 0; i < _responses.Count; i++)
        {
            var (response, use) = _responses[i];

            if ((use == null || use == NumberOfTimesUsed) && response?.Invoke(this) is { } routine)
                yield return Run(routine);
        }
    }
}
