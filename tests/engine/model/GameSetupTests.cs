/*
 * Builds whole games from many choices and checks what the set-up leaves behind: boards, spirits,
 * decks, tokens, modifiers and log messages. AssertComplete holds the rules that a game from valid
 * choices must keep, and it needs an empty log, which each test gets through its own LogCapture.
 * Other tests fix a seed or a clock and compare decks card by card from the top, using List. Pick
 * walks the lists of choices in the broad test.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>A new game is complete and legal, whatever was chosen for it.</summary>
public sealed class GameSetupTests : IDisposable
{
    private static readonly string[] Boards = [.. BoardShapes.BoardIdentifiers];
    private static readonly string[] Spirits = [.. Constants.AvailableSpiritIdentifiers, "KeeperOfTheForbiddenWilds", "SharpFangsBehindTheLeaves"];
    private static readonly string?[] Scenarios = [null, .. Constants.AvailableScenarioIdentifiers];
    /// <summary>
    /// One entry without an adversary, then seven for each adversary: without a level, and with
    /// levels 1 to 6.
    /// </summary>
    private static readonly (string? Identifier, int? Level)[] Adversaries =
    [
        (null, null),
        .. Constants.AvailableAdversaryIdentifiers.SelectMany(a => new int?[] { null, 1, 2, 3, 4, 5, 6 }.Select(level => (a, level))),
    ];

    private readonly LogCapture _log = new();

    public void Dispose() => _log.Dispose();

    /// <summary>The lists are walked in steps of 23, 13, 9, 5 and 2. These have no common divisor, so any two choices meet in some game.</summary>
    [Fact]
    public void EveryTwoChoicesGoTogether()
    {
        // 23 * 13 = 299 games are enough, because those are the two largest steps and any two
        // remainders meet within their product. Game 25, for example, uses indexes 2, 12, 7, 0 and
        // 1. A list must not grow longer than its step, or its last entries would not be picked.
        for (int i = 0; i < 23 * 13; i++)
        {
            var (adversary, level) = Pick(Adversaries, i % 23);
            string spirit = Pick(Spirits, i % 13);
            string board = Pick(Boards, i % 9);
            string? scenario = Pick(Scenarios, i % 5);
            bool isUsingMireAndMoth = i % 2 == 1;

            var game = new Game(
                [board], null, [spirit], null, i % 3 == 0 ? [spirit] : null, adversary, level, scenario, randomSeed: i, usingMireAndMoth: isUsingMireAndMoth);

            // Checking inside the loop ties the first log message to the choices that caused it,
            // since the log is shared by all these games.
            AssertComplete(game, $"{board}, {spirit}, {adversary} {level}, {scenario}, Mire & Moth {isUsingMireAndMoth}");
        }
    }

    [Theory]
    [InlineData("A B")]
    [InlineData("D A C")]
    [InlineData("C B D A")]
    [InlineData("NorthWest NorthEast West East")]
    public void SpiritsBeginOnTheirOwnBoards(string boardList)
    {
        string[] boards = boardList.Split(' ');
        // As many spirits as boards are taken, so each board has an owner and the counts below can
        // be scaled by the number of boards.
        var game = new Game(boards, DefaultBoardLayout.Create(boards), Spirits.Take(boards.Length), randomSeed: 1);

        AssertComplete(game, boardList);
        // The spirits get the boards in the order given, the first spirit the first board.
        Assert.Equal(boards, game.Spirits.Select(s => s.StartingIslandBoard!.Identifier));
        Assert.Equal(4 * boards.Length, game.FearRequiredForFearCard);
        // The numbers run on across boards and lands without gaps: two boards give 1 to 12 in
        // board and land order.
        Assert.Equal(
            Enumerable.Range(1, 6 * boards.Length),
            game.Island.IslandBoards.SelectMany(b => b.Lands).SelectMany(l => l.Zezir).Select(z => z.InstanceIdentifier));
    }

    /// <summary>What a seed gives must never change: players pass seeds on. A new order of draws is a new game. New cards are another matter: the decks are given.</summary>
    [Fact]
    public void ASeedGivesTheSameGameForever()
    {
        // Fear and power cards are listed by hand, so a card added to the constants does not shift
        // the draws and break the expected decks.
        var game = new Game(
            ["A", "C"], [("A2", "C2")], ["RiverSurgesInSunlight", "Thunderspeaker"], randomSeed: 7,
            includeFearCardIdentifiers:
            [
                "AvoidTheZezir", "BeliefTakesRoot", "FearOfTheUnseen", "Isolation", "Scapegoats", "TallTalesOfSavagery", "TradeSuffers", "WaryOfTheInterior", "ZezirRaid",
            ],
            allowedMinorPowerCardIdentifiers: ["CallToTend", "Drought", "ElementalBoon", "GiftOfPower", "RainOfBlood", "SteamVents"],
            allowedMajorPowerCardIdentifiers: ["AcceleratedRot", "EntwinedPower", "Powerstorm", "Tsunami"]);

        Assert.Equal("Sands1 Wetland1 Mountain1 Coastal2 Mountain2 Sands2 Jungle2 MountainJungle3 JungleSands3 JungleWetland3 MountainWetland3 SandsWetland3", List(game.ExploreSlot, 12));
        // The nine fear cards are split three by three, each group followed by a terror card,
        // which makes twelve.
        Assert.Equal("BeliefTakesRoot FearOfTheUnseen Isolation TerrorLevelII TallTalesOfSavagery Scapegoats AvoidTheZezir TerrorLevelIII ZezirRaid TradeSuffers WaryOfTheInterior TerrorVictory", List(game.FearDeck, 12));
        Assert.Equal("SteamVents CallToTend GiftOfPower Drought ElementalBoon RainOfBlood", List(game.MinorPowerDeck, 6));
        Assert.Equal("EntwinedPower Tsunami Powerstorm AcceleratedRot", List(game.MajorPowerDeck, 4));
        // The next number drawn shows how far the generator has moved. A set-up that draws once
        // more or less would be noticed here even if the decks stayed equal.
        Assert.Equal(87573, game.RNG.Next(1000000));
    }

    [Fact]
    public void TheSeedComesFromTheClockWhenNoneIsGiven()
    {
        // With no seed given, the seed is the clock's file time cut to 32 bits. Passing that seed
        // to a second game must give the same minor powers.
        var game = new Game(["A"], null, ["Thunderspeaker"], clock: new StoppedClock());
        var again = new Game(["A"], null, ["Thunderspeaker"], randomSeed: game.RandomSeed);

        // 100 nanoseconds each since 1601, cut to 32 bits.
        Assert.Equal(unchecked((int)new DateTime(2024, 5, 6, 7, 8, 9, DateTimeKind.Utc).ToFileTimeUtc()), game.RandomSeed);
        Assert.Equal(List(game.MinorPowerDeck, 36), List(again.MinorPowerDeck, 36));
    }

    /// <summary>
    /// An adversary without a level divides the deck as if there were none. At level 3 the groups
    /// hold 3, 4 and 4 cards, and the terror scenario puts in no terror cards.
    /// </summary>
    [Theory]
    [InlineData(null, null, null, "FFF II FFF III FFF Victory")]
    [InlineData("TheKingdomOfEngland", null, null, "FFF II FFF III FFF Victory")]
    [InlineData("TheKingdomOfEngland", 3, null, "FFF II FFFF III FFFF Victory")]
    [InlineData(null, null, "RitualsOfTerror", "all")]
    public void TerrorLevelsDivideTheFearDeck(string? adversary, int? level, string? scenario, string expected)
    {
        var game = new Game(["A"], null, ["Thunderspeaker"], null, null, adversary, level, scenario, randomSeed: 3);
        // The deck is read from the top, with F for each fear card. The other identifiers lose
        // their first six letters and the word Level, so TerrorLevelII becomes II and
        // TerrorVictory becomes Victory.
        string deck = string.Concat(game.FearDeck.Cards.Reverse().Select(c => c is FearCard ? "F" : $" {c.Identifier![6..].Replace("Level", "")} "));

        // For the terror scenario the whole deck must be fear cards, one for each available
        // identifier.
        Assert.Equal(expected == "all" ? new('F', Constants.AvailableFearCardIdentifiers.Count) : expected, deck.Trim());
        Assert.Equal(1, game.TerrorLevel);
        Assert.Equal(scenario == null ? 0 : 3, game.Scenario?.ScenarioLocation.NumberOfCards ?? 0);
    }

    /// <summary>Land 2 gets a disease, and the first land that is still empty a beast; thematic boards print their own tokens.</summary>
    [Theory]
    [InlineData("A", false, "")]
    [InlineData("A", true, "Beast1 Disease2")]
    [InlineData("C", true, "Disease2 Beast3")]
    [InlineData("West", true, "")]
    public void MireAndMothBringsTokens(string board, bool isUsingMireAndMoth, string expected)
    {
        var game = new Game([board], null, ["Thunderspeaker"], randomSeed: 1, usingMireAndMoth: isUsingMireAndMoth);

        // Each token is written as its type and land number, in land order, so Beast1 stands
        // before Disease2. On board C the beast goes to land 3, because land 1 is not empty and
        // land 2 has the disease.
        Assert.Equal(expected, string.Join(' ', game.Island.IslandBoards[0].Lands.SelectMany(l => l.Tokens.Select(t => $"{t.TokenType}{l.LandNumber}"))));
    }

    [Fact]
    public void IncludedCardsComeFirst()
    {
        string[] fearCards = ["WaryOfTheInterior", "Isolation"];
        string[] invaderCards = ["Jungle1", "Mountain1", "Wetland1", "Mountain2", "Sands2", "Coastal2"];
        var game = new Game(
            ["C"], null, ["RiverSurgesInSunlight"], spiritsUsingPowerProgression: ["RiverSurgesInSunlight"], randomSeed: 5,
            includeFearCardIdentifiers: fearCards, includeInvaderCardIdentifiers: invaderCards, practiceModes: [PracticeModeType.NoBlightCard]);

        // Nothing is left over when each card asked for is in the deck; other cards may be there
        // as well, and the position is not compared.
        Assert.Empty(invaderCards.Except(game.ExploreSlot.Cards.Select(c => c.Identifier)));
        Assert.Empty(fearCards.Except(game.FearDeck.Cards.Select(c => c.Identifier)));
        Assert.Equal(Constants.NoBlightCardIdentifier, game.BlightCard.Identifier);
        Assert.True(game.UsingReducedDifficulty);
        // The progression deck is stacked so that the first identifier of the list lies on top and
        // is drawn first.
        Assert.Equal(game.Spirits[0].PowerProgressionIdentifiers, game.Spirits[0].PowerProgressionDeck.Cards.Reverse().Select(c => c.Identifier));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(false, PracticeModeType.NoBlightCard)]
    [InlineData(true, PracticeModeType.UnlimitedUndo)]
    [InlineData(true, PracticeModeType.NoBlightCard, PracticeModeType.StartOfGameGrowth)]
    public void BeginnersPlayWithoutABlightCard(bool isEasier, params PracticeModeType[] modes)
    {
        var game = new Game(["C"], null, ["RiverSurgesInSunlight"], randomSeed: 1, practiceModes: modes);

        // Any practice mode counts as reduced difficulty, but playing without a blight card does
        // not by itself make the game easier than for beginners.
        Assert.Equal((isEasier, modes.Length > 0), (game.IsEasierThanForBeginners, game.UsingReducedDifficulty));
    }

    [Fact]
    public void WhatCannotBeFoundIsReportedAndLeftOut()
    {
        // Each kind of choice has an unknown name here, and there are two boards for three
        // spirits. The game must still be built from what remains.
        var game = new Game(["A", "Z"], null, ["Thunderspeaker", "Nobody", "OceansHungryGrasp"], "NoCard", null, "TheKingdomOfNowhere", 2, "Picnic", randomSeed: 1);

        Assert.Equal(["A"], game.Island.IslandBoards.Select(b => b.Identifier));
        Assert.Equal(["Thunderspeaker", "OceansHungryGrasp"], game.Spirits.Select(s => s.Identifier));
        // Board A goes to the first spirit, and the unknown Z gives no second one, so this spirit
        // stays in the game without a starting board.
        Assert.Null(game.Spirits[1].StartingIslandBoard);
        Assert.Equal(Constants.NoBlightCardIdentifier, game.BlightCard.Identifier);
        Assert.Empty(game.GameModifiers);
        // The order shows the steps of the set-up: the counts are compared before unknown names
        // are dropped, then come scenario, adversary, boards and spirits. Later warnings are not
        // compared.
        Assert.Equal(
            [
                "View provided fewer board identifiers than spirits. [boardIdentifiers=A, Z, spiritIdentifiers=Thunderspeaker, Nobody, OceansHungryGrasp]",
                "Unknown scenario identifier: Picnic - ignoring.",
                "Unknown adversary identifier: TheKingdomOfNowhere - ignoring.",
                "Unknown board identifier: Z - ignoring.",
                "Unknown spirit identifier: Nobody - ignoring.",
            ],
            _log.Warnings.Take(5));
        Assert.Contains("Unable to select a starting board for OceansHungryGrasp as there are none left.", _log.Errors);
    }

    /// <summary>The scenario is made twice during the set-up; rules must see the one that stays.</summary>
    [Fact]
    public void ModifiersAreThoseOfTheFinishedGame()
    {
        var game = new Game(["A"], null, ["Thunderspeaker"], null, null, "TheKingdomOfEngland", 3, "Blitz", randomSeed: 1);

        // The scenario comes before the adversary, and both must be the objects that the game
        // itself holds.
        Assert.Equal([game.Scenario!, game.Adversary!], game.GameModifiers);
        Assert.Equal(["ExploreSlot", "BuildSlot", "RavageSlot", "HighImmigrationSlot", "DiscardSlot"], game.InvaderCardSlots.Select(s => s.Identifier));
        // The state right after the first Ravage must be the added one, matching the slot that
        // follows RavageSlot.
        Assert.Equal(StateType.HighImmigration, game.States[game.States.ToList().FindIndex(s => s.StateType == StateType.Ravage) + 1].StateType);
    }

    private void AssertComplete(Game game, string choices)
    {
        // Has to come first, as a warning usually explains why one of the later checks would fail.
        Assert.True(_log.Warnings.Count + _log.Errors.Count == 0, $"{choices}: {_log.Warnings.Concat(_log.Errors).FirstOrDefault()}");
        // Checks the link from both ends: a piece must name a location, and that location must
        // list the piece.
        Assert.All(game.Pieces, piece => Assert.Contains(piece, piece.OwnerLocation!.Pieces));

        foreach (var spirit in game.Spirits)
        {
            Assert.Equal(Constants.NumberOfPresencePerSpirit, spirit.Presence.Count);
            // Starting nodes have given their piece away to the island, so they are empty, while
            // the others still hold one.
            Assert.All(spirit.PresenceTrackNodes, node => Assert.Equal(node.IsStartingNode ? 0 : 1, node.NumberOfPieces));
            Assert.Equal(4, spirit.Hand.NumberOfCards);
        }

        // Gathers the places where a power card can lie after the set-up, so that a card lost or
        // dealt twice shows in the counts below.
        Location[] powerLocations = [game.MinorPowerDeck, game.MajorPowerDeck, .. game.Spirits.SelectMany(s => new[] { s.Hand, s.PowerProgressionDeck })];
        string?[] powers = [.. powerLocations.SelectMany(l => l.Cards).Select(c => c.Identifier)];
        Assert.True(powers.Length == powers.Distinct().Count(), $"{choices}: a power card is there twice.");
        // Each spirit adds four cards of its own to those of the shared decks. Cards moved into a
        // progression deck still count once, so two spirits give the deck cards plus 8.
        Assert.Equal(CountDeckCards(game.IsUsingMireAndMoth) + 4 * game.NumberOfSpirits, powers.Length);
    }

    private static int CountDeckCards(bool isUsingMireAndMoth) =>
        Constants.AvailableMinorPowerCardIdentifiers.Count + Constants.AvailableMajorPowerCardIdentifiers.Count
        + (isUsingMireAndMoth ? Constants.AvailableMireAndMothMinorPowerCardIdentifiers.Count + Constants.AvailableMireAndMothMajorPowerCardIdentifiers.Count : 0);

    /// <summary>
    /// The index wraps round, so index 12 in a list of five gives entry 2.
    /// </summary>
    private static T Pick<T>(T[] choices, int index) => choices[index % choices.Length];

    /// <summary>
    /// Cards are kept from bottom to top, so the list is reversed to read in drawing order. A
    /// shorter deck gives fewer names.
    /// </summary>
    private static string List(Location deck, int count) => string.Join(' ', deck.Cards.Reverse().Take(count).Select(c => c.Identifier));

    /// <summary>
    /// Gives the same moment at each call, so the seed taken from it can be worked out in the test.
    /// </summary>
    private sealed class StoppedClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2024, 5, 6, 7, 8, 9, TimeSpan.Zero);
    }
}
