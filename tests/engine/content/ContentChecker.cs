using System.Text.Json;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Finds what is wrong in the nine data files of the game, given their raw texts by file name.</summary>
internal sealed partial class ContentChecker(IReadOnlyDictionary<string, string> texts)
{
    // The two spirits whose rules exist although no game can be set up with them.
    private static readonly string[] SpiritsNotOnOffer = ["KeeperOfTheForbiddenWilds", "SharpFangsBehindTheLeaves"];

    // Two achievements count these up, so the base game may have neither more nor fewer.
    private const int NumberOfBasePowers = 102;
    private const int NumberOfBaseElementOptions = 64;

    private const int NumberOfLandSides = 3;
    private const int NumberOfMarks = 8;

    private readonly List<string> _problems = [];
    private readonly Dictionary<string, List<JsonElement>> _rows = [];

    /// <summary>One line for each problem: the file, the row and what is wrong there.</summary>
    public IReadOnlyList<string> FindProblems()
    {
        foreach (var (file, (list, shape)) in ContentShapes.Files)
            ReadFile(file, list, shape);

        // The rules between rows read them without looking, so every row must have its proper form.
        if (_problems.Count > 0)
            return _problems;

        CheckIdentifiers();
        CheckSpirits();
        CheckPowerCards();
        CheckAchievementTotals();
        CheckBoards();
        CheckOtherCards();
        CheckAdversaries();
        return _problems;
    }

    private void ReadFile(string file, string list, RowShape shape)
    {
        if (!texts.TryGetValue(file, out var text))
        {
            _problems.Add($"{file}.txt: the file is missing");
            return;
        }

        JsonElement root;
        try
        {
            root = JsonDocument.Parse(text).RootElement;
        }
        catch (JsonException exception)
        {
            _problems.Add($"{file}.txt: {exception.Message}");
            return;
        }

        if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty(list, out var rows) || rows.ValueKind != JsonValueKind.Array)
        {
            var keys = root.ValueKind == JsonValueKind.Object ? root.EnumerateObject().Select(property => $"'{property.Name}'") : [];
            _problems.Add($"{file}.txt: list '{list}' is missing, there is {string.Join(", ", keys)}");
            return;
        }

        _rows[file] = [.. rows.EnumerateArray()];
        foreach (var (index, row) in _rows[file].Index())
            shape.Check(row, "", problem => _problems.Add($"{file}.txt, {RowName(row, index)}: {problem}"));
    }

    private void CheckIdentifiers()
    {
        Expect("SpiritList", [.. Constants.AvailableSpiritIdentifiers, .. SpiritsNotOnOffer]);
        Expect("PowerCardList",
        [
            .. Constants.AvailableMajorPowerCardIdentifiers, .. Constants.AvailableMireAndMothMajorPowerCardIdentifiers,
            .. Constants.AvailableMinorPowerCardIdentifiers, .. Constants.AvailableMireAndMothMinorPowerCardIdentifiers,
            .. _rows["SpiritList"].SelectMany(spirit => Texts(spirit, "uniquePowerCardIdentifiers")),
        ]);
        Expect("IslandBoardList", ["A", "B", "C", "D", "NorthWest", "NorthEast", "West", "East"]);
        Expect("BlightCardList",
        [
            Constants.NoBlightCardIdentifier, .. Constants.AvailableBlightCardIdentifiers,
            .. Constants.AvailableMireAndMothBlightCardIdentifiers,
        ]);
        Expect("FearCardList", [.. Constants.AvailableFearCardIdentifiers, .. Constants.AvailableMireAndMothFearCardIdentifiers]);
        Expect("InvaderCardList", [.. Constants.AvailableInvaderCardIdentifiers]);
        Expect("TerrorLevelCardList", [.. Constants.AvailableTerrorLevelCardIdentifiers]);
        Expect("AdversaryList", [.. Constants.AvailableAdversaryIdentifiers]);
        Expect("ScenarioList", [.. Constants.AvailableScenarioIdentifiers]);
    }

    private void Expect(string file, string[] identifiers)
    {
        var found = _rows[file].Select(Identifier).ToList();
        foreach (var missing in identifiers.Except(found))
            Report(file, missing, "the row is missing");
        foreach (var unknown in found.Except(identifiers))
            Report(file, unknown, "the game has no use for this row");
        foreach (var twice in found.GroupBy(identifier => identifier).Where(group => group.Count() > 1))
            Report(file, twice.Key, "the row stands there twice");
    }

    private void CheckSpirits()
    {
        var spirits = _rows["SpiritList"];
        ReportRepeated(spirits, "short title", spirit => [Text(spirit, "shortTitle")]);
        ReportRepeated(spirits, "presence track space", spirit => Rows(spirit, "presenceTrackNodes").Select(Identifier));
        ReportRepeated(spirits, "unique card", spirit => Texts(spirit, "uniquePowerCardIdentifiers"));
        // Two spirits of one game can't own the same card.
        ReportRepeated(spirits, "progression card", spirit => Texts(spirit, "powerProgressionIdentifiers"));

        foreach (var spirit in spirits)
        {
            void Report(string problem) => this.Report("SpiritList", Identifier(spirit), problem);
            CheckPresenceTrack(spirit, Report);
            CheckGrowth(spirit, Report);
            CheckInnatePowers(spirit, Report);
            CheckCardsOfSpirit(spirit, Report);
        }
    }

    private static void CheckPresenceTrack(JsonElement spirit, Action<string> report)
    {
        var nodes = Rows(spirit, "presenceTrackNodes").ToList();
        var starting = nodes.Where(node => !Texts(node, "requiredNodeIdentifiers").Any()).ToList();
        if (!starting.Select(node => Text(node, "trackNodeType")).SequenceEqual([nameof(TrackNodeType.EnergyPerTurn), nameof(TrackNodeType.CardPlaysPerTurn)]))
            report("the presence track should start with one space for energy and one for card plays");

        var followers = nodes.SelectMany(node => Texts(node, "nextNodeIdentifiers").Select(next => (From: Identifier(node), To: next)));
        var requirements = nodes.SelectMany(node => Texts(node, "requiredNodeIdentifiers").Select(required => (From: required, To: Identifier(node))));
        foreach (var (from, to) in followers.Except(requirements).Concat(requirements.Except(followers)))
            report($"presence track space {to} should require {from} and be its next space");

        // The text of the set-up tells how much presence starts on the island; all the rest starts on the track.
        var placed = PresencePattern().Matches(Text(spirit, "setup")).Sum(match => int.Parse(match.Groups[1].Value));
        var covered = nodes.Count - starting.Count;
        if (covered + placed != Constants.NumberOfPresencePerSpirit)
            report($"{covered} presence on the track and {placed} on the island don't add up to {Constants.NumberOfPresencePerSpirit}");
    }

    private static void CheckGrowth(JsonElement spirit, Action<string> report)
    {
        var groups = spirit.GetProperty("growthOptions").GetArrayLength() + (spirit.TryGetProperty("alwaysGrowthOption", out _) ? 1 : 0);
        if (spirit.TryGetProperty("growthGroupCosts", out var costs) && costs.GetArrayLength() != groups)
            report($"growthGroupCosts has {costs.GetArrayLength()} entries for {groups} growth groups");

        // The growth panel draws these kinds only.
        var undrawn = spirit.GetProperty("growthOptions").EnumerateArray().SelectMany(group => group.EnumerateArray())
            .Select(option => Text(option, "growthType")).Where(type => Enum.Parse<GrowthType>(type) > GrowthType.MovePresence);
        if (!SpiritsNotOnOffer.Contains(Identifier(spirit)) && undrawn.Any())
            report($"growth of type {undrawn.First()} can't be shown");
    }

    private static void CheckInnatePowers(JsonElement spirit, Action<string> report)
    {
        foreach (var power in Rows(spirit, "innatePowers"))
        {
            if (Text(power, "powerType") != nameof(PowerType.Innate))
                report($"innate power {Identifier(power)} has another type");
            if (!Rows(power, "elementOptions").Any(option => !Has(option, "requiresAnotherElementOption")))
                report($"innate power {Identifier(power)} can never be used: no threshold stands alone");
            CheckTarget(power, problem => report($"innate power {Identifier(power)}: {problem}"));
        }
    }

    private void CheckCardsOfSpirit(JsonElement spirit, Action<string> report)
    {
        var cards = _rows["PowerCardList"].ToLookup(Identifier);
        foreach (var card in Texts(spirit, "uniquePowerCardIdentifiers").SelectMany(identifier => cards[identifier]))
        {
            if (Text(card, "powerType") != nameof(PowerType.Unique) || Text(card, "expansion") != Text(spirit, "expansion"))
                report($"{Identifier(card)} is no unique card of the same expansion");
        }

        foreach (var identifier in Texts(spirit, "powerProgressionIdentifiers"))
        {
            if (!Constants.AvailableMajorPowerCardIdentifiers.Concat(Constants.AvailableMinorPowerCardIdentifiers).Contains(identifier))
                report($"progression card {identifier} is no major or minor card of the base game");
        }
    }

    private void CheckPowerCards()
    {
        var decks = new (string Type, string Expansion, IEnumerable<string> Identifiers)[]
        {
            ("Major", "", Constants.AvailableMajorPowerCardIdentifiers),
            ("Major", "MireAndMoth", Constants.AvailableMireAndMothMajorPowerCardIdentifiers),
            ("Minor", "", Constants.AvailableMinorPowerCardIdentifiers),
            ("Minor", "MireAndMoth", Constants.AvailableMireAndMothMinorPowerCardIdentifiers),
        };
        foreach (var card in _rows["PowerCardList"])
        {
            void Report(string problem) => this.Report("PowerCardList", Identifier(card), problem);
            CheckTarget(card, Report);
            if (!Texts(card, "body").Any())
                Report("the card has no text");
            foreach (var (type, expansion, _) in decks.Where(deck => deck.Identifiers.Contains(Identifier(card))))
            {
                if (Text(card, "powerType") != type || Text(card, "expansion") != expansion)
                    Report($"should be a {type} power, expansion '{expansion}'");
            }
        }
    }

    /// <summary>Without a range a land power reaches the whole island; with one, a spirit power reaches nobody.</summary>
    private static void CheckTarget(JsonElement power, Action<string> report)
    {
        var targetsSpirit = Text(power, "targetType") is nameof(TargetType.AnySpirit) or nameof(TargetType.AnotherSpirit) or nameof(TargetType.You);
        if (targetsSpirit == power.TryGetProperty("rangeDistance", out _))
            report(targetsSpirit ? "a power on spirits must not have a range" : "a power on lands needs rangeDistance");
    }

    private void CheckAchievementTotals()
    {
        var powers = _rows["SpiritList"].Where(spirit => Text(spirit, "expansion") == "").SelectMany(spirit => Rows(spirit, "innatePowers"))
            .Concat(_rows["PowerCardList"].Where(card => Text(card, "expansion") == "")).ToList();
        var options = powers.Sum(power => Rows(power, "elementOptions").Count());
        if (powers.Count != NumberOfBasePowers || options != NumberOfBaseElementOptions)
        {
            _problems.Add($"SpiritList.txt, PowerCardList.txt: {powers.Count} powers with {options} element options in the base game, "
                + $"the achievements need {NumberOfBasePowers} and {NumberOfBaseElementOptions}");
        }
    }

    private void CheckBoards()
    {
        var boards = _rows["IslandBoardList"].ToDictionary(Identifier);
        var lands = boards.Values.SelectMany(board => Rows(board, "lands")).Select(LandIdentifier).ToHashSet();
        foreach (var (identifier, board) in boards)
        {
            void Report(string problem) => this.Report("IslandBoardList", identifier, problem);
            if (!boards.TryGetValue(Text(board, "flipSide"), out var back) || Text(back, "flipSide") != identifier)
                Report($"flipSide {Text(board, "flipSide")} does not lead back here");
            foreach (var side in Texts(board, "allowedAdjacentBoardSides").Where(side => side[..^1] != "None" && !boards.ContainsKey(side[..^1])))
                Report($"allowedAdjacentBoardSides: there is no board for {side}");
            foreach (var corner in Rows(board, "lands").SelectMany(land => Texts(land, "cornerLandForBoards")).Where(corner => !boards.ContainsKey(corner)))
                Report($"cornerLandForBoards: there is no board {corner}");
            CheckLands(board, Report);
            if (!board.TryGetProperty("thematicBoardOrdering", out _))
                CheckSides(board, Report);
        }

        foreach (var land in Constants.ThematicMapInterBoardAdjacencies.SelectMany(pair => new[] { pair.First, pair.Second }).Distinct().Except(lands))
            _problems.Add($"IslandBoardList.txt: the thematic map needs land {land}");
    }

    private static void CheckLands(JsonElement board, Action<string> report)
    {
        var lands = Rows(board, "lands").ToList();
        if (!lands.Select(land => Number(land, "number")).SequenceEqual(Enumerable.Range(0, lands.Count)) || lands.Count > Constants.MaxNumberOfLandsPerBoard)
        {
            report("lands should be numbered from 0 without gaps, in order");
            return;
        }

        foreach (var (number, land) in lands.Index())
        {
            if (Text(land, "boardIdentifier") != Identifier(board))
                report($"land {number} belongs to another board");
            foreach (var neighbour in Numbers(land, "adjacentLands"))
            {
                if (neighbour == number || neighbour < 0 || neighbour >= lands.Count || !Numbers(lands[neighbour], "adjacentLands").Contains(number))
                    report($"land {number} touches land {neighbour}, but not the other way round");
            }
        }
    }

    /// <summary>Lands cover each side that may lie against another board from its first mark to its last.</summary>
    private static void CheckSides(JsonElement board, Action<string> report)
    {
        var lands = Rows(board, "lands").Select(LandIdentifier).ToList();
        var sides = Rows(board, "sides").ToList();
        foreach (var side in sides.Where(side => Text(side, "boardIdentifier") != Identifier(board) || !lands.Contains(Text(side, "landIdentifier"))))
            report($"side {Number(side, "number")}: {Text(side, "landIdentifier")} is no land of this board");

        for (var number = 0; number < NumberOfLandSides; number++)
        {
            var marks = sides.Where(side => Number(side, "number") == number)
                .SelectMany(side => Enumerable.Range(Number(side, "startMark"), Math.Max(0, Number(side, "endMark") - Number(side, "startMark") + 1)));
            if (!marks.Order().SequenceEqual(Enumerable.Range(0, NumberOfMarks)))
                report($"side {number}: its lands should cover each mark from 0 to {NumberOfMarks - 1} once");
        }
    }

    private void CheckOtherCards()
    {
        foreach (var card in _rows["InvaderCardList"])
        {
            // The picture of the card is found by this name, too.
            if (string.Concat(Texts(card, "landTypes")) + Number(card, "stage") != Identifier(card))
                Report("InvaderCardList", Identifier(card), "landTypes and stage should make up the identifier");
        }

        foreach (var card in _rows["TerrorLevelCardList"])
        {
            // A level without conditions would be won at once.
            if (Texts(card, "victoryConditions").Any() == (Identifier(card) == "TerrorVictory"))
                Report("TerrorLevelCardList", Identifier(card), "only the last card has no victoryConditions");
        }

        string[] blightedKeys = ["blightedIslandNumberPerPlayer", "blightedIslandBody", "blightedIslandEffectTitle", "blightedIslandEffectBody"];
        foreach (var card in _rows["BlightCardList"])
        {
            var expected = Identifier(card) == Constants.NoBlightCardIdentifier ? 0 : blightedKeys.Length;
            if (blightedKeys.Count(key => card.TryGetProperty(key, out _)) != expected)
                Report("BlightCardList", Identifier(card), "every card but the one without an effect needs its whole blighted side");
        }
    }

    private void CheckAdversaries()
    {
        string[] slotKeys = ["addInvaderSlotIdentifier", "addInvaderSlotTitle", "addInvaderSlotLeftOfPosition"];
        foreach (var adversary in _rows["AdversaryList"])
        {
            foreach (var (index, level) in Rows(adversary, "levels").Index())
            {
                void Report(string problem) => this.Report("AdversaryList", Identifier(adversary), $"level {index + 1}: {problem}");
                if (Number(level, "levelNumber") != index + 1)
                    Report("levelNumber should be the place in the list");
                if (slotKeys.Count(key => level.TryGetProperty(key, out _)) is not 0 and not 3)
                    Report("an invader slot needs identifier, title and position");
                if (Text(level, "fearCards").Split('/').Sum(int.Parse) > Constants.AvailableFearCardIdentifiers.Count)
                    Report("fearCards asks for more cards than the base game has");
            }
        }
    }

    private void ReportRepeated(IEnumerable<JsonElement> spirits, string what, Func<JsonElement, IEnumerable<string>> names)
    {
        var owners = spirits.SelectMany(spirit => names(spirit).Select(name => (Name: name, Owner: Identifier(spirit))));
        foreach (var group in owners.GroupBy(entry => entry.Name).Where(group => group.Count() > 1))
            Report("SpiritList", group.Last().Owner, $"{what} {group.Key} is taken already by {group.First().Owner}");
    }

    private void Report(string file, string row, string problem) => _problems.Add($"{file}.txt, {row}: {problem}");

    private static string RowName(JsonElement row, int index) =>
        row.ValueKind == JsonValueKind.Object && row.TryGetProperty("identifier", out var identifier) ? identifier.ToString() : $"row {index + 1}";

    private static string Identifier(JsonElement row) => Text(row, "identifier");

    private static string LandIdentifier(JsonElement land) => Text(land, "landType") + Text(land, "boardIdentifier") + Number(land, "number");

    private static string Text(JsonElement row, string key) => row.TryGetProperty(key, out var value) ? value.GetString()! : "";

    private static int Number(JsonElement row, string key) => row.GetProperty(key).GetInt32();

    private static bool Has(JsonElement row, string key) => row.TryGetProperty(key, out var value) && value.GetBoolean();

    private static IEnumerable<JsonElement> Rows(JsonElement row, string key) => row.TryGetProperty(key, out var value) ? value.EnumerateArray() : [];

    private static IEnumerable<string> Texts(JsonElement row, string key) => Rows(row, key).Select(value => value.GetString()!);

    private static IEnumerable<int> Numbers(JsonElement row, string key) => Rows(row, key).Select(value => value.GetInt32());

    [GeneratedRegex(@"(\d+) \{Presence\}")]
    private static partial Regex PresencePattern();
}
