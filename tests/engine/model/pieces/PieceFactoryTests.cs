/*
 * Checks how new pieces are numbered and titled, how adversaries change their health, and which
 * cards go into the random and the listed decks. The tests call PieceFactory directly and read the
 * results, the warnings and the errors. Where a test needs a game it comes from NewGame, and the
 * random draws take their own GameRandom with a given seed, so a run can be repeated. LogCapture
 * has to be opened before the call whose messages are counted.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>New pieces and the cards of each deck.</summary>
public class PieceFactoryTests
{
    /// <summary>Saved games, the journal and the tutorial know pieces by these names.</summary>
    [Fact]
    public void PiecesAreNamedByKindAndNumber()
    {
        var game = NewGame();
        var town = game.Pieces.OfType<IslandPiece>().First(p => p.IsTown);
        // Setting up the game has already numbered some pieces, so counting starts afresh here for
        // City1 and Strife1 to be foreseeable. The town was taken before that and keeps its
        // number.
        game.ResetInstanceIdentifierCounts();
        Piece[] pieces =
        [
            .. PieceFactory.CreateIslandPieces(IslandPieceType.City, 2, game),
            .. PieceFactory.CreateTokens(TokenType.Strife, 2, game),
            game.Pieces.First(p => p.IsBlight),
            game.Spirits[0].Presence[1],
        ];

        // Identifiers count from 1, so Presence[1] is RiverPresence2. Blight has a number in its
        // identifier but none in its title.
        Assert.Equal(["City1", "City2", "Strife1", "Strife2", "Blight1", "RiverPresence2"], pieces.Select(p => p.Identifier));
        Assert.Equal(["City 1", "City 2", "Strife 1", "Strife 2", "Blight", "River Surges in Sunlight's Presence 2"], pieces.Select(p => p.Title));
        Assert.Equal(("Town1TokenLocation", "Town 1's Token Location"), (town.TokenLocation.Identifier, town.TokenLocation.Title));

        // The town counts its strife through its own token location, so adding the tokens there is
        // enough.
        town.TokenLocation.AddPieces(pieces.Where(p => p.IsToken));
        Assert.Equal(2, town.NumberOfStrifes);
    }

    [Theory]
    [InlineData(null, null, 2, 3)]
    [InlineData("TheKingdomOfEngland", 4, 2, 3)]
    [InlineData("TheKingdomOfEngland", 5, 3, 3)]
    [InlineData("TheKingdomOfSweden", 6, 2, 4)]
    public void TheAdversaryMakesNewTownsAndCitiesTougher(string? adversary, int? level, int townHealth, int cityHealth)
    {
        var game = NewGame(adversary, level);
        var town = PieceFactory.CreateIslandPiece(IslandPieceType.Town, game)!;
        var city = PieceFactory.CreateIslandPiece(IslandPieceType.City, game)!;

        Assert.Equal((townHealth, cityHealth), (town.MaxHealth, city.MaxHealth));
        // Tougher means health only: at Sweden's level 6 a city has 4 health and still deals 3
        // damage.
        Assert.Equal((2, 3), (town.DamageToDeal, city.DamageToDeal));
        // The towns that the setup placed must be as tough as those made afterwards.
        Assert.All(game.Pieces.OfType<IslandPiece>().Where(p => p.IsTown), p => Assert.Equal(townHealth, p.MaxHealth));
    }

    [Fact]
    public void FearCardsToIncludeComeFirstAndUnknownOnesAreReported()
    {
        using var log = new LogCapture();
        var cards = PieceFactory.CreateRandomFearCards(new GameRandom(1), 9, ["Retreat", "Nonsense", "Isolation", "Panic"], usingMireAndMoth: false);

        Assert.Equal(9, cards.Count);
        // Both known names come before the random cards. They are sorted here because their order
        // among themselves is left open.
        Assert.Equal(["Isolation", "Retreat"], cards.Take(2).Select(c => c.Identifier!).Order());
        // The sixth word of each warning is the identifier, so rewording the message breaks this
        // line. Warnings follow the order of the request.
        Assert.Equal(["Nonsense", "Panic"], log.Warnings.Select(w => w.Split(' ')[5]));
    }

    /// <summary>The pool gives up its cards as long as it holds as many as are drawn. Only those that come later can be alike.</summary>
    [Fact]
    public void FearCardsRepeatOnlyOnceThePoolHasShrunk()
    {
        int pool = Constants.AvailableFearCardIdentifiers.Count;
        int drawn = pool * 2 / 3;
        // With a pool of 30, 20 are drawn. Cards leave the pool while it holds at least 20, which
        // makes 11 and leaves 19. The twelfth comes from those 19 and so differs too, but stays
        // in: 30 - 20 + 2 = 12.
        int different = pool - drawn + 2;
        var draws = Enumerable.Range(0, 200).Select(seed => PieceFactory.CreateRandomFearCards(new GameRandom(seed), drawn, null, usingMireAndMoth: false)).ToList();

        Assert.All(draws, cards => Assert.Equal(different, cards.Take(different).DistinctBy(card => card.Identifier).Count()));
        // A repeat is a matter of chance, so one among the 200 seeds is enough.
        Assert.Contains(draws, cards => cards.DistinctBy(card => card.Identifier).Count() < drawn);
    }

    [Fact]
    public void InvaderCardsAreOfTheirStageWhateverIsToBeIncluded()
    {
        // Four cards of stage 2 are asked for. Jungle1 is of another stage and is passed over, so
        // Coastal2 comes first.
        var cards = PieceFactory.CreateRandomInvaderCards(new GameRandom(1), 2, 4, ["Jungle1", "Coastal2"]);

        Assert.Equal("Coastal2", cards[0].Identifier);
        Assert.Equal(4, cards.Where(c => c.Stage == 2).DistinctBy(c => c.Identifier).Count());
    }

    [Theory]
    [InlineData("DownwardSpiral", false, "DownwardSpiral", 0)]
    [InlineData("Blight", false, "Blight", 0)]
    [InlineData("TippingPoint", true, "TippingPoint", 0)]
    [InlineData("TippingPoint", false, "Blight", 1)]
    public void ABlightCardThatIsNotInPlayMeansNone(string asked, bool usingMireAndMoth, string given, int warnings)
    {
        // TippingPoint needs usingMireAndMoth. Without it the card named Blight is given and one
        // warning is logged; asking for Blight itself logs none.
        using var log = new LogCapture();
        Assert.Equal(given, PieceFactory.CreateBlightCard(new GameRandom(1), asked, usingMireAndMoth).Identifier);
        Assert.Equal(warnings, log.Warnings.Count);
    }

    [Fact]
    public void PowerCardsBeginAgainUntilThereAreEnoughAndUnknownOnesAreLeftOut()
    {
        using var log = new LogCapture();
        var repeated = PieceFactory.CreatePowerCards(["Drought", "CallToTend", "GiftOfPower"], numberOfCards: 5);
        // An ignored card is dropped silently, while an unknown one logs an error, hence the
        // single error below.
        var known = PieceFactory.CreatePowerCards(["Drought", "NoSuchPower", "CallToTend"], ignoredIdentifiers: ["Drought"]);

        Assert.Equal(["Drought", "CallToTend", "GiftOfPower", "Drought", "CallToTend"], repeated.Select(c => c.Identifier));
        Assert.Equal(["CallToTend"], known.Select(c => c.Identifier));
        Assert.Contains("NoSuchPower", Assert.Single(log.Errors));
    }

    /// <summary>
    /// The seed is fixed, so each call with the same adversary and level sets up the same game.
    /// </summary>
    private static Game NewGame(string? adversary = null, int? level = null) =>
        new(["A"], null, ["RiverSurgesInSunlight"], adversaryIdentifier: adversary, adversaryLevel: level, randomSeed: 1);
}
