/*
 * Turns small JSON texts into definitions through BaseDefinition.CreateDefinition and checks what
 * is derived: titles, identifiers, defaults and the errors for entries that make no sense. Neither
 * the data files nor the cache take part, so each test sees just the keys written in it. Some
 * faults throw InvalidDataException, others are only logged and the definition is still made; the
 * tests keep the two apart.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>What the definition classes make of an entry beyond copying its keys.</summary>
public class DefinitionTests
{
    /// <summary>
    /// The title takes the stage as a Roman numeral and at most two lands: of Sands, Mountain and
    /// Jungle the last is dropped. An escalation adds its mark at the end.
    /// </summary>
    [Theory]
    [InlineData(1, """["Coastal"]""", false, "Stage I Coastal")]
    [InlineData(2, """["Mountain"]""", true, "Stage II Mountain [Escalation]")]
    [InlineData(3, """["Sands", "Mountain", "Jungle"]""", false, "Stage III Sands+Mountain")]
    public void InvaderCardsAreNamedAfterStageAndLands(int stage, string lands, bool escalation, string title)
    {
        // Without escalation the key is left out altogether, which shows that a missing key counts
        // as false.
        string mark = escalation ? ", \"escalation\": true" : "";
        Assert.Equal(title, Load<InvaderCardDefinition>($$"""{"stage": {{stage}}, "landTypes": {{lands}}{{mark}}}""").Title);
    }

    [Fact]
    public void AnInvaderCardNeedsALand() =>
        Assert.Throws<InvalidDataException>(() => Load<InvaderCardDefinition>("""{"stage": 1, "landTypes": []}"""));

    /// <summary>
    /// The text is split at the slashes. A part that is no number counts as 0, blanks around a
    /// number do not matter, and parts after the third are ignored: "0/x/2/9" gives 0, 0 and 2.
    /// </summary>
    [Theory]
    [InlineData("3/4/5", 3, 4, 5)]
    [InlineData("0/x/2/9", 0, 0, 2)]
    [InlineData(" 1 //2", 1, 0, 2)]
    public void FearCardsOfALevelAreThreeNumbers(string text, int one, int two, int three)
    {
        var level = Load<AdversaryLevelDefinition>(Level(text));
        Assert.Equal((one, two, three), (level.StageIFearCards, level.StageIIFearCards, level.StageIIIFearCards));
    }

    /// <summary>
    /// A missing part is treated more strictly than an unreadable one: it throws instead of
    /// counting as 0.
    /// </summary>
    [Fact]
    public void TwoFearCardNumbersAreTooFew() => Assert.Throws<InvalidDataException>(() => Load<AdversaryLevelDefinition>(Level("3/4")));

    /// <summary>
    /// All three texts or none are fine; anything between is logged, but the level still loads. The
    /// message depends on which text is missing, and a missing identifier gives the same message
    /// whichever of the others is there.
    /// </summary>
    [Theory]
    [InlineData("Identifier,Title,LeftOfPosition", null)]
    [InlineData("", null)]
    [InlineData("Identifier,LeftOfPosition", "AddInvaderSlotIdentifier and/or AddInvaderSlotLeftOfPosition but not AddInvaderSlotTitle")]
    [InlineData("Identifier,Title", "AddInvaderSlotIdentifier and AddInvaderSlotTitle but not AddInvaderSlotLeftOfPosition")]
    [InlineData("Title", "AddInvaderSlotTitle and/or AddInvaderSlotLeftOfPosition but not AddInvaderSlotIdentifier")]
    [InlineData("LeftOfPosition", "AddInvaderSlotTitle and/or AddInvaderSlotLeftOfPosition but not AddInvaderSlotIdentifier")]
    public void ANewInvaderSlotNeedsAllItsTexts(string given, string? problem)
    {
        using var log = new LogCapture();
        // Each name in given becomes a key, so "Title" gives , "addInvaderSlotTitle": "Ravage".
        // Without RemoveEmptyEntries the empty case would still produce one key, with no ending.
        string keys = string.Concat(given.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(key => $", \"addInvaderSlot{key}\": \"Ravage\""));
        Load<AdversaryLevelDefinition>(Level("3/3/3", keys));
        Assert.Equal(problem == null ? [] : [$"AdversaryList entry  defined {problem}."], log.Errors);
    }

    [Fact]
    public void LandsAndSidesAreIdentifiedByTheirPlace()
    {
        var board = Load<IslandBoardDefinition>("""
            {
              "identifier": "D", "title": "Board D",
              "lands": [{"identifier": "Other", "boardIdentifier": "D", "number": 8, "landType": "Wetland", "adjacentLands": [4, 7]}],
              "sides": [{"boardIdentifier": "D", "number": 2, "startMark": 0, "endMark": 2, "landIdentifier": "WetlandD8"}]
            }
            """);

        Assert.Equal("Board D", board.ShortTitle);
        // The identifier "Other" from the entry is overruled by land type, board and number:
        // Wetland, D and 8 give WetlandD8. Sides refer to lands by this name, so the two must be
        // formed alike.
        Assert.Equal("WetlandD8", board.LandDefinitions.Single().Identifier);
        Assert.Equal(("D2", "Side D-2-WetlandD8"), (board.SideDefinitions!.Single().Identifier, board.SideDefinitions!.Single().Title));
    }

    [Fact]
    public void APowerCardIsACardAndItsPower()
    {
        var card = Load<PowerCardDefinition>("""
            {
              "identifier": "Thunder", "title": "Thunder", "energyCost": 1, "powerType": "Minor", "speed": true, "targetType": "AnyLand",
              "elementOptions": [{"costFire": 2, "body": "a"}, {"costSun": 1, "body": "b", "requiresAnotherElementOption": true}]
            }
            """);

        // Two missing lists, two results: the card's elements become an empty list, while the land
        // types of the power's range stay null.
        Assert.Empty(card.ElementTypes);
        var power = card.PowerDefinition!;
        Assert.Equal(("Thunder", "Thunder", true, null), (power.Identifier, power.Title, power.Speed, power.RangeLandTypes));
        // Options have no identifier of their own in the data; they get the card's identifier and
        // their index, counted from 0.
        Assert.Equal([("Thunder0", false), ("Thunder1", true)], power.PowerElementOptionDefinitions!.Select(o => (o.Identifier!, o.RequiresAnotherElementOption)));
    }

    /// <summary>Otherwise the error would come up in the middle of a game's set-up.</summary>
    [Fact]
    public void ABrokenLandIsNoticedWhenItsBoardIsLoaded()
    {
        // The land has no number. The exception must come from creating the board, before anybody
        // reads its lands, and its message must name the missing key.
        string message = Assert.Throws<InvalidDataException>(() =>
            Load<IslandBoardDefinition>("""{"lands": [{"boardIdentifier": "D", "landType": "Wetland", "adjacentLands": []}]}""")).Message;
        Assert.Contains("number", message);
    }

    private static T Load<T>(string json)
        where T : BaseDefinition, new() => BaseDefinition.CreateDefinition<T>(JsonElement.Parse(json));

    /// <summary>
    /// The extra keys are put straight behind the last value, so a text in keys has to begin with a
    /// comma.
    /// </summary>
    private static string Level(string fearCards, string keys = "") =>
        $$"""{"levelNumber": 1, "fearCards": "{{fearCards}}", "gameEffectTitle": "t", "gameEffectBody": "b", "difficulty": 2{{keys}}}""";
}
