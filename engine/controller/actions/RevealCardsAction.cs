/*
 * Moves cards from one common location to their reveal destinations and records who saw them and
 * from where. The starting location is found when the action is built, since after the move the
 * cards no longer tell it. It also decides whether the game is saved first and helps to find the
 * matching journal entry.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Cards of one pile are laid open for a spirit.</summary>
public class RevealCardsAction(
    GameController gameController,
    BaseController? source,
    SpiritController spirit,
    IReadOnlyList<CardController> cards,
    IReadOnlyDictionary<CardController, LocationController> revealDestinations)
    : MoveCardsAction(gameController, source, cards, revealDestinations)
{
    public SpiritController SpiritRevealingCards { get; } = spirit;
    /// <summary>
    /// Null when there are no cards or none of them has a location. The action can still move them,
    /// but writes no journal entry.
    /// </summary>
    public LocationController? LocationBeforeBeingRevealed { get; } = FindCommonLocation(cards);

    public IEnumerable<CardController> CardsBeingRevealed => CardsBeingMoved;
    public bool IsFromGainPowerCardAction => SourceGameAction is GainPowerCardAction;
    /// <summary>
    /// When the cards are shown for gaining a power card, the spirit gaining it takes precedence
    /// over the one the base class finds.
    /// </summary>
    public override SpiritController? SourceSpiritController => SourceGainPowerCardAction?.SpiritGainingPowerCard ?? base.SourceSpiritController;

    public override void DoAction()
    {
        base.DoAction();

        if (LocationBeforeBeingRevealed != null)
            SetJournalIndex(Journal.RecordRevealCardsJournalEntry(
                CardsBeingRevealed.Select(card => card.Card), LocationBeforeBeingRevealed.Location, SpiritRevealingCards.Spirit, IsFromGainPowerCardAction));
    }

    /// <summary>What has been seen can't be taken back.</summary>
    public override bool ShouldClearSavesBeforeAction() => ShouldSaveBeforeAction();

    /// <summary>
    /// Only a deck hides what is about to be seen, so cards from other places need no save. The
    /// clearing of older saves follows the same answer.
    /// </summary>
    public override bool ShouldSaveBeforeAction() => LocationBeforeBeingRevealed is { IsDeck: true };

    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Journal.FindMidRoutineJournalEntries<RevealCardsJournalEntry>(IsSameReveal).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritRevealingCards.Title} reveals {CardsBeingRevealed.ToCommaList(useWordAnd: true, selectPredicate: card => card.Title)} "
        + $"from {LocationBeforeBeingRevealed?.Title}.";

    private static LocationController? FindCommonLocation(IReadOnlyList<CardController> cards)
    {
        // Null counts as a location here: one card in a deck and one without a location make two
        // entries, and the constructor throws. Three cards from the same deck make one.
        var locations = cards.Select(card => card.OwnerLocationController).Distinct().ToList();
        return locations.Count <= 1
            ? locations.FirstOrDefault()
            : throw new ArgumentException("No support for cards coming from multiple locations yet.", nameof(cards));
    }

    /// <summary>
    /// Compares the circumstances, not the cards: the reason, the spirit and the location must all
    /// agree.
    /// </summary>
    private bool IsSameReveal(RevealCardsJournalEntry entry) =>
        entry.FromGainCard == IsFromGainPowerCardAction
        && entry.SpiritRevealingCards == SpiritRevealingCards.Spirit
        && entry.LocationRevealedFrom == LocationBeforeBeingRevealed?.Location;
}
