/*
 * Refuses a loaded game whose parts disagree about who owns them. LoadedObjects runs Check once
 * the objects are filled and linked; GetParts then lists what an owner holds as pairs of a part
 * and whether that part names the owner back, and the first bad pair ends the load with an
 * exception. CheckStrangers comes after that and needs the game at the root. Nothing is repaired
 * here.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Each part of a game has one owner and names it. The rules go from one to the other and back: with a card in the place of
/// another spirit they would never arrive.
/// </summary>
internal static class LoadedParts
{
    public static void Check(IReadOnlyList<BaseModel> models)
    {
        foreach (var owner in models)
            Check(owner, GetParts(owner));
    }

    /// <summary>The rules would ask such a spirit or board for what it has only in its own game.</summary>
    public static void CheckStrangers(Game game, IReadOnlyList<BaseModel> models)
    {
        BaseModel[] known = [game, .. game.Spirits, .. game.Island.AllIslandBoards];

        // The models come from the whole file, so a second Game is caught as well: only the root
        // is among the known ones.
        if (models.FirstOrDefault(model => model is Game or Spirit or IslandBoard && !known.Contains(model)) is { } stranger)
            throw SaveReader.Damaged($"its {stranger.GetType().Name} belongs to another game");
    }

    /// <summary>
    /// A part fails if it names another owner or comes twice from the same one. The set catches
    /// what the first test can't: if FearDeck and FearDiscard were one location, it would name the
    /// game both times, yet the second Add returns false.
    /// </summary>
    private static void Check(BaseModel owner, IEnumerable<(BaseModel Part, bool IsOwn)> parts)
    {
        var known = new HashSet<BaseModel>();

        foreach (var (part, isOwn) in parts)
            if (!isOwn || !known.Add(part))
                throw SaveReader.Damaged($"its {owner.GetType().Name} and its {part.GetType().Name} contradict each other");
    }

    /// <summary>
    /// Land must stand before Location, since a land is a location too and its Defense would go
    /// unchecked. Kinds without an arm yield no parts and pass.
    /// </summary>
    private static IEnumerable<(BaseModel Part, bool IsOwn)> GetParts(BaseModel owner) => owner switch
    {
        Game game => GetPlaces(game),
        Spirit spirit => GetParts(spirit),
        IslandBoard board => board.Lands.Select(land => ((BaseModel)land, land.OwnerBoard == board && land.Owner == board)),
        Land land => [.. GetContent(land), .. land.Defense.Select(defend => (defend, defend.OwnerLand == land))],
        Location location => GetContent(location),
        PowerCard card => [(card.Power, card.Power.Owner == card)],
        IslandPiece piece => GetPlaces(piece, piece.TokenLocation),
        BlightCard card => GetPlaces(card, card.BlightLocation),
        Scenario scenario => GetPlaces(scenario, scenario.ScenarioLocation),
        _ => [],
    };

    private static IEnumerable<(BaseModel Part, bool IsOwn)> GetPlaces(Game game) => GetPlaces(
        game,
        game.MajorPowerDeck, game.MajorPowerDiscard, game.MinorPowerDeck, game.MinorPowerDiscard,
        game.FearDeck, game.FearEarned, game.FearDiscard,
        game.ExploreSlot, game.BuildSlot, game.RavageSlot, game.DiscardSlot, game.OutOfGame);

    private static IEnumerable<(BaseModel Part, bool IsOwn)> GetParts(Spirit spirit) =>
    [
        .. GetPlaces(
            spirit,
            spirit.PlayArea, spirit.Deck, spirit.Discard, spirit.Hand,
            spirit.PowerProgressionDeck, spirit.OutOfGame, spirit.RevealLocation, spirit.SpecialRuleLocation),
        .. spirit.PresenceTrackNodes.Select(node => (node, node.Owner == spirit && node.OwnerSpirit == spirit)),
        .. spirit.InnatePowers.Select(power => (power, power.Owner == spirit)),
        .. spirit.Presence.Select(presence => (presence, presence.OwnerSpirit == spirit)),
    ];

    /// <summary>
    /// OfType drops places that are null, so a piece without a TokenLocation yields no pair and
    /// passes.
    /// </summary>
    private static IEnumerable<(BaseModel Part, bool IsOwn)> GetPlaces(BaseModel owner, params IEnumerable<Location?> places) =>
        places.OfType<Location>().Select(place => ((BaseModel)place, place.Owner == owner));

    private static IEnumerable<(BaseModel Part, bool IsOwn)> GetContent(Location location) =>
    [
        .. location.Pieces.Select(piece => (piece, piece.OwnerLocation == location)),
        .. location.Cards.Select(card => (card, card.OwnerLocation == location)),
    ];
}
