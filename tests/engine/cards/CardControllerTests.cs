/*
 * Checks that CardControllerFactory gives a card a controller whose class name begins with the
 * card's identifier, and that an unknown or absent identifier gives null and a log entry. Both
 * tests open a LogCapture before they call the factory, because what it logs is part of the
 * checked result.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine.Cards;

/// <summary>Fear and blight cards find their rules by name, also when they are only shown.</summary>
public sealed class CardControllerTests
{
    [Fact]
    public void EveryCardOfTheContentHasRules()
    {
        using var log = new LogCapture();
        Card[] cards =
        [
            .. Constants.AvailableFearCardIdentifiers.Concat(Constants.AvailableMireAndMothFearCardIdentifiers)
                .Select(card => new FearCard(new FearCardDefinition(card))),
            .. Constants.AvailableBlightCardIdentifiers.Concat(Constants.AvailableMireAndMothBlightCardIdentifiers).Append(Constants.NoBlightCardIdentifier)
                .Select(card => new BlightCard(new BlightCardDefinition(card))),
        ];

        // The class name may go on after the identifier, as in YawningFearCardController. A card
        // without a controller throws at GetType, which Assert.All reports for that card like a
        // failed comparison.
        Assert.All(cards, card => Assert.StartsWith(card.Identifier!, CardControllerFactory.CreateCardController(null, card)!.GetType().Name, StringComparison.Ordinal));
        Assert.Empty(log.Warnings.Concat(log.Errors));
    }

    [Fact]
    public void ACardWithoutRulesIsReported()
    {
        using var log = new LogCapture();
        var unknown = new FearCardDefinition();
        unknown.SetIdentifier("Yawning");

        // An identifier without a matching class ends in a warning, a card without any identifier
        // in an error.
        Assert.Null(CardControllerFactory.CreateCardController(null, new FearCard(unknown)));
        Assert.Null(CardControllerFactory.CreateCardController(null, new BlightCard(new BlightCardDefinition())));

        Assert.Equal(["CreateFearCardController could not create class Quillmarsh.Emberveil.Engine.Controller.FearCards.YawningFearCardController."], log.Warnings);
        Assert.Equal(["CreateBlightCardController was passed a BlightCard without an Identifier!"], log.Errors);
    }
}
