/*
 * Shows a group of moves as a series, with music around it if at least one piece is Zezir.
 * WillPerform starts that music before the rules act. DidPerform waits for one animation before it
 * begins the next, collects the lands that were touched and refreshes them at the end, then resets
 * the music.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces travel from land to land, one after another.</summary>
public class MovePiecesActionView : GameActionView<MovePiecesAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(MovePiecesAction action)
    {
        if (!action.PiecesBeingMoved.Any(static piece => piece.IsZezir))
            yield break;

        GameViewController.MusicSwitchPoints?.StartBedZezir(action);
        yield return null;
    }

    protected override Routine DidPerform(MovePiecesAction action)
    {
        // A set, so that a shared land is refreshed once: moves from A to B and from B to C give
        // three refreshes, not four.
        var locations = new HashSet<LocationController>();

        foreach (var (piece, origin, destination) in action.PieceMovements)
        {
            // Tokens have no body on the island.
            if (!PieceViewFactory.HasView(piece))
                continue;

            locations.Add(destination);

            if (origin != null)
                locations.Add(origin);

            yield return Start(AnimateMovingPiece(action, piece, origin, destination));
        }

        foreach (var location in locations)
            UpdateLandViewIfNecessary(location);

        GameViewController.MusicSwitchPoints?.ResetBedZezir();
    }
}
