/*
 * Moves pieces to their out-of-game locations, journals the loss and then generates fear for
 * fallen towns and cities. The constructor notes where each piece stands, and
 * RemovePiecesFromDestroy may shorten the list before the body starts. The body then fixes the
 * destinations, writes the entry and only after that moves the pieces. AfterAction counts the fear
 * from the list as it stands by then, and FindMatchingMidRoutineJournalEntries looks for an entry
 * with the same source and pieces.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Takes pieces off the island for good. Towns and cities that fall make fear.</summary>
public class DestroyPiecesAction : GameAction
{
    private readonly OrderedDictionary<PieceController, LandController?> _pieceFromLocations = [];
    private readonly OrderedDictionary<PieceController, LocationController> _pieceToLocations = [];

    public DestroyPiecesAction(GameController gameController, IEnumerable<BaseController?> sources, IEnumerable<PieceController> piecesToDestroy)
        : base(gameController, sources)
    {
        // Duplicates have to go first, because Add in the loop below throws when a key comes
        // twice.
        PiecesBeingDestroyed = [.. piecesToDestroy.Distinct()];

        foreach (var piece in PiecesBeingDestroyed)
            _pieceFromLocations.Add(piece, piece.OwnerLandController);
    }

    public IReadOnlyList<PieceController> PiecesBeingDestroyed { get; private set; }

    /// <summary>Where each piece stood when the action was built, those that were spared since included.</summary>
    public OrderedDictionary<PieceController, LandController?> PieceFromLocations => _pieceFromLocations;

    /// <summary>Empty until the pieces are destroyed.</summary>
    public OrderedDictionary<PieceController, LocationController> PieceToLocations => _pieceToLocations;

    /// <summary>
    /// Null when the source is something other than a damage action.
    /// </summary>
    public DealDamageAction? DamageThatCausedDestroy => SourceController as DealDamageAction;

    public override bool ShouldCallAfterAction => true;

    /// <summary>What the other invaders fear when they see the piece fall.</summary>
    public static int GetFearFor(PieceController piece) => piece.IsCity ? 2 : piece.IsTown ? 1 : 0;

    /// <summary>Spares pieces. Rules call it before the action is carried out.</summary>
    public void RemovePiecesFromDestroy(IEnumerable<PieceController> piecesToRemove) =>
        PiecesBeingDestroyed = [.. PiecesBeingDestroyed.Except(piecesToRemove)];

    public override Routine DoActionRoutine()
    {
        foreach (var piece in PiecesBeingDestroyed)
            _pieceToLocations[piece] = FindDestination(piece);

        Record();

        // Presence has a rule of its own that gives back a series of moves, while the other pieces
        // go together in one. The two rules also take different key types, hence two maps.
        var presence = new OrderedDictionary<PresenceController, LocationController>();
        var others = new OrderedDictionary<PieceController, LocationController>();

        foreach (var (piece, destination) in _pieceToLocations)
        {
            if (piece is PresenceController onePresence)
                presence.Add(onePresence, destination);
            else
                others.Add(piece, destination);
        }

        if (others.Count > 0)
            yield return Do(Rules.MovePieces(this, others));

        if (presence.Count > 0)
            foreach (var move in Rules.MovePresence(this, presence))
                yield return Do(move);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        // Spared pieces have left the list and add nothing. Two cities and a town give 2 + 2 + 1 =
        // 5.
        int fear = PiecesBeingDestroyed.Sum(GetFearFor);

        // First() finds a value here: fear above zero needs a listed piece, and each listed piece
        // was put into the map by the constructor. The land itself may be null.
        if (fear > 0)
            yield return Run(Rules.GenerateFear(this, fear, _pieceFromLocations.Values.First()));
    }

    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Rules.Journal.FindMidRoutineJournalEntries<DestroyPiecesJournalEntry>(IsEntryOfThisDestruction).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense) =>
        $"{PiecesBeingDestroyed.ToCommaList(selectPredicate: piece => piece.Title)} {(pastTense ? "were" : "are being")} destroyed.";

    public override string ToString() =>
        $"[{GetType().Name}: PiecesBeingDestroyed={PiecesBeingDestroyed.ToCommaList(selectPredicate: piece => piece.Identifier)}]";

    /// <summary>
    /// Presence with an owner goes to the out-of-game location of its spirit; ownerless presence
    /// and other pieces go to the common one.
    /// </summary>
    private LocationController FindDestination(PieceController piece) =>
        piece is PresenceController { OwnerSpiritController: { } spirit } ? spirit.OutOfGame : Rules.OutOfGame;

    /// <summary>Before anything moves: the entry tells where each piece stood.</summary>
    private void Record()
    {
        var destroyed = new List<(Piece, Location)>();

        // A piece without a location is left out of the entry. If that leaves none, nothing is
        // journaled and the journal index isn't set.
        foreach (var piece in PiecesBeingDestroyed)
            if (piece.Piece.OwnerLocation is { } location)
                destroyed.Add((piece.Piece, location));

        if (destroyed.Count > 0)
            SetJournalIndex(Rules.Journal.RecordDestroyPieceJournalEntry(SourceModel, destroyed));
    }

    /// <summary>
    /// Pieces are compared by identifier, not by object. The source has to match too, so the same
    /// pieces destroyed by something else don't count.
    /// </summary>
    private bool IsEntryOfThisDestruction(DestroyPiecesJournalEntry entry) =>
        Equals(entry.SourceModel, SourceModel)
        && entry.Destroys.Select(destroy => destroy.Piece.Identifier).AreSame(PiecesBeingDestroyed.Select(piece => piece.Identifier));
}
