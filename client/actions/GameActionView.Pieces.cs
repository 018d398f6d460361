using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Pieces that come, travel and leave, for all events in which they do.
public abstract partial class GameActionView
{
    /// <summary>From land to land, out of nowhere, or away for good.</summary>
    protected Routine AnimateMovingPiece(GameAction gameAction, PieceController piece, LocationController fromLocation, LocationController toLocation)
    {
        var from = GameViewController.FindLocationView(fromLocation);
        var to = GameViewController.FindLocationView(toLocation);

        if (from == null)
            return AnimateArrivingPiece(piece, fromLocation, toLocation, to as LandView);

        if (to == null)
            return AnimateLeavingPiece(piece, from as LandView, toLocation);

        return from is LandView fromLand && to is LandView toLand ? AnimateTravellingPiece(gameAction, piece, fromLand, toLand) : Nothing();
    }

    private static Routine Nothing()
    {
        yield break;
    }

    private static Routine AnimateTravellingPiece(GameAction gameAction, PieceController piece, LandView from, LandView to)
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
            view.AdjustCountLabel(-1, isFromActivation: false);

        placement.AddPieceView(view, updateCountLabels: false);
        PieceMotion.Go(view, offset + new Vector3(0, 0, view.ZOffset), GameConstants.PieceMoveDuration);
        yield return Wait.Seconds(GameConstants.PieceMoveDuration);

        view.SetInFront(false);
        from.RemovePieceView(view);
        to.AddPieceView(view);
        view.AdjustCountLabel(1, isFromActivation: false);
    }

    private Routine AnimateArrivingPiece(PieceController piece, LocationController fromLocation, LocationController toLocation, LandView? to)
    {
        if (!fromLocation.IsOutOfGame)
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

        float scale = view.Node.LocalScale.X;
        view.Node.LocalScale = new(0.01f);
        view.Node.ScaleTo(scale, GameConstants.PieceEmergeDuration);
        yield return Wait.Seconds(GameConstants.PieceEmergeDuration);

        if (piece is PresenceController { OwnerSpiritController: { } spirit })
            GameViewController.FindSpiritView(spirit).PresencePanel?.UpdateDestroyedPresence();
        else if (piece.IsIslandPiece)
            view.UpdateCountLabel();
    }

    private Routine AnimateLeavingPiece(PieceController piece, LandView? from, LocationController toLocation)
    {
        if (toLocation.LocationType != LocationType.OutOfGame)
        {
            Log.Warning("AnimateMovingPiece: toView is null, doing nothing: " + toLocation);
            yield break;
        }

        if (from?.FindPieceView(piece) is not { } view)
            yield break;

        yield return Start(view.AnimateRemoval());
        from.TakeAwayPieceView(view);
    }
}
