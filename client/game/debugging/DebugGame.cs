/*
 * Turns developer settings into a game in two steps. Create passes the choices to the constructor
 * and fills in missing spirits and boards. Arrange then changes that game before it begins: it
 * stacks decks, fills the first spirit's hand and sets energy, elements, fear and terror level.
 * Names that cannot be found are logged as warnings, so a mistake in the settings does not stop
 * the rest.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes a new game as the developer's settings want it.</summary>
public static class DebugGame
{
    /// <summary>What the settings leave open is as small as possible.</summary>
    public static Game Create(DebugSettings settings)
    {
        // Without named spirits there are as many as boards, or one if neither is named. Two
        // boards alone give the first two spirits. Only null means "not chosen": an empty list
        // stays empty.
        var spirits = Name(settings.Spirits) ?? [.. PlayableContent.SpiritIdentifiers.Take(settings.Boards?.Count ?? 1)];
        // This needs the spirits first, because their number decides how many boards are taken.
        var boards = Name(settings.Boards) ?? [.. GameConstants.AvailableBalancedBoards.Take(spirits.Count)];
        return new(
            boards,
            settings.Layout ?? DefaultBoardLayout.Create(boards),
            spirits,
            settings.BlightCard,
            Name(settings.SpiritsUsingProgression),
            settings.Adversary == AdversaryID.None ? null : settings.Adversary.ToString(),
            settings.AdversaryLevel,
            settings.Scenario == ScenarioID.None ? null : settings.Scenario.ToString(),
            settings.StackedInvaderCards,
            [.. settings.StackedFearCards ?? [], .. settings.EarnedFearCards ?? []],
            randomSeed: settings.RandomSeed,
            practiceModes: settings.PracticeModes,
            allowedMinorPowerCardIdentifiers: PlayableContent.MinorPowerCardIdentifiers,
            allowedMajorPowerCardIdentifiers: PlayableContent.MajorPowerCardIdentifiers);
    }

    /// <summary>Stacks the decks and gives the spirits what they should have. The game has not begun.</summary>
    public static void Arrange(Game game, DebugSettings settings)
    {
        Stack(game, game.ExploreSlot, settings.StackedInvaderCards);
        Stack(game, game.MinorPowerDeck, settings.StackedMinorPowers);
        Stack(game, game.MajorPowerDeck, settings.StackedMajorPowers);
        Stack(game, game.Spirits[0].Hand, settings.PowersInHand);

        // Stack moves or makes cards but sets no owner, so the hand gets its owner here.
        foreach (var card in game.Spirits[0].Hand.Cards.OfType<PowerCard>())
            card.SetOwnerSpirit(game.Spirits[0]);

        StackFearCards(game.FearDeck, settings.StackedFearCards);
        Stack(game, game.FearEarned, settings.EarnedFearCards);

        // This comes after the stacking, so minor powers that were stacked on the deck are
        // discarded, too.
        if (settings.DiscardAllMinorPowers)
            game.MinorPowerDiscard.AddCards(game.MinorPowerDeck.Cards.Reverse());

        foreach (var spirit in game.Spirits)
        {
            spirit.AdjustEnergy(settings.InitialEnergy);

            foreach (var element in settings.InitialElements ?? [])
                spirit.AdjustElement(element, 1);
        }

        if (settings.InitialFear > 0)
            game.FearGenerated = settings.InitialFear;

        // The setting turns 0 and less into null, so such values leave the level alone.
        if (settings.InitialTerrorLevel is { } level)
            SetTerrorLevel(game, level);
    }

    /// <summary>
    /// Null stays null, which lets Create fall back with ??. The enum names go to the game as
    /// identifiers, so renaming a member changes what is looked up.
    /// </summary>
    private static List<string>? Name<T>(IReadOnlyList<T>? choices)
        where T : struct, Enum => choices?.Select(static choice => choice.ToString()).ToList();

    /// <summary>From wherever the cards are. One that this game doesn't have is made for it.</summary>
    private static void Stack(Game game, Location location, IReadOnlyList<string>? identifiers)
    {
        // The target comes first, so a card that is already there is preferred to one of the same
        // name elsewhere.
        Location[] places = [location, game.MinorPowerDeck, game.MajorPowerDeck, game.FearDeck, game.ExploreSlot];

        // The names are taken from last to first: for A, B, C the card A is added last.
        foreach (string identifier in (identifiers ?? []).Reverse())
            if ((places.SelectMany(place => place.Cards).FirstOrDefault(card => card.Identifier == identifier) ?? PieceFactory.CreatePowerCard(identifier, null)) is { } card)
                location.AddCard(card);
            else
                Log.Warning("Debug settings name an unknown card: " + identifier);
    }

    /// <summary>The dividers between the terror levels stay where they are.</summary>
    private static void StackFearCards(Location deck, IReadOnlyList<string>? identifiers)
    {
        // The swaps are made in a reversed copy, whose index 0 is the last of the deck's cards.
        var cards = deck.Cards.Reverse().ToList();
        int place = -1;

        foreach (string identifier in identifiers ?? [])
        {
            int found = cards.FindIndex(card => card.Identifier == identifier);
            // The next fear card after the last place is exchanged, so dividers are skipped. In
            // F1, F2, divider, F3, F4 the names F4, F3, F1 use places 0, 1 and 3 and give F4, F3,
            // divider, F1, F2.
            place = cards.FindIndex(place + 1, static card => card is FearCard);

            // Only the copy has changed so far, so returning here leaves the deck in its old
            // order, even if earlier names were found.
            if (found < 0 || place < 0)
            {
                Log.Warning("Debug settings name a fear card that is not in this game: " + identifier);
                return;
            }

            Swap(cards, place, found);
        }

        deck.AddCards(cards);
    }

    private static void SetTerrorLevel(Game game, int level)
    {
        // Only cards in the fear deck are searched below, so a level that is already reached must
        // leave here, without a warning.
        if (game.TerrorLevel == level)
            return;

        if (game.FearDeck.TerrorLevelCards.FirstOrDefault(card => card.TerrorLevel == level) is { } card)
            game.SetTerrorLevelCard(card);
        else
            Log.Warning($"Debug settings wanted to set the game to Terror Level {level}, but a terror level card of that value could not be found.");
    }

    private static void Swap(List<Card> cards, int first, int second) => (cards[first], cards[second]) = (cards[second], cards[first]);
}
