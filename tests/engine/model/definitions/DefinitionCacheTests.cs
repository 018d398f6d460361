/*
 * Tests the lookup of definitions by class and identifier, from the data files through
 * DefinitionCache to the caller. The cache is static and keeps what it has handed out, even the
 * empty definition for an unknown identifier, so the tests share it with everything else in the
 * same run. Those that count messages open a LogCapture before the first lookup. Identifiers
 * invented here must therefore stay unique to their test.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Content is read once, found by identifier and the same for everybody.</summary>
public class DefinitionCacheTests
{
    /// <summary>The shape of the data files is checked elsewhere; here the classes prove that they can read all of it.</summary>
    [Fact]
    public void EveryEntryOfTheDataFilesLoads()
    {
        using var log = new LogCapture();
        LoadAll<SpiritDefinition>();
        LoadAll<PowerCardDefinition>();
        LoadAll<IslandBoardDefinition>();
        LoadAll<BlightCardDefinition>();
        LoadAll<FearCardDefinition>();
        LoadAll<InvaderCardDefinition>();
        LoadAll<TerrorLevelCardDefinition>();
        LoadAll<AdversaryDefinition>();
        LoadAll<ScenarioDefinition>();
        Assert.Empty(log.Errors.Concat(log.Warnings));
    }

    [Fact]
    public void AnUnknownIdentifierIsReportedOnceAndGivesAnEmptyDefinition()
    {
        using var log = new LogCapture();
        // The first lookup logs the error and stores an empty definition that knows just its
        // identifier; the second finds that one and logs nothing. An earlier lookup of the same
        // identifier would leave this log empty.
        var first = DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>("CardOfNobody");
        var second = DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>("CardOfNobody");

        Assert.Same(first, second);
        Assert.Equal(("CardOfNobody", false, null), (first!.Identifier, first.WasDefinitionFound, first.PowerDefinition));
        Assert.Equal(["LoadByIdentifier could not load definition with identifier: CardOfNobody"], log.Errors);
    }

    [Fact]
    public void NoIdentifierGivesNothing()
    {
        using var log = new LogCapture();
        Assert.Null(DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>(null));
        Assert.Equal(["DefinitionCache.FindDefinitionByIdentifier() was called with a null identifier!"], log.Errors);
    }

    [Fact]
    public void DefinitionsMadeByHandAreFoundByTheirClass()
    {
        var card = new FearCardDefinition();
        card.LoadJSON(JsonElement.Parse("""{"identifier": "HandMade", "title": "Hand Made", "body": ["1", "2", "3"]}"""));
        DefinitionCache.AddDefinition(card);

        using var log = new LogCapture();
        Assert.Same(card, DefinitionCache.FindDefinitionByIdentifier<FearCardDefinition>("HandMade"));
        // The class is part of the key: the same identifier under another class finds nothing of
        // the fear card.
        Assert.False(DefinitionCache.FindDefinitionByIdentifier<BlightCardDefinition>("HandMade")!.WasDefinitionFound);
    }

    /// <summary>Records of one game compare definitions by identity, so two threads must not get two of them.</summary>
    [Fact]
    public void AllThreadsGetTheSameDefinition()
    {
        string[] identifiers = [.. Constants.AvailableMinorPowerCardIdentifiers];
        var found = new PowerCardDefinition?[8][];
        // Each run writes to its own element of the array, so the test itself needs no lock. The
        // lookups of all runs compete for the same identifiers.
        Parallel.For(0, found.Length, i => found[i] = [.. identifiers.Select(DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>)]);

        foreach (var other in found)
            Assert.All(found[0].Zip(other), pair => Assert.Same(pair.First, pair.Second));
    }

    /// <summary>
    /// The new T() only serves to reach the data of its class. Each entry is then looked up by its
    /// identifier through the cache, as the game would do it; a file that cannot be read gives null
    /// and makes .Value throw.
    /// </summary>
    private static void LoadAll<T>()
        where T : BaseDefinition, new()
    {
        foreach (var entry in new T().LoadJSONArray()!.Value.EnumerateArray())
            Assert.True(DefinitionCache.FindDefinitionByIdentifier<T>(BaseDefinition.GetString(entry, "identifier"))!.WasDefinitionFound);
    }
}
