/*
 * Collects controllers for cards of each kind, for scenes that show them all. The lists of
 * identifiers come from the engine, so cards added there appear here without a change. Most cards
 * are made by a factory and wrapped by Show without a game; kingdoms and scenarios are instead
 * taken out of a small game created for each. Nothing is kept: each read of a property builds all
 * its cards anew, so a caller that needs them more than once should hold on to the result.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every card that the game knows, expansions included. They lie in no game, like the cards of a library.</summary>
public static class AllCards
{
    /// <summary>
    /// The factories want a source of random numbers, but each call offers just one card to pick
    /// from, so the choice of card doesn't hang on the seed.
    /// </summary>
    private const int AnySeed = 1;

    /// <summary>
    /// The smallest setting for the games in Modifiers, where only the kingdom or the scenario
    /// matters.
    /// </summary>
    private static readonly string[] OneSpirit = ["RiverSurgesInSunlight"], OneBoard = ["A"];

    /// <summary>Major, minor, and those of each spirit.</summary>
    public static IReadOnlyList<CardController> Powers => Show(
        PieceFactory.CreatePowerCards(
        [
            .. Constants.AvailableMajorPowerCardIdentifiers, .. Constants.AvailableMireAndMothMajorPowerCardIdentifiers,
            .. Constants.AvailableMinorPowerCardIdentifiers, .. Constants.AvailableMireAndMothMinorPowerCardIdentifiers,
        ]),
        SpiritFactory.CreateSpirits(Palette.Spirits.Keys, null).SelectMany(spirit => PieceFactory.CreatePowerCards(spirit.UniquePowerCardIdentifiers, ownerSpirit: spirit)));

    public static IReadOnlyList<CardController> Fear => Show(
        Constants.AvailableFearCardIdentifiers.Concat(Constants.AvailableMireAndMothFearCardIdentifiers)
            .SelectMany(card => PieceFactory.CreateRandomFearCards(new(AnySeed), 1, [card], usingMireAndMoth: true)));

    public static IReadOnlyList<CardController> Blight => Show(
        Constants.AvailableBlightCardIdentifiers.Concat(Constants.AvailableMireAndMothBlightCardIdentifiers)
            .Select(card => PieceFactory.CreateBlightCard(new(AnySeed), card, useMireAndMoth: true)));

    /// <summary>
    /// The last character of the identifier is passed on as a number: one that ends in '2' gives
    /// '2' - '0' = 2. This holds only as long as each identifier ends in a digit.
    /// </summary>
    public static IReadOnlyList<CardController> Invaders => Show(
        Constants.AvailableInvaderCardIdentifiers.SelectMany(card => PieceFactory.CreateRandomInvaderCards(new(AnySeed), card[^1] - '0', 1, [card])));

    public static IReadOnlyList<CardController> TerrorLevels => Show(PieceFactory.CreateTerrorLevelCards());

    /// <summary>Kingdoms at a middle level, and scenarios.</summary>
    public static IReadOnlyList<CardController> Modifiers =>
    [
        .. Constants.AvailableAdversaryIdentifiers.Select(card => new GameController(
            new(OneBoard, null, OneSpirit, adversaryIdentifier: card, adversaryLevel: 3, randomSeed: AnySeed)).AdversaryController!),
        .. Constants.AvailableScenarioIdentifiers.Select(card => new GameController(
            new(OneBoard, null, OneSpirit, scenarioIdentifier: card, randomSeed: AnySeed)).ScenarioController!),
    ];

    /// <summary>
    /// Joins the sequences in the order given and runs them at once, so the result is a finished
    /// list. The null stands where a game would be, so these controllers belong to none.
    /// </summary>
    private static List<CardController> Show(params IEnumerable<Card>[] cards) =>
        [.. cards.SelectMany(some => some).Select(card => CardControllerFactory.CreateCardController(null, card)!)];
}
