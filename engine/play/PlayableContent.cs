/*
 * Narrows the identifiers in Constants to those for which RuleClasses finds a controller class,
 * and builds games from the cards that remain. The lists are filled once, when the class is
 * initialised, each through Find with its own pattern for the class name. CreateGame adds the
 * expansion's cards on request and lets the seed pick the blight card. Boards, spirits, adversary
 * and scenario are passed on as the caller gives them.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>The content of the game that has rules. Games without a screen are played with nothing else.</summary>
public static class PlayableContent
{
    /// <summary>They need pieces that only games with the expansion have, so nobody can choose them on the screen.</summary>
    private static readonly string[] _spiritsNotOnOffer = ["KeeperOfTheForbiddenWilds", "SharpFangsBehindTheLeaves"];

    /// <summary>
    /// The expansion's cards stay out of the public lists and reach a game only through CreateGame
    /// with usingMireAndMoth.
    /// </summary>
    private static readonly IReadOnlyList<string> _expansionBlightCards = FindBlightCards(Constants.AvailableMireAndMothBlightCardIdentifiers);
    private static readonly IReadOnlyList<string> _expansionFearCards = FindFearCards(Constants.AvailableMireAndMothFearCardIdentifiers);
    private static readonly IReadOnlyList<string> _expansionMajorPowerCards = FindPowerCards(Constants.AvailableMireAndMothMajorPowerCardIdentifiers);
    private static readonly IReadOnlyList<string> _expansionMinorPowerCards = FindPowerCards(Constants.AvailableMireAndMothMinorPowerCardIdentifiers);

    /// <summary>
    /// Must stay above AllSpiritIdentifiers, which copies it: static initialisers run from top to
    /// bottom, and a list further down would still be null.
    /// </summary>
    public static IReadOnlyList<string> SpiritIdentifiers { get; } = FindSpirits(Constants.AvailableSpiritIdentifiers);

    /// <summary>With those that can't be chosen on the screen.</summary>
    public static IReadOnlyList<string> AllSpiritIdentifiers { get; } = [.. SpiritIdentifiers, .. FindSpirits(_spiritsNotOnOffer)];

    public static IReadOnlyList<string> BlightCardIdentifiers { get; } = FindBlightCards(Constants.AvailableBlightCardIdentifiers);
    public static IReadOnlyList<string> FearCardIdentifiers { get; } = FindFearCards(Constants.AvailableFearCardIdentifiers);
    public static IReadOnlyList<string> MajorPowerCardIdentifiers { get; } = FindPowerCards(Constants.AvailableMajorPowerCardIdentifiers);
    public static IReadOnlyList<string> MinorPowerCardIdentifiers { get; } = FindPowerCards(Constants.AvailableMinorPowerCardIdentifiers);

    public static IReadOnlyList<string> AdversaryIdentifiers { get; } =
        Find(Constants.AvailableAdversaryIdentifiers, adversary => $"Adversaries.{adversary}AdversaryController");

    public static IReadOnlyList<string> ScenarioIdentifiers { get; } =
        Find(Constants.AvailableScenarioIdentifiers, scenario => $"Scenarios.{scenario}ScenarioController");

    public static Game CreateGame(
        int seed,
        IReadOnlyList<string> boards,
        IReadOnlyList<string> spirits,
        string? adversary = null,
        int? adversaryLevel = null,
        string? scenario = null,
        bool usingMireAndMoth = false)
    {
        // The seed is an index into this list, so a card added, removed or moved can give an old
        // seed another blight card. The cast to uint keeps the index from going negative: with 10
        // cards, seed -1 becomes 4294967295 and picks index 5. An empty list would end in a
        // division by zero.
        var blightCards = Choose(BlightCardIdentifiers, _expansionBlightCards);

        return new(
            boards,
            DefaultBoardLayout.Create(boards),
            spirits,
            blightCards[(int)((uint)seed % blightCards.Count)],
            adversaryIdentifier: adversary,
            adversaryLevel: adversaryLevel,
            scenarioIdentifier: scenario,
            includeFearCardIdentifiers: Choose(FearCardIdentifiers, _expansionFearCards),
            randomSeed: seed,
            allowedMinorPowerCardIdentifiers: Choose(MinorPowerCardIdentifiers, _expansionMinorPowerCards),
            allowedMajorPowerCardIdentifiers: Choose(MajorPowerCardIdentifiers, _expansionMajorPowerCards),
            usingMireAndMoth: usingMireAndMoth);

        // Expansion cards follow the others, but the longer list changes the remainder: with 5
        // cards seed 7 picks index 2, with 3 more it picks index 7.
        IReadOnlyList<string> Choose(IReadOnlyList<string> cards, IReadOnlyList<string> expansionCards) =>
            usingMireAndMoth ? [.. cards, .. expansionCards] : cards;
    }

    /// <summary>
    /// The identifier appears twice, as each spirit has a namespace of its own name that holds its
    /// controller.
    /// </summary>
    private static IReadOnlyList<string> FindSpirits(IEnumerable<string> identifiers) => Find(identifiers, spirit => $"{spirit}.{spirit}SpiritController");

    /// <summary>
    /// Blight cards have no namespace of their own; their controllers are looked up right beside
    /// GameController.
    /// </summary>
    private static IReadOnlyList<string> FindBlightCards(IEnumerable<string> identifiers) => Find(identifiers, card => $"{card}BlightCardController");

    private static IReadOnlyList<string> FindFearCards(IEnumerable<string> identifiers) => Find(identifiers, card => $"FearCards.{card}FearCardController");

    /// <summary>
    /// Major and minor powers share one namespace and one ending, so this serves both.
    /// </summary>
    private static IReadOnlyList<string> FindPowerCards(IEnumerable<string> identifiers) => Find(identifiers, card => $"PowerCards.{card}PowerController");

    /// <summary>
    /// Names are built from the namespace of GameController. A controller that is renamed or moved
    /// raises no error here, its identifier just drops out of the list. The order of the
    /// identifiers is kept.
    /// </summary>
    private static IReadOnlyList<string> Find(IEnumerable<string> identifiers, Func<string, string> getClassName) =>
        [.. identifiers.Where(identifier => RuleClasses.Find($"{typeof(GameController).Namespace}.{getClassName(identifier)}") != null)];
}
