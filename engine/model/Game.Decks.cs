/*
 * Builds the decks, discards and invader slots of a new game and fills them with cards.
 * CreateLocations has to run before CreateInvaderDeck and CreatePowerCards, which put cards into
 * locations it makes; CreateFearDeck makes its own. The spirits, the adversary and the scenario
 * must be set by then, because they change counts, slots and contents. Random choices and shuffles
 * share the game's RNG, so a different order of calls gives different decks from the same random
 * state.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillmarsh.Emberveil.Engine.Model;

// Within a group the first card drawn lies on top; a group added later lies on those added before.
public sealed partial class Game
{
    /// <summary>
    /// The adversary changes the local value through ref before it is stored, so the property only
    /// ever receives the final number. With 3 spirits the adversary is handed 12.
    /// </summary>
    private void CreateFearValues()
    {
        int fearRequired = Constants.NumberOfFearTokensPerSpirit * NumberOfSpirits;
        Adversary?.MakeSetupFearPoolAdjustments(ref fearRequired, NumberOfSpirits);
        FearRequiredForFearCard = fearRequired;
    }

    /// <summary>
    /// Fills the deck from the bottom up. With the default counts, drawing gives 3 fear cards,
    /// TerrorLevelII, 3 more, TerrorLevelIII, the last 3 and then TerrorVictory: 12 cards in all.
    /// </summary>
    [MemberNotNull(nameof(FearDeck), nameof(TerrorLevelCard))]
    private void CreateFearDeck(IEnumerable<string>? includeFearCardIdentifiers)
    {
        // Levels count from 1 and the list from 0, so level 1 reads entry 0. Without an adversary
        // or a level this is null, and the defaults apply.
        var level = Adversary?.Level is { } number ? Adversary.AdversaryLevels[number - 1] : null;
        int levelIIICards = level?.StageIIIFearCards ?? Constants.NumberOfLevelIIIFearCards;
        int levelIICards = level?.StageIIFearCards ?? Constants.NumberOfLevelIIFearCards;
        int count = level == null ? Constants.NumberOfFearCards : level.StageIFearCards + levelIICards + levelIIICards;

        bool isSpecial = Scenario is { UseSpecialFearHandling: true };

        if (isSpecial)
        {
            // Replaces the caller's choice of cards and asks for as many as there are names, so
            // the counts worked out above no longer matter.
            List<string> all = [.. Constants.AvailableFearCardIdentifiers, .. IsUsingMireAndMoth ? Constants.AvailableMireAndMothFearCardIdentifiers : []];
            includeFearCardIdentifiers = all;
            count = all.Count;
        }

        var fearCards = PieceFactory.CreateRandomFearCards(RNG, count, includeFearCardIdentifiers, IsUsingMireAndMoth);
        var terrorLevelCards = PieceFactory.CreateTerrorLevelCards();
        TerrorLevelCard = terrorLevelCards.First(c => c.Identifier == "TerrorLevelI");
        FearDeck = new Location(this, LocationType.Deck, Constants.FearDeckIdentifier, Constants.FearDeckTitle);

        if (isSpecial)
        {
            // The later terror levels go to the scenario's location instead, so here the fear deck
            // holds nothing but fear cards.
            Scenario!.ScenarioLocation.AddCards(terrorLevelCards.Where(c => c != TerrorLevelCard));
        }
        else
        {
            FearDeck.AddCard(terrorLevelCards.First(c => c.Identifier == "TerrorVictory"));
            // TakeFirst also removes what it returns, so the groups never share a card: of nine,
            // the first three go here, the next three to level II.
            FearDeck.AddCards(TakeFirst(fearCards, levelIIICards));
            FearDeck.AddCard(terrorLevelCards.First(c => c.Identifier == "TerrorLevelIII"));
            FearDeck.AddCards(TakeFirst(fearCards, levelIICards));
            FearDeck.AddCard(terrorLevelCards.First(c => c.Identifier == "TerrorLevelII"));
        }

        // Serves both branches: what the two groups left over, or the whole untouched list in the
        // special case.
        FearDeck.AddCards(fearCards);
    }

    /// <summary>
    /// Shortens the caller's list. The copy is made before the removal because Take is lazy, and
    /// the removal uses the number really taken, so a list of 2 asked for 3 gives 2 and does not
    /// throw.
    /// </summary>
    private static List<FearCard> TakeFirst(List<FearCard> cards, int count)
    {
        List<FearCard> taken = [.. cards.Take(count)];
        cards.RemoveRange(0, taken.Count);
        return taken;
    }

    /// <summary>
    /// The attribute lets the compiler treat these properties as set after the call. The four slots
    /// are covered by the same attribute on CreateInvaderSlots.
    /// </summary>
    [MemberNotNull(
        nameof(FearEarned), nameof(FearDiscard), nameof(MajorPowerDeck), nameof(MajorPowerDiscard), nameof(MinorPowerDeck),
        nameof(MinorPowerDiscard), nameof(ExploreSlot), nameof(BuildSlot), nameof(RavageSlot), nameof(DiscardSlot), nameof(OutOfGame))]
    private void CreateLocations()
    {
        FearEarned = new Location(this, LocationType.FearEarned, "FearEarned", "Fear Earned");
        FearDiscard = new Location(this, LocationType.Discard, "FearDiscard", "Fear Discard");

        // A deck and its discard share their identifier; the type tells them apart.
        MajorPowerDeck = new Location(this, LocationType.MajorPowerDeck, "MajorPower", "Major Power Deck");
        MajorPowerDiscard = new Location(this, LocationType.MajorPowerDiscard, "MajorPower", "Major Power Discard");
        MinorPowerDeck = new Location(this, LocationType.MinorPowerDeck, "MinorPower", "Minor Power Deck");
        MinorPowerDiscard = new Location(this, LocationType.MinorPowerDiscard, "MinorPower", "Minor Power Discard");
        CreateInvaderSlots();
        OutOfGame = new Location(this, LocationType.OutOfGame, "OutOfGame", "Out of Game");
    }

    [MemberNotNull(nameof(ExploreSlot), nameof(BuildSlot), nameof(RavageSlot), nameof(DiscardSlot))]
    private void CreateInvaderSlots()
    {
        ExploreSlot = new Location(this, LocationType.Explore, "ExploreSlot", "Explore");
        BuildSlot = new Location(this, LocationType.Build, "BuildSlot", "Build");
        RavageSlot = new Location(this, LocationType.Ravage, "RavageSlot", "Ravage");
        DiscardSlot = new Location(this, LocationType.Discard, "DiscardSlot", "Discard Invader Card");
        _invaderCardSlots.AddRange([ExploreSlot, BuildSlot, RavageSlot, DiscardSlot]);
        // Comes after the four standard slots are in the list, so the adversary can change the
        // complete row.
        Adversary?.MakeSetupInvaderSlotsAdjustments(_invaderCardSlots);
    }

    private void CreateInvaderDeck(IEnumerable<string>? includeInvaderCards)
    {
        List<string> included = [.. includeInvaderCards ?? []];
        var stageI = PieceFactory.CreateRandomInvaderCards(RNG, 1, Constants.NumberOfStage1InvaderCards, included);
        var stageII = PieceFactory.CreateRandomInvaderCards(RNG, 2, Constants.NumberOfStage2InvaderCards, included);
        var stageIII = PieceFactory.CreateRandomInvaderCards(RNG, 3, Constants.NumberOfStage3InvaderCards, included);
        ExploreSlot.AddCards(stageIII);
        ExploreSlot.AddCards(stageII);
        ExploreSlot.AddCards(stageI);
        Adversary?.MakeSetupInvaderDeckAdjustments(this);
    }

    /// <summary>
    /// Progression cards are dealt with first, as their identifiers must be known before the shared
    /// decks are filled without them. A null list means the default cards, while an empty one is
    /// taken as it is.
    /// </summary>
    private void CreatePowerCards(List<string> spiritsUsingPowerProgression, IEnumerable<string>? allowedMinor, IEnumerable<string>? allowedMajor)
    {
        var usedIdentifiers = new List<string>();

        foreach (string identifier in spiritsUsingPowerProgression)
        {
            // Passes over identifiers that match no spirit in this game, and spirits without a
            // progression.
            if (_spirits.Find(s => s.Identifier == identifier) is not { PowerProgressionIdentifiers: { } progression } spirit)
                continue;

            spirit.PowerProgressionDeck.AddCards(PieceFactory.CreatePowerCards(progression));
            usedIdentifiers.AddRange(progression);
        }

        FillPowerDeck(
            MajorPowerDeck, PowerType.Major, usedIdentifiers,
            allowedMajor ?? GetAvailable(Constants.AvailableMajorPowerCardIdentifiers, Constants.AvailableMireAndMothMajorPowerCardIdentifiers));
        FillPowerDeck(
            MinorPowerDeck, PowerType.Minor, usedIdentifiers,
            allowedMinor ?? GetAvailable(Constants.AvailableMinorPowerCardIdentifiers, Constants.AvailableMireAndMothMinorPowerCardIdentifiers));
    }

    private IEnumerable<string> GetAvailable(IEnumerable<string> baseIdentifiers, IEnumerable<string> mireAndMothIdentifiers) =>
        IsUsingMireAndMoth ? baseIdentifiers.Concat(mireAndMothIdentifiers) : baseIdentifiers;

    private void FillPowerDeck(Location deck, PowerType powerType, List<string> usedIdentifiers, IEnumerable<string> identifiers)
    {
        var cards = PieceFactory.CreatePowerCards(identifiers, ignoredIdentifiers: usedIdentifiers);
        deck.AddCards(cards);
        deck.ShuffleCards(RNG);
        // Only logs: a card of the wrong type stays in the deck.
        CheckPowerTypes(cards, powerType);
    }

    private static void CheckPowerTypes(IEnumerable<Card> cards, PowerType powerType)
    {
        foreach (var card in cards)
        {
            if (card is not PowerCard powerCard)
                Log.Warning($"Non-PowerCard {card.Title} was placed in the {powerType} power card deck!");
            else if (powerCard.Power.PowerType != powerType)
                Log.Warning($"PowerCard {card.Title} was put in the {powerType} power card deck, but it is not a {powerType} power!");
        }
    }
}
