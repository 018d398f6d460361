/*
 * Checks how TextHelper turns rules texts into the markup of labels. ReplaceTemplates handles
 * tokens in braces and the wording for clicks, FormatRules sets numbers with their keywords in
 * bold, and GetElementText describes the threshold of a real card. The wording depends on the
 * static Platform.IsMobilePlatform, which Dispose sets back so that later tests read "Click"
 * again.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Kit;

/// <summary>Tokens of rules texts and what labels make of them.</summary>
[Collection("Stage")]
public sealed class TextHelperTests : IDisposable
{
    public void Dispose() => Platform.IsMobilePlatform = false;

    /// <summary>
    /// Digits at the end of a token are split off and drawn over the sprite: {RangeArrow12} gives
    /// the sprite RangeArrow, a step back of 0.85em and then 12. Other names become sprites as they
    /// stand, even the empty one, while a brace that is never closed stays text. Line endings are
    /// made equal first, so the result doesn't depend on the platform.
    /// </summary>
    [Theory]
    [InlineData("Gather 1 {Zezir}", "Gather 1 <sprite name=\"Zezir\" color=#FFFFFF>")]
    [InlineData("{RangeArrow2}", "<sprite name=\"RangeArrow\" color=#FFFFFF><space=-0.85em><voffset=0>2</voffset>")]
    [InlineData("{RangeArrow12}", "<sprite name=\"RangeArrow\" color=#FFFFFF><space=-0.85em><voffset=0>12</voffset>")]
    [InlineData("a{BR}b{br}c", "a\nb\nc")]
    [InlineData("{OR}", "<b>OR</b>")]
    [InlineData("{Bullet}Push{EndBullet}", "•<indent=15>Push</indent>")]
    [InlineData("{X} {} {", "<sprite name=\"X\" color=#FFFFFF> <sprite name=\"\" color=#FFFFFF> {")]
    [InlineData("Click here.", "Click here.")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void TokensBecomeMarkup(string? text, string expected) => Assert.Equal(expected, TextHelper.ReplaceTemplates(text).ReplaceLineEndings("\n"));

    /// <summary>
    /// The underscore in the expected texts stands for a no-break space, which would be invisible
    /// here. Only a number beside its keyword counts, sign included: "its Damage", "Defend it" and
    /// "2 Damages" stay plain.
    /// </summary>
    [Theory]
    [InlineData("2 Damage. Defend 4.", "<b>2_Damage</b>. <b>Defend_4</b>.")]
    [InlineData("+10 Damage to 1 land, -6 Damage here", "<b>+10_Damage</b> to 1 land, <b>-6_Damage</b> here")]
    [InlineData("Each deals its Damage. Defend it. 2 Damages", "Each deals its Damage. Defend it. 2 Damages")]
    [InlineData(null, "")]
    public void KeyValuesOfCardsAreBoldAndStayInOneLine(string? text, string expected) =>
        Assert.Equal(expected.Replace('_', '\u00A0'), TextHelper.FormatRules(text));

    [Fact]
    public void ShortAndFlavourTextsObeyOnlyTheCapitalForms()
    {
        // With both flags set, {BR} shrinks to a space and {OR} to a slash. The small {or} keeps
        // its ornament even in a short text.
        Assert.StartsWith("a b/", TextHelper.ReplaceTemplates("a{BR}b{OR}", shortText: true, flavorText: true));
        Assert.Contains("SquiggleLeft", TextHelper.ReplaceTemplates("{or}", shortText: true));
        Assert.Equal("<sprite name=\"Fire\" color=#FF0000><space=-0.85em><voffset=1>3</voffset>", TextHelper.ReplaceTemplates("{Fire3}", "FF0000", numberVerticalOffset: 1));
    }

    [Theory]
    [InlineData("Right click a card, then click it.", "Double tap a card, then tap it.")]
    [InlineData("Click here.", "Tap here.")]
    [InlineData("Hover over it or click.", "Tap and hold it or tap.")]
    public void PhonesAskForTaps(string text, string expected)
    {
        // "Right click" has to be handled before plain "click", or the first row would begin with
        // "Right tap".
        Platform.IsMobilePlatform = true;
        Assert.Equal(expected, TextHelper.ReplaceTemplates(text));
    }

    [Fact]
    public void AThresholdNamesItsElementsInTheirOrder()
    {
        // Needs the loaded definition of this card, whose first option asks for 2 Sun, 3 Water and
        // 2 Earth.
        var option = DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>("CleansingFloods")!.PowerDefinition!.PowerElementOptionDefinitions![0];
        Assert.Equal(
            "2<sprite name=\"Sun\" color=#FFFFFF> 3<sprite name=\"Water\" color=#FFFFFF> 2<sprite name=\"Earth\" color=#FFFFFF>",
            TextHelper.GetElementText(new PowerElementOption(option)));
    }
}
