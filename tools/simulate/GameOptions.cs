/*
 * Turns command-line options into the boards, spirits, adversary and scenario of a game. The
 * constructor reads and checks them once, so a wrong choice throws UsageException before a game is
 * built. CreateGame then takes the first entry of each list, while CreatePlayableGame walks
 * through the lists by how far its seed lies above Seed. A plain run has lists of one entry at
 * most; a series can have one for each variant.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>
/// The options that say which game to set up; every verb that needs a game reads them here. Verbs that play many games may also go through
/// all spirits, adversaries and scenarios that have rules.
/// </summary>
internal sealed class GameOptions
{
    public const string Usage =
        "[--seed 7] [--boards A,C] [--spirits RiverSurgesInSunlight,VitalStrengthOfTheEarth] [--adversary TheKingdomOfSweden [--level 4]] [--scenario Blitz]";

    public const string SeriesUsage = "[--spirits each|pairs] [--adversary each] [--scenario each]";

    private const string Each = "each";
    private const string Pairs = "pairs";

    private readonly IReadOnlyList<string> _legalSpirits;

    /// <summary>The games of a series take these in turn. Without any, the spirits change with the seed.</summary>
    private readonly IReadOnlyList<IReadOnlyList<string>> _spirits;
    /// <summary>
    /// Never empty: without an adversary it holds one entry of two nulls, so CreatePlayableGame can
    /// take a remainder by its count.
    /// </summary>
    private readonly IReadOnlyList<(string? Identifier, int? Level)> _adversaries;
    private readonly IReadOnlyList<string?> _scenarios;
    private readonly List<string> _boards;

    public GameOptions(Options options, IReadOnlyList<string> legalSpirits, bool isSeries = false)
    {
        _legalSpirits = legalSpirits;
        Seed = options.FindNumber("seed") ?? 1;
        _spirits = FindSpirits(options, isSeries);
        // Spirits are read before boards because their number decides how many boards are the
        // default. The first entry speaks for the others, since the entries of a series have one
        // size: 1 for each, 2 for pairs.
        int spirits = _spirits.Count > 0 ? _spirits[0].Count : 1;
        _boards = options.FindSeveralOf("boards", BoardShapes.BoardIdentifiers) ?? [.. BoardShapes.BoardIdentifiers.Take(spirits)];
        _adversaries = FindAdversaries(options, isSeries);
        _scenarios = FindScenarios(options, isSeries);
        CheckBoards();
    }

    public int Seed { get; }

    /// <summary>After this many games everything has come up once.</summary>
    public int SeriesLength => Math.Max(1, _spirits.Count) * _adversaries.Count * _scenarios.Count;

    /// <summary>With all content there is, whether it has rules or not.</summary>
    public Game CreateGame() => new(
        _boards,
        IsThematic(_boards[0]) ? null : DefaultBoardLayout.Create(_boards),
        GetSpirits(Seed),
        adversaryIdentifier: _adversaries[0].Identifier,
        adversaryLevel: _adversaries[0].Level,
        scenarioIdentifier: _scenarios[0],
        randomSeed: Seed);

    /// <summary>
    /// Spirits change from seed to seed, adversaries after a full round of spirits, scenarios after
    /// a full round of adversaries. With 2 spirit entries, 3 adversaries and 2 scenarios, a seed 7
    /// above Seed gives number 3, hence spirit entry 1, adversary 0 and scenario 1. The seed must
    /// not lie below Seed, or the indexes could turn negative.
    /// </summary>
    public Game CreatePlayableGame(int seed, bool usingMireAndMoth)
    {
        int number = (seed - Seed) / Math.Max(1, _spirits.Count);
        var (adversary, level) = _adversaries[number % _adversaries.Count];
        string? scenario = _scenarios[number / _adversaries.Count % _scenarios.Count];
        return PlayableContent.CreateGame(seed, _boards, GetSpirits(seed), adversary, level, scenario, usingMireAndMoth);
    }

    private IReadOnlyList<string> GetSpirits(int seed)
    {
        if (_spirits.Count > 0)
            return _spirits[(seed - Seed) % _spirits.Count];

        // Shuffles a copy, so that _legalSpirits keeps its order for later seeds. The slice needs
        // as many legal spirits as boards, which CheckBoards has made sure of.
        List<string> spirits = [.. _legalSpirits];
        spirits.Shuffle(new GameRandom(seed));
        return spirits[.._boards.Count];
    }

    private IReadOnlyList<IReadOnlyList<string>> FindSpirits(Options options, bool isSeries)
    {
        const string name = "spirits";

        if (isSeries && options.Is(name, Each))
            return [.. _legalSpirits.Select(spirit => new[] { spirit })];

        // Two spirits come up in both orders, so 3 legal spirits give 6 entries.
        if (isSeries && options.Is(name, Pairs))
            return [.. _legalSpirits.SelectMany(first => _legalSpirits.Where(second => second != first).Select(second => new[] { first, second }))];

        return options.FindSeveralOf(name, _legalSpirits) is { } spirits ? [spirits] : [];
    }

    private static IReadOnlyList<(string? Identifier, int? Level)> FindAdversaries(Options options, bool isSeries)
    {
        const string name = "adversary";

        // Level 0 becomes null, the adversary without a level, so one with 6 levels brings 7
        // entries. This branch never asks for --level, so RejectUnknown refuses it here.
        if (isSeries && options.Is(name, Each))
            return [.. FindAll(name, PlayableContent.AdversaryIdentifiers).SelectMany(adversary =>
                Enumerable.Range(0, CountLevels(adversary) + 1).Select(level => ((string?)adversary, level == 0 ? (int?)null : level)))];

        string? identifier = options.FindOneOf(name, Constants.AvailableAdversaryIdentifiers);
        int? level = options.FindNumber("level");

        if (level != null && identifier == null)
            throw new UsageException("--level needs an --adversary.");

        // Without --level both comparisons are with null and therefore false, so a missing level
        // passes.
        if (level < 1 || level > CountLevels(identifier))
            throw new UsageException($"--level can't be {level}. Legal are 1 to {CountLevels(identifier)}, or no level at all.");

        return [(identifier, level)];
    }

    private static IReadOnlyList<string?> FindScenarios(Options options, bool isSeries)
    {
        const string name = "scenario";

        if (isSeries && options.Is(name, Each))
            return FindAll(name, PlayableContent.ScenarioIdentifiers);

        return [options.FindOneOf(name, Constants.AvailableScenarioIdentifiers)];
    }

    private static IReadOnlyList<string> FindAll(string name, IReadOnlyList<string> identifiers) =>
        identifiers.Count > 0 ? identifiers : throw new UsageException($"--{name} can't be {Each}: none has rules.");

    private static int CountLevels(string? adversary) =>
        adversary == null ? 0 : DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(adversary)!.AdversaryLevelDefinitions.Count;

    private void CheckBoards()
    {
        // Spirits still to be drawn follow the number of boards, so then the check fails only when
        // there are more boards than legal spirits.
        int spirits = _spirits.Count > 0 ? _spirits[0].Count : Math.Min(_boards.Count, _legalSpirits.Count);

        if (_boards.Count != spirits)
            throw new UsageException($"Each spirit needs a board of its own. Boards: {_boards.Count}, spirits: {spirits}.");

        if (_boards.Count > 4)
            throw new UsageException("An island has 1 to 4 boards.");

        // CreateGame looks at the first board alone to decide on a layout, which is enough only
        // because mixed boards are refused here.
        if (_boards.Select(IsThematic).Distinct().Count() > 1)
            throw new UsageException($"These boards lie together: {ListBoards(thematic: false)}; or {ListBoards(thematic: true)}.");

        // LiesAlone cuts the last character off each side to get the identifier of the
        // neighbouring board. Boards that list no sides fit anywhere, and a single board needs no
        // neighbour.
        if (_boards.Count > 1 && _boards.Exists(LiesAlone))
            throw new UsageException($"{_boards.ToCommaList(useWordAnd: true)} don't touch on the map. Take others, or a board between them.");
    }

    /// <summary>The thematic map has fixed places; balanced boards can be joined as one likes.</summary>
    private bool LiesAlone(string board) =>
        FindBoard(board).AllowedAdjacentBoardSides is { } sides && !sides.Any(side => _boards.Contains(side[..^1]));

    private static string ListBoards(bool thematic) => BoardShapes.BoardIdentifiers.Where(b => IsThematic(b) == thematic).ToCommaList(useWordAnd: true);

    private static bool IsThematic(string board) => FindBoard(board).ThematicBoardOrdering.HasValue;

    private static IslandBoardDefinition FindBoard(string board) => DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!;
}
