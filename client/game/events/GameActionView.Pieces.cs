using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Pieces that come, travel and leave, for all events in which they do.
public abstract partial class GameActionView
{
    protected EventMarks Marks => GameViewController.Marks!;

    /// <summary>In these steps the invaders come to one land after the other: the whole island stays in sight.</summary>
    protected bool IsMapStill => GameViewController.StateController is { StateType: StateType.Build or StateType.HighImmigration or StateType.Explore or StateType.InvadersStartingAction };

    /// <summary>From land to land, out of nowhere, or away for good. New pieces come from nowhere.</summary>
    protected Routine AnimateMovingPiece(GameAction gameAction, PieceController piece, LocationController? fromLocation, LocationController toLocation)
    {
        var from = fromLocation == null ? null : GameViewController.FindLocationView(fromLocation);
        var to = GameViewController.FindLocationView(toLocation);

        if (from == null)
            return AnimateArrivingPiece(piece, fromLocation, toLocation, to as LandView);

        if (to == null)
            return AnimateLeavingPiece(gameAction, piece, from as LandView, toLocation);

        return from is LandView fromLand && to is LandView toLand ? AnimateTravellingPiece(gameAction, piece, fromLand, toLand) : Nothing();
    }

    /// <summary>Everything but presence leaves by a move out of the game inside the action, and that move has been seen.</summary>
    protected static bool HasMoveShown(GameAction action, PieceController piece) =>
        action.SubActions.Any(move => move is MovePiecesAction and not MovePresenceAction && move.DoesMovePieces(moved => moved == piece));

    /// <summary>The piece is gone, and its land shows what is left.</summary>
    protected void TakeOffLand(PieceView view)
    {
        if (view.FindLandView() is not { } land)
            return;

        land.TakeAwayPieceView(view);
        UpdateLandViewIfNecessary(land.Land);
    }

    private static Routine Nothing()
    {
        yield break;
    }

    private Routine AnimateTravellingPiece(GameAction gameAction, PieceController piece, LandView from, LandView to)
    {
        if (from.FindPieceView(piece) is not { } view)
            yield break;

        Log.Debug("Moving piece " + piece.IdentifierAndLand);
        (view as PresenceView)?.ShowSacredSiteIndicator(false, false);

        if (to.GetAvailablePiecePlacement(piece, out var offset) is not { } placement)
        {
            Log.Warning("No available placement!");
            yield break;
        }

        // While the player chose what to push or gather, the counts were already adjusted.
        if (gameAction.SourceActivation is not (PushPiecesActivation or GatherPiecesActivation))
        {
            Log.Debug("Adjusting count label");
            view.AdjustCountLabel(-1, isFromActivation: false);
        }

        var start = GroundPicture.FindGround(view);
        placement.AddPieceView(view, updateCountLabels: false);
        var end = Vector3.Transform(offset, view.Node.Parent!.World);
        Marks.MarkWay(to, start, end, GameConstants.PieceMoveDuration, isMovedBySpirit: gameAction.SourceSpiritController != null);
        var goal = offset + new Vector3(0, 0, view.ZOffset);
        PieceMotion.Go(view, goal, GameConstants.PieceMoveDuration);
        yield return Wait.Seconds(GameConstants.PieceMoveDuration);

        // In a long frame its last step is still to come, and the next presence of a pile looks where this one stands.
        view.Node.LocalPosition = goal;
        view.SetInFront(false);
        from.RemovePieceView(view);
        to.AddPieceView(view);
        view.AdjustCountLabel(1, isFromActivation: false);
    }

    private Routine AnimateArrivingPiece(PieceController piece, LocationController? fromLocation, LocationController toLocation, LandView? to)
    {
        if (fromLocation is { IsOutOfGame: false })
        {
            Log.Warning("AnimateMovingPiece: fromView is null, doing nothing: " + fromLocation);
            yield break;
        }

        if (piece.IsBlight && GameViewController.GameController?.BlightCardController is { } card && toLocation == card.BlightLocation)
        {
            HUDView.UpdateBlight(card);
            yield break;
        }

        if (to?.AddPiece(piece, updateCountLabel: !piece.IsIslandPiece) is not { } view)
        {
            Log.Warning("AnimateMovingPiece: out of game case not handled");
            yield break;
        }

        PieceMotion.Grow(view, GameConstants.PieceEmergeDuration);
        yield return Wait.Seconds(GameConstants.PieceEmergeDuration);
        Marks.MarkArrival(view);

        if (piece is PresenceController { OwnerSpiritController: { } spirit })
            GameViewController.FindSpiritView(spirit).PresencePanel?.UpdateDestroyedPresence();
        else if (piece.IsIslandPiece)
            view.UpdateCountLabel();
    }

    private Routine AnimateLeavingPiece(GameAction gameAction, PieceController piece, LandView? from, LocationController toLocation)
    {
        if (toLocation.LocationType != LocationType.OutOfGame)
        {
            Log.Warning("AnimateMovingPiece: toView is null, doing nothing: " + toLocation);
            yield break;
        }

        if (from?.FindPieceView(piece) is not { } view)
            yield break;

        // Only who was destroyed leaves a trace.
        if (gameAction.SourceController is DestroyPiecesAction)
            Marks.MarkLoss(view);
        else
            Marks.MarkRemoval(view);

        yield return Start(view.AnimateRemoval());
        from.TakeAwayPieceView(view);
    }
}
