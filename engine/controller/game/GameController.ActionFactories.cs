using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Rules build every change of the game here and run it with DoAction. Building one changes nothing, except that new pieces
// already lie in the supply. Where nothing would change there is no action.
public partial class GameController
{
    public LocationController MajorPowerDeck { get; set; }
    public LocationController MajorPowerDiscard { get; set; }
    public LocationController MinorPowerDeck { get; set; }
    public LocationController MinorPowerDiscard { get; set; }

    /// <summary>Holds the terror-level cards between the fear cards.</summary>
    public LocationController FearDeck { get; set; }
    public LocationController FearEarned { get; set; }
    public LocationController FearDiscard { get; set; }

    /// <summary>In the order in which the cards advance.</summary>
    public IReadOnlyList<LocationController> InvaderCardSlots => _invaderCardSlots;

    /// <summary>Its cards are the invader deck.</summary>
    public LocationController ExploreSlot { get; set; }
    public LocationController BuildSlot { get; set; }
    public LocationController RavageSlot { get; set; }
    public LocationController DiscardSlot { get; set; }

    /// <summary>The supply: new pieces come from it, and what leaves the island returns to it.</summary>
    public LocationController OutOfGame { get; set; }

    public MoveCardAction MoveCard(BaseController? source, CardController card, LocationController? destination, MoveCardReason reason) =>
        new(this, source, card, destination, reason);

    /// <summary>The destinations of the single cards come before the one for all.</summary>
    public MoveCardsAction MoveCards(
        BaseController? source,
        IEnumerable<CardController> cards,
        LocationController? singleDestination,
        Dictionary<CardController, LocationController>? destinations = null)
    {
        List<CardController> moving = [.. cards];
        return new(this, source, moving, destinations ?? SendTo(moving, _ => singleDestination));
    }

    public FlipCardAction FlipCard(BaseController? source, CardController card) => new(this, source, card);

    public FlipCardStackAction FlipStack(BaseController? source, LocationController stackToFlip) => new(this, source, stackToFlip);

    public RevealCardsAction? RevealCards(BaseController? source, SpiritController spirit, IEnumerable<CardController> cards)
    {
        List<CardController> revealed = [.. cards];
        var destinations = SendTo(revealed, card => card.OwnerLocationController == spirit.RevealLocation ? null : spirit.RevealLocation);
        return destinations.Count == 0 ? null : new(this, source, spirit, revealed, destinations);
    }

    public ForgetPowerCardAction ForgetPowerCard(BaseController? source, PowerCardController powerCard) => new(this, source, powerCard);

    public DiscardCardsAction DiscardCards(BaseController? source, IEnumerable<CardController> cards)
    {
        List<CardController> discarded = [.. cards];
        return new(this, source, discarded, SendTo(discarded, FindDiscard));
    }

    public ResolveFearCardAction ResolveFearCard(BaseController? source, FearCardController fearCard) => new(this, source, fearCard);

    public ResolveBlightCardEffectAction ResolveBlightCardEffect(BaseController? source) => new(this, source, BlightCardController!);

    public SetTerrorLevelCardAction SetTerrorLevelCard(BaseController? source, TerrorLevelCardController terrorLevelCard) => new(this, source, terrorLevelCard);

    /// <summary>From the last slot backwards, so that no card lands on one that has yet to move.</summary>
    public AdvanceInvaderCardsAction AdvanceInvaderCards(BaseController? source)
    {
        var cards = new List<InvaderCardController>();
        var destinations = new Dictionary<CardController, LocationController>();

        for (int i = _invaderCardSlots.Count - 2; i >= 0; i--)
        {
            if (_invaderCardSlots[i].TopCard is not InvaderCardController card)
                continue;

            cards.Add(card);
            destinations.Add(card, _invaderCardSlots[i + 1]);
        }

        return new(this, source, cards, destinations);
    }

    public RemoveInvaderCardSlotAction RemoveInvaderCardSlot(BaseController? source, LocationController invaderSlotToRemove) => new(this, source, invaderSlotToRemove);

    /// <summary>For the action that removes the slot from the game.</summary>
    internal void ForgetInvaderCardSlot(LocationController slot) => _invaderCardSlots.Remove(slot);

    private static Dictionary<CardController, LocationController> SendTo(List<CardController> cards, Func<CardController, LocationController?> findDestination)
    {
        var destinations = new Dictionary<CardController, LocationController>();

        foreach (var card in cards)
            if (findDestination(card) is { } destination)
                destinations[card] = destination;

        return destinations;
    }

    private LocationController? FindDiscard(CardController card) => card switch
    {
        PowerCardController { OwnerSpiritController: { } owner } => owner.Discard,
        PowerCardController { PowerType: PowerType.Major } => MajorPowerDiscard,
        PowerCardController => MinorPowerDiscard,
        FearCardController => FearDiscard,
        _ => null,
    };
}
