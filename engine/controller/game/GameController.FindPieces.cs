/*
 * Looks pieces up by name, model or criteria. The criteria searches all end in FindInPlay, which
 * filters by type and by being in play before it asks the caller's question, while lookups by
 * identifier or model go straight to the controllers and also find pieces out of play. Methods
 * that return a list take a snapshot; those that return a sequence filter again on each walk, so
 * their result can change with the game.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Finding pieces: only those in play, except where one is asked for by its name or its model.
public partial class GameController
{
    public PieceController? FindPieceController(string identifier) => PieceControllers.FirstOrDefault(piece => piece.Identifier == identifier);

    /// <summary>
    /// None also when the identifier belongs to a piece that is not a presence.
    /// </summary>
    public PresenceController? FindPresenceController(string identifier) => FindPieceController(identifier) as PresenceController;

    /// <summary>Also takes a kind and the short name of a land: "TownB3" is a town in land 3 of board B.</summary>
    public IslandPieceController? FindIslandPieceController(string identifier)
    {
        // A full identifier wins over the short form.
        if (IslandPieceControllers.FirstOrDefault(piece => piece.Identifier == identifier) is { } named)
            return named;

        // "TownB3" splits into "Town" and "B3". The ending is tested first, since cutting off two
        // characters would throw on a shorter text. TryParse also accepts numbers, so the
        // comparison with ToString turns away a number that stands for a named kind.
        if (!EndsWithShortNameOfLand(identifier) || !Enum.TryParse<IslandPieceType>(identifier[..^2], out var type) || type.ToString() != identifier[..^2])
            return null;

        // With several towns in the land, the first one is taken.
        return FindLandController(identifier[^2..], includeOutOfPlay: false)?.IslandPieceControllersInPlay.FirstOrDefault(piece => piece.IslandPieceType == type);
    }

    public IEnumerable<PieceController> GetAllPieceControllersInPlay(Func<PieceController, bool>? pieceCriteria = null) => FindInPlay(pieceCriteria);

    public PieceController? FindPieceControllerInPlay(Func<PieceController, bool>? pieceCriteria) => FindInPlay(pieceCriteria).FirstOrDefault();

    public List<PieceController> FindPieceControllersInPlay(Func<PieceController, bool>? pieceCriteria) => [.. FindInPlay(pieceCriteria)];

    /// <summary>
    /// The result follows the order of the pieces, not of the identifiers, and an unknown
    /// identifier leaves no gap. The identifiers are searched anew for each piece, so pass a
    /// collection that can be walked repeatedly.
    /// </summary>
    public IEnumerable<PieceController> FindPieceControllersInPlay(IEnumerable<string> pieceIdentifiers) =>
        FindInPlay<PieceController>(piece => pieceIdentifiers.Contains(piece.Identifier));

    public IEnumerable<IslandPieceController> GetAllIslandPieceControllersInPlay(Func<IslandPieceController, bool>? islandPieceCriteria = null) =>
        FindInPlay(islandPieceCriteria);

    public IslandPieceController? FindIslandPieceControllerInPlay(Func<IslandPieceController, bool>? pieceCriteria) => FindInPlay(pieceCriteria).FirstOrDefault();

    public List<IslandPieceController> FindIslandPieceControllers(Func<IslandPieceController, bool>? pieceCriteria) => [.. FindInPlay(pieceCriteria)];

    public List<IslandPieceController> FindIslandPieceControllers(IEnumerable<string> pieceIdentifiers) =>
        [.. FindInPlay<IslandPieceController>(piece => pieceIdentifiers.Contains(piece.Identifier))];

    public IEnumerable<PresenceController> FindPresenceControllers(Func<PresenceController, bool>? criteria) => FindInPlay(criteria);

    public PresenceController? FindPresenceController(SpiritController spirit, int presenceNumber) =>
        FindInPlay<PresenceController>(presence => presence.OwnerSpiritController == spirit && presence.InstanceIdentifier == presenceNumber).FirstOrDefault();

    /// <summary>
    /// Gives one result per model in the same order, with null where there is no controller, and
    /// does not test whether the piece is in play.
    /// </summary>
    public IEnumerable<PieceController?> FindPieceControllers(IEnumerable<Piece> pieces) => pieces.Select(FindPieceController);

    public IEnumerable<IslandPieceController?> FindIslandPieceControllers(IEnumerable<IslandPiece> islandPieces) => islandPieces.Select(FindIslandPieceController);

    public List<PresenceController?> FindPresenceControllers(IEnumerable<Presence> presences) =>
        [.. presences.Select(presence => FindPieceController(presence) as PresenceController)];

    /// <summary>The criteria never see a piece that is out of play: they may ask for its land.</summary>
    private IEnumerable<T> FindInPlay<T>(Func<T, bool>? criteria)
        where T : PieceController =>
        PieceControllers.OfType<T>().Where(piece => piece.IsInPlay && (criteria?.Invoke(piece) ?? true));
}
