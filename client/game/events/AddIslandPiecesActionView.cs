/*
 * Animates new pieces on the island, one after another. DidPerform adds a view for each piece that
 * enters a land, and Show picks the motion by the action behind it and then by the kind of piece.
 * Explore, Build and Join share a frame: ComeNear brings the map to the piece and puts it in
 * front, and Leave undoes that. AddPiece is told not to touch the count label, so each path must
 * update it once the piece has arrived.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Explorers land, buildings rise, Zezir come.</summary>
public class AddIslandPiecesActionView : GameActionView<AddIslandPiecesAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(AddIslandPiecesAction action)
    {
        if (!action.IsSuccessful)
            yield break;

        foreach (var (piece, _, destination) in action.PieceMovements)
        {
            // Destinations that are no land, and pieces that get no view, are passed over without
            // ending the loop.
            if (destination is not LandController land || IslandView.AddPiece(piece, land, updateCountLabel: false) is not { } view)
                continue;

            Log.Debug("Added piece at " + view.Node.Position);
            yield return Start(Show(action, view, land));
            Marks.MarkArrival(view);
        }
    }

    private Routine Show(AddIslandPiecesAction action, PieceView view, LandController land)
    {
        // Only exploring and building mark the land as active. The same test at the end marks it
        // as done, so the two must stay alike.
        if (action.SourceGameAction is ExploreAction or BuildAction)
            Marks.SetActive(land);

        // The order of the cases counts. The source action is asked first, so whatever an explore
        // action brings walks in, and the kind of piece decides only for the rest.
        switch (action.SourceGameAction)
        {
            case ExploreAction explore:
                yield return Start(Explore(view, explore.SourceLand, explore.LandTargetForInvaderAction));
                break;

            // Rules of kingdoms and cards bring them, too.
            case BuildAction:
            case var _ when view.Piece.IsTown || view.Piece.IsCity:
                yield return Start(Build(view));
                break;

            case var _ when view.Piece.IsZezir:
                // The new piece is in the land already, so it must be left out of the search.
                // Without another one that has a view, it stands in its place at once.
                if (land.Zezir.FirstOrDefault(other => other != view.Piece) is { } other && IslandView.FindPieceView(other) is { } parent)
                    yield return Start(Join(view, parent));
                else
                    view.UpdateCountLabel();

                break;

            // An explorer that comes from nowhere.
            default:
                EffectsHelper.PlayEffect(GameConstants.EffectExploreEmergeCity);
                PieceMotion.Grow(view, GameConstants.PieceEmergeDuration);
                yield return Wait.Seconds(GameConstants.PieceEmergeDuration);
                view.UpdateCountLabel();
                break;
        }

        if (action.SourceGameAction is ExploreAction or BuildAction)
            Marks.SetDone(land);
    }

    /// <summary>From a ship, or from a town or city, and then on foot.</summary>
    private Routine Explore(PieceView view, LandController source, LandController target)
    {
        const float depth = 0.5f, firstStep = 0.1f;
        Log.Debug("Source land: " + source.Identifier);
        // The goal must be read before the piece is moved to its start, as nothing else here keeps
        // it.
        var goal = view.Node.LocalPosition;
        // If the source has no view or no such position, the piece's own place serves as the
        // start. FindStart converts the world position to the parent's coordinates, and falls back
        // to the piece's present position if the matrix cannot be inverted.
        var start = FindStart(view, IslandView.FindLandView(source)?.FindTownOrCityPosition() ?? view.Node.Position);
        Log.Debug("Source pos: " + start);
        // The piece is moved before ComeNear, so that the map zooms to where it starts and not to
        // where it ends.
        view.Node.LocalPosition = start;
        yield return Start(ComeNear(view));

        if (source.IsOcean && view.MeshRenderer != null)
        {
            EffectsHelper.PlayEffect(GameConstants.EffectExploreEmergeOcean);
            PieceMotion.Come(view, -depth, GameConstants.PieceEmergeDuration);
        }
        else
        {
            EffectsHelper.PlayEffect(GameConstants.EffectExploreEmergeCity);
            // While it grows, it covers the first tenth of the way: from 0 towards 10 it gets to
            // 1.
            view.Node.MoveTo(Vector3.Lerp(start, goal, firstStep), GameConstants.PieceEmergeDuration);
            PieceMotion.Grow(view, GameConstants.PieceEmergeDuration);
        }

        yield return Wait.Seconds(GameConstants.PieceEmergeDuration + GameConstants.PauseDuration);
        // Follow measures the way from where the piece stands now, so it must come before Walk.
        Follow(view, goal);
        yield return Start(Walk(view, goal, source, target));
        view.UpdateCountLabel();
        yield return Wait.Seconds(GameConstants.PauseDuration);
        yield return Start(Leave(view));
    }

    /// <summary>The more time there is, the more steps one hears.</summary>
    private Routine Walk(PieceView view, Vector3 goal, LandController source, LandController target)
    {
        const float slow = 0.7f, fast = 2, hurry = 4;
        float seconds = GameConstants.PieceMoveDuration, speed = GameConstants.AnimationSpeedFactor;
        // A speed factor up to 0.7 gives four steps, one of 2 or more gives two, and anything
        // between gives three.
        int steps = speed <= slow ? 4 : speed >= fast ? 2 : 3;
        // The motion runs on its own. The waits below only keep the sounds in time with it and add
        // up to the same duration.
        PieceMotion.Walk(view, goal, seconds, steps);

        // Sounds don't hurry: of a quick walk only the last step is heard.
        if (Clock.Scale >= hurry)
        {
            EffectsHelper.PlayEffect(EffectsHelper.GetExploreEffectForLand(target));
            yield return Wait.Seconds(seconds);
            yield break;
        }

        for (int i = 0; i < steps; i++)
        {
            // The first half sounds like the source: of four steps two, of two steps one. Of three
            // steps only the first does.
            EffectsHelper.PlayEffect(EffectsHelper.GetExploreEffectForLand(i == 0 || (i == 1 && steps == 4) ? source : target));
            yield return Wait.Seconds(seconds / steps);
        }
    }

    /// <summary>It comes down from above and raises dust.</summary>
    private Routine Build(PieceView view)
    {
        yield return Start(ComeNear(view));

        // With a mesh it comes down from one unit above, otherwise it appears in place.
        if (view.MeshRenderer != null)
            PieceMotion.Come(view, 1, GameConstants.PieceEmergeDuration);
        else
            PieceMotion.Appear(view, GameConstants.PieceEmergeDuration);

        yield return Wait.Seconds(GameConstants.PieceEmergeDuration);
        // Label, dust and sound wait until the piece has landed.
        view.UpdateCountLabel();
        Marks.MarkDust(view);
        EffectsHelper.PlayEffect(view.Piece.IsCity ? GameConstants.EffectBuildCity : GameConstants.EffectBuildTown);
        yield return Wait.Seconds(GameConstants.PauseDuration);
        yield return Start(Leave(view));
    }

    /// <summary>It comes out of another Zezir and steps aside.</summary>
    private Routine Join(PieceView view, PieceView parent)
    {
        const float firstStep = 0.3f;
        Log.Debug("Adding new Zezir from other Zezir: " + parent.Node.Name);
        var goal = view.Node.LocalPosition;
        var start = FindStart(view, parent.Node.Position);
        view.Node.LocalPosition = start;
        yield return Start(ComeNear(view));

        // It steps out three tenths of the way while it grows, and the walk below covers the rest.
        view.Node.MoveTo(Vector3.Lerp(start, goal, firstStep), GameConstants.PieceEmergeDuration);
        PieceMotion.Grow(view, GameConstants.PieceEmergeDuration);
        EffectsHelper.PlayEffect(GameConstants.EffectZezirAdd);
        yield return Wait.Seconds(GameConstants.PieceEmergeDuration + GameConstants.PauseDuration);

        Follow(view, goal);
        PieceMotion.Walk(view, goal, GameConstants.PieceMoveDuration, steps: 3);
        yield return Wait.Seconds(GameConstants.PieceMoveDuration);
        view.UpdateCountLabel();
        yield return Wait.Seconds(GameConstants.PauseDuration);
        yield return Start(Leave(view));
    }

    /// <summary>Beside the spot of the piece, as high as it will stand.</summary>
    private static Vector3 FindStart(PieceView view, Vector3 world) =>
        Matrix4x4.Invert(view.Node.Parent!.World, out var toSpot) ? Vector3.Transform(world, toSpot) with { Z = view.ZOffset } : view.Node.LocalPosition;

    /// <summary>Nothing is seen before the map is there.</summary>
    private Routine ComeNear(PieceView view)
    {
        if (!IsMapStill)
        {
            // The piece is hidden while the map travels. Following is then switched off, so that
            // the map rests while the piece emerges, until Follow switches it on again.
            view.Node.SetActive(false);
            yield return Start(IslandView.ZoomToObject(view.Node, follow: true));
            view.Node.SetActive(true);
            IslandView.EnableFollowing(false);
        }

        // This happens even if the map stays still, so each path that calls ComeNear must end with
        // Leave.
        view.SetInFront(true);
    }

    /// <summary>The map goes along, and steps show the way.</summary>
    private void Follow(PieceView view, Vector3 goal)
    {
        if (!IsMapStill)
            IslandView.EnableFollowing(true);

        var place = GroundPicture.FindGround(view);
        // The goal is local and the position is in the world, so the goal is converted before
        // subtracting. Adding the difference to the ground point keeps the trail on the ground:
        // with the piece at (2, 1, 0.5), its goal at (5, 1, 0.5) and ground at (2, 1, 0), the
        // trail ends at (5, 1, 0).
        var way = Vector3.Transform(goal, view.Node.Parent!.World) - view.Node.Position;
        Marks.MarkWay(view.FindLandView()!, place, place + way, GameConstants.PieceMoveDuration, isMovedBySpirit: view.Piece.IsZezir);
    }

    private Routine Leave(PieceView view)
    {
        view.SetInFront(false);
        yield return Start(IslandView.ResetCamera(force: false));
    }
}
