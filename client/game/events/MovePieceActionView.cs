/*
 * Shows one piece on its way between lands and frames it with music. WillPerform starts the Zezir
 * music for such a piece alone, before the rules move it. DidPerform animates the move, refreshes
 * the lands at both ends and then resets the music.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece travels from land to land.</summary>
public class MovePieceActionView : GameActionView<MovePieceAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(MovePieceAction action)
    {
        if (!action.PieceBeingMoved.IsZezir)
            yield break;

        GameViewController.MusicSwitchPoints?.StartBedZezir(action);
        yield return null;
    }

    protected override Routine DidPerform(MovePieceAction action)
    {
        if (action.ToLocationController is { } destination && PieceViewFactory.HasView(action.PieceBeingMoved))
        {
            yield return Start(AnimateMovingPiece(action, action.PieceBeingMoved, action.FromLocationController, destination));

            if (action.FromLocationController is { } origin)
                UpdateLandViewIfNecessary(origin);

            // Refreshed only after the animation has ended, so the land isn't rearranged while the
            // piece is still travelling.
            UpdateLandViewIfNecessary(destination);
        }

        GameViewController.MusicSwitchPoints?.ResetBedZezir();
    }
}
