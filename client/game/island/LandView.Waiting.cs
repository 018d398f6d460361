using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Pieces that the player sends here wait past the border until he has chosen all of them: he sees in which land they will be.
public abstract partial class LandView
{
    private const float Lean = 0.7f;

    /// <summary>In the world, as near to the piece as this land leaves room. In a crowded land it waits smaller, and covers nobody.</summary>
    internal (Vector3 Place, float Scale) FindWaitingPlace(PieceView piece)
    {
        const float smallest = 0.5f, step = 0.85f, mostCovered = 0.04f;
        var ground = FindGround();
        var others = FindNeighbours(piece).ToList();
        float size = piece.FindSize(), scale = 1;

        while (true)
        {
            var (place, covered) = FindFreest(ground, Flat(piece.Node.Position), size * scale, others);

            if (covered <= mostCovered * size * scale || scale < smallest)
                return (new(place, FindHeight()), scale);

            scale *= step;
        }
    }

    private static (Vector2 Place, float Covered) FindFreest(LandArea ground, Vector2 from, float size, List<(Vector2 Place, float Size)> others)
    {
        const float step = 0.35f, rim = 0.42f, crowdWeight = 20, elbowRoom = 1.2f;
        var best = (Place: ground.FindMiddle(), Covered: float.MaxValue);
        float least = float.MaxValue;

        for (float x = ground.Low.X; x < ground.High.X; x += step * size)
        {
            for (float y = ground.Low.Y; y < ground.High.Y; y += step * size)
            {
                var place = new Vector2(x, y);

                // Solid pieces lean back: what is seen of them belongs on this land, too.
                if (!ground.Contains(place) || ground.DistanceToBorder(place) < rim * size || !ground.Contains(place + new Vector2(0, size * Lean)))
                    continue;

                float covered = others.Sum(other => Math.Max(0, elbowRoom * (size + other.Size) / 2 - Vector2.Distance(place, other.Place)));
                float cost = Vector2.Distance(place, from) + crowdWeight * covered;

                if (cost < least)
                    (best, least) = ((place, covered), cost);
            }
        }

        return best;
    }

    /// <summary>Who stands here, and who waits here already.</summary>
    private IEnumerable<(Vector2 Place, float Size)> FindNeighbours(PieceView newcomer)
    {
        var lands = Node.GetInParents<IslandView>()?.Boards.SelectMany(static board => board.LandViews) ?? [this];

        foreach (var land in lands)
            foreach (var view in land._pieceViews.Values)
                if (view != newcomer && (view.WaitingPlace ?? (land == this ? view.Node.Position : null)) is { } place)
                    yield return (Flat(place), view.FindSize());
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
