using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Where pieces stand. They spread out while there is room; then all of them shrink, and only a full land doubles up.
public partial class LandView3D
{
    public const float CrowdedPlacementScale = 0.6f;

    /// <summary>Directions of the second to ninth piece on one spot.</summary>
    public static readonly Vector3[] ExtraPiecePositions =
        [new(1, 0, 0), new(1, 1, 0), new(0, 1, 0), new(-1, 1, 0), new(-1, 0, 0), new(-1, -1, 0), new(0, -1, 0), new(1, -1, 0)];

    private const float ExtraPieceDistance = 0.7f;

    /// <summary>The ground that a piece of full size takes: across and in depth.</summary>
    private static readonly Vector2 PieceSize = new(0.8f, 0.6f);

    /// <summary>From the usual size of pieces to the smallest, at which every spot can be used.</summary>
    private static readonly float[] Scales = [1, CrowdedPlacementScale, CrowdedPlacementScale * CrowdedPlacementScale];

    /// <summary>Only looks depend on it: the rules have their own.</summary>
    public Random Random { private get; set; } = new();

    public override PieceView? AddPiece(PieceController piece, bool updateCountLabel)
    {
        var placement = GetAvailablePiecePlacement(piece, out var offset);

        if (PieceViewFactory.CreatePieceView(piece, placement?.Node ?? Node, true) is not { } view)
            return null;

        view.Node.LocalPosition = offset + new Vector3(0, 0, view.ZOffset);
        AddPieceView(view);
        return view;
    }

    public override Placement? GetAvailablePiecePlacement(PieceController piece, out Vector3 offset)
    {
        offset = Vector3.Zero;

        if (piece is PresenceController presence && FindNewestPresence(presence) is { } newest)
        {
            offset = newest.Node.LocalPosition;
            return newest.FindPlacement();
        }

        var placement = FindFreePlacement() ?? FindSharedPlacement(piece);

        if (placement == null)
        {
            Log.Warning($"Too many pieces for {piece.Identifier} placing it randomly!");
            offset = GetCenterLocalPosition() + RandomOffset() / 2;
            return null;
        }

        int others = CountPieces(placement);

        if (others > 0)
            offset = ExtraPiecePositions[others - 1] * ExtraPieceDistance;

        return placement;
    }

    public void ScaleAllPlacements(float scale, bool animated)
    {
        foreach (var placement in PiecePlacements)
            placement.Node.LocalScale = new(scale);
    }

    public override void UpdateAllPieceViews()
    {
        base.UpdateAllPieceViews();
        StackPresence();
        ScaleAllPlacements(FindScale(), animated: false);
    }

    /// <summary>Presence of one spirit stands in one place, one behind the other.</summary>
    private void StackPresence()
    {
        foreach (var ofSpirit in FindPresenceViews().GroupBy(view => ((PresenceController)view.Piece).OwnerSpiritController))
        {
            int number = 0;

            foreach (var view in ofSpirit.OrderBy(view => view.Node.LocalPosition.Z))
                view.Node.LocalPosition = view.Node.LocalPosition with { Z = view.ZOffset * ++number };
        }
    }

    private List<PresenceView> FindPresenceViews()
    {
        var views = new List<PresenceView>();
        Node.GetInChildren(views);
        return views;
    }

    private PresenceView? FindNewestPresence(PresenceController presence) =>
        FindPresenceViews().FindLast(view =>
            view.Piece != presence && ((PresenceController)view.Piece).OwnerSpiritController == presence.OwnerSpiritController && view.FindPlacement() != null);

    /// <summary>A spot without a piece and far enough from all pieces; if need be, the pieces shrink.</summary>
    private Placement? FindFreePlacement()
    {
        var taken = PiecePlacements.FindAll(placement => CountPieces(placement) > 0);
        var free = PiecePlacements.FindAll(placement => CountPieces(placement) == 0);

        foreach (float scale in Scales)
        {
            if (scale > FindScale())
                continue;

            if (TakeRandom(free.FindAll(spot => taken.TrueForAll(other => AreApart(spot, other, scale)))) is not { } found)
                continue;

            ScaleAllPlacements(scale, animated: false);
            return found;
        }

        return TakeRandom(free);
    }

    /// <summary>The spot with the fewest pieces; where presence stands only if there is no other.</summary>
    private Placement? FindSharedPlacement(PieceController piece)
    {
        foreach (bool withPresence in new[] { false, true })
        {
            for (int count = 0; count <= ExtraPiecePositions.Length; count++)
            {
                if (TakeRandom(PiecePlacements.FindAll(spot => CountPieces(spot) == count && HasPresence(spot) == withPresence)) is not { } found)
                    continue;

                Log.Warning($"Doubling up on placement{(withPresence ? " with presence" : "")}, putting {piece.Identifier} in {found.Node.Name}");
                ScaleAllPlacements(Scales[^1], animated: false);
                return found;
            }
        }

        return null;
    }

    /// <summary>The largest at which no piece stands in another.</summary>
    private float FindScale()
    {
        var taken = PiecePlacements.FindAll(placement => CountPieces(placement) > 0);

        foreach (float scale in Scales)
            if (taken.TrueForAll(spot => taken.TrueForAll(other => other == spot || AreApart(spot, other, scale))))
                return scale;

        return Scales[^1];
    }

    private Placement? TakeRandom(List<Placement> spots) => spots.Count == 0 ? null : spots[Random.Next(spots.Count)];

    private Vector3 RandomOffset()
    {
        var (sine, cosine) = MathF.SinCos(Random.NextSingle() * MathF.Tau);
        return new Vector3(cosine, sine, 0) * MathF.Sqrt(Random.NextSingle());
    }

    private static bool AreApart(Placement a, Placement b, float scale)
    {
        // The spots lie on a grid: two that are just far enough apart must not fail by rounding.
        const float tolerance = 0.001f;
        var way = a.Node.Position - b.Node.Position;
        return (new Vector2(way.X, way.Y) / PieceSize).LengthSquared() >= scale * scale - tolerance;
    }

    private static int CountPieces(Placement placement)
    {
        int count = 0;

        foreach (var child in placement.Node.Children)
            if (child.Get<PieceView>() != null)
                count++;

        return count;
    }

    private static bool HasPresence(Placement placement)
    {
        foreach (var child in placement.Node.Children)
            if (child.Get<PresenceView>() != null)
                return true;

        return false;
    }
}
