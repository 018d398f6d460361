using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Power cards that spirits gain and forget.
public partial class GameController
{
    /// <summary>The prompt for the deck; using it leads on to the choice of a card. None when no power card is left in any pile.</summary>
    public SelectLocationActivation? CreateSelectPowerDeckAndSelectPowerCardToGain(
        BaseController? source,
        SpiritController spirit,
        bool isSelectCardsExclusive,
        bool isGrowthIcon,
        bool forgetIfMajor,
        List<GainPowerCardAction>? storedResultsGainPower,
        IEnumerable<Func<Activation?, Routine?>>? selectCardResponses)
    {
        LocationController[] decks = [MajorPowerDeck, MinorPowerDeck];
        var choices = decks.Where(HasPowerCardsLeft).ToList();

        return choices.Count == 0 ? null : CreateSelectLocationActivation(source, [spirit], choices, SelectLocationReason.PowerDeckToDrawFrom, RevealCardsOfDeck);

        // Other spirits may have taken the last cards of the deck while the prompt was on offer. Then the other deck has to do.
        Routine? RevealCardsOfDeck(SelectLocationActivation prompt) => RevealPowerCardsAndSelectOneToGain(
            prompt,
            HasPowerCardsLeft(prompt.SelectedLocation!) ? prompt.SelectedLocation : decks.First(deck => deck != prompt.SelectedLocation),
            prompt.DecisionMakers[0],
            powerCardsToSelectFrom: null,
            isSelectCardsExclusive,
            forgetIfMajor,
            isGrowthIcon,
            storedResultsGainPower,
            selectCardResponses,
            Constants.NumberOfCardsToRevealWhenGainingPowerCards);
    }

    /// <summary>Without a deck, the given cards are all there is to choose from.</summary>
    public Routine RevealPowerCardsAndSelectOneToGain(
        BaseController? source,
        LocationController? powerDeck,
        SpiritController spirit,
        IEnumerable<PowerCardController>? powerCardsToSelectFrom,
        bool isExclusive,
        bool forgetIfMajor,
        bool isGrowthIcon,
        List<GainPowerCardAction>? storedResultsGainPower,
        IEnumerable<Func<Activation?, Routine?>>? selectCardResponses,
        int numberOfCardsToReveal)
    {
        List<PowerCardController> cards = [.. powerCardsToSelectFrom ?? []];

        if (powerDeck != null)
            yield return Run(DrawPowerCards(source, powerDeck, numberOfCardsToReveal, cards));

        yield return Run(DoAction(RevealCards(source, spirit, cards)));
        yield return Run(SelectPowerCardToGain(
            source, spirit, cards, powerDeck, isExclusive, forgetIfMajor, isGrowthIcon, storedResultsGainPower, selectCardResponses));
    }

    public SelectCardActivation CreateSelectPowerCardToGainActivation(
        BaseController? source,
        SpiritController spirit,
        IEnumerable<PowerCardController> cards,
        LocationController? powerDeckLocation,
        bool forgetIfMajor,
        bool isGrowthIcon,
        List<GainPowerCardAction>? storedResultsGainPower,
        IEnumerable<Func<Activation?, Routine?>>? selectCardResponses)
    {
        var prompt = CreateSelectCardActivation(source, [spirit], cards, SelectCardReason.GainPower, 1, GainSelectedCard);

        foreach (var response in selectCardResponses ?? [])
            prompt.AddResponse(response);

        return prompt;

        Routine? GainSelectedCard(SelectCardActivation answered) => GainPowerCard(
            answered,
            spirit,
            answered.SelectedCard?.ToPowerCard(),
            answered.UnselectedCards.OfType<PowerCardController>(),
            powerDeckLocation,
            forgetIfMajor,
            isGrowthIcon,
            storedResultsGainPower);
    }

    /// <summary>
    /// An exclusive choice is waited for. Any other stays on offer, and the spirit can do nothing else until it has gained a card.
    /// </summary>
    public Routine SelectPowerCardToGain(
        BaseController? source,
        SpiritController spirit,
        IEnumerable<PowerCardController> cards,
        LocationController? powerDeckLocation,
        bool isExclusive,
        bool forgetIfMajor,
        bool isGrowthIcon,
        List<GainPowerCardAction>? storedResultsGainPower,
        IEnumerable<Func<Activation?, Routine?>>? selectCardResponses)
    {
        List<PowerCardController> choices = [.. cards];

        if (choices.Count == 0)
        {
            yield return Run(GoOnWithoutCard(source, powerDeckLocation, selectCardResponses));
            yield break;
        }

        var prompt = CreateSelectPowerCardToGainActivation(
            source, spirit, choices, powerDeckLocation, forgetIfMajor, isGrowthIcon, storedResultsGainPower, selectCardResponses);

        if (isExclusive)
        {
            yield return Run(ActivateExclusive(source, [prompt]));
            yield break;
        }

        DisableActivations(prompt, IsOnlyFor(spirit));
        Activate(source, [prompt]);
    }

    /// <summary>Other spirits have taken the last cards. A choice of nothing could never be answered, so whoever waits for it goes on.</summary>
    private Routine GoOnWithoutCard(BaseController? source, LocationController? powerDeck, IEnumerable<Func<Activation?, Routine?>>? responses)
    {
        // The other deck may have some.
        string kind = powerDeck is { IsMajorPowerDeck: true } ? "Major " : powerDeck is { IsMinorPowerDeck: true } ? "Minor " : "";
        yield return Run(DoAction(SendMessage(source, $"There are no {kind}Power Cards left to gain.")));

        foreach (var response in responses ?? [])
            if (response(null) is { } routine)
                yield return Run(routine);
    }

    /// <summary>The source is the prompt that has kept the spirit from everything else.</summary>
    public Routine GainPowerCard(
        BaseController? source,
        SpiritController spirit,
        PowerCardController? powerCardToGain,
        IEnumerable<PowerCardController>? unselectedPowerCards,
        LocationController? powerDeckLocation,
        bool forgetIfMajor,
        bool isGrowthIcon,
        List<GainPowerCardAction>? storedResultsGainPower)
    {
        if (source != null)
            EnableActivations(source, IsOnlyFor(spirit));

        List<PowerCardController> unselected = [.. unselectedPowerCards ?? []];
        var gain = new GainPowerCardAction(this, source, spirit, powerCardToGain, powerDeckLocation, unselected, forgetIfMajor);
        storedResultsGainPower?.Add(gain);
        yield return Run(DoAction(gain));

        if (unselected.Count > 0)
            yield return Run(DoAction(MoveCards(source, unselected, unselected[0].IsMinorPowerCard ? MinorPowerDiscard : MajorPowerDiscard)));
    }

    /// <summary>From hand, play area or discard.</summary>
    public Routine SelectAndForgetPower(BaseController? source, SpiritController spirit, List<ForgetPowerCardAction>? storedResults)
    {
        var cards = new[] { spirit.Hand, spirit.PlayArea, spirit.Discard }.SelectMany(pile => pile.PowerCardControllers);
        var prompts = new List<SelectCardActivation>();
        yield return Run(ActivateSelectCard(source, [spirit], cards, SelectCardReason.ForgetPower, prompts, isOptional: false, amount: 1));

        if (prompts.FirstOrDefault() is not { SelectedCard: PowerCardController card } prompt)
            yield break;

        var forget = ForgetPowerCard(prompt, card);
        storedResults?.Add(forget);
        yield return Run(DoAction(forget));
    }

    internal static Func<Activation, bool> IsOnlyFor(SpiritController spirit) =>
        activation => activation.DecisionMakers.All(decisionMaker => decisionMaker == spirit);

    /// <summary>
    /// Adds cards from the top of the deck to those drawn. When the deck runs short, its discard is shuffled into it; the cards
    /// already drawn lie in the deck meanwhile and are passed over.
    /// </summary>
    private Routine DrawPowerCards(BaseController? source, LocationController deck, int numberOfCards, List<PowerCardController> drawn)
    {
        if (deck.NumberOfCards < numberOfCards)
        {
            var remaining = deck.GetTopCards(deck.NumberOfCards).OfType<PowerCardController>().ToList();
            drawn.AddRange(remaining);
            numberOfCards -= remaining.Count;
            yield return Run(ReshuffleDiscard(source, deck));
        }

        drawn.AddRange(deck.GetTopCards(deck.NumberOfCards).OfType<PowerCardController>().Except(drawn).Take(numberOfCards));
    }

    private bool HasPowerCardsLeft(LocationController deck) => deck.NumberOfCards + FindDiscardOf(deck).NumberOfCards > 0;

    private LocationController FindDiscardOf(LocationController deck) => deck == MajorPowerDeck ? MajorPowerDiscard : MinorPowerDiscard;

    private Routine ReshuffleDiscard(BaseController? source, LocationController deck)
    {
        var discard = FindDiscardOf(deck);

        if (discard.NumberOfCards == 0)
        {
            Log.Debug($"{discard.Title} has no cards left to reshuffle into the {deck.Title}.");
            yield break;
        }

        yield return Run(DoAction(MoveCards(source, discard.CardControllers, deck)));
        deck.Location.ShuffleCards(Game.RNG);
    }
}
