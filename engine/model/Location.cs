/*
 * Keeps pieces and cards in two separate lists and each item's OwnerLocation in step with them.
 * The Add methods take an item out of its former location, insert it here and then set its owner;
 * the Remove methods clear the owner, but only if the item was here. Items must therefore come and
 * go through these methods, while reordering touches the card list alone. The end of that list is
 * the top of the stack, and inserting and counting depend on it.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// A place that holds pieces and a stack of cards. Whatever is added leaves the location it was in, so nothing is ever in two places.
/// </summary>
public class Location : BaseModel
{
    private readonly List<Piece> _pieces = [];

    /// <summary>From bottom to top.</summary>
    private readonly List<Card> _cards = [];
    private readonly string? _title;

    public Location(BaseModel? owner, LocationType type, string? identifier, string? title = null)
    {
        Owner = owner;
        LocationType = type;
        Identifier = identifier;
        _title = title;
    }

    public BaseModel? Owner { get; private set; }
    public LocationType LocationType { get; private set; }
    public int ShuffleCount { get; private set; }

    /// <summary>
    /// Without a title of its own, a location of type Blight whose owner is called "X" is "X's
    /// Blight".
    /// </summary>
    public override string? Title => _title ?? $"{Owner?.Title}'s {LocationType}";

    public Location? OwnerLocation => Owner as Location;

    /// <summary>
    /// A live view, not a snapshot. The filters below read the same list whenever they are
    /// enumerated, so copy the result before a loop adds or removes pieces here, or the enumeration
    /// throws.
    /// </summary>
    public IReadOnlyList<Piece> Pieces => _pieces;
    public int NumberOfPieces => _pieces.Count;
    public IEnumerable<IslandPiece> IslandPieces => _pieces.OfType<IslandPiece>();
    public IEnumerable<IslandPiece> Explorers => IslandPieces.Where(p => p.IsExplorer);
    public IEnumerable<IslandPiece> Towns => IslandPieces.Where(p => p.IsTown);
    public IEnumerable<IslandPiece> Cities => IslandPieces.Where(p => p.IsCity);
    public IEnumerable<IslandPiece> Zezir => IslandPieces.Where(p => p.IsZezir);
    public int NumberOfInvaders => IslandPieces.Count(p => p.IsInvader);
    public IEnumerable<Presence> Presence => _pieces.OfType<Presence>();
    public IEnumerable<Token> Tokens => _pieces.OfType<Token>();
    public IEnumerable<Token> Beasts => Tokens.Where(t => t.IsBeast);
    public IEnumerable<Token> Wilds => Tokens.Where(t => t.IsWild);
    public IEnumerable<Token> Diseases => Tokens.Where(t => t.IsDisease);
    public IEnumerable<Token> Strifes => Tokens.Where(t => t.IsStrife);
    public IEnumerable<Token> ScenarioTokens => Tokens.Where(t => t.IsScenarioToken);
    public int NumberOfStrifes => Strifes.Count();
    public IEnumerable<Piece> Blight => _pieces.Where(p => p.IsBlight);

    /// <summary>From bottom to top.</summary>
    public IReadOnlyList<Card> Cards => _cards;
    public int NumberOfCards => _cards.Count;
    public IEnumerable<FearCard> FearCards => _cards.OfType<FearCard>();
    public IEnumerable<TerrorLevelCard> TerrorLevelCards => _cards.OfType<TerrorLevelCard>();
    public IEnumerable<InvaderCard> InvaderCards => _cards.OfType<InvaderCard>();
    /// <summary>
    /// The last card in the list; null for an empty stack.
    /// </summary>
    public Card? TopCard => _cards.LastOrDefault();
    public Card? BottomCard => _cards.FirstOrDefault();

    public void SetOwner(BaseModel? owner) => Owner = owner;

    public IEnumerable<Piece> FindPieces(Func<Piece, bool> pieceCriteria) => _pieces.Where(pieceCriteria);

    public IEnumerable<Card> FindCards(Func<Card, bool> cardCriteria) => _cards.Where(cardCriteria);

    public void AddPiece(Piece? piece)
    {
        if (piece == null)
        {
            Log.Error($"AddPiece() was called with a null Piece to add to {Title}.");
            return;
        }

        // A piece that is already here keeps its position in the list.
        if (_pieces.Contains(piece))
            return;

        // The old location must let go first: its RemovePiece sets the owner to null, which would
        // wipe out the new owner if that were set earlier.
        piece.OwnerLocation?.RemovePiece(piece);
        _pieces.Add(piece);
        piece.SetOwnerLocation(this);
    }

    /// <summary>The pieces may be those of another location, which lose them one by one.</summary>
    public void AddPieces(IEnumerable<Piece> pieces)
    {
        // The copy is needed because AddPiece shortens the source's list, which may be the very
        // one being enumerated.
        foreach (var piece in pieces.ToList())
            AddPiece(piece);
    }

    /// <summary>
    /// A piece that lies elsewhere keeps its owner, since nothing was removed here.
    /// </summary>
    public void RemovePiece(Piece piece)
    {
        if (_pieces.Remove(piece))
            piece.SetOwnerLocation(null);
    }

    public void RemovePieces(IEnumerable<Piece> pieces)
    {
        foreach (var piece in pieces.ToList())
            RemovePiece(piece);
    }

    /// <summary>On top, unless told otherwise. The index counts from the bottom.</summary>
    public void AddCard(Card? card, bool toBottom = false, int? toIndex = null)
    {
        if (card == null)
        {
            Log.Error($"AddCard was called with a null Card to add to {Title}.");
            return;
        }

        if (toIndex.HasValue && toBottom)
            Log.Warning("Location.AddCard() called with both \"toBottom\" set to true, and a \"toIndex\" value provided. \"toIndex\" takes priority.");

        // Unlike a piece, a card that is already here is taken out and put in again, so AddCard
        // can also move it within the stack.
        card.OwnerLocation?.RemoveCard(card);

        // A card that comes from this very stack has just made it shorter.
        int index = toIndex ?? (toBottom ? 0 : _cards.Count);
        // An index out of range is pulled to the nearest end: in a stack of 3, index 10 becomes 3
        // (the top) and -2 becomes 0 (the bottom).
        _cards.Insert(Math.Clamp(index, 0, _cards.Count), card);
        card.SetOwnerLocation(this);
    }

    /// <summary>Read from the end they are put on (or from the index upward), the cards lie in the given order.</summary>
    public void AddCards(IEnumerable<Card> cards, bool toBottom = false, int? toIndex = null)
    {
        // Each card lands in front of the one before, hence the reversal. A, B, C are added as C,
        // B, A, which leaves A on top, at the very bottom, or at the given index with B and C
        // above it.
        foreach (var card in cards.Reverse().ToList())
            AddCard(card, toBottom, toIndex);
    }

    public void RemoveCard(Card card)
    {
        if (_cards.Remove(card))
            card.SetOwnerLocation(null);
    }

    /// <summary>
    /// Moves the card within the list directly, because RemoveCard would clear its owner. A card
    /// that isn't here is not added.
    /// </summary>
    public void SetTopCard(Card card)
    {
        if (_cards.Remove(card))
            _cards.Add(card);
        else
            Log.Warning($"SetTopCard() called for Location {Title}, but Card was not found at location: {card.Title}");
    }

    public void SetBottomCard(Card card)
    {
        if (_cards.Remove(card))
            _cards.Insert(0, card);
        else
            Log.Warning($"SetBottomCard() called for Location {Title}, but Card was not found at location: {card.Title}");
    }

    /// <summary>
    /// Reverses the order in place; IsFlipped of the cards stays as it was.
    /// </summary>
    public void FlipCardStack() => _cards.Reverse();

    /// <summary>
    /// The draws come from the generator passed in, so the order depends on its state. The count
    /// rises even for an empty stack.
    /// </summary>
    public void ShuffleCards(GameRandom randomizer)
    {
        ShuffleCount++;
        _cards.Shuffle(randomizer);
    }

    /// <summary>0 for the top card, -1 for a card that isn't here.</summary>
    public int GetCountFromTopOfLocation(Card card)
    {
        int index = _cards.IndexOf(card);
        // In a stack of 3 the top card has index 2 and gives 3 - 2 - 1 = 0; the bottom card gives
        // 2.
        return index < 0 ? -1 : _cards.Count - index - 1;
    }
}
