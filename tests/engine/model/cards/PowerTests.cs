/*
 * Follows a power through the objects around it: the card that carries it, the spirit that holds
 * the card, the spirits that let it repeat and the definition it is linked to. The tests act on
 * real spirits built from the shared DefinitionCache and read the power back after each step.
 * xUnit makes a new instance of the class for each test, so the two spirits start fresh and no
 * test sees another's changes.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The saved record of a power: its owner, its thresholds and what survives a load.</summary>
public class PowerTests
{
    private readonly Spirit _river = NewSpirit("RiverSurgesInSunlight");
    private readonly Spirit _thunder = NewSpirit("Thunderspeaker");

    [Fact]
    public void ACardPowerBelongsToWhoeverHoldsTheCard()
    {
        var card = new PowerCard(DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>(_river.UniquePowerCardIdentifiers[0])!, _river);
        // Naming _river as the card's owner is not enough: the power has no owner until a spirit's
        // location holds the card.
        Assert.Null(card.Power.OwnerSpirit);

        _thunder.Discard.AddCard(card);
        Assert.Same(_thunder, card.Power.OwnerSpirit);

        // A location without a spirit takes the power's owner away again, while the card keeps the
        // one given at its construction.
        new Location(null, LocationType.MinorPowerDiscard, "MinorPower", "Minor Power Discard").AddCard(card);
        Assert.Null(card.Power.OwnerSpirit);
        Assert.Same(_river, card.OwnerSpirit);
    }

    [Fact]
    public void SourcesAllowARepeatOnceEach()
    {
        var power = _river.InnatePowers[0];
        Assert.False(power.CanBeRepeatedThisTurn);

        power.AddToRepeatList(_river);
        power.AddToRepeatList(_river);
        power.RemoveFromRepeatList(_thunder);
        Assert.Equal([_river], power.RepeatList);
        Assert.True(power.CanBeRepeatedThisTurn);

        // One removal is enough although the spirit was added twice, because the list holds it
        // once.
        power.RemoveFromRepeatList(_river);
        Assert.False(power.CanBeRepeatedThisTurn);
    }

    [Fact]
    public void ThresholdsNameTheirElementsInTheUsualOrder()
    {
        var option = new PowerElementOption(new PowerElementOptionDefinition(2, 0, 1, 0, 0, 0, 0, 0, 0, "Burn."));
        Assert.Equal("[Sun x 2, Fire x 1]: Burn.", option.Title);
        // Elements that cost nothing keep their key; only the title leaves them out.
        Assert.Equal(Constants.AllElementTypes, option.CostElements.Keys);
        Assert.Equal("[]: Rest.", new PowerElementOption(new PowerElementOptionDefinition(0, 0, 0, 0, 0, 0, 0, 0, 3, "Rest.")).Title);
    }

    [Fact]
    public void LinkingAgainKeepsTheOptionsAndTheChangedSpeed()
    {
        var power = new Power(Definition(optionCount: 1), _river);
        var option = power.PowerElementOptions.Single();
        power.SetPowerSpeed(true);

        // Linking from one option to three adds two behind the first, which stays the same object.
        // The new definition says false for the speed, yet the changed value holds until
        // ResetPowerSpeed.
        power.SetDefinition(Definition(optionCount: 3));
        Assert.Equal(3, power.PowerElementOptions.Count);
        Assert.Same(option, power.PowerElementOptions[0]);
        Assert.True(power.Speed);

        power.ResetPowerSpeed();
        Assert.False(power.Speed);
    }

    private static Spirit NewSpirit(string identifier) =>
        new(DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(identifier)!, usePowerProgression: false);

    private static PowerDefinition Definition(int optionCount) => new(
        "Gust", null, PowerType.Innate, speed: false, rangeSacredSite: false, null, 1, TargetType.AnyLand,
        Enumerable.Range(0, optionCount).Select(i => new PowerElementOptionDefinition(0, 0, 0, i, 0, 0, 0, 0, 0, "")), null);
}
