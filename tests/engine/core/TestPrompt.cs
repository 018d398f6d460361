/*
 * Serves as the simplest prompt for tests of activations: a test switches it on, off or incomplete
 * through its properties, and using it runs the given step, if there is one.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>A prompt that needs no answer and does what a test gives it to do.</summary>
internal sealed class TestPrompt(
    GameController rules, bool isPersistent = false, bool isExclusive = false, bool isOptional = true, Func<Routine>? step = null, bool isWithdrawnByUse = true)
    : Activation(rules, (BaseController?)null, null, isPersistent, isExclusive, isOptional, isGrowthIcon: false, skipToAutoResolve: false)
{
    public bool IsPossible { get; set; } = true;
    /// <summary>
    /// When false, GetWarningOutput returns a text instead of null, as for a prompt that still
    /// lacks an answer.
    /// </summary>
    public bool IsComplete { get; set; } = true;
    public bool AsksForSave { get; init; }
    public override string ActivationString => "Test";

    public override bool ShouldBeEnabledNow() => IsPossible;

    public override bool ShouldSaveAfterActivation() => AsksForSave;

    public override string? GetWarningOutput() => IsComplete ? null : "something is missing";

    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        // The prompt withdraws before its step runs, so whatever the step opens or asks finds it
        // already gone from the offer.
        if (isWithdrawnByUse)
            DeactivateSelf();

        if (step != null)
            yield return Run(step());
    }
}
