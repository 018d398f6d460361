/*
 * Lets removed pieces sink out of sight one after another, then takes their views off the land.
 * Pieces without a view, or for which HasMoveShown is true, are skipped without a wait.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces leave the island alive.</summary>
public class RemoveIslandPiecesActionView : GameActionView<RemoveIslandPiecesAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(RemoveIslandPiecesAction action)
    {
        foreach (var piece in action.IslandPiecesBeingRemoved)
        {
            if (HasMoveShown(action, piece) || IslandView.FindPieceView(piece) is not { } view)
                continue;

            Marks.MarkRemoval(view);
            view.Node.MoveBy(new(0, 0, -0.5f), GameConstants.PieceRemovalDuration);
            // MoveBy doesn't hold up the routine, so this equal wait keeps the view until it has
            // sunk; three pieces take three times the duration.
            yield return Wait.Seconds(GameConstants.PieceRemovalDuration);
            view.FindLandView()?.TakeAwayPieceView(view);
        }

        yield return null;
    }
}
