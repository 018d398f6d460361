/*
 * Tests the tutorial script from both sides: that the checker finds nothing in the real one and
 * names a slip put into it, and that the game's own loader keeps the sound beginning of a damaged
 * one. The script is read once into a static field, which the tests that play the tutorial use as
 * well.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameTutorial;

/// <summary>The script fits the game, a slip in it is named, and what can be read of a damaged one is kept.</summary>
// What it logs would turn up in other tests that record the log.
[Collection("Stage")]
public sealed class ScriptTests
{
    /// <summary>
    /// Read from the output folder of the tests when the class is first used. If the asset isn't
    /// copied there, whatever touches this field fails.
    /// </summary>
    internal static readonly string Script = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", TutorialManager.ScriptAddress + ".json"));

    /// <summary>
    /// The problems are joined into one text, so a failure shows them together.
    /// </summary>
    [Fact]
    public void TheScriptHasNoFaults() => Assert.Equal("", string.Join('\n', new ScriptChecker().FindProblems(Script)));

    [Theory]
    [InlineData("\"requireClick\"", "\"requiresClick\"", "pregame[1].popups[0]: unknown key 'requiresClick'")]
    [InlineData("\"FastPower\"", "\"FastPowers\"", "turns[0].FastPowers: 'FastPowers' is no StateType for this place")]
    [InlineData("[\"WetlandC4\"]", "[\"WetlandC3\"]", "pregame[2].popups[0].highlightLands[0]: \"WetlandC3\" isn't known here")]
    [InlineData("{Presence}", "{Presences}", "turns[0].SpiritPhase[0].popups[1].text: unknown token '{Presences}'")]
    [InlineData("PlayPowerCard-BoonOfVigor-", "PlayPowerCard-BoonOfVigour-", "turns[0].SpiritPhase[2].prevents[0]: no prompt is called 'PlayPowerCard-BoonOfVigour-'")]
    [InlineData("Growth Group 3", "Growth Group 4", "turns[0].SpiritPhase[0].restrictChoices.GrowthGroup-: \"RiverSurgesInSunlight Growth Group 4\" isn't known here")]
    [InlineData("\"activation\": \"DealDamageActivation\"", "\"activation\": \"DamageActivation\"", "popups[4].activation: there is no Activation called DamageActivation")]
    public void ASlipIsNamedWithItsPlace(string right, string wrong, string expected)
    {
        // The first occurrence alone is replaced, and the expected place belongs to that one. When
        // the script changes, an earlier occurrence moves the place, and a missing one gives -1,
        // on which the slice below throws.
        int at = Script.IndexOf(right, StringComparison.Ordinal);
        // A list of one: the slip must be found and must not draw further complaints after it.
        Assert.Equal([expected], new ScriptChecker().FindProblems(Script[..at] + wrong + Script[(at + right.Length)..]));
    }

    [Fact]
    public void ADamagedScriptKeepsWhatStandsBeforeTheFault()
    {
        const string moment = """[{"popups": [{"text": "Hello."}]}]""";
        using var log = new LogLines();
        // The first turn is sound, the second has the unknown state "grow", the third is sound
        // again. Reading stops at the fault, so one turn is left and the third is lost too.
        var script = new TutorialDataModel($$"""{"turns": [{"Ravage": {{moment}}, "Build": {{moment}}}, {"grow": {{moment}}}, {"Ravage": {{moment}}}], "popups": [], "pregame": []}""");
        Assert.Equal(1, script.NumberOfTurns);
        Assert.Null(script.GetTutorialState(null, allowPregame: true));
        Assert.Equal(["Failed to load tutorial data! Check for JSON errors.", "'grow' is no StateType."], log.Errors);
        // Text that breaks off at once must not throw either. It comes after the look at the log,
        // so its own message doesn't disturb that list.
        Assert.Equal(0, new TutorialDataModel("{").NumberOfTurns);
    }
}
