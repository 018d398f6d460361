using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>The options that say which game to set up; every verb that needs a game reads them here.</summary>
internal sealed class GameOptions
{
    public const string Usage =
        "[--seed 7] [--boards A,C] [--spirits RiverSurgesInSunlight,VitalStrengthOfTheEarth] [--adversary TheKingdomOfSweden [--level 4]] [--scenario Blitz]";

    private readonly IReadOnlyList<string> _legalSpirits;
    private readonly List<string>? _spirits;
    private readonly List<string> _boards;
    private readonly string? _adversary;
    private readonly int? _level;
    private readonly string? _scenario;

    public GameOptions(Options options, IReadOnlyList<string> legalSpirits)
    {
        _legalSpirits = legalSpirits;
        Seed = options.FindNumber("seed") ?? 1;
        _spirits = options.FindSeveralOf("spirits", legalSpirits);
        _boards = options.FindSeveralOf("boards", BoardShapes.BoardIdentifiers) ?? [.. BoardShapes.BoardIdentifiers.Take(_spirits?.Count ?? 1)];
        _adversary = options.FindOneOf("adversary", Constants.AvailableAdversaryIdentifiers);
        _level = options.FindNumber("level");
        _scenario = options.FindOneOf("scenario", Constants.AvailableScenarioIdentifiers);
        CheckBoards();
        CheckLevel();
    }

    public int Seed { get; }

    /// <summary>With all content there is, whether it has rules or not.</summary>
    public Game CreateGame() => new(
        _boards,
        IsThematic(_boards[0]) ? null : DefaultBoardLayout.Create(_boards),
        GetSpirits(Seed),
        adversaryIdentifier: _adversary,
        adversaryLevel: _level,
        scenarioIdentifier: _scenario,
        randomSeed: Seed);

    public Game CreatePlayableGame(int seed) => PlayableContent.CreateGame(seed, _boards, GetSpirits(seed), _adversary, _level, _scenario);

    /// <summary>Those that were not chosen change with the seed.</summary>
    private List<string> GetSpirits(int seed)
    {
        if (_spirits != null)
            return _spirits;

        List<string> spirits = [.. _legalSpirits];
        spirits.Shuffle(new GameRandom(seed));
        return spirits[.._boards.Count];
    }

    private void CheckBoards()
    {
        int spirits = _spirits?.Count ?? Math.Min(_boards.Count, _legalSpirits.Count);

        if (_boards.Count != spirits)
            throw new UsageException($"Each spirit needs a board of its own. Boards: {_boards.Count}, spirits: {spirits}.");

        if (_boards.Count > 4)
            throw new UsageException("An island has 1 to 4 boards.");

        if (_boards.Select(IsThematic).Distinct().Count() > 1)
            throw new UsageException($"These boards lie together: {ListBoards(thematic: false)}; or {ListBoards(thematic: true)}.");

        if (_boards.Count > 1 && _boards.Exists(LiesAlone))
            throw new UsageException($"{_boards.ToCommaList(useWordAnd: true)} don't touch on the map. Take others, or a board between them.");
    }

    /// <summary>The thematic map has fixed places; balanced boards can be joined as one likes.</summary>
    private bool LiesAlone(string board) =>
        FindBoard(board).AllowedAdjacentBoardSides is { } sides && !sides.Any(side => _boards.Contains(side[..^1]));

    private void CheckLevel()
    {
        if (_level == null)
            return;

        if (_adversary == null)
            throw new UsageException("--level needs an --adversary.");

        int highest = DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(_adversary)!.AdversaryLevelDefinitions.Count;

        if (_level < 1 || _level > highest)
            throw new UsageException($"--level can't be {_level}. Legal are 1 to {highest}, or no level at all.");
    }

    private static string ListBoards(bool thematic) => BoardShapes.BoardIdentifiers.Where(b => IsThematic(b) == thematic).ToCommaList(useWordAnd: true);

    private static bool IsThematic(string board) => FindBoard(board).ThematicBoardOrdering.HasValue;

    private static IslandBoardDefinition FindBoard(string board) => DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!;
}
