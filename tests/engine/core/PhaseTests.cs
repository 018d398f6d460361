/*
 * Checks when GameController may leave a state and which state it picks next. The tests set
 * DidRunCurrentState or the current state by hand instead of playing up to it, then read
 * IsReadyToEnterNextState or GetNextStateController. Open prompts and running responses both delay
 * the change, and a missing successor must leave the state index as it was.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>The game moves on only when everything of the current state is done, and never loses its way.</summary>
public sealed class PhaseTests : IDisposable
{
    private readonly TestTable _table = new(isSetUp: true);
    private readonly LogCapture _log = new();
    private readonly GameController _rules;

    public PhaseTests() => _rules = _table.Rules;

    public void Dispose() => _log.Dispose();

    [Theory]
    [InlineData("persistent enabled complete", true)]
    [InlineData("enabled complete", false)]
    [InlineData("enabled", false)]
    [InlineData("complete", false)]
    [InlineData("", true)]
    public void PromptsHoldTheGameBack(string prompt, bool isReady)
    {
        _rules.DidRunCurrentState = true;
        // Without a prompt the game is ready, so whatever the second assertion finds is due to the
        // prompt.
        Assert.True(_rules.IsReadyToEnterNextState);

        // A prompt that is not persistent holds the game back if it is enabled or if it has
        // nothing to warn about. Only one that is both disabled and incomplete, the empty case,
        // lets the game go on.
        _rules.Activate(
            null,
            [new TestPrompt(_rules, prompt.Contains("persistent")) { IsPossible = prompt.Contains("enabled"), IsComplete = prompt.Contains("complete") }]);
        Assert.Equal(isReady, _rules.IsReadyToEnterNextState);
    }

    [Fact]
    public void ResponsesHoldTheGameBack()
    {
        _rules.DidRunCurrentState = true;
        // It starts as null because Assert.False fails on null too, so a response that never ran
        // cannot pass for one that held the game back.
        bool? isReady = null;
        TestPrompt prompt = new(_rules);
        prompt.AddResponse(_ =>
        {
            isReady = _rules.IsReadyToEnterNextState;
            return null;
        });

        _table.Run(prompt.Proceed());
        Assert.False(isReady);
        Assert.True(_rules.IsReadyToEnterNextState);
    }

    [Fact]
    public void WithoutANextStateTheGameStandsStill()
    {
        _rules.HasGameStarted = true;
        _table.Game.SetState(_rules.FindStateController(StateType.Fear)!.State);
        // Ravage is what follows Fear, as the next test shows, so without its controller there is
        // no state to enter.
        _rules.RemoveStateController(_rules.FindStateController(StateType.Ravage)!);
        int states = _table.Game.StateIndex;

        _table.Run(_rules.EnterNextState());

        Assert.Contains("Next state is null!", Assert.Single(_log.Errors));
        Assert.Equal(states, _table.Game.StateIndex);
        Assert.False(_rules.IsReadyToEnterNextState);
    }

    [Fact]
    public void AStateThatWasSetComesBeforeAllOthers()
    {
        Assert.Equal(StateType.PlayerSetup, _rules.GetNextStateController()?.StateType);

        _table.Game.SetState(_rules.FindStateController(StateType.Fear)!.State);
        Assert.Equal(StateType.Ravage, _rules.GetNextStateController()?.StateType);

        // The current state is still Fear, whose usual successor is Ravage; the override has to
        // win over that.
        _table.Game.SetOverrideNextState(_rules.FindStateController(StateType.Explore)!.State);
        Assert.Equal(StateType.Explore, _rules.GetNextStateController()?.StateType);
    }
}
