/*
 * Runs ContentChecker on the data files embedded in the engine's assembly, first as they are and
 * then with one slip put in. Shipped holds their texts, and Problems swaps a single one in a copy,
 * so the tests don't disturb each other. The slips against rules between rows can be found only
 * while the shapes of the other files pass, so when several tests fail, look at
 * TheShippedFilesHaveNoFaults first.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The nine data files fit the game and one another, and a slip in any of them is named.</summary>
public sealed class ContentTest
{
    /// <summary>
    /// A file without a resource is left out instead of failing here, so that the checker can
    /// report it as missing by name.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, string> Shipped =
        ContentShapes.Files.Keys.Where(file => Open(file) != null).ToDictionary(file => file, Read);

    [Fact]
    public void TheShippedFilesHaveNoFaults()
    {
        var problems = new ContentChecker(Shipped).FindProblems();

        // Said in full: a comparison of texts would show their first few letters.
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void AMisspeltKeyIsNamedWithItsFileAndRow()
    {
        foreach (var (file, text) in Shipped)
        {
            var rows = JsonDocument.Parse(text).RootElement.GetProperty(ContentShapes.Files[file].List).EnumerateArray().ToList();
            // The keys are gathered at every depth. "identifier" is skipped because misspelling it
            // would change the row name that the expected line starts with.
            var keys = rows.SelectMany(Keys).Distinct().Where(key => key != "identifier");

            foreach (string key in keys)
            {
                var row = rows.First(row => Keys(row).Contains(key));
                // GetRawText returns the row exactly as it stands in the file, which lets the
                // spoiled row be put back by a plain text replacement.
                string spoiledRow = ReplaceFirst(row.GetRawText(), $"\"{key}\":", $"\"{key}x\":");
                var problems = Problems(file, text.Replace(row.GetRawText(), spoiledRow));
                // Only the start and end are compared, since a nested key has its path in between.
                Assert.Contains(problems, problem =>
                    problem.StartsWith($"{file}.txt, {row.GetProperty("identifier")}: ") && problem.EndsWith($"unknown key '{key}x'"));
            }
        }
    }

    /// <summary>
    /// Each case gives the file, the text to replace, its replacement and a part of the expected
    /// line. That line may name another file than the spoiled one, as with WashAways. The last case
    /// breaks the JSON itself, where the rest of the message comes from the parser.
    /// </summary>
    [Theory]
    [InlineData("SpiritList", "\"spirits\"", "\"spirit\"", "SpiritList.txt: list 'spirits' is missing, there is 'spirit'")]
    [InlineData("SpiritList", "\"offense\": 450,", "", "SpiritList.txt, RiverSurgesInSunlight: key 'offense' is missing")]
    [InlineData("SpiritList", "\"speed\": false", "\"speed\": \"slow\"", "RiverSurgesInSunlight: innatePowers[0].speed: should be true or false")]
    [InlineData("SpiritList", "[\"Sun\"", "[\"sun\"", "presenceTrackNodes[3].elementTypes[0]: 'sun' is no ElementType for this place")]
    [InlineData("SpiritList", "{Explorer}/{Town}", "{Explorer}/{Towns}", "elementOptions[0].body: unknown token '{Towns}'")]
    [InlineData("SpiritList", "Add 1 {Presence}", "Add 2 {Presence}", "RiverSurgesInSunlight: 12 presence on the track and 2 on the island don't add up to 13")]
    [InlineData("SpiritList", "\"WashAway\"", "\"WashAways\"", "PowerCardList.txt, WashAways: the row is missing")]
    [InlineData("SpiritList", "[\"CallToTend\"", "[\"CallToTends\"", "progression card CallToTends is no major or minor card of the base game")]
    [InlineData("PowerCardList", "\"rangeDistance\": 2,", "", "PowerCardList.txt, AcceleratedRot: a power on lands needs rangeDistance")]
    [InlineData("PowerCardList", "\"AcceleratedRot\"", "\"AcceleratedRots\"", "PowerCardList.txt, AcceleratedRot: the row is missing")]
    [InlineData("IslandBoardList", "\"adjacentLands\": [0, 2, 5, 6]", "\"adjacentLands\": [0, 2, 5]", "A: land 6 touches land 1, but not the other way round")]
    [InlineData("IslandBoardList", "\"endMark\": 3", "\"endMark\": 4", "A: side 0: its lands should cover each mark from 0 to 7 once")]
    [InlineData("InvaderCardList", "{", "{{", "InvaderCardList.txt: ")]
    public void ASlipIsNamed(string file, string right, string wrong, string expected)
    {
        string spoiled = ReplaceFirst(Shipped[file], right, wrong);
        // Guards the case itself: if the text to replace no longer occurs in the file, nothing is
        // spoiled and the test fails here rather than with a puzzling list of problems.
        Assert.NotEqual(Shipped[file], spoiled);
        Assert.Contains(Problems(file, spoiled), problem => problem.Contains(expected));
    }

    private static IReadOnlyList<string> Problems(string file, string text) =>
        new ContentChecker(new Dictionary<string, string>(Shipped) { [file] = text }).FindProblems();

    /// <summary>
    /// Yields a name and then the names inside its value, repeats included: {"a":[{"b":1}]} gives
    /// a, b.
    /// </summary>
    private static IEnumerable<string> Keys(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => value.EnumerateObject().SelectMany(property => Keys(property.Value).Prepend(property.Name)),
        JsonValueKind.Array => value.EnumerateArray().SelectMany(Keys),
        _ => [],
    };

    /// <summary>
    /// Changes the first occurrence only, and returns the text as it was if there is none.
    /// </summary>
    private static string ReplaceFirst(string text, string right, string wrong)
    {
        int at = text.IndexOf(right, StringComparison.Ordinal);
        return at < 0 ? text : text[..at] + wrong + text[(at + right.Length)..];
    }

    /// <summary>
    /// Gives null when the assembly has no resource of that name; Read may be called only for names
    /// that passed this test.
    /// </summary>
    private static Stream? Open(string file) =>
        typeof(Constants).Assembly.GetManifestResourceStream($"{Constants.DefinitionNamespace}.{file}.{Constants.DefinitionFileExtension}");

    private static string Read(string file)
    {
        using var reader = new StreamReader(Open(file)!);
        return reader.ReadToEnd();
    }
}
