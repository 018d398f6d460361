/*
 * Finds the spot for a new piece on a land and keeps stacks of presence in order. AddPiece asks
 * GetAvailablePiecePlacement for a spot and an offset, creates the view under that spot and moves
 * it by the offset. Presence joins its spirit's newest; other pieces, and a spirit's first
 * presence, get a random one of the roomiest empty spots, then a shared spot, and at last a random
 * point near the land's centre. UpdateAllPieceViews numbers the stacks anew. What is taken is read
 * from the views below each spot's node, not stored.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Each piece gets a spot of its own as long as there is one; the land's PieceOrder then leads the spots into rows.
public partial class LandView3D
{
    public const float CrowdedPlacementScale = 0.6f;

    /// <summary>Directions of the second to ninth piece on one spot.</summary>
    public static readonly Vector3[] ExtraPiecePositions =
        [new(1, 0, 0), new(1, 1, 0), new(0, 1, 0), new(-1, 1, 0), new(-1, 0, 0), new(-1, -1, 0), new(0, -1, 0), new(1, -1, 0)];

    private const float ExtraPieceDistance = 0.7f;

    /// <summary>
    /// While it is null, before SetBody, FindOpen passes the spots on unfiltered.
    /// </summary>
    private LandRoom? _room;

    /// <summary>Only looks depend on it: the rules have their own.</summary>
    public Random Random { private get; set; } = new();

    public override PieceView? AddPiece(PieceController piece, bool updateCountLabel)
    {
        // Tokens have no body, and need no spot.
        if (!PieceViewFactory.HasView(piece))
            return null;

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
            // This position already holds the newest view's height, and AddPiece adds one more
            // ZOffset, so the new piece lands a step above it.
            offset = newest.Node.LocalPosition;
            return newest.FindPlacement();
        }

        var placement = TakeRandom(FindOpen(PiecePlacements.FindAll(spot => CountPieces(spot) == 0))) ?? FindSharedPlacement(piece);

        if (placement == null)
        {
            Log.Warning($"Too many pieces for {piece.Identifier} placing it randomly!");
            // No spot is left, so the piece hangs on the land itself, up to 0.25 from its centre
            // in x and y.
            offset = GetCenterLocalPosition() + new Vector3(Random.NextSingle() - 0.5f, Random.NextSingle() - 0.5f, 0) / 2;
        }
        else if (CountPieces(placement) is > 0 and var others)
        {
            // FindSharedPlacement accepts at most 8 pieces, so the index stays within 0 to 7. The
            // third piece has 2 others: (1, 1, 0) * 0.7 = (0.7, 0.7, 0).
            offset = ExtraPiecePositions[others - 1] * ExtraPieceDistance;
        }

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
    }

    /// <summary>Presence of one spirit stands in one place, one behind the other.</summary>
    private void StackPresence()
    {
        foreach (var ofSpirit in FindPresenceViews().GroupBy(view => ((PresenceController)view.Piece).OwnerSpiritController))
        {
            int number = 0;

            // OrderBy reads all heights before the loop changes the first. Numbering from 1 closes
            // gaps: with a ZOffset of 0.1, heights 0.1 and 0.3 become 0.1 and 0.2.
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

    /// <summary>
    /// Presence that stands on no placement is skipped, so that GetAvailablePiecePlacement gets a
    /// spot to return.
    /// </summary>
    private PresenceView? FindNewestPresence(PresenceController presence) =>
        FindPresenceViews().FindLast(view =>
            view.Piece != presence && ((PresenceController)view.Piece).OwnerSpiritController == presence.OwnerSpiritController && view.FindPlacement() != null);

    /// <summary>Those with the most room around them: neither the border nor a tree is near.</summary>
    private List<Placement> FindOpen(List<Placement> spots)
    {
        const int fewest = 3;

        if (_room is not { } room || spots.Count <= fewest)
            return spots;

        var middle = Node.Parent!.Position;
        // Of 20 spots the best 5 remain, of 8 the best 3, and TakeRandom picks among them. 'is
        // var' always matches and just names the difference.
        return
        [
            .. spots
                .OrderByDescending(spot => spot.Node.Position - middle is var place ? room.Around(new(place.X, place.Y)) : 0)
                .Take(Math.Max(fewest, spots.Count / 4)),
        ];
    }

    /// <summary>The spot with the fewest pieces; where presence stands only if there is no other.</summary>
    private Placement? FindSharedPlacement(PieceController piece)
    {
        // Presence weighs more than crowding: a spot with 8 pieces and no presence comes before
        // one with a single presence.
        foreach (bool withPresence in new[] { false, true })
        {
            for (int count = 0; count <= ExtraPiecePositions.Length; count++)
            {
                if (TakeRandom(PiecePlacements.FindAll(spot => CountPieces(spot) == count && HasPresence(spot) == withPresence)) is not { } found)
                    continue;

                Log.Warning($"Doubling up on placement{(withPresence ? " with presence" : "")}, putting {piece.Identifier} in {found.Node.Name}");
                return found;
            }
        }

        return null;
    }

    private Placement? TakeRandom(List<Placement> spots) => spots.Count == 0 ? null : spots[Random.Next(spots.Count)];

    private static int CountPieces(Placement placement) => placement.Node.Children.Count(child => child.Get<PieceView>() != null);

    private static bool HasPresence(Placement placement) => placement.Node.Children.Any(child => child.Get<PresenceView>() != null);
}
