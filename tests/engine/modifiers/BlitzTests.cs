/*
 * Plays the Blitz scenario with two spirits on two boards: the invaders' additional actions before
 * the first turn, their extra explorers, and the price and energy of fast powers. The tests share
 * the field _table, but xUnit makes a new object for each test, so none sees another's position.
 * Cards go on top of the explore slot through PutOnTop, and answers are stored before the state
 * that asks for them is run.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>Fast invaders against fast spirits.</summary>
public sealed class BlitzTests
{
    private readonly TestTable _table = new("A B", "VitalStrengthOfTheEarth LightningsSwiftStrike", scenario: "Blitz", cards: "Jungle1 Sands1");

    /// <summary>Explored are A1, A4, B2 and B6, then A3, A5, B1 and B5.</summary>
    [Fact]
    public void TheInvadersActTwiceBeforeTheFirstTurn()
    {
        // The card put down last is explored first: Jungle1, then Sands1.
        PutOnTop("Sands1");
        PutOnTop("Jungle1");
        // Each explore asks for one more explorer per board, so A4 and B6 belong to the jungles,
        // A5 and B1 to the sands.
        _table.Put("A2:C, B3:C").Answer("A4, B6, A5, B1");
        _table.RunState(StateType.InvadersStartingAction);

        // The jungles were explored and then built in, so A1 has a town and an explorer. The sands
        // were only explored. This fits the slots below, where Jungle1 has moved on to Ravage and
        // Sands1 to Build.
        Assert.Equal("A1:T E, A2:C, A3:E, A4:T 2E, A5:2E, B1:2E, B2:T E, B3:C, B5:E, B6:T 2E", _table.Look());
        Assert.Equal("Jungle1 Sands1", $"{_table.Rules.RavageSlot.TopCard!.Identifier} {_table.Rules.BuildSlot.TopCard!.Identifier}");
        Assert.Single(_table.Messages, message => message.Contains("Blitz"));
    }

    /// <summary>Only boards that were explored get one more.</summary>
    [Fact]
    public void EachExploreBringsOneMoreExplorerToABoard()
    {
        PutOnTop("Jungle1");
        // The W in B2 is used up and no explorer comes to board B, so only A1 is asked for and
        // gets its second one.
        _table.Put("B2:W").Answer("A1");
        _table.RunState(StateType.Explore);
        Assert.Equal("A1:2E", _table.Look());
    }

    /// <summary>A card that is printed as slow costs the same as ever, also once it has been used as a fast one.</summary>
    [Theory]
    [InlineData("DrawOfTheFruitfulEarth", 0)]
    [InlineData("GuardTheHealingLand", -1)]
    public void FastCardsCostLess(string name, int discount)
    {
        var card = _table.Play(name);
        _table.SetState(StateType.FastPower);
        Assert.True(card.IsFast);
        Assert.Equal(discount, GetDiscount());

        _table.Use(card.PowerController, _table["A4"]);
        Assert.Equal(discount, GetDiscount());

        // Loading restores the rules, so the discount is worked out anew from the name, not from
        // the card held since the start.
        _table.Load();
        Assert.Equal(discount, GetDiscount());

        // The difference between what the controller asks and what the card has printed: -1 is one
        // energy less. The controller is looked up at each call.
        int GetDiscount() => _table.Rules.FindPowerCardController(name) is { PowerCard: { } printed } priced ? priced.EnergyCost - printed.EnergyCost : 0;
    }

    [Fact]
    public void WhatIsFastAndFreeGivesEnergy()
    {
        var card = _table.Play("CallToIsolation");
        // Playing a fast card that costs nothing brings 1 energy at once.
        _table.Do(_table.Rules.PlayPowerCard(null, _table.Spirit, card));
        Assert.Equal(1, _table.Spirit.Energy);

        _table.SetState(StateType.FastPower);
        _table.Use("GiftOfStrength", _table.Spirit);
        // GiftOfStrength raises the first spirit to 2, while ThunderingDestruction brings the
        // other spirit nothing, however often it is used.
        _table.Use("ThunderingDestruction", _table["B2"]);
        _table.Use("ThunderingDestruction", _table["B2"]);
        Assert.Equal((2, 0), (_table.Spirit.Energy, _table.OtherSpirit.Energy));
    }

    /// <summary>Whoever has paid for slow cards and may use them as fast ones after all gets the difference back.</summary>
    [Theory]
    [InlineData(StateType.FastPower, 2, 1)]
    [InlineData(StateType.SpiritPhase, 0, 0)]
    public void CardsThatBecomeFastGiveEnergyBack(StateType state, int first, int second)
    {
        string[] names = ["DrawOfTheFruitfulEarth", "RitualsOfDestruction", "GuardTheHealingLand", "RagingStorm", "ThunderingDestruction"];
        var powers = names.Select(_table.FindPower).ToList();
        _table.SetState(state);

        _table.Do(_table.Rules.ModifyPowers(null, powers, resetPower: false, powerSpeed: true));
        // Taking the speed back doesn't take the energy back. GuardTheHealingLand was fast already
        // and has no difference to return, and outside the fast phase none of the five returns
        // any.
        _table.Do(_table.Rules.ModifyPowers(null, powers, resetPower: true));

        Assert.Equal((first, second), (_table.Spirit.Energy, _table.OtherSpirit.Energy));
    }

    [Fact]
    public void TheBlightCardGetsLessBlight()
    {
        var card = _table.Rules.BlightCardController!;
        Assert.Equal(card.BlightCard.BlightedIslandNumberPerPlayer - 1, _table.Rules.GetBlightCardBlightedIslandNumberPerPlayer(card));
    }

    private void PutOnTop(string card) => _table.Game.ExploreSlot.SetTopCard(_table.Rules.FindInvaderCardController(card)!.Card);
}
