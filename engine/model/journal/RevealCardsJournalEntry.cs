/*
 * Records which cards were shown, from where and to whom. The cards are fixed when the entry is
 * made, and readers get them as a read-only list.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Cards were revealed to a spirit.</summary>
public sealed class RevealCardsJournalEntry(Game game, IEnumerable<Card> revealedCards, Location locationRevealedFrom, Spirit? spiritRevealingCards, bool fromGainCard)
    : JournalEntry(game)
{
    /// <summary>
    /// Copied at once: a query over a location could give other cards once these have moved on.
    /// </summary>
    private readonly List<Card> _revealedCards = revealedCards.ToList();

    public readonly Location LocationRevealedFrom = locationRevealedFrom;
    public readonly Spirit? SpiritRevealingCards = spiritRevealingCards;

    /// <summary>The spirit gains one of the cards.</summary>
    public readonly bool FromGainCard = fromGainCard;

    public IReadOnlyList<Card> RevealedCards => _revealedCards;

    public override string ToString() =>
        $"[{nameof(RevealCardsJournalEntry)}: LocationRevealedFrom={LocationRevealedFrom.Identifier}, "
        + $"SpiritRevealingCards={SpiritRevealingCards?.Identifier}, FromGainCard={FromGainCard}]";
}
