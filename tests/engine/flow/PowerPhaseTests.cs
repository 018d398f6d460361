using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>In both power phases every power is on offer, and elements that come and go make innate powers come and go.</summary>
public sealed class PowerPhaseTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;
    private string Offered => string.Join(' ', Rules.FindActivations<UsePowerActivation>().Select(prompt => prompt.PowerToUse.Identifier));

    [Theory]
    [InlineData(StateType.FastPower, "", "", 0)]
    [InlineData(StateType.FastPower, "ParalyzingFright CallToTend", "ParalyzingFright CallToTend", 1)]
    [InlineData(StateType.SlowPower, "ParalyzingFright", "", 0)]
    public void APhaseWithoutUsablePowersPasses(StateType state, string cards, string offered, int continues)
    {
        _table["A4"].Put("2P E Z");
        Array.ForEach(cards.Split(' ', StringSplitOptions.RemoveEmptyEntries), card => _table.Play(card));

        _table.RunState(state);

        Assert.Equal((offered, continues), (Offered, Rules.FindActivations<ContinueActivation>().Count));
        Assert.Equal(offered == "", Rules.IsReadyToEnterNextState);
    }

    /// <summary>As long as the element of a presence track isn't chosen, it may be the one that the innate power lacks.</summary>
    [Theory]
    [InlineData(0, ElementType.Earth, false, "")]
    [InlineData(1, ElementType.Earth, true, "GiftOfStrength")]
    [InlineData(1, ElementType.Fire, true, "")]
    public void APhaseWaitsForAnElementThatAllowsAPower(int earth, ElementType chosen, bool doesWait, string offered)
    {
        _table.Do(Rules.GainElements(null, _table.Spirit, Enumerable.Repeat(ElementType.Earth, earth)));
        _table.SetState(StateType.FastPower);
        _table.Run(Rules.CreateChooseElementsStatusEffect(_table.Spirit, _table.Spirit.PresenceTrackNodeControllers[0]));
        _table.RunState(StateType.FastPower);
        Assert.Equal(doesWait, !Rules.IsReadyToEnterNextState);

        var choice = Rules.FindActivation<ChooseElementsActivation>()!;
        choice.GiveInfo([chosen]);
        _table.Run(choice.Proceed());
        Assert.Equal((offered, offered == ""), (Offered, Rules.IsReadyToEnterNextState));

        // A power that was offered late must not stay into the next turn.
        if (offered != "")
            _table.Run(Rules.FindActivation<ContinueActivation>()!.Proceed());

        Assert.Equal(("", true), (Offered, Rules.IsReadyToEnterNextState));
    }

    /// <summary>The spirit's innate power is fast and needs two Earth.</summary>
    [Theory]
    [InlineData(StateType.FastPower, 2, "GiftOfStrength")]
    [InlineData(StateType.FastPower, 1, "")]
    [InlineData(StateType.SlowPower, 2, "")]
    [InlineData(StateType.Fear, 2, "")]
    public void ElementsMakeInnatePowersComeAndGo(StateType state, int earth, string offered)
    {
        _table.SetState(state);

        _table.Do(Rules.GainElements(null, _table.Spirit, Enumerable.Repeat(ElementType.Earth, earth)));
        _table.Do(Rules.GainElements(null, _table.Spirit, [ElementType.Fire]));
        Assert.Equal(offered, Offered);

        _table.Do(Rules.LoseElements(null, _table.Spirit, [ElementType.Earth]));
        Assert.Equal("", Offered);
    }
}
