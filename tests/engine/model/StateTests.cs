using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The states of a turn and their order.</summary>
public sealed class StateTests
{
    /// <summary>The list of states and the table of successors say the same; a state missing in one of them would end the game early.</summary>
    [Fact]
    public void EveryStateLeadsToALaterOneUntilTheTurnIsOver()
    {
        var order = StateFactory.CreateStates().Select(state => state.StateType).ToList();
        Assert.Equal(order.Distinct(), order);
        Assert.Equal(Constants.FirstStateOfGame, order[0]);

        foreach (var state in order.SkipLast(1))
            Assert.True(order.IndexOf(Successor(state)) > order.IndexOf(state), state.ToString());

        Assert.Equal(StateType.SpiritPhase, Successor(order[^1]));

        static StateType Successor(StateType state) => (StateType)typeof(Constants).GetField($"StateAfter{state}")!.GetValue(null)!;
    }

    [Fact]
    public void AnAdversaryAddsOnlyTheStateThatIsKnown()
    {
        using var log = new LogCapture();
        var state = StateFactory.CreateState("HighImmigration", "High Immigration", "Adversaries")!;
        Assert.Equal(("HighImmigration", "Invader Phase", "Adversaries"), (state.Identifier, state.Title, state.Namespace));
        Assert.Null(StateFactory.CreateState("Ravage", "Ravage", "Adversaries"));
        Assert.Equal(["StateFactory.CreateState could not create state with identifier Ravage."], log.Errors);
    }
}
