/*
 * Checks how power, invader and fear cards travel between their places, on a table with two
 * spirits and no scenario. Calls such as MoveCard or AdvanceInvaderCards only build an action,
 * which takes effect when the table does it. Most power card tests run
 * RevealPowerCardsAndSelectOneToGain, which offers up to the given number of cards, puts the
 * chosen one in the hand and discards the rest. An exclusive choice is answered by the table
 * during the run; otherwise it stays open, and the test answers it with GiveInfo and Proceed.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>Cards on their way through hands, decks, slots and discards.</summary>
public sealed class CardTests
{
    private readonly TestTable _table = new("A B");

    private GameController Rules => _table.Rules;
    private SpiritController Spirit => _table.Spirit;

    /// <summary>Elements last as long as their card is in play.</summary>
    [Fact]
    public void CardsThatLeavePlayTakeTheirElementsAlong()
    {
        var other = Rules.SpiritControllers[1];
        // Indexes 0 and 1 are Spirit's cards, 2 and 3 the other's. ToList is needed because the
        // loop empties the hands that the query reads.
        var played = new[] { Spirit, other }.SelectMany(spirit => spirit.Hand.PowerCardControllers.Take(2)).ToList();

        foreach (var card in played)
        {
            _table.Do(Rules.MoveCard(null, card, card.OwnerSpiritController!.PlayArea, MoveCardReason.PlayingPowerCard));
            _table.Do(Rules.GainElements(null, card.OwnerSpiritController, card.ElementTypes));
            // Turns the speed round, so that the last assertion holds only if leaving play sets it
            // back.
            _table.Do(Rules.ModifyPowers(null, [card.PowerController], resetPower: false, powerSpeed: !card.PowerController.Speed));
        }

        Assert.Equal(played.Sum(card => CountElements(card)), Spirit.TotalNumberOfElements + other.TotalNumberOfElements);

        _table.Do(Rules.MoveCard(null, played[0], Spirit.Hand, MoveCardReason.ReclaimingPowerCard));
        // Reclaiming the first card takes its elements away and leaves those of Spirit's second
        // card, which is still in play.
        Assert.Equal(CountElements(played[1]), Spirit.TotalNumberOfElements);

        _table.Do(Rules.DiscardCards(null, played.Skip(1)));
        Assert.Equal((0, 0), (Spirit.TotalNumberOfElements, other.TotalNumberOfElements));
        // Spirit discards one card, since its other went back to the hand; the other spirit
        // discards both.
        Assert.Equal((1, 2), (Spirit.Discard.NumberOfCards, other.Discard.NumberOfCards));
        Assert.All(played, card => Assert.Equal(card.PowerController.IsFastPower, card.PowerController.Speed));

        static int CountElements(PowerCardController card) => card.PowerCard!.ElementTypes.Count;
    }

    /// <summary>
    /// Four cards are asked for. With 2 in the deck and 10 in the discard, 2 + 2 = 4 are shown;
    /// with 2 and 0 only 2; with 0 and 3 all 3.
    /// </summary>
    [Theory]
    [InlineData(4, 40, 4)]
    [InlineData(2, 10, 4)]
    [InlineData(2, 0, 2)]
    [InlineData(0, 3, 3)]
    public void AShortDeckIsRefilledFromItsDiscard(int inDeck, int inDiscard, int revealed)
    {
        var (deck, discard) = (Rules.MinorPowerDeck, Rules.MinorPowerDiscard);
        // The whole deck goes out of the game first, and the wanted numbers are then brought back
        // from there. This way the deck and the discard hold known amounts.
        _table.Do(Rules.MoveCards(null, deck.GetTopCards(deck.NumberOfCards), Rules.OutOfGame));
        _table.Do(Rules.MoveCards(null, Rules.OutOfGame.GetTopCards(inDeck), deck));
        _table.Do(Rules.MoveCards(null, Rules.OutOfGame.GetTopCards(inDiscard), discard));
        var onTop = deck.GetTopCards(inDeck);
        int total = deck.NumberOfCards + discard.NumberOfCards;
        int hand = Spirit.Hand.NumberOfCards;

        _table.Run(Rules.RevealPowerCardsAndSelectOneToGain(null, deck, Spirit, null, isExclusive: true, forgetIfMajor: true, isGrowthIcon: false, null, null, 4));

        var choices = ((SelectCardActivation)Assert.Single(_table.Asked)).Choices;
        Assert.Equal(revealed, choices.Distinct().Count());
        // What was left in the deck is offered first and in its old order; refilled cards come
        // after it. If the deck held enough, nothing else is offered.
        Assert.Equal(onTop.Take(revealed), choices.Take(onTop.Count));
        Assert.Equal((hand + 1, 0), (Spirit.Hand.NumberOfCards, Spirit.RevealLocation.NumberOfCards));
        // Only the gained card has left the two piles, so none is lost or doubled by the refill.
        Assert.Equal(total - 1, deck.NumberOfCards + discard.NumberOfCards);
        // The table was given no answer and took the first choice, so the cards after it must be
        // in the discard.
        Assert.All(choices.Skip(1), card => Assert.Equal(discard, card.OwnerLocationController));
    }

    /// <summary>Discarded cards lie in the order in which they were played: nobody should know what comes next.</summary>
    [Fact]
    public void ARefilledDeckIsShuffled()
    {
        var (deck, discard) = (Rules.MinorPowerDeck, Rules.MinorPowerDiscard);
        var discarded = deck.CardControllers.ToList();
        // With the deck empty, the reveal below has to refill it before it can show anything.
        _table.Do(Rules.MoveCards(null, discarded, discard));

        _table.Run(Rules.RevealPowerCardsAndSelectOneToGain(null, deck, Spirit, null, isExclusive: true, forgetIfMajor: true, isGrowthIcon: false, null, null, 4));

        var refilled = deck.CardControllers.ToList();
        Assert.Equal(discarded.Count - 4, refilled.Count);
        // The four revealed cards are filtered out of the old order to make the lists comparable.
        // Both directions are checked, because a pile merely turned over would come back reversed
        // and still be predictable.
        Assert.NotEqual(discarded.Where(refilled.Contains), refilled);
        Assert.NotEqual(discarded.Where(refilled.Contains).Reverse(), refilled);
    }

    /// <summary>A major power costs another card. Where that goes depends on its kind.</summary>
    [Fact]
    public void AMajorPowerIsGainedForAForgottenCard()
    {
        // Passed to both calls, which add their action to it: index 0 is the first gain, index 1
        // the second.
        var gains = new List<GainPowerCardAction>();
        var unique = Spirit.Hand.PowerCardControllers.First();

        Gain(unique);
        // A unique card leaves the game with its spirit, whereas the major power forgotten below
        // goes to the common major discard.
        Assert.Equal(Spirit.OutOfGame, unique.OwnerLocationController);

        var major = gains[0].PowerCardBeingGained!;
        Assert.Equal((Spirit.Hand, Spirit), (major.OwnerLocationController, major.OwnerSpiritController));

        // Forgets the very card that was gained before, so one major power serves as both the gain
        // and the price.
        Gain(major);
        Assert.Equal(Rules.MajorPowerDiscard, major.OwnerLocationController);
        Assert.Equal(major, gains[1].PowerCardForgotten);

        void Gain(PowerCardController forgotten)
        {
            // The answers come in the order of the questions: the card to gain, then the card to
            // forget. The top card must be read before the run, which takes it off the deck.
            _table.Answer($"{Rules.MajorPowerDeck.TopCard!.Identifier}, {forgotten.Identifier}");
            _table.Run(Rules.RevealPowerCardsAndSelectOneToGain(null, Rules.MajorPowerDeck, Spirit, null, true, forgetIfMajor: true, false, gains, null, 4));
        }
    }

    /// <summary>Until the spirit has chosen its card it can do nothing else; the others go on.</summary>
    [Fact]
    public void AnOpenChoiceOfACardComesFirst()
    {
        // ToList keeps one prompt per spirit. Otherwise each later look would create new prompts,
        // and the assertions wouldn't see the ones activated.
        var prompts = Rules.SpiritControllers
            .Select(spirit => Rules.CreateSelectPieceActivation(null, spirit, spirit.PresenceControllers, SelectPieceReason.MovePresence, true, null))
            .ToList();
        Rules.Activate(null, prompts);

        // Not exclusive, so the run ends with the choice still open. Only Spirit's own prompt is
        // disabled meanwhile.
        _table.Run(Rules.RevealPowerCardsAndSelectOneToGain(null, Rules.MinorPowerDeck, Spirit, null, isExclusive: false, false, true, null, null, 4));
        Assert.Equal([false, true], prompts.Select(prompt => prompt.IsEnabled));

        var choice = Rules.FindActivation<SelectCardActivation>()!;
        // Takes the third card rather than the first, which shows that the given answer is used
        // and not a default.
        choice.GiveInfo(choice.Choices[2]);
        _table.Run(choice.Proceed());
        Assert.Equal([true, true], prompts.Select(prompt => prompt.IsEnabled));
        Assert.Equal(Spirit.Hand, choice.Choices[2].OwnerLocationController);
    }

    /// <summary>Spirits grow side by side, and a deck may run out between the offer and the choice.</summary>
    [Fact]
    public void AnEmptyDeckIsReplacedByTheOther()
    {
        // Created while the major deck still has cards, so that deck is on offer although it's
        // empty by the time it is chosen.
        var prompt = Rules.CreateSelectPowerDeckAndSelectPowerCardToGain(null, Spirit, true, true, forgetIfMajor: false, null, null)!;
        _table.Do(Rules.MoveCards(null, Rules.MajorPowerDeck.CardControllers, Rules.OutOfGame));

        prompt.GiveInfo(Rules.MajorPowerDeck);
        _table.Run(prompt.Proceed());

        Assert.All(_table.Asked.OfType<SelectCardActivation>().Single().Choices, card => Assert.True(card.IsMinorPowerCard));
    }

    /// <summary>Growth waits for the card. Nobody could answer a choice of nothing.</summary>
    [Fact]
    public void WithoutCardsTheGameGoesOn()
    {
        bool hasGoneOn = false;
        // Moved out of the game and not to the discard, from which the deck would be refilled.
        _table.Do(Rules.MoveCards(null, Rules.MinorPowerDeck.CardControllers, Rules.OutOfGame));

        _table.Run(Rules.RevealPowerCardsAndSelectOneToGain(null, Rules.MinorPowerDeck, Spirit, null, isExclusive: false, true, true, null, [_ => GoOn()], 4));

        // The body of GoOn starts only when its routine is iterated, so the flag proves that the
        // follow-up was run and not just created.
        Assert.True(hasGoneOn);
        Assert.Empty(Rules.Activations.OfType<SelectCardActivation>());

        Routine GoOn()
        {
            hasGoneOn = true;
            yield break;
        }
    }

    [Fact]
    public void InvaderCardsMoveOneSlotOnUnlessARuleSendsThemElsewhere()
    {
        var (explore, build, ravage, discard) = (Rules.ExploreSlot, Rules.BuildSlot, Rules.RavageSlot, Rules.DiscardSlot);
        var cards = explore.GetTopCards(3).OfType<InvaderCardController>().ToList();

        _table.Do(Rules.AdvanceInvaderCards(null));
        _table.Do(Rules.AdvanceInvaderCards(null));
        // Each advance brings one more card out of the explore slot: after two, the first is two
        // slots on, the second one, and the third hasn't moved.
        Assert.Equal([ravage, build, explore], cards.Select(card => card.OwnerLocationController));

        var advance = Rules.AdvanceInvaderCards(null);
        Assert.Equal(cards, advance.CardsBeingMoved);
        // Changes the prepared action before it is done. By default the second card would go to
        // ravage and the third to build; now the second skips to the discard, and null keeps the
        // third where it is. The first still takes its normal step from ravage to discard.
        advance.SetInvaderCardDestination(cards[1], discard);
        advance.SetInvaderCardDestination(cards[2], null);
        _table.Do(advance);
        Assert.Equal([discard, discard, explore], cards.Select(card => card.OwnerLocationController));
    }

    [Fact]
    public void AFearCardIsTurnedResolvedAndDiscarded()
    {
        var card = Rules.FearDeck.FearCardControllers.Last();
        // Earned by a plain move, without making fear, so the terror level is still 1 when the
        // card is resolved.
        _table.Do(Rules.MoveCard(null, card, Rules.FearEarned, MoveCardReason.EarningFearCard));

        _table.Do(Rules.ResolveFearCard(null, card));

        Assert.Equal((true, 1, Rules.FearDiscard), (card.IsFlipped, card.ResolvedAtTerrorLevel, card.OwnerLocationController));
        Assert.Equal(card.FearCard, Assert.Single(Rules.Journal.FindJournalEntries<ResolveFearCardJournalEntry>()).FearCardResolved);
    }

    [Fact]
    public void TheTextsOfMovesReadWell()
    {
        var cards = Rules.MinorPowerDeck.GetTopCards(3);
        var destinations = cards.ToDictionary(card => card, _ => Rules.MinorPowerDiscard);
        // Sends the third card elsewhere, so the text needs two sentences: cards with the same
        // destination share one, joined by "and".
        destinations[cards[2]] = Rules.MajorPowerDeck;

        string[] titles = [.. cards.Select(card => card.Title!)];
        Assert.Equal(
            $"{titles[0]} and {titles[1]} moves to Minor Power Discard.{titles[2]} moves to Major Power Deck.",
            Rules.MoveCards(null, cards, null, destinations).ToFriendlyString(pastTense: true));
    }
}
