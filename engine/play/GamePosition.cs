using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Writes down all that matters in a position, so that two games can be compared. Equal pieces are not told apart.</summary>
public static class GamePosition
{
    public static string Describe(GameController rules)
    {
        var game = rules.Game;
        var text = new StringBuilder();
        text.AppendLine($"Ending {rules.EndingResult}, turn {game.TurnIndex}, state {game.State?.StateType}");
        text.AppendLine($"Fear {game.FearGenerated}, terror level {game.TerrorLevel}, blight card flipped {game.BlightCard.IsFlipped}");

        // Strife is told with the piece that carries it.
        foreach (var location in rules.LocationControllers.Where(location => location is { NumberOfPieces: > 0, IsOutOfGame: false, IsTokenLocation: false }))
            text.AppendLine($"{location.LocationType} {location.Identifier}: {List(GetPieces(location))}");

        foreach (var location in rules.LocationControllers.Select(controller => controller.Location).Where(location => location.NumberOfCards > 0))
            text.AppendLine($"{location.LocationType} {location.Identifier}: {List(GetCards(location))}");

        foreach (var spirit in game.Spirits)
            text.AppendLine($"{spirit.Identifier}: energy {spirit.Energy}, plays {spirit.RemainingCardPlays}, elements {string.Join(' ', spirit.Elements.Values)}");

        return text.ToString();
    }

    private static IEnumerable<string> GetPieces(LocationController location) =>
        location.AllPieceControllers.Select(piece => ChoiceNames.Of(piece)).Order(StringComparer.Ordinal);

    /// <summary>In a deck the order counts: it is what the players will draw.</summary>
    private static IEnumerable<string?> GetCards(Location location)
    {
        var cards = location.Cards.Select(card => card.Identifier);
        return location.LocationType is LocationType.Deck or LocationType.MajorPowerDeck or LocationType.MinorPowerDeck or LocationType.Explore
            ? cards
            : cards.Order(StringComparer.Ordinal);
    }

    private static string List(IEnumerable<string?> texts) => string.Join(", ", texts);
}
