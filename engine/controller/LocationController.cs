using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A place with pieces or cards, as rules see it: controllers instead of models, told apart by kind and by whether they are in play.</summary>
public partial class LocationController(GameController? gameController, Location location) : BaseController(gameController)
{
    private static readonly string[] TerrainsLeftOutOfShortTitles =
        [nameof(LandType.Jungle), nameof(LandType.Mountain), nameof(LandType.Sands), nameof(LandType.Wetland)];

    public Location Location { get; } = location;
    public override BaseModel? BaseModel => Location;

    public virtual bool IsLand => this is LandController;
    public LocationType LocationType => Location.LocationType;
    public int ShuffleCount => Location.ShuffleCount;

    public bool IsHand => LocationType == LocationType.Hand;
    public bool IsPlayArea => LocationType == LocationType.PlayArea;
    public bool IsPresenceTrackNode => LocationType == LocationType.PresenceTrackNode;
    public bool IsTokenLocation => LocationType == LocationType.Token;
    public bool IsProgressionDeck => LocationType == LocationType.ProgressionDeck;
    public bool IsMajorPowerDeck => LocationType == LocationType.MajorPowerDeck;
    public bool IsMinorPowerDeck => LocationType == LocationType.MinorPowerDeck;
    public bool IsMajorPowerDiscard => LocationType == LocationType.MajorPowerDiscard;
    public bool IsMinorPowerDiscard => LocationType == LocationType.MinorPowerDiscard;
    public bool IsDeck => LocationType is LocationType.Deck or LocationType.ProgressionDeck or LocationType.MajorPowerDeck or LocationType.MinorPowerDeck;
    public bool IsDiscard => LocationType is LocationType.Discard or LocationType.MajorPowerDiscard or LocationType.MinorPowerDiscard;

    /// <summary>What a special rule of a spirit has put aside is out of the game, too.</summary>
    public bool IsOutOfGame => LocationType is LocationType.OutOfGame or LocationType.SpecialRule;

    /// <summary>The card, piece or spirit that the place belongs to; none for the places of the game.</summary>
    public BaseController? Owner => Location.Owner switch
    {
        Card card => FindCardController(card),
        Piece piece => FindPieceController(piece),
        Spirit spirit => FindSpiritController(spirit),
        _ => null,
    };

    public bool IsLandInPlay => this is LandController land && GameController?.IsLandInPlay(this, land) == true;

    /// <summary>Board and number for a land, like "A3".</summary>
    public string? ShortTitle => IsLand
        ? TerrainsLeftOutOfShortTitles.Aggregate(Identifier, (title, terrain) => title?.Replace(terrain, ""))
        : Title;

    public IEnumerable<CardController> CardControllers => Location.Cards.Select(FindCardController).OfType<CardController>();
    public int NumberOfCards => Location.NumberOfCards;
    public CardController? TopCard => FindCardController(Location.TopCard);
    public CardController? BottomCard => FindCardController(Location.BottomCard);
    public IEnumerable<TerrorLevelCardController> TerrorLevelCardControllers => CardControllers.OfType<TerrorLevelCardController>();
    public IEnumerable<FearCardController> FearCardControllers => CardControllers.OfType<FearCardController>();
    public IEnumerable<InvaderCardController> InvaderCardControllers => CardControllers.OfType<InvaderCardController>();
    public IEnumerable<PowerCardController> PowerCardControllers => CardControllers.OfType<PowerCardController>();

    public LandController? ToLand() => this as LandController;

    public PresenceTrackNodeController? ToPresenceTrackNode() => this as PresenceTrackNodeController;

    /// <summary>The top card first.</summary>
    public IReadOnlyList<CardController> GetTopCards(int number) => [.. CardControllers.Reverse().Take(number)];

    /// <summary>0 for the top card, -1 for a card that isn't here.</summary>
    public int GetCountFromTopOfLocation(CardController card) => Location.GetCountFromTopOfLocation(card.Card);

    public void DebugSetTopCard(CardController card) => Location.SetTopCard(card.Card);

    /// <summary>The first of the cards ends on top.</summary>
    public void DebugSetTopCards(IEnumerable<CardController> cards)
    {
        foreach (var card in cards.Reverse().ToList())
            DebugSetTopCard(card);
    }
}
