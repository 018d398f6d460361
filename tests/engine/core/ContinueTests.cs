/*
 * Tests when a ContinueActivation gives way, by activating it beside TestPrompts and reading its
 * state after each step. xUnit creates a new instance for each test case, so each one starts with
 * a fresh table.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>The continue prompt ends a step when the player says so, or when he could do nothing else.</summary>
public sealed class ContinueTests
{
    private readonly TestTable _table = new(isSetUp: true);
    private readonly GameController _rules;

    public ContinueTests() => _rules = _table.Rules;

    [Theory]
    [InlineData(ContinueReason.FinishedUsingPowers, false)]
    [InlineData(ContinueReason.FinishedPhase, true)]
    public void OnlyTheEndOfAPhaseWaitsForThePlayer(ContinueReason reason, bool doesWait)
    {
        TestPrompt prompt = new(_rules);
        TestPrompt persistent = new(_rules, isPersistent: true);
        var next = new ContinueActivation(_rules, null, null, reason);
        _rules.Activate(null, [prompt, persistent, next]);
        Assert.True(next.IsActivated);

        _table.Run(prompt.Proceed());
        _table.Run(_rules.DoNothing());
        _rules.Deactivate(null, [persistent]);

        // Both prompts are gone by now. FinishedUsingPowers has ended without an answer, while
        // FinishedPhase still stands until the player proceeds.
        Assert.Equal(doesWait, next.IsActivated);
    }

    [Fact]
    public void AQuestionThatMustBeAnsweredComesFirst()
    {
        TestPrompt optional = new(_rules);
        TestPrompt mandatory = new(_rules, isOptional: false);
        var next = new ContinueActivation(_rules, null, null, ContinueReason.FinishedPhase);
        _rules.Activate(null, [optional, mandatory, next]);
        Assert.False(next.IsEnabled);

        _table.Run(mandatory.Proceed());
        // The optional prompt is still open, so only the mandatory one held the continue prompt
        // back.
        Assert.True(next.IsEnabled);

        _table.Run(next.Proceed());
        // Proceeding also cleared away the optional prompt that was left unanswered.
        Assert.Empty(_rules.Activations);
        Assert.Null(_rules.OnActivationInvoker);
        Assert.Null(_rules.OnDeactivationInvoker);
    }
}
