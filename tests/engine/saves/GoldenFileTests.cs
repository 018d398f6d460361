/*
 * Compares golden.dat, a save embedded in the test assembly, with the present classes. One test
 * decodes the raw records and looks up each class and field by name through SavedClass, without
 * building a game. The other loads the game with SaveFormat.Read and lists the names of its
 * enumeration values. Both use the same bytes, read once.
 */
using System.Formats.Nrbf;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>
/// The file was written by an earlier version and is never written anew. When it can't be read any more, neither can the games
/// of the players: give the class, field or enumeration value its old name and place back.
/// </summary>
public sealed class GoldenFileTests
{
    private static readonly byte[] _golden = ReadGoldenFile();

    [Fact]
    public void NoSavedClassOrFieldHasLostItsName()
    {
        NrbfDecoder.Decode(new MemoryStream(_golden), out var records);

        foreach (var record in records.Values.OfType<ClassRecord>().DistinctBy(record => record.TypeName.FullName))
        {
            var savedClass = SavedClass.Find(record.TypeName.FullName);
            Assert.True(savedClass != null, $"{record.TypeName.FullName} is gone.");
            // This goes one way only: a field in the file must exist in the class, but the class
            // may have newer fields that the file lacks.
            Assert.All(record.MemberNames, name => Assert.Contains(name, savedClass.Fields.Select(field => field.Name)));
        }
    }

    /// <summary>They are saved as numbers.</summary>
    [Fact]
    public void NoSavedEnumerationHasChangedItsNumbers()
    {
        var game = (Game)SaveFormat.Read(_golden);
        // Reflection collects the enumeration values from the public properties of the saved
        // objects. When a number has moved, it shows up under another name, and a number without a
        // name is printed as digits; either way the text differs from the list below.
        var values = game.Journal.JournalEntries.Concat<object>(game.StatusEffects).Concat(game.States).Append(game.FearDeck)
            .SelectMany(saved => saved.GetType().GetProperties().Select(property => property.GetValue(saved)))
            .OfType<Enum>()
            .GroupBy(value => value.GetType().Name, value => $"{value}")
            .OrderBy(type => type.Key, StringComparer.Ordinal)
            .Select(type => $"{type.Key}: {string.Join(", ", type.Distinct().Order(StringComparer.Ordinal))}");

        // Only values that occur in the file are listed, so a new enumeration value needs no entry
        // here.
        string[] expected =
        [
            "CancelActionType: InvaderActions",
            "IslandPieceType: City",
            "LocationType: Deck",
            "PhaseType: FastPower, Invader, SlowPower, Spirit, StartOfGame, TimePasses",
            "RuleActionType: ScenarioAction",
            "StateType: AdvanceInvaderCards, BlightedIsland, Build, Explore, FastPower, Fear, GainEnergy, Grow, HighImmigration, "
                + "InvadersStartingAction, PlayPayPower, PlayerSetup, Ravage, SlowPower, SpiritPhase, TimePasses",
            "StatusEffectType: AdjustHealth, CancelAction, ChangeRavageTarget, Defend, ForgetPower, IncreaseDamage, "
                + "ModifyExploreSources, ModifyPowerSpeed, RepeatPower, SkipInvaderActions, ZezirSimultaneousDamage",
            "TargetType: LandWithDisease",
        ];
        Assert.Equal(expected, values);
    }

    private static byte[] ReadGoldenFile()
    {
        // The resource must have exactly this name. Otherwise the stream is null and the static
        // field fails, and both tests with it.
        using var file = typeof(GoldenFileTests).Assembly.GetManifestResourceStream("golden.dat")!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
