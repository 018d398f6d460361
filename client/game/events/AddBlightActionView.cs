/*
 * Shows blight that has just been added to a land. The counter in the HUD is brought up to date
 * first, then a cascade is marked from its source, and the new pieces break out one after another.
 * If the land has no view, only the counter and the final check remain.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Blight breaks out of the ground of a land.</summary>
public class AddBlightActionView : GameActionView<AddBlightAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(AddBlightAction action)
    {
        HUDView.UpdateBlight(GameViewController.GameController!.BlightCardController!);

        if (IslandView.FindLandView(action.LandDestination) is { } land)
        {
            if (action is { IsFromCascade: true, SourceAddBlightAction.LandDestination: { } source } && IslandView.FindLandView(source) is { } from)
                Marks.MarkSpreading(from, land);

            // The newest first.
            foreach (var blight in action.LandDestination.AllBlightPieceControllers.Reverse().Take(action.AmountOfBlightActuallyAdded).ToList())
                if (land.AddPiece(blight, updateCountLabel: false) is { } view)
                    yield return Start(BreakOut(view));
        }

        DIZivuvaDedere.CheckAddBlightAction(action);
    }

    /// <summary>
    /// The caller waits for each piece, so three pieces take three times the duration.
    /// </summary>
    private Routine BreakOut(PieceView view)
    {
        const float depth = 0.5f;
        float seconds = GameConstants.PieceEmergeDuration;
        EffectsHelper.PlayEffect(GameConstants.EffectBlightAdd);
        Marks.MarkOutbreak(view);

        // A view with an image appears in place, another rises from half a unit below.
        if (view.Image != null)
            PieceMotion.Appear(view, seconds);
        else
            PieceMotion.Come(view, -depth, seconds);

        // AddPiece left the count label alone, so it changes only when the piece is out.
        yield return Wait.Seconds(seconds);
        view.UpdateCountLabel();
        Marks.MarkArrival(view);
    }
}
