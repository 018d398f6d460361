/*
 * Checks the data in two stages that share _rows and _problems. FindProblems first lets ReadFile
 * parse each file listed in ContentShapes and test its rows against their shape; only when that
 * finds nothing do the rules between rows run. The small readers at the end, such as Text and
 * Rows, rely on this order and don't test the kind of a value. One instance serves one call, since
 * neither field is cleared.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Finds what is wrong in the nine data files of the game, given their raw texts by file name.</summary>
internal sealed partial class ContentChecker(IReadOnlyDictionary<string, string> texts)
{
    // The two spirits whose rules exist although no game can be set up with them.
    private static readonly string[] SpiritsNotOnOffer = ["KeeperOfTheForbiddenWilds", "SharpFangsBehindTheLeaves"];

    private readonly List<string> _problems = [];
    /// <summary>
    /// Keyed by file name without extension. A file that couldn't be read has no entry, so looking
    /// it up would throw; the early return in FindProblems prevents that.
    /// </summary>
    private readonly Dictionary<string, List<JsonElement>> _rows = [];

    /// <summary>One line for each problem: the file, the row and what is wrong there.</summary>
    public IReadOnlyList<string> FindProblems()
    {
        foreach (var (file, (list, shape)) in ContentShapes.Files)
            ReadFile(file, list, shape);

        // The rules between rows read them without looking, so every row must have its proper form.
        if (_problems.Count > 0)
            return _problems;

        // None of these checks stops the next, so one slip in the data may give several lines.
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
        if (!texts.TryGetValue(file, out string? text))
        {
            _problems.Add($"{file}.txt: the file is missing");
            return;
        }

        JsonElement root;

        try
        {
            // The document is deliberately left undisposed: the elements kept in _rows read from
            // its memory and would throw once it was gone.
            root = JsonDocument.Parse(text).RootElement;
        }
        catch (JsonException exception)
        {
            _problems.Add($"{file}.txt: {exception.Message}");
            return;
        }

        // The kind is tested first because TryGetProperty throws on anything but an object.
        if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty(list, out var rows) || rows.ValueKind != JsonValueKind.Array)
        {
            // Naming the keys that are there makes a misspelt list easy to spot: "list 'spirits'
            // is missing, there is 'spirit'".
            var keys = root.ValueKind == JsonValueKind.Object ? root.EnumerateObject().Select(property => $"'{property.Name}'") : [];
            _problems.Add($"{file}.txt: list '{list}' is missing, there is {string.Join(", ", keys)}");
            return;
        }

        _rows[file] = [.. rows.EnumerateArray()];

        // The place starts empty, so a problem at the top of a row reads "SpiritList.txt,
        // RiverSurgesInSunlight: key 'offense' is missing", with no path before it.
        foreach (var (index, row) in _rows[file].Index())
            shape.Check(row, "", problem => _problems.Add($"{file}.txt, {RowName(row, index)}: {problem}"));
    }

    private void CheckIdentifiers()
    {
        Expect("SpiritList", [.. Constants.AvailableSpiritIdentifiers, .. SpiritsNotOnOffer]);
        // The unique cards expected here come from the spirits, so a slip in SpiritList surfaces
        // under PowerCardList: "WashAways" is missing there, and "WashAway" becomes a row without
        // use.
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

    /// <summary>
    /// Compares both ways, so a new row needs its identifier in the engine's constants and the
    /// other way round. Except drops repeats, which is why duplicates need a search of their own.
    /// </summary>
    private void Expect(string file, string[] identifiers)
    {
        var found = _rows[file].Select(Identifier).ToList();

        foreach (string missing in identifiers.Except(found))
            Report(file, missing, "the row is missing");

        foreach (string unknown in found.Except(identifiers))
            Report(file, unknown, "the game has no use for this row");

        foreach (var twice in found.GroupBy(identifier => identifier).Where(group => group.Count() > 1))
            Report(file, twice.Key, "the row stands there twice");
    }

    private void Report(string file, string row, string problem) => _problems.Add($"{file}.txt, {row}: {problem}");

    /// <summary>
    /// Runs before the shape of the row is known, so it must cope with a value that is no object or
    /// has no identifier; the row at index 0 is then called "row 1".
    /// </summary>
    private static string RowName(JsonElement row, int index) =>
        row.ValueKind == JsonValueKind.Object && row.TryGetProperty("identifier", out var identifier) ? identifier.ToString() : $"row {index + 1}";

    private static string Identifier(JsonElement row) => Text(row, "identifier");

    /// <summary>
    /// Joined without separators: type Ocean, board A and number 0 give "OceanA0".
    /// </summary>
    private static string LandIdentifier(JsonElement land) => Text(land, "landType") + Text(land, "boardIdentifier") + Number(land, "number");

    /// <summary>
    /// An optional key that is absent reads as an empty text, so callers can compare without asking
    /// whether it is there.
    /// </summary>
    private static string Text(JsonElement row, string key) => row.TryGetProperty(key, out var value) ? value.GetString()! : "";

    /// <summary>
    /// Has no default, unlike its neighbours: an absent key throws, so ask for an optional number
    /// only after testing that it exists.
    /// </summary>
    private static int Number(JsonElement row, string key) => row.GetProperty(key).GetInt32();

    /// <summary>
    /// An absent flag means false.
    /// </summary>
    private static bool Has(JsonElement row, string key) => row.TryGetProperty(key, out var value) && value.GetBoolean();

    /// <summary>
    /// An absent list reads as an empty one, and Texts and Numbers inherit that.
    /// </summary>
    private static IEnumerable<JsonElement> Rows(JsonElement row, string key) => row.TryGetProperty(key, out var value) ? value.EnumerateArray() : [];

    private static IEnumerable<string> Texts(JsonElement row, string key) => Rows(row, key).Select(value => value.GetString()!);

    private static IEnumerable<int> Numbers(JsonElement row, string key) => Rows(row, key).Select(value => value.GetInt32());
}
