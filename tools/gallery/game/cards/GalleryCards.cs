/*
 * Sets up a game from fixed lists and a fixed seed, as a source of cards for the other scenes. The
 * indexer finds a card by its identifier and leaves the game as it is, while Draw also changes it:
 * the card goes to the hand and the spirit gains elements. Each instance has a game of its own, so
 * scenes don't disturb each other.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A game that is only set up, with a fixed choice of cards: pictures of it stay the same while new content comes.</summary>
public sealed class GalleryCards
{
    /// <summary>
    /// Only the powers in these two lists are allowed in the game. A scene that asks for another
    /// one finds it only if the spirit brings it along.
    /// </summary>
    private static readonly string[] MinorPowers = ["CallToTend", "NaturesResilience", "Drought", "UncannyMelting"];
    private static readonly string[] MajorPowers = ["VengeanceOfTheDead", "InfiniteVitality", "CleansingFloods", "WindsOfRustAndAtrophy"];

    private static readonly string[] FearCards =
    [
        "AvoidTheZezir", "BeliefTakesRoot", "EmigrationAccelerates", "FearOfTheUnseen", "Isolation", "OverseasTradeSeemsSafer", "Retreat",
        "Scapegoats", "SeekSafety", "TallTalesOfSavagery", "TradeSuffers", "WaryOfTheInterior",
    ];

    public GalleryCards() => Game = new(new Game(
        ["A"],
        null,
        ["RiverSurgesInSunlight"],
        "DownwardSpiral",
        adversaryIdentifier: "TheKingdomOfEngland",
        adversaryLevel: 3,
        scenarioIdentifier: "GuardTheIslesHeart",
        includeFearCardIdentifiers: FearCards,
        randomSeed: 1,
        allowedMinorPowerCardIdentifiers: MinorPowers,
        allowedMajorPowerCardIdentifiers: MajorPowers));

    public GameController Game { get; }
    public SpiritController Spirit => Game.SpiritControllers[0];

    /// <summary>
    /// Searches all cards from the start on each call and returns the first match. An unknown
    /// identifier throws.
    /// </summary>
    public CardController this[string identifier] => Game.CardControllers.First(card => card.Identifier == identifier);

    /// <summary>Into the hand of the spirit, which has the elements for its first threshold.</summary>
    public PowerCardController Draw(string identifier)
    {
        // The cast fails for a card that isn't a power.
        var card = (PowerCardController)this[identifier];
        Spirit.Hand.Location.AddCard(card.Card);

        // A card without thresholds gives an empty dictionary, so the loop does nothing. Otherwise
        // the elements are added to those the spirit already has, so drawing several cards adds
        // up.
        foreach (var (element, count) in card.PowerElementOptions.Count == 0 ? new Dictionary<ElementType, int>() : card.PowerElementOptions[0].CostElements)
            Spirit.Spirit.AdjustElement(element, count);

        return card;
    }
}
