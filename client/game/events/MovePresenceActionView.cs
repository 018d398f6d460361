using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Presence flies from its track to a land, or from land to land.</summary>
public class MovePresenceActionView : GameActionView<MovePresenceAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(MovePresenceAction action)
    {
        foreach (var (piece, origin, destination) in action.PieceMovements)
        {
            var presence = (PresenceController)piece;

            if (destination is LandController land)
                yield return Start(origin is LandController from ? Move(action, presence, from, land) : Place(action, presence, land));
            else if (destination.LocationType == LocationType.SpecialRule)
                yield return Start(TakeAway(presence));

            if (!destination.IsOutOfGame && origin is LandController left)
                UpdateLandViewIfNecessary(left);

            yield return null;
            UpdatePanel(action, presence);

            // It may lie on the panel of another spirit from now on.
            if (FindKeeper(destination) is { } keeper && keeper != presence.OwnerSpiritController)
                GameViewController.FindSpiritView(keeper).PresencePanel?.UpdateDestroyedPresence();
        }
    }

    private Routine Move(MovePresenceAction action, PresenceController presence, LandController from, LandController to)
    {
        Log.Debug("Moving presence between lands!");
        yield return Start(AnimateMovingPiece(action, presence, from, to));
        UpdateLandViewIfNecessary(from);
        UpdateLandViewIfNecessary(to);
    }

    /// <summary>From a track of the panel, or from wherever else the spirit keeps it.</summary>
    private Routine Place(MovePresenceAction action, PresenceController presence, LandController land)
    {
        var view = IslandView.AddPiece(presence, land, updateCountLabel: false);
        var panel = FindPanel(presence);
        bool hasFlown = false;

        if (panel?.FindPresenceView(presence) is { } held)
        {
            held.IgnoreLayout(true);
            held.SetHighlighted(false);

            try
            {
                if (view != null && panel.PresencePanel is { Node.IsActiveInScene: true } && !GameConstants.UseInstantAnimations)
                {
                    hasFlown = true;
                    yield return Start(Fly(held, view));
                }
            }
            finally
            {
                // Also when another game comes onto the screen.
                held.Node.SetActive(false);
                held.Node.Destroy();
            }
        }

        if (view != null)
        {
            view.UpdateCountLabel();
            Marks.MarkLight(view);
            Marks.MarkArrival(view);

            // Nobody has seen where it comes from: then it comes out of the light.
            if (!hasFlown)
                PieceMotion.Grow(view, GameConstants.PieceEmergeDuration);
        }

        if (action.IsSpiritHome)
            IslandView.FindLandView(land)?.ShowSpiritHome(presence.OwnerSpiritController?.Identifier, animated: true);

        UpdateLandViewIfNecessary(land);
    }

    /// <summary>Over the screen to the point where the presence will stand.</summary>
    private Routine Fly(PresenceView held, PieceView view)
    {
        const float flat = 0.75f, tilt = 65, dimmed = 0.3f;

        // The sign stands above the dish: so far from there is the middle of the picture.
        const float overDish = 0.35f;
        float seconds = GameConstants.PresenceMoveDuration;
        var place = view.Node.Position - new Vector3(0, 0, view.ZOffset / 2);
        view.Node.SetActive(false);

        // The sheet closes at once when nothing more is asked on it.
        held.Node.SetParent(GameViewController.Panels!);
        float width = FindWidth(view, place);
        held.Node.MoveToWorld(FindOnScreen(place, held.Node.Position, view.Rect == null ? width * overDish : 0), seconds);
        held.Node.ScaleTo(held.Node.LocalScale.X * width / FindWidth(held, held.Node.Position), seconds);
        yield return Wait.Seconds(seconds * flat);

        if (held.MeshRenderer != null)
        {
            held.Node.TurnTo(Quaternion.CreateFromYawPitchRoll(0, tilt * MathF.PI / 180, 0), seconds * (1 - flat));
            held.DimmerImage?.ColorTo(held.DimmerImage.Color.WithAlpha(dimmed), seconds * (1 - flat));
        }

        yield return Wait.Seconds(seconds * (1 - flat));
        view.Node.SetActive(true);

        // Its sign turns to the camera first.
        yield return Wait.Seconds(0);
    }

    /// <summary>On the screen, so that nothing jumps when the presence has arrived.</summary>
    private float FindWidth(PieceView presence, Vector3 place)
    {
        // The picture is as much wider than its dish.
        const float solidWidth = 0.85f;

        // Pieces of a crowded land are smaller.
        if (presence.Rect is not { } rect)
            return IslandView.Camera is { } camera ? Vector2.Distance(camera.ToScreen(place), camera.ToScreen(place + solidWidth * FindScale(presence) * Vector3.UnitX)) : 1;

        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetScreenCorners(corners, Camera.Interface);
        return corners[2].X - corners[0].X;
    }

    private static float FindScale(PieceView piece) => Vector3.TransformNormal(Vector3.UnitX, piece.Node.World).Length();

    /// <summary>Where the panels have a point of the island, or one that many pixels above it.</summary>
    private Vector3 FindOnScreen(Vector3 place, Vector3 onPanel, float above)
    {
        if (IslandView.Camera is not { } camera)
            return place;

        var canvas = Camera.Interface;
        return canvas.ToWorld(camera.ToScreen(place) + new Vector2(0, above), Vector3.Dot(onPanel - canvas.Node.Position, -canvas.Node.Forward));
    }

    /// <summary>A rule of its spirit keeps it.</summary>
    private Routine TakeAway(PresenceController presence)
    {
        Log.Debug("Moving presence to special rule!");

        if (IslandView.FindPieceView(presence) is not { } view)
            yield break;

        Marks.MarkRemoval(view);

        if (!GameConstants.UseInstantAnimations)
            yield return Start(view.AnimateRemoval());

        TakeOffLand(view);
    }

    /// <summary>Tracks give energy and card plays.</summary>
    private void UpdatePanel(MovePresenceAction action, PresenceController presence)
    {
        if (FindPanel(presence) is not { } panel)
            return;

        panel.PresencePanel?.UpdateDestroyedPresence();
        panel.UpdateEnergyPerTurn(action, animated: true);
        panel.UpdateCardPlays(action, null, animated: true);
    }

    private SpiritController? FindKeeper(LocationController place) =>
        GameViewController.GameController!.SpiritControllers.FirstOrDefault(spirit => spirit.SpecialRuleLocation == place);

    private SpiritView? FindPanel(PresenceController presence) => presence.OwnerSpiritController is { } spirit ? GameViewController.FindSpiritView(spirit) : null;
}
