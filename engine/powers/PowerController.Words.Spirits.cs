using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The words for spirits: their energy, elements, cards and presence.
public partial class PowerController
{
    /// <summary>The card that a spirit has just gained; none when there was none to gain.</summary>
    protected PowerCardController? GainedCard { get; private set; }

    /// <summary>The others that the spirit could have gained.</summary>
    protected IReadOnlyList<PowerCardController> CardsNotGained { get; private set; } = [];

    /// <summary>What the spirit gave up for its new card.</summary>
    protected PowerCardController? ForgottenCard { get; private set; }

    protected Handle GainEnergy(SpiritController spirit, int amount) => Do(Rules.GainEnergy(Now.Source, spirit, amount));

    protected Handle PayEnergy(SpiritController spirit, int amount) => Do(Rules.PayEnergy(Now.Source, spirit, amount));

    protected Handle GainElements(SpiritController spirit, params IEnumerable<ElementType> elements) => Do(Rules.GainElements(Now.Source, spirit, elements));

    /// <summary>The spirit picks different elements, and all the named spirits gain them.</summary>
    protected Handle ChooseElements(SpiritController spirit, int number, params SpiritController[] spiritsToGain) =>
        Run(SelectAndGainElements(spirit, number, spiritsToGain));

    /// <summary>One of the top cards of the deck. A major card makes the spirit forget another one, unless the text says otherwise.</summary>
    protected Handle GainPowerCard(
        SpiritController spirit, LocationController deck, int numberToReveal = Constants.NumberOfCardsToRevealWhenGainingPowerCards, bool forgetIfMajor = true) =>
        Run(RevealAndGainCard(spirit, deck, null, numberToReveal, forgetIfMajor));

    /// <summary>One of these cards, for instance of those that another spirit has left.</summary>
    protected Handle GainPowerCard(SpiritController spirit, IEnumerable<PowerCardController> cards, bool forgetIfMajor = true) =>
        Run(RevealAndGainCard(spirit, null, cards, 0, forgetIfMajor));

    /// <summary>Like a growth option: the spirit first picks the deck.</summary>
    protected Handle GainPowerCard(SpiritController spirit) => Run(SelectDeckAndGainCard(spirit));

    /// <summary>The spirit may play one card from its hand now, at its usual cost.</summary>
    protected Handle LetPlayCard(SpiritController spirit) => Run(OfferCardsToPlay(spirit, [.. spirit.Hand.PowerCardControllers]));

    /// <summary>The spirit may play this card from its hand now, if it has the energy.</summary>
    protected Handle LetPlayCard(SpiritController spirit, PowerCardController card) =>
        spirit.Energy < card.EnergyCost ? Handle.Done : Run(OfferCardsToPlay(spirit, [card]));

    /// <summary>Unasked. Without a cost it is the usual one.</summary>
    protected Handle PlayCard(SpiritController spirit, PowerCardController card, int? cost = null) => Do(Rules.PlayPowerCard(Now.Source, spirit, card, cost));

    /// <summary>Within the range of the spirit's presence, in the land that <see cref="ChosenLand"/> names afterwards.</summary>
    protected Handle AddPresence(SpiritController spirit, int? range, Func<LandController, bool>? where = null) => Run(PlacePresence(spirit, range, where));

    protected Handle AddPresence(SpiritController spirit, LandController land, bool ignoreTerrain = false) =>
        Run(Rules.ActivateMovePresence(Now.Source, spirit, land, ignoreTerrain));

    private Routine SelectAndGainElements(SpiritController spirit, int number, SpiritController[] spiritsToGain)
    {
        var prompt = Rules.CreateChooseElementsActivation(
            Now.Source, spirit, number, isOptional: false, allowRepeatElements: false, allowedElements: null, persistent: false);
        yield return Run(Rules.ActivateExclusive(Now.Source, [prompt]));

        foreach (var gaining in spiritsToGain.Distinct())
            yield return GainElements(gaining, prompt.ElementsChosen ?? []);
    }

    private Routine RevealAndGainCard(
        SpiritController spirit, LocationController? deck, IEnumerable<PowerCardController>? cards, int numberToReveal, bool forgetIfMajor)
    {
        var gains = new List<GainPowerCardAction>();
        yield return Run(Rules.RevealPowerCardsAndSelectOneToGain(
            Now.Source,
            deck,
            spirit,
            cards,
            isExclusive: true,
            forgetIfMajor,
            isGrowthIcon: false,
            gains,
            selectCardResponses: null,
            numberToReveal));
        RememberGain(gains);
    }

    private Routine SelectDeckAndGainCard(SpiritController spirit)
    {
        var gains = new List<GainPowerCardAction>();
        var prompt = Rules.CreateSelectPowerDeckAndSelectPowerCardToGain(
            Now.Source, spirit, isSelectCardsExclusive: true, isGrowthIcon: false, forgetIfMajor: true, gains, selectCardResponses: null);

        if (prompt != null)
            yield return Run(Rules.ActivateExclusive(Now.Source, [prompt]));

        RememberGain(gains);
    }

    private void RememberGain(List<GainPowerCardAction> gains)
    {
        GainedCard = GetGainedPowerCard(gains);
        CardsNotGained = gains.FirstOrDefault()?.PowerCardsNotGained ?? [];
        ForgottenCard = gains.FirstOrDefault()?.PowerCardForgotten;
    }

    private Routine OfferCardsToPlay(SpiritController spirit, List<PowerCardController> cards)
    {
        var prompts = cards
            .Select(card => (Activation)Rules.CreatePlayPowerCardActivation(this, spirit, card))
            .Append(Rules.CreateContinueActivation(this, ContinueReason.FinishedPlayingPowerCards))
            .ToList();
        yield return Run(Rules.ActivateExclusive(this, prompts, numberOfActivationsToUse: 1));
    }

    private Routine PlacePresence(SpiritController spirit, int? range, Func<LandController, bool>? where)
    {
        var prompts = new List<MovePresenceActivation>();
        yield return Run(Rules.ActivateMovePresence(Now.Source, spirit, range, where, prompts));
        ChosenLand = prompts.FirstOrDefault()?.SelectedDestination as LandController;
    }
}
