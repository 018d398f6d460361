/*
 * Shows blight leaving a land after the rules have removed it. DidPerform updates the blight count
 * on the HUD first, then lets Remove animate the pieces one by one if the land has a view. The
 * check at the end runs in either case.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Blight leaves a land.</summary>
public class RemoveBlightActionView : GameActionView<RemoveBlightAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(RemoveBlightAction action)
    {
        HUDView.UpdateBlight(GameViewController.GameController!.BlightCardController!);

        if (IslandView.FindLandView(action.LandRemovingBlight) is { } land)
            yield return Start(Remove(action.PiecesBeingMoved, land));
        else
            Log.Warning("RemoveBlightActionView could not find land view: " + action.LandRemovingBlight.Identifier);

        DIZivuvaDedere.CheckRemoveBlightAction(action);
    }

    private Routine Remove(IEnumerable<PieceController> blight, LandView land)
    {
        // Works on a copy, because the loop pauses for animations and a change to the source
        // meanwhile would break the enumeration.
        foreach (var piece in blight.ToList())
        {
            if (land.FindPieceView(piece) is not { } view)
            {
                Log.Warning("RemoveBlightActionView could not find piece view: " + piece.Identifier);
                continue;
            }

            Log.Debug("Slot: " + view.FindPlacementSlot());
            Marks.MarkRemoval(view);
            yield return Start(view.AnimateRemoval());
            // Only after the animation, which still needs the view on its land.
            land.TakeAwayPieceView(view);
        }
    }
}
