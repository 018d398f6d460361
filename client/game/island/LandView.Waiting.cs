using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Pieces that the player sends here wait past the border until he has chosen all of them: he sees in which land they will be.
public abstract partial class LandView
{
    private const float Lean = 0.7f;

    /// <summary>In the world, as near to the piece as this land and its other guests leave room.</summary>
    internal Vector3 FindWaitingPlace(PieceView piece)
    {
        const float step = 0.35f, rim = 0.42f, crowdWeight = 2.5f;
        var (from, size, ground) = (Flat(piece.Node.Position), piece.FindSize(), FindGround());
        var others = FindNeighbours(piece).ToList();
        var (best, least) = (ground.FindMiddle(), float.MaxValue);

        for (float x = ground.Low.X; x < ground.High.X; x += step * size)
        {
            for (float y = ground.Low.Y; y < ground.High.Y; y += step * size)
            {
                var place = new Vector2(x, y);

                // Solid pieces lean back: what is seen of them belongs on this land, too.
                if (!ground.Contains(place) || ground.DistanceToBorder(place) < rim * size || !ground.Contains(place + new Vector2(0, size * Lean)))
                    continue;

                float cost = Vector2.Distance(place, from) + others.Sum(other => crowdWeight * Math.Max(0, size - Vector2.Distance(place, other)));

                if (cost < least)
                    (best, least) = (place, cost);
            }
        }

        return new(best, FindHeight());
    }

    /// <summary>Who stands here, and who waits here already.</summary>
    private IEnumerable<Vector2> FindNeighbours(PieceView newcomer)
    {
        var lands = Node.GetInParents<IslandView>()?.Boards.SelectMany(static board => board.LandViews) ?? [this];

        foreach (var land in lands)
            foreach (var view in land._pieceViews.Values)
                if (view != newcomer && (view.WaitingPlace ?? (land == this ? view.Node.Position : null)) is { } place)
                    yield return Flat(place);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
