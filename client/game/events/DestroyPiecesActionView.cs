/*
 * Goes through the destroyed pieces in order and waits for each animation before the next begins,
 * leaving out those for which HasMoveShown is true.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces are destroyed one after another.</summary>
public class DestroyPiecesActionView : GameActionView<DestroyPiecesAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(DestroyPiecesAction action)
    {
        foreach (var piece in action.PiecesBeingDestroyed)
        {
            if (HasMoveShown(action, piece))
                continue;

            // A piece without a view only leaves a warning, and the rest still get their turn.
            if (IslandView.FindPieceView(piece) is { } view)
                yield return Start(Destroy(view));
            else
                Log.Warning("DestroyPiecesActionView could not find piece view for " + piece.Identifier);
        }

        DIZivuvaDedere.CheckDestroyPiecesAction(action);
    }

    private Routine Destroy(PieceView view)
    {
        if (view.Piece.IsPresence)
            EffectsHelper.PlayEffect(GameConstants.EffectPresenceDestroy);

        Marks.MarkLoss(view);
        // The view must stay on its land until the animation has ended.
        yield return Start(view.AnimateDestruction());
        TakeOffLand(view);
    }
}
