/*
 * Builds a small spirit from JSON and checks the records made from it, its counters and what
 * linking after a load does to them. NewSpirit parses the text for each test. The linking tests
 * call OnDeserialization on a living spirit instead of writing and reading a file, after putting
 * its definition into the DefinitionCache. Parts collects the records in a fixed order for
 * comparing them before and after, and SetField gives the spirit the private fields of an older
 * saved game.
 */
using System.Reflection;
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The saved record of a spirit: its parts, its counts and older saved games.</summary>
public class SpiritTests
{
    /// <summary>
    /// The nodes hold the awkward cases on purpose: Energy1 names Energy2 twice and a node that
    /// doesn't exist, and it has no list of required nodes where Cards1 has an empty one.
    /// </summary>
    private const string Mist = """
        {
          "identifier": "MistOverTheFord", "title": "Mist over the Ford", "shortTitle": "Mist", "complexity": "Low",
          "alwaysGrowthOption": {"growthType": "ReclaimCards", "number": 1},
          "growthOptions": [
            [{"growthType": "ReclaimCards"}, {"growthType": "GainEnergy", "number": 2}],
            [{"growthType": "GainEnergy", "number": 1, "elementType": "Fire"}, {"growthType": "AddPresenceJungleOrBeasts"}]
          ],
          "presenceTrackNodes": [
            {"identifier": "Energy1", "trackNodeType": "EnergyPerTurn", "number": 1, "nextNodeIdentifiers": ["Energy2", "Energy2", "Nowhere"]},
            {"identifier": "Energy2", "trackNodeType": "EnergyPerTurn", "number": 2, "requiredNodeIdentifiers": ["Energy1"]},
            {"identifier": "Cards1", "trackNodeType": "CardPlaysPerTurn", "number": 1, "requiredNodeIdentifiers": []}
          ],
          "innatePowers": [{"identifier": "Drift", "title": "Drift", "powerType": "Innate", "speed": false, "targetType": "AnyLand"}],
          "specialRules": [{"identifier": "Veil", "title": "Veil", "body": ["Hides."], "requiresActivation": true}],
          "uniquePowerCardIdentifiers": [],
          "complexityValue": 1, "offense": 1, "control": 1, "fear": 1, "defense": 1, "utility": 1, "artistName": "A"
        }
        """;

    [Fact]
    public void ANewSpiritHasItsPartsAndAllPresenceOutOfTheGame()
    {
        var spirit = NewSpirit();

        // A growth option's title depends on its number and element: ReclaimCards with number 1 is
        // Reclaim One, without a number Reclaim Cards. AddPresenceJungleOrBeasts has no title at
        // all.
        Assert.Equal("Reclaim One", spirit.AlwaysSpiritGrowthOption!.Title);
        Assert.Equal(["Reclaim Cards", "Gain 2 Energy"], spirit.GrowthOptions[0].Select(o => o.Title));
        Assert.Equal(["and +1 more per\nFire Showing", null], spirit.GrowthOptions[1].Select(o => o.Title));
        // A node that requires no other is a starting node, whether its list is missing or empty.
        Assert.Equal(["Energy1", "Cards1"], spirit.PresenceTrackNodes.Where(n => n.IsStartingNode).Select(n => n.Identifier));
        // The repeated Energy2 counts once and Nowhere is dropped.
        Assert.Equal([spirit.PresenceTrackNodes[1]], spirit.PresenceTrackNodes[0].NextNodes!);
        Assert.Equal("Mist over the Ford EnergyPerTurn 2", spirit.PresenceTrackNodes[1].Title);
        Assert.Same(spirit, spirit.InnatePowers.Single().OwnerSpirit);
        Assert.True(spirit.SpecialRules.Single().RequiresActivation);

        Assert.Equal(13, spirit.OutOfGame.NumberOfPieces);
        // Presence is named after the short title, the progression deck after the identifier and
        // the full title.
        Assert.Equal(("MistPresence1", "MistPresence13"), (spirit.Presence[0].Identifier, spirit.Presence[^1].Identifier));
        Assert.Equal("MistOverTheFordProgressionDeck", spirit.PowerProgressionDeck.Identifier);
        Assert.Equal("Mist over the Ford's Progression Deck", spirit.PowerProgressionDeck.Title);
        Assert.Null(spirit.SpecialRuleLocation);
    }

    [Fact]
    public void EnergyAndElementsStopAtZeroButCardPlaysDoNot()
    {
        var spirit = NewSpirit();
        spirit.AdjustEnergy(3);
        // 3 - 5 stops at 0, so adding 4 gives 4; a debt carried along would give 2. Card plays go
        // from 0 to -1.
        spirit.AdjustEnergy(-5);
        spirit.AdjustEnergy(4);
        spirit.AdjustRemainingCardPlays(-1);
        Assert.Equal((4, -1), (spirit.Energy, spirit.RemainingCardPlays));

        // Each element gets an amount of its own, from 1 to 8, so two elements mixed up would
        // show.
        foreach (var element in Constants.AllElementTypes)
            spirit.AdjustElement(element, (int)element + 1);

        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], Constants.AllElementTypes.Select(element => spirit.Elements[element]));
        spirit.AdjustElement(ElementType.Moon, -3);
        Assert.Equal(0, spirit.ElementsMoon);

        using var log = new LogCapture();
        // The elements have the values 0 to 7, so 8 is the first that doesn't exist. It is
        // reported and nothing is thrown.
        spirit.AdjustElement((ElementType)8, 1);
        Assert.Equal(["Attempted to get an Element value that doesn't exist"], log.Warnings);
    }

    [Fact]
    public void ACardInTheProgressionDeckCountsAsUsingIt()
    {
        var spirit = NewSpirit();
        Assert.False(spirit.IsCurrentlyUsingPowerProgression);
        // The spirit was made without power progression. Whether it uses it is read from the
        // deck's contents, so even a fear card will do.
        spirit.PowerProgressionDeck.AddCard(new FearCard(new FearCardDefinition()));
        Assert.True(spirit.IsCurrentlyUsingPowerProgression);
    }

    /// <summary>Undo and loading link the saved records again; what the game keeps on them must survive.</summary>
    [Fact]
    public void LinkingAgainKeepsTheRecords()
    {
        var spirit = NewSpirit();
        // This definition comes from the text above and is none of the game's own, so it must be
        // in the cache before the spirit is linked again.
        DefinitionCache.AddDefinition(spirit.SpiritDefinition!);
        BaseModel[] before = Parts(spirit);
        // A mark that is in no definition: an option built anew from the definition would have
        // lost it.
        spirit.GrowthOptions[1][0].SetUsedThisTurn(true);

        spirit.OnDeserialization(null);

        Assert.Equal(before, Parts(spirit));
        Assert.True(spirit.GrowthOptions[1][0].UsedThisTurn);
        // Linking must not add a second set of presence to the 13.
        Assert.Equal(13, spirit.Presence.Count);
    }

    [Fact]
    public void TheTwoTracksOfAnOldSavedGameBecomeOneWithTheSamePresenceOnIt()
    {
        var spirit = NewSpirit();
        DefinitionCache.AddDefinition(spirit.SpiritDefinition!);
        var nodes = spirit.PresenceTrackNodes.ToArray();
        // The presence on Energy2 shows later whether the old nodes themselves were taken over or
        // new, empty ones made.
        nodes[1].AddPiece(spirit.Presence[0]);
        // An older saved game has no joint track but two lists. Energy1 and Energy2 go into the
        // first, Cards1 into the second.
        SetField(spirit, "_presenceTrack", null);
        SetField(spirit, "_presenceTrackEnergy", nodes[..2].ToList());
        SetField(spirit, "_presenceTrackCardPlays", nodes[2..].ToList());

        spirit.OnDeserialization(null);

        // The energy nodes come first, then those for card plays, which is the order of the new
        // spirit's track.
        Assert.Equal(nodes, spirit.PresenceTrack);
        Assert.Equal([spirit.Presence[0]], spirit.PresenceTrack[1].Pieces);
    }

    private static Spirit NewSpirit() => new(BaseDefinition.CreateDefinition<SpiritDefinition>(JsonElement.Parse(Mist)), usePowerProgression: false);

    /// <summary>
    /// The order is fixed because the lists are compared place by place. A new kind of record that
    /// must survive linking belongs in here too.
    /// </summary>
    private static BaseModel[] Parts(Spirit spirit) =>
    [
        spirit.AlwaysSpiritGrowthOption!, .. spirit.GrowthOptions.SelectMany(g => g), .. spirit.PresenceTrackNodes,
        .. spirit.InnatePowers, .. spirit.SpecialRules, spirit.Hand, spirit.RevealLocation,
    ];

    /// <summary>
    /// The field is found by its name as text. After renaming it in Spirit, this fails when the
    /// test runs, not when it is compiled.
    /// </summary>
    private static void SetField(Spirit spirit, string name, object? value) =>
        typeof(Spirit).GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(spirit, value);
}
