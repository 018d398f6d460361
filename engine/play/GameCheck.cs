/*
 * Compares what the locations list as their content with the owner that each piece and card names,
 * and also reports wrong presence counts and unresolved actions. FindFaults gathers pieces and
 * cards and hands both to FindMisplaced. The sentences come from iterators, so the checks run only
 * while the caller walks through them, and the game must stand still until then.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>What must hold between two states of every game, whatever was played.</summary>
public static class GameCheck
{
    /// <summary>One sentence for each fault; none in a sound game.</summary>
    public static IEnumerable<string> FindFaults(GameController rules)
    {
        foreach (var spirit in rules.SpiritControllers.Where(spirit => spirit.PresenceControllers.Count() != Constants.NumberOfPresencePerSpirit))
            yield return $"{spirit.Title} owns {spirit.PresenceControllers.Count()} presence.";

        var locations = rules.LocationControllers.Select(location => location.Location).ToList();
        var pieces = rules.PieceControllers.Select(controller => controller.Piece);
        // Cards that belong to no location are left out here, or FindMisplaced would report that
        // they lie nowhere.
        var cards = rules.CardControllers.Select(controller => controller.Card).Where(card => !LiesOutside(card, rules.Game));

        foreach (string fault in FindMisplaced(pieces, locations, location => location.Pieces, piece => piece.OwnerLocation))
            yield return fault;

        foreach (string fault in FindMisplaced(cards, locations, location => location.Cards, card => card.OwnerLocation))
            yield return fault;

        foreach (var action in rules.UnresolvedGameActions)
            yield return $"{action} was never resolved.";
    }

    /// <summary>The card of the first terror level is in force from the start and never comes to a deck.</summary>
    private static bool LiesOutside(Card card, Game game) =>
        card is BlightCard or GameModifier or TerrorLevelCard { TerrorLevel: 1 } || card == game.TerrorLevelCard;

    private static IEnumerable<string> FindMisplaced<T>(
        IEnumerable<T> things, List<Location> locations, Func<Location, IReadOnlyList<T>> getContent, Func<T, Location?> getOwner)
        where T : BaseModel
    {
        // Compared by reference, so that two things that count as equal still have a place each.
        var places = new Dictionary<T, Location>(ReferenceEqualityComparer.Instance);

        // The first location to list a thing keeps it, and each further listing is a fault, even
        // within the same location.
        foreach (var location in locations)
            foreach (var thing in getContent(location))
                if (!places.TryAdd(thing, location))
                    yield return $"{thing.Identifier} lies in {places[thing].Identifier} and in {location.Identifier}.";

        // Now the other direction: a thing must be listed somewhere, and its own owner must be
        // that very location.
        foreach (var thing in things)
            if (!places.TryGetValue(thing, out var place))
                yield return $"{thing.Identifier} lies nowhere; it thinks of {getOwner(thing)?.Identifier ?? "nothing"}.";
            else if (getOwner(thing) != place)
                yield return $"{thing.Identifier} lies in {place.Identifier} and thinks of {getOwner(thing)?.Identifier ?? "nothing"}.";
    }
}
