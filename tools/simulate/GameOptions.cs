using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>The options that say which game to set up; every verb that needs a game reads them here.</summary>
internal sealed class GameOptions
{
    public const string Usage =
        "--seed 7 --boards A,C --spirits RiverSurgesInSunlight,Thunderspeaker [--adversary TheKingdomOfSweden [--level 4]] [--scenario Blitz]";

    private readonly int _seed;
    private readonly List<string> _boards;
    private readonly List<string> _spirits;
    private readonly string? _adversary;
    private readonly int? _level;
    private readonly string? _scenario;

    public GameOptions(Options options)
    {
        _seed = options.GetNumber("seed");
        _boards = options.GetSeveralOf("boards", BoardShapes.BoardIdentifiers);
        _spirits = options.GetSeveralOf("spirits", Constants.AvailableSpiritIdentifiers);
        _adversary = options.FindOneOf("adversary", Constants.AvailableAdversaryIdentifiers);
        _level = options.FindNumber("level");
        _scenario = options.FindOneOf("scenario", Constants.AvailableScenarioIdentifiers);
        CheckBoards();
        CheckLevel();
    }

    public Game CreateGame() => new(
        _boards,
        IsThematic(_boards[0]) ? null : DefaultBoardLayout.Create(_boards),
        _spirits,
        adversaryIdentifier: _adversary,
        adversaryLevel: _level,
        scenarioIdentifier: _scenario,
        randomSeed: _seed);

    private void CheckBoards()
    {
        if (_boards.Count != _spirits.Count)
            throw new UsageException($"Each spirit needs a board of its own. Boards: {_boards.Count}, spirits: {_spirits.Count}.");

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
