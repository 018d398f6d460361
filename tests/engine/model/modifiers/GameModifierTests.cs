/*
 * Builds scenarios and adversaries from JSON and calls their set-up methods one by one on a game,
 * a list or a number, then compares the result. This keeps each change apart from the others; only
 * the test for High Immigration goes the whole way through the constructor of Game. NewScenario
 * adds the keys of a case to a minimal entry, while NewAdversary has fixed levels and varies the
 * chosen one. Games use a fixed seed so that their set-up can be repeated.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>What adversaries and scenarios change in the set-up.</summary>
public class GameModifierTests
{
    /// <summary>The deck from the card drawn first to the last one.</summary>
    [Theory]
    [InlineData("", "111222233333")]
    [InlineData("\"moveInvaderCard\": [3, 1]", "111322223333")]
    [InlineData("\"moveInvaderCard\": [3, 2]", "111222233333")]
    [InlineData("\"moveInvaderCard\": [1, 2]", "112222313333")]
    [InlineData("\"moveInvaderCard\": [1, 3]", "112222333331")]
    [InlineData("\"moveInvaderCard\": [2, 4]", "211122233333")]
    [InlineData("\"moveInvaderCard\": [4, 1]", "111222233333")]
    [InlineData("\"removeInvaderCard\": 2", "11122233333")]
    [InlineData("\"moveInvaderCard\": [3, 1], \"removeInvaderCard\": 3", "11132222333")]
    public void TheInvaderDeckIsRearranged(string keys, string expected)
    {
        var game = NewGame();
        NewScenario(keys).MakeSetupInvaderDeckAdjustments(game);
        // The list ends with the card drawn first, hence Reverse; each digit is a card's stage. A
        // move takes a card of the first stage to a place set by the second: [3, 1] puts a 3 right
        // behind the 1s, while [1, 2] puts a 1 behind the first 3. If the deck has no card of the
        // second stage, the card goes to the top, as with [2, 4]; if it has none of the first,
        // nothing changes.
        Assert.Equal(expected, string.Concat(game.ExploreSlot.InvaderCards.Reverse().Select(c => c.Stage)));
    }

    /// <summary>Board A begins with a town in land 7 and a blight in land 5.</summary>
    [Theory]
    [InlineData("\"addTownToLandNumberOnEachBoard\": 7, \"addCityToLandNumberOnEachBoard\": 1", "City1 Blight5 Town7 Town7", 0)]
    [InlineData("\"moveBlightFromLandNumberToLandNumber\": [5, 8]", "Blight5 Town7", 0)]
    [InlineData("\"addBlightToLandNumberOnEachBoard\": 5, \"moveBlightFromLandNumberToLandNumber\": [5, 2, 8]", "Town7 Blight8 Blight8", 0)]
    [InlineData("\"addBlightToLandNumberOnEachBoard\": 9, \"moveBlightFromLandNumberToLandNumber\": [5, 9]", "Blight5 Town7", 0)]
    [InlineData("\"addBlightToLandNumberOnEachBoard\": 6, \"moveBlightFromLandNumberToLandNumber\": [5]", "Blight5 Blight6 Town7", 1)]
    public void PiecesAreAddedAndThenBlightMoves(string keys, string expected, int errors)
    {
        using var log = new LogCapture();
        var game = NewGame();
        // Blight is added before any moves, so with [5, 2, 8] the added one and the one already in
        // land 5 both end up in land 8. With [5, 8] the single blight stays, without an error. A 9
        // adds and moves nothing and is not reported, whereas a list with a single number is
        // logged.
        NewScenario(keys).MakeSetupIslandAdjustments(game);

        // Pieces are listed by land as the first word of their title and the land's number. Cities
        // in land 2 are left out, so a case that adds one there would not show it.
        var pieces = game.Island.IslandBoards[0].Lands
            .SelectMany(land => land.Pieces.Select(piece => (land, piece)))
            .Where(p => p.piece is BlightPiece or IslandPiece { IsTown: true } || (p.piece is IslandPiece { IsCity: true } && p.land.LandNumber != 2))
            .Select(p => $"{p.piece.Title!.Split(' ')[0]}{p.land.LandNumber}");
        Assert.Equal(expected, string.Join(' ', pieces));
        Assert.Equal(errors, log.Errors.Count);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(-1, 0)]
    public void AScenarioOnlyEverAddsBlightToTheBlightCard(int perSpirit, int added)
    {
        // Two spirits make the factor visible: 1 per spirit adds 2. A negative number takes
        // nothing away, so -1 leaves the count as it was.
        var game = new Game(["A", "B"], null, ["RiverSurgesInSunlight", "Thunderspeaker"], randomSeed: 1);
        int before = game.BlightCard.BlightLocation.NumberOfPieces;
        NewScenario($"\"blightCardBlightPerPlayerAdjustment\": {perSpirit}").MakeSetupBlightCardAdjustments(game);
        Assert.Equal(before + added, game.BlightCard.BlightLocation.NumberOfPieces);
    }

    /// <summary>The adversary's own keys never count, those of its levels add up to the chosen one.</summary>
    [Theory]
    [InlineData(null, null, null, 4, 1)]
    [InlineData(0, null, null, 4, 1)]
    [InlineData(1, 1, null, 5, 3)]
    [InlineData(2, 2, null, 5, 5)]
    [InlineData(3, 2, 1, 6, 7)]
    [InlineData(9, 2, 1, 6, 7)]
    public void ALevelBringsTheChangesOfAllLevelsUpToIt(int? level, int? townHealth, int? cityHealth, int fear, int difficulty)
    {
        using var log = new LogCapture();
        var adversary = NewAdversary(level);
        int fearRequired = 4;
        // The extra fear is added to the number passed in: 4 becomes 5 from level 1 on and 6 at
        // level 3, as level 2 has none.
        adversary.MakeSetupFearPoolAdjustments(ref fearRequired, 1);

        // Health and fear are summed over the levels, but the difficulty is the chosen level's
        // own: 5 at level 2, not 3 + 5. A health that no level changes stays null instead of 0.
        // Level 9 does not exist, so the highest one counts and a warning is logged.
        Assert.Equal((townHealth, cityHealth, fear, difficulty), (adversary.TownMaxHealthAdjustment, adversary.CityMaxHealthAdjustment, fearRequired, adversary.Difficulty));
        Assert.All(adversary.AdversaryLevels, l => Assert.Same(adversary, l.OwnerAdversary));
        Assert.Equal(level == 9 ? 1 : 0, log.Warnings.Count);
    }

    [Fact]
    public void ALoadedAdversaryKnowsItsLevelsAgain()
    {
        var adversary = NewAdversary(2);
        var levels = adversary.AdversaryLevels.ToList();
        // The definition was made by hand, so it has to be in the cache before the adversary can
        // find it again by its identifier.
        DefinitionCache.AddDefinition(adversary.AdversaryDefinition!);

        adversary.OnDeserialization(null);

        Assert.Equal(levels, adversary.AdversaryLevels);
        // The sum must come out as before; 4 would mean that loading had added the levels a second
        // time.
        Assert.Equal(2, adversary.TownMaxHealthAdjustment);
    }

    /// <summary>The display looks for the new slot at the fourth place.</summary>
    [Theory]
    [InlineData(2, "ExploreSlot BuildSlot RavageSlot DiscardSlot", "Ravage Build")]
    [InlineData(3, "ExploreSlot BuildSlot RavageSlot HighImmigrationSlot DiscardSlot", "Ravage HighImmigration Build")]
    public void HighImmigrationGetsItsSlotAndItsState(int level, string slots, string states)
    {
        var game = new Game(["A"], null, ["RiverSurgesInSunlight"], adversaryIdentifier: "TheKingdomOfEngland", adversaryLevel: level, randomSeed: 1);
        // The slots and the states run in different orders: the new slot stands between Ravage and
        // Discard, the new state is played between Ravage and Build. Level 2 shows that neither
        // appears too early.
        Assert.Equal(slots, string.Join(' ', game.InvaderCardSlots.Select(s => s.Identifier)));
        Assert.Contains(states, string.Join(' ', game.States.Select(s => s.Identifier)));
    }

    [Fact]
    public void ASlotBesideNothingIsReportedAndLeftOut()
    {
        using var log = new LogCapture();
        // No slot is called Grow, and the list is empty anyway, so there is nothing to stand
        // beside.
        var scenario = NewScenario("\"addInvaderSlotIdentifier\": \"HighImmigration\", \"addInvaderSlotTitle\": \"T\", \"addInvaderSlotLeftOfPosition\": \"Grow\"");
        List<Location> slots = [];
        var states = StateFactory.CreateStates();
        scenario.MakeSetupInvaderSlotsAdjustments(slots);
        scenario.MakeSetupStateAdjustments(states);

        Assert.Empty(slots);
        // The state does not depend on the slot: it is still inserted, and the one error comes
        // from the slot.
        Assert.Equal(StateType.HighImmigration, states[4].StateType);
        Assert.Contains("existing slot with identifier Grow", Assert.Single(log.Errors));
    }

    private static Game NewGame() => new(["A"], null, ["RiverSurgesInSunlight"], randomSeed: 1);

    /// <summary>
    /// The keys follow the last fixed one, so a comma is needed unless there are none. The
    /// parentheses keep the colon of the conditional from being read as the start of a format.
    /// </summary>
    private static Scenario NewScenario(string keys) => new(Load<ScenarioDefinition>($$"""
        {"identifier": "Test", "title": "Test", "difficulty": 1, "flavorText": "", "notablyHarderBody": [], "rulesChangesBody": []{{(keys == "" ? "" : ", " + keys)}}}
        """));

    /// <summary>
    /// The two 5s outside the levels must never show up in a result. The levels set different keys,
    /// so each sum tells which of them were counted.
    /// </summary>
    private static Adversary NewAdversary(int? level) => new(
        Load<AdversaryDefinition>("""
        {
          "identifier": "TestKingdom", "title": "Test", "shortTitle": "Test", "stageIIEscalationTitle": "", "stageIIEscalationBody": "",
          "townMaxHealthAdjustment": 5, "extraFearPerPlayer": 5,
          "levels": [
            {"levelNumber": 1, "difficulty": 3, "fearCards": "3/3/3", "gameEffectTitle": "", "gameEffectBody": "", "townMaxHealthAdjustment": 1, "extraFearPerPlayer": 1},
            {"levelNumber": 2, "difficulty": 5, "fearCards": "3/3/3", "gameEffectTitle": "", "gameEffectBody": "", "townMaxHealthAdjustment": 1},
            {"levelNumber": 3, "difficulty": 7, "fearCards": "3/3/3", "gameEffectTitle": "", "gameEffectBody": "", "cityMaxHealthAdjustment": 1, "extraFearPerPlayer": 1}
          ]
        }
        """),
        level);

    private static T Load<T>(string json)
        where T : BaseDefinition, new() => BaseDefinition.CreateDefinition<T>(JsonElement.Parse(json));
}
