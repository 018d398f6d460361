/*
 * Checks the helpers with which definitions read single values out of JSON, and the messages they
 * give when a value is missing or of the wrong kind. Most helpers are instance methods that put
 * their definition's identifier into the message, so one definition called Storm serves as reader
 * throughout. Optional keys give null when absent, required ones throw InvalidDataException. The
 * last two tests deal with whole files: a broken one gives null and a warning, a missing one
 * throws.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Reading single keys of the data files.</summary>
public class DefinitionValuesTests
{
    private readonly TerrorLevelCardDefinition _reader = new();

    public DefinitionValuesTests() => _reader.SetIdentifier("Storm");

    /// <summary>
    /// Numbers are cut towards zero, not rounded down: -2.9 becomes -2. Single values and list
    /// items must agree in this, and an exponent is allowed.
    /// </summary>
    [Theory]
    [InlineData("2.9", 2)]
    [InlineData("-2.9", -2)]
    [InlineData("3e2", 300)]
    public void FractionsAreCutOff(string number, int expected)
    {
        var json = JsonElement.Parse($$"""{"one": {{number}}, "list": [{{number}}]}""");
        Assert.Equal(expected, _reader.GetInteger(json, "one"));
        Assert.Equal([expected], _reader.GetArrayInt(json, "list")!);
    }

    /// <summary>
    /// The parser turns the first three backslashes and quote into \" and GetString then drops the
    /// backslash that is left. The second quote is escaped once and comes through unchanged.
    /// </summary>
    [Fact]
    public void TextsLoseASecondEscape() =>
        Assert.Equal("a \"storm\"", BaseDefinition.GetString(JsonElement.Parse("""{"t": "a \\\"storm\""}"""), "t"));

    /// <summary>
    /// Enum.TryParse alone would accept "5", " Coastal" and "Jungle,Coastal", so the reader has to
    /// be stricter than that. Case counts too.
    /// </summary>
    [Theory]
    [InlineData("Coastal", LandType.Coastal)]
    [InlineData("coastal", null)]
    [InlineData("5", null)]
    [InlineData(" Coastal", null)]
    [InlineData("Jungle,Coastal", null)]
    public void OnlyExactNamesAreValues(string name, LandType? expected)
    {
        if (expected != null)
            Assert.Equal(expected, _reader.GetEnum<LandType>(name));
        else
            Assert.Equal(
                $"Storm: Provided value of {name}, which could not be converted to a Quillmarsh.Emberveil.Engine.LandType.",
                Assert.Throws<InvalidDataException>(() => _reader.GetEnum<LandType>(name)).Message);
    }

    [Fact]
    public void AbsentKeysGiveNothingWhereTheyMayBeAbsent()
    {
        var json = JsonElement.Parse("""{"empty": []}""");
        Assert.Null(BaseDefinition.GetString(json, "x"));
        Assert.Null(_reader.GetInteger(json, "x"));
        Assert.Equal(7, _reader.GetInteger(json, "x", valueIfNull: 7));
        Assert.Null(_reader.GetBoolean(json, "x"));
        Assert.Null(_reader.GetArrayStr(json, "x"));
        Assert.Null(_reader.GetArrayEnum<LandType>(json, "x"));
        // An empty list of enum values also reads as null, so a caller cannot tell it from a
        // missing key.
        Assert.Null(_reader.GetArrayEnum<LandType>(json, "empty"));
    }

    [Fact]
    public void RequiredKeysAreNamedWhenTheyAreMissing()
    {
        // The identifiers differ on purpose: the static GetString has no definition to name and
        // takes Squall from the JSON, whereas the instance methods name their own, Storm.
        var json = JsonElement.Parse("""{"identifier": "Squall"}""");

        Assert.Equal(
            "JSONObject does not contain key x, which is not optional: Squall",
            Assert.Throws<InvalidDataException>(() => BaseDefinition.GetString(json, "x", isOptional: false)).Message);

        // The calls are wrapped in lambdas so that each one throws inside Assert.Throws and not
        // while the array is built.
        Action[] readers =
        [
            () => _reader.GetInteger(json, "x", isOptional: false),
            () => _reader.GetBoolean(json, "x", isOptional: false),
            () => _reader.GetEnum<LandType>(json, "x", isOptional: false),
            () => _reader.GetArrayStr(json, "x", isOptional: false),
            () => _reader.GetArrayDefinition<LandDefinition>(json, "x", isOptional: false),
        ];

        foreach (var reader in readers)
            Assert.Equal("JSONObject for Storm does not contain key x, which is not optional.", Assert.Throws<InvalidDataException>(reader).Message);
    }

    [Fact]
    public void ValuesOfTheWrongKindAreNamed()
    {
        // The key is optional here, but that only excuses its absence: a value of the wrong kind
        // still throws.
        var json = JsonElement.Parse("""{"x": "three"}""");
        Assert.Contains("Storm must have a number under key x, not: three", Assert.Throws<InvalidDataException>(() => _reader.GetInteger(json, "x")).Message);
        Assert.Throws<InvalidDataException>(() => _reader.GetBoolean(json, "x"));
        Assert.Throws<InvalidDataException>(() => _reader.GetArrayInt(json, "x"));
    }

    /// <summary>
    /// The second text is valid JSON but has no object at its root. System.Text.Json refuses
    /// trailing commas and comments by default, so the last two texts do not parse.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{\"cards\": [],}")]
    [InlineData("{\"cards\": [] /* none */}")]
    public void ABrokenFileIsReported(string text)
    {
        using var log = new LogCapture();
        Assert.Null(BaseDefinition.ParseFile(text, "WindList", "winds"));
        Assert.Equal(["LoadJSONArray could not load jsonObject of filename=WindList, baseObjectName=winds. Try validating the JSON file."], log.Warnings);
    }

    [Fact]
    public void AMissingFileIsAnError()
    {
        string message = Assert.Throws<FileNotFoundException>(() => BaseDefinition.LoadJSONArray("WindList", "winds")).Message;
        // The message holds the full name that was looked for, formed from the file name given.
        Assert.Contains("Quillmarsh.Emberveil.Engine.Definitions.WindList.txt", message);
    }
}
