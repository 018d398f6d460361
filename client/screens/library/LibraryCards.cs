/*
 * Makes card controllers for showing spirits, power cards, blight, fear and invader cards,
 * adversaries and scenarios outside of play. Nearly all of them come out of a fresh
 * GameController, built by CreateGame with one balanced board and one spirit: the card asked for
 * goes in as an option and is read back from the matching controller. Fear and invader cards need
 * no game and come from CardControllerFactory. Power, blight, fear and invader cards pass through
 * TurnUp before they are handed out.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

/// <summary>The cards of the library, all of them face up. They come from small games that nobody plays.</summary>
internal static class LibraryCards
{
    private static string FirstSpirit => GameConstants.AvailableSpirits[0];

    public static SpiritController CreateSpirit(string identifier)
    {
        // A spirit outside AvailableProgressionSpirits gets null here, not an empty list; one
        // inside gets a list of just itself.
        string[]? progression = GameConstants.AvailableProgressionSpirits.Contains(identifier) ? [identifier] : null;
        return CreateGame(new([GameConstants.AvailableBalancedBoards[0]], null, [identifier], spiritsUsingPowerProgression: progression)).SpiritControllers[0];
    }

    /// <summary>First the minor ones.</summary>
    public static IEnumerable<CardController> CreatePowerCards()
    {
        var game = CreateGame();
        // Titles are sorted within each deck, not across both. The query is lazy, so cards are
        // turned up while the caller enumerates.
        return new[] { game.MinorPowerDeck, game.MajorPowerDeck }.SelectMany(static deck => deck.CardControllers.OrderBy(static card => card.Title, StringComparer.Ordinal)).Select(TurnUp);
    }

    /// <summary>Blight, fear, terror levels and invaders.</summary>
    public static IEnumerable<CardController> CreateOtherCards()
    {
        // This is an iterator: the game for a blight card is built when the caller reaches that
        // card.
        foreach (string identifier in Constants.AvailableBlightCardIdentifiers)
            yield return TurnUp(CreateGame(blightCard: identifier).BlightCardController!);

        // An identifier without a definition is skipped, here and for the invaders below.
        foreach (string identifier in Constants.AvailableFearCardIdentifiers)
            if (DefinitionCache.FindDefinitionByIdentifier<FearCardDefinition>(identifier) is { } definition)
                yield return TurnUp(CardControllerFactory.CreateFearCardController(null, new(definition))!);

        foreach (var card in CreateGame().CardControllers.OfType<TerrorLevelCardController>().Reverse())
            yield return card;

        foreach (string identifier in Constants.AvailableInvaderCardIdentifiers)
            if (DefinitionCache.FindDefinitionByIdentifier<InvaderCardDefinition>(identifier) is { } definition)
                yield return TurnUp(CardControllerFactory.CreateCardController(null, new InvaderCard(definition))!);
    }

    /// <summary>
    /// Unlike the lazy CreateOtherCards, this builds a game for each identifier before it returns.
    /// </summary>
    public static IEnumerable<CardController> CreateAdversariesAndScenarios() =>
    [
        .. GameConstants.AvailableAdversaries.Select(static identifier => CreateGame(adversary: identifier).AdversaryController!),
        .. GameConstants.AvailableScenarios.Select(static identifier => CreateGame(scenario: identifier).ScenarioController!),
    ];

    private static GameController CreateGame(string? blightCard = null, string? adversary = null, string? scenario = null) => CreateGame(new(
        [GameConstants.AvailableBalancedBoards[0]],
        null,
        [FirstSpirit],
        blightCardIdentifier: blightCard,
        adversaryIdentifier: adversary,
        scenarioIdentifier: scenario));

    private static GameController CreateGame(Game game) => new(game);

    private static CardController TurnUp(CardController card)
    {
        card.Card.SetFlipped(true);
        return card;
    }
}
