using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Makes the pieces of a game and draws its cards. Whoever asks for a piece also places it.</summary>
public static class PieceFactory
{
    /// <summary>None for something that isn't an island piece.</summary>
    public static IslandPiece? CreateIslandPiece(IslandPieceType type, Game game) =>
        HealthOfNew(type, game) is { } health ? new IslandPiece(game, game.OutOfGame, type, health) : null;

    public static List<IslandPiece> CreateIslandPieces(IslandPieceType type, int numberOfPieces, Game game) =>
        [.. Repeat(numberOfPieces, () => CreateIslandPiece(type, game)).OfType<IslandPiece>()];

    public static Token CreateToken(TokenType type, Game game) => new(game, game.OutOfGame, type);

    public static List<Token> CreateTokens(TokenType type, int numberOfTokens, Game game) =>
        [.. Repeat(numberOfTokens, () => CreateToken(type, game))];

    public static List<BlightPiece> CreateBlightPieces(Game game, int numberOfBlight) =>
        [.. Repeat(numberOfBlight, () => new BlightPiece(game, game.OutOfGame))];

    public static List<Presence> CreatePresenceForSpirit(Spirit spirit, int numberOfPresence) =>
        [.. Enumerable.Range(1, numberOfPresence).Select(number => new Presence(spirit.OutOfGame, spirit, number))];

    /// <summary>The named card, or one drawn at random when none is named.</summary>
    public static BlightCard CreateBlightCard(GameRandom rng, string? identifier, bool useMireAndMoth)
    {
        var pool = Pool(Constants.AvailableBlightCardIdentifiers, Constants.AvailableMireAndMothBlightCardIdentifiers, useMireAndMoth);

        if (string.IsNullOrEmpty(identifier))
            identifier = pool.TakeRandomFirstOrDefault(rng)!;

        if (!pool.Contains(identifier) && identifier != Constants.NoBlightCardIdentifier)
        {
            Log.Warning($"Unknown blight card identifier: {identifier}. You may need to add it to AvailableBlightCardIdentifiers or AvailableMireAndMothBlightCardIdentifiers. Not using a blight card.");
            identifier = Constants.NoBlightCardIdentifier;
        }

        return new BlightCard(Definition<BlightCardDefinition>(identifier));
    }

    /// <summary>
    /// The cards to include come first. While the pool is large enough no card comes twice; once it holds fewer than are
    /// asked for, drawn cards stay in it.
    /// </summary>
    public static List<FearCard> CreateRandomFearCards(
        GameRandom rng, int numberToCreate, IEnumerable<string>? includeFearCardIdentifiers, bool usingMireAndMoth)
    {
        var pool = Pool(Constants.AvailableFearCardIdentifiers, Constants.AvailableMireAndMothFearCardIdentifiers, usingMireAndMoth);
        var included = includeFearCardIdentifiers?.ToList() ?? [];

        foreach (string unknown in included.Where(identifier => !pool.Contains(identifier)))
            Log.Warning($"PieceFactory.CreateRandomFearCards cannot include Fear Card {unknown} because it is not in AvailableFearCardIdentifiers nor AvailableMireAndMothFearCardIdentifiers.");

        var preferred = pool.Where(included.Contains).ToList();
        var cards = new List<FearCard>();

        for (int i = 0; i < numberToCreate; i++)
        {
            string identifier = Draw(rng, preferred, pool);

            if (pool.Count >= numberToCreate)
                pool.Remove(identifier);

            cards.Add(new FearCard(Definition<FearCardDefinition>(identifier)));
        }

        return WithoutUnknown(cards);
    }

    public static List<TerrorLevelCard> CreateTerrorLevelCards() =>
        [.. Constants.AvailableTerrorLevelCardIdentifiers.Select(identifier => new TerrorLevelCard(Definition<TerrorLevelCardDefinition>(identifier)))];

    /// <summary>The cards to include come first; those of other stages are left aside.</summary>
    public static List<InvaderCard> CreateRandomInvaderCards(
        GameRandom rng, int stage, int numberOfCards, IEnumerable<string>? includeInvaderCards)
    {
        var pool = Constants.AvailableInvaderCardIdentifiers.Where(identifier => identifier.EndsWith($"{stage}", StringComparison.Ordinal)).ToList();
        var included = includeInvaderCards?.ToList() ?? [];
        var preferred = pool.Where(included.Contains).ToList();
        var cards = new List<InvaderCard>();

        for (int i = 0; i < numberOfCards; i++)
        {
            string identifier = Draw(rng, preferred, pool);
            pool.Remove(identifier);
            cards.Add(new InvaderCard(Definition<InvaderCardDefinition>(identifier)));
        }

        return WithoutUnknown(cards);
    }

    /// <summary>None for a card that no data file knows.</summary>
    public static PowerCard? CreatePowerCard(string powerCardIdentifier, Spirit? ownerSpirit)
    {
        var definition = DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>(powerCardIdentifier);
        return definition?.PowerDefinition == null ? null : new PowerCard(definition, ownerSpirit);
    }

    /// <summary>With a number, the identifiers are gone through again and again until there are as many cards.</summary>
    public static List<PowerCard> CreatePowerCards(
        IEnumerable<string> powerCardIdentifiers, int? numberOfCards = null, IEnumerable<string>? ignoredIdentifiers = null, Spirit? ownerSpirit = null)
    {
        var identifiers = powerCardIdentifiers.ToList();
        var ignored = ignoredIdentifiers?.ToHashSet() ?? [];
        var wanted = identifiers.Where(identifier => !ignored.Contains(identifier)).ToList();

        for (int i = 0; wanted.Count < numberOfCards && identifiers.Count > 0; i++)
            wanted.Add(identifiers[i % identifiers.Count]);

        return [.. wanted.Select(identifier => CreatePowerCard(identifier, ownerSpirit)).OfType<PowerCard>()];
    }

    private static int? HealthOfNew(IslandPieceType type, Game game) => type switch
    {
        IslandPieceType.Zezir => Constants.ZezirHealth,
        IslandPieceType.Explorer => Constants.ExplorerHealth,
        IslandPieceType.Town => Constants.TownHealth + game.GameModifiers.Sum(modifier => modifier.TownMaxHealthAdjustment ?? 0),
        IslandPieceType.City => Constants.CityHealth + game.GameModifiers.Sum(modifier => modifier.CityMaxHealthAdjustment ?? 0),
        _ => null,
    };

    private static IEnumerable<T> Repeat<T>(int count, Func<T> create) => Enumerable.Range(0, count).Select(_ => create());

    private static List<string> Pool(IEnumerable<string> core, IEnumerable<string> mireAndMoth, bool useMireAndMoth) =>
        [.. useMireAndMoth ? core.Union(mireAndMoth) : core];

    private static string Draw(GameRandom rng, List<string> preferred, List<string> pool)
    {
        string identifier = (preferred.Count > 0 ? preferred : pool).TakeRandomFirstOrDefault(rng)
            ?? throw new InvalidOperationException("More cards were asked for than there are.");

        preferred.Remove(identifier);
        return identifier;
    }

    private static T Definition<T>(string identifier)
        where T : BaseDefinition, new() => DefinitionCache.FindDefinitionByIdentifier<T>(identifier)!;

    /// <summary>A card that no data file knows has no title. It couldn't say what it does, so it stays out of the deck; the log has the error.</summary>
    private static List<T> WithoutUnknown<T>(IEnumerable<T> cards)
        where T : Card => [.. cards.Where(card => !string.IsNullOrEmpty(card.Title))];
}
