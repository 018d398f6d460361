/*
 * Leads from a land of the game to its view in two steps: first to the view of its board, then to
 * the land on it. If either step fails the result is null, and calls passed along that way do
 * nothing. The search for a piece starts on the same path and widens only when the piece is not
 * found there. The prompts for moving presence are switched on, refreshed and cleared land by
 * land, always by way of the board's view.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The way from a land or a piece of the game to its view, and the prompts that move presence.
public abstract partial class IslandView
{
    /// <summary>
    /// A null land is stopped by FindBoardView, so the inner call never receives it.
    /// </summary>
    public LandView? FindLandView(LandController? land) => FindBoardView(land)?.FindLandView(land!);

    /// <summary>After an event a piece may still be seen where it no longer stands.</summary>
    public PieceView? FindPieceView(PieceController piece)
    {
        // Looks first where the game says the piece stands; a piece without a land falls through
        // to the wider search.
        if (FindLandView(piece.OwnerLandController)?.FindPieceView(piece) is { } view)
            return view;

        foreach (var board in _boardViews.Values)
            foreach (var land in board.LandViews)
                if (land.FindPieceView(piece) is { } elsewhere)
                    return elsewhere;

        // A piece that still has a land but is seen on none has no view to offer. Only one without
        // a land goes on to the last search.
        if (piece.OwnerLandController != null)
            return null;

        // It has just left the game, and is still seen.
        Log.Debug($"IslandView.FindPieceView: {piece.Identifier} has no owner");
        var views = new List<PieceView>();
        // Takes in hidden nodes and views that no land lists any more.
        Node.GetInChildren(views, inactive: true);
        return views.Find(other => other.Piece == piece);
    }

    public PieceView? AddPiece(PieceController piece, LandController land, bool updateCountLabel) =>
        FindBoardView(land)?.AddPiece(piece, land, updateCountLabel);

    /// <summary>With a restricted destination only that one.</summary>
    public IEnumerable<LandController> FindLandChoicesForMovePresence(MovePresenceActivation activation, string? restrictedDestination) =>
        restrictedDestination == null
            ? FindLandsForMovePresence(activation)
            : activation.DestinationChoices.OfType<LandController>().Where(land => land.Identifier == restrictedDestination);

    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback)
    {
        foreach (var land in FindLandChoicesForMovePresence(activation, restrictedDestination))
            FindBoardView(land)?.ActivateForMovePresence(activation, activationView, land, restrictedDestination, callback);
    }

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback)
    {
        // Kept as a list because it is gone through once here and then asked again for each land
        // of the island.
        var lands = FindLandChoicesForMovePresence(activation, restrictedDestination).ToList();

        foreach (var land in lands)
            FindBoardView(land)?.UpdateDisplayForMovePresence(activation, activationView, land, restrictedChoice, restrictedDestination, callback);

        // With a restricted destination this clears even the lands where presence could be picked
        // up, as only that destination is in the list.
        DeactivateForMovePresence(activation, lands.Contains);
    }

    public void DeactivateForMovePresence(MovePresenceActivation activation) => DeactivateForMovePresence(activation, static _ => false);

    /// <summary>Everywhere else: the choices change with every move.</summary>
    private void DeactivateForMovePresence(MovePresenceActivation activation, Func<LandController, bool> except)
    {
        // Which lands were lit before is not remembered, so all lands but the excepted ones are
        // told.
        foreach (var (board, view) in _boardViews)
            foreach (var land in board.LandControllers)
                if (!except(land))
                    view.DeactivateForMovePresence(activation, land);
    }

    /// <summary>
    /// Lands to move to, joined with lands that presence can leave. Destinations A and B with
    /// presence on B and C give A, B, C: Union names B once, and OfType drops missing owners and
    /// places that are not lands.
    /// </summary>
    private static IEnumerable<LandController> FindLandsForMovePresence(MovePresenceActivation activation) =>
        activation.DestinationChoices.OfType<LandController>()
            .Union(activation.PresenceChoices.Select(presence => presence.OwnerLandController).OfType<LandController>());

    /// <summary>
    /// Null for no land, for a land without a board and for a board that has no view.
    /// </summary>
    private IslandBoardView? FindBoardView(LandController? land) =>
        land?.OwnerBoard is { } board ? _boardViews.GetValueOrDefault(board) : null;
}
