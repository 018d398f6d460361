using System.Reflection;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Synthesis;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>The sound effects as they come out of the instruments.</summary>
public sealed class SoundTests
{
    private const float OneDecibelBelowFull = 0.89f;

    private static readonly string[] HeardConstantly = ["Click-Light", "Click-Heavy", "Piece-", "Land-Select", "Card-Flip", "IslandPiece-Move", "IslandPiece-AddDamage", "IslandPiece-TakeDamage"];

    private static readonly Dictionary<string, Recipe> Recipes = Read();

    /// <summary>Whoever plays a sound names it here, or builds the name from a spirit, an element or a terror level.</summary>
    [Fact]
    public void EveryNamedSoundHasARecipe()
    {
        var constants = typeof(GameConstants).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == typeof(string) && field.Name.StartsWith("Effect", StringComparison.Ordinal) && !field.Name.StartsWith("Effects", StringComparison.Ordinal));
        string[] prefixes = [GameConstants.EffectChooseElement, GameConstants.EffectTerrorLevel, GameConstants.EffectSpiritSpecial];
        string[] names =
        [
            .. constants.Select(field => (string)field.GetValue(null)!).Except(prefixes),
            .. Enum.GetNames<ElementType>().Select(element => $"{GameConstants.EffectChooseElement}-{element}"),
            .. Enum.GetNames<ElementType>().Select(element => $"{GameConstants.EffectPowerPlay}-{element}"),
            .. Enumerable.Range(1, 4).Select(level => $"{GameConstants.EffectTerrorLevel}-{level}"),
            .. Constants.AvailableSpiritIdentifiers.Select(spirit => $"{GameConstants.EffectSpiritSpecial}-{spirit}"),
        ];
        Assert.Equal(names.Order(), Recipes.Keys.Order());
    }

    [Fact]
    public void EverySoundIsAsLoudAndAsShortAsItShouldBe()
    {
        var played = Recipes.Values.AsParallel().Select(static recipe => (Recipe: recipe, Sound: Play(recipe, recipe.Takes - 1, out double loudness), Loudness: loudness)).ToList();

        Assert.All(played, sound =>
        {
            float peak = sound.Sound.Max(Math.Abs);
            double end = (double)Array.FindLastIndex(sound.Sound, value => Math.Abs(value) > peak / 100) / Mixer.Rate;
            Assert.Equal(sound.Recipe.Loudness, sound.Loudness, 0.5);
            Assert.InRange(peak, 0.01f, OneDecibelBelowFull);
            Assert.InRange(end, 0.02, Array.Exists(HeardConstantly, sound.Recipe.Name.StartsWith) ? 0.45 : 4);
            Assert.Equal((0, 0), (sound.Sound[0], sound.Sound[^1]));
        });
    }

    /// <summary>One sound for each family of instruments: where the middle of its spectrum lies, in hertz.</summary>
    [Theory]
    [InlineData("Energy-Gain", 959)]
    [InlineData("Power-Reclaim", 1946)]
    [InlineData("Spirit-RiverSurgesInSunlight", 1382)]
    [InlineData("Fear-Generate", 844)]
    [InlineData("Spirit-Thunderspeaker", 826)]
    [InlineData("Build-City", 403)]
    [InlineData("Intro-Water", 2079)]
    [InlineData("Explore-Sands", 4398)]
    public void InstrumentsKeepTheirColor(string name, double center) =>
        Assert.Equal(center, Spectrum.Center(Play(Recipes[name], 0, out _)), 0.03 * center);

    [Theory]
    [InlineData("Bang  loud 3\n  tap a4:0.1", "There is no setting \"loud\".")]
    [InlineData("Bang\n  trumpet a4:0.1", "There is no instrument \"trumpet\".")]
    [InlineData("Bang\n  tap h4:0.1", "\"h4\" is no pitch.")]
    [InlineData("Bang\n  tap a4:long", "\"long\" is no number.")]
    public void AWrongRecipeSaysWhatIsWrong(string table, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Play(new(Recipe.Split(table)["Bang"], new("tap bar")), 0, out _)).Message);

    private static float[] Play(Recipe recipe, int take, out double loudness)
    {
        using var tapes = new Tapes();
        var clip = Performer.Play(recipe, take, tapes);
        loudness = Loudness.Of(clip).Loudest;
        return clip.Left.ToArray();
    }

    private static Dictionary<string, Recipe> Read()
    {
        string Table(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "sounds", name));
        var orchestra = new Orchestra(Table("instruments.txt"));
        return Recipe.Split(Table("effects.txt")).ToDictionary(entry => entry.Key, entry => new Recipe(entry.Value, orchestra));
    }
}
