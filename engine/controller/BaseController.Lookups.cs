/*
 * Gives rule objects short calls for reaching spirits, lands, pieces, cards and powers through
 * their game controller. Most calls forward to GameController and, when there is none, fall back
 * to null, false, zero or an empty collection, so a rule object built outside a game can still be
 * questioned. Lookups by model wrap a known object, while lookups by criteria search the game.
 * Those that take several models either pass on a list that may hold nulls or filter the nulls
 * out, so the element type of the result matters to the caller.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Short forms of what the game controller knows, so that rules needn't name it.
public abstract partial class BaseController
{
    /// <summary>
    /// Without a game this is an empty sequence, so a loop over it needs no null check.
    /// </summary>
    public IEnumerable<SpiritController> SpiritControllers => GameController?.SpiritControllers ?? [];
    public BlightCardController? BlightCardController => GameController?.BlightCardController;
    /// <summary>
    /// Zero outside a game, so guard any division by it.
    /// </summary>
    public int NumberOfSpirits => GameController?.NumberOfSpirits ?? 0;
    /// <summary>
    /// This goes through Rules, which doesn't check for a game. Reading it without one throws
    /// instead of giving null.
    /// </summary>
    public Journal Journal => Rules.Journal;

    /// <summary>
    /// Comparing with true folds a missing game into no. The other yes-or-no lookups here do the
    /// same, so false can also mean that there is no game.
    /// </summary>
    public bool IsPracticeModeInUse(PracticeModeType mode) => GameController?.PracticeModeTypes.Contains(mode) == true;

    public bool IsCurrentState(StateType stateType) => GameController?.IsCurrentState(stateType) == true;

    public bool HasActivations(BaseController source) => GameController?.HasActivations(source) == true;

    /// <summary>
    /// Without a game nothing is found. Pending activations are requested only when the caller sets
    /// the flag; IsActivated has no such flag.
    /// </summary>
    public IEnumerable<T> FindActivations<T>(Func<T, bool>? criteria = null, bool includePendingActivations = false)
        where T : Activation => GameController?.FindActivations(criteria, includePendingActivations) ?? [];

    public bool IsActivated<T>(Func<T, bool>? criteria = null)
        where T : Activation => GameController?.IsActivated(criteria) == true;

    public CardController? FindCardController(Card? card) => GameController?.FindCardController(card);

    public CardController? FindCardController(Func<CardController, bool> criteria) => GameController?.FindCardController(criteria);

    /// <summary>
    /// The elements may be null, unlike those of the overload that takes criteria. Filter them
    /// before use.
    /// </summary>
    public IEnumerable<CardController?> FindCardControllers(IEnumerable<Card> cards) => GameController?.FindCardControllers(cards) ?? [];

    public IEnumerable<CardController> FindCardControllers(Func<CardController, bool> criteria) => GameController?.FindCardControllers(criteria) ?? [];

    public StateController? FindStateController(StateType stateType) => GameController?.FindStateController(stateType);

    public StateController? FindStateController(Func<StateController, bool> criteria) => GameController?.FindStateController(criteria);

    public StateController? FindStateController(State? state) => GameController?.FindStateController(state);

    public LandController? FindLandController(Land? land) => GameController?.FindLandController(land);

    /// <summary>
    /// Passes this controller along as the one asking, which the lookup by model doesn't. The same
    /// criteria are therefore asked in the name of whichever rule object makes the call.
    /// </summary>
    public LandController? FindLandController(Func<LandController, bool> landCriteria) => GameController?.FindLandController(this, landCriteria);

    public IEnumerable<LandController?> FindLandControllers(IEnumerable<Land> lands) => GameController?.FindLandControllers(lands) ?? [];

    /// <summary>Lands in play.</summary>
    public IEnumerable<LandController> FindLandControllers(Func<LandController, bool>? landCriteria = null) =>
        GameController?.FindLandControllers(this, landCriteria) ?? [];

    /// <summary>Lands in play, in the order of the island.</summary>
    public IEnumerable<LandController> FindLandControllers(IEnumerable<string> identifiers) =>
        FindLandControllers(land => identifiers.Contains(land.Identifier));

    /// <summary>
    /// Null is a possible answer even inside a game, so check it before using the land.
    /// </summary>
    public LandController? FindHighestNumberedLandOnBoard(LandType landType, IslandBoardController islandBoard) =>
        GameController?.FindHighestNumberedLandOnBoard(this, landType, islandBoard);

    public IslandBoardController? FindIslandBoardController(IslandBoard? board) => GameController?.FindIslandBoardController(board);

    public SpiritController? FindSpiritController(Spirit? spirit) => GameController?.FindSpiritController(spirit);

    public SpiritController? FindSpiritController(string spiritIdentifier) => GameController?.FindSpiritController(spiritIdentifier);

    public IEnumerable<SpiritController> FindSpiritControllers(Func<SpiritController, bool> spiritCriteria) =>
        GameController?.FindSpiritControllers(spiritCriteria) ?? [];

    public PieceController? FindPieceController(Piece? piece) => GameController?.FindPieceController(piece);

    /// <summary>In play or not.</summary>
    public PieceController? FindPieceController(string identifier) => GameController?.FindPieceController(identifier);

    /// <summary>In play.</summary>
    public PieceController? FindPieceController(Func<PieceController, bool> pieceCriteria) => GameController?.FindPieceControllerInPlay(pieceCriteria);

    /// <summary>In play.</summary>
    public List<PieceController> FindPieceControllers(Func<PieceController, bool> pieceCriteria) =>
        GameController?.FindPieceControllersInPlay(pieceCriteria) ?? [];

    /// <summary>
    /// Looks up each piece in turn and drops those without a controller, keeping order and
    /// duplicates: pieces A, unknown, A give two entries for A. Pieces out of play stay in unless
    /// inPlayOnly is set, whereas the overload with criteria searches only pieces in play.
    /// </summary>
    public List<PieceController> FindPieceControllers(IEnumerable<Piece> pieces, bool inPlayOnly = false) =>
        [.. pieces.Select(FindPieceController).OfType<PieceController>().Where(piece => !inPlayOnly || piece.IsInPlay)];

    public IslandPieceController? FindIslandPieceController(string identifier) => GameController?.FindIslandPieceController(identifier);

    public IslandPieceController? FindIslandPieceController(IslandPiece? piece) => GameController?.FindIslandPieceController(piece);

    /// <summary>
    /// A plain cast that doesn't consult the game, so it works outside one too. A land as target
    /// gives null.
    /// </summary>
    public IslandPieceController? FindIslandPieceController(DamageTargetController damageTarget) => damageTarget as IslandPieceController;

    /// <summary>In play.</summary>
    public List<IslandPieceController> FindIslandPieceControllers(Func<IslandPieceController, bool> pieceCriteria) =>
        GameController?.FindIslandPieceControllers(pieceCriteria) ?? [];

    /// <summary>
    /// Makes no check for being in play, unlike the overload with criteria. The result can be
    /// shorter than the input, so don't pair the two by index.
    /// </summary>
    public List<IslandPieceController> FindIslandPieceControllers(IEnumerable<IslandPiece> pieces) =>
        [.. pieces.Select(FindIslandPieceController).OfType<IslandPieceController>()];

    /// <summary>
    /// Goes through the general piece lookup and keeps only presence controllers; anything not
    /// found, or found as another kind, drops out silently.
    /// </summary>
    public List<PresenceController> FindPresenceControllers(IEnumerable<Presence> presence) =>
        [.. presence.Select(FindPieceController).OfType<PresenceController>()];

    public PresenceTrackNodeController? FindPresenceTrackNodeController(PresenceTrackNode node) => GameController?.FindPresenceTrackNodeController(node);

    public LocationController? FindLocationController(Location? location) => GameController?.FindLocationController(location);

    public LocationController? FindLocationController(string identifier) => GameController?.FindLocationController(identifier);

    public LocationController? FindLocationController(Func<LocationController, bool> criteria) => GameController?.FindLocationController(criteria);

    public PowerTargetController? FindPowerTargetController(PowerTarget? target) => GameController?.FindPowerTargetController(target);

    /// <summary>
    /// Entries may be null although the list itself never is. FindPieceControllers filters such
    /// gaps out; this one leaves them to the caller.
    /// </summary>
    public List<PowerController?> FindPowerControllers(IEnumerable<Power> powers) => GameController?.FindPowerControllers(powers) ?? [];

    public PowerController? FindPowerController(Power? power) => GameController?.FindPowerController(power);
}
