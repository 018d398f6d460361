/*
 * Chooses where a piece stands on the solid land and creates its view there. AddPiece asks
 * GetAvailablePiecePlacement for a spot and an offset, builds the view on that spot and registers
 * it with the land. How full a spot is gets read from the node tree on each call, so a view must
 * hang under its spot before the next piece is placed. UpdateAllPieceViews later evens out the
 * heights of stacked presence.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Each piece gets a spot of its own as long as there is one; presence of one spirit stands together.
public partial class LandView3D
{
    public const float CrowdedPlacementScale = 0.6f;

    /// <summary>Directions of the second to ninth piece on one spot.</summary>
    public static readonly Vector3[] ExtraPiecePositions =
        [new(1, 0, 0), new(1, 1, 0), new(0, 1, 0), new(-1, 1, 0), new(-1, 0, 0), new(-1, -1, 0), new(0, -1, 0), new(1, -1, 0)];

    private const float ExtraPieceDistance = 0.7f;

    public override PieceView? AddPiece(PieceController piece, bool updateCountLabel)
    {
        // Tokens have no body, and need no spot.
        if (!PieceViewFactory.HasView(piece))
            return null;

        var placement = GetAvailablePiecePlacement(piece, out var offset);

        // Without a spot the land itself is the parent, so the offset then counts from the land's
        // origin.
        if (PieceViewFactory.CreatePieceView(piece, placement?.Node ?? Node, true) is not { } view)
            return null;

        view.Node.LocalPosition = offset + new Vector3(0, 0, view.ZOffset);
        AddPieceView(view);
        return view;
    }

    /// <summary>
    /// Tries in turn the stack of the same spirit, a spot from PieceOrder, a shared spot, and last
    /// a random point near the centre, for which it returns null.
    /// </summary>
    public override Placement? GetAvailablePiecePlacement(PieceController piece, out Vector3 offset)
    {
        offset = Vector3.Zero;

        if (piece is PresenceController presence && FindNewestPresence(presence) is { } newest)
        {
            // The offset includes the height of that presence; AddPiece adds ZOffset once more, so
            // the new one stands a step further along Z.
            offset = newest.Node.LocalPosition;
            return newest.FindPlacement();
        }

        if (Node.Get<PieceOrder>()?.MakeRoom(piece) is { } free)
            return free;

        if (FindSharedPlacement() is not { } shared)
        {
            Log.Warning($"Too many pieces for {piece.Identifier} placing it randomly!");
            // Only the random part is halved: at most 0.25 from the centre on each axis.
            offset = GetCenterLocalPosition() + new Vector3(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f, 0) / 2;
            return null;
        }

        if (CountPieces(shared) is > 0 and var others)
        {
            Log.Warning($"Doubling up on placement{(HasPresence(shared) ? " with presence" : "")}, putting {piece.Identifier} in {shared.Node.Name}");
            // FindSharedPlacement lets through at most eight pieces, so the index stays within 0
            // to 7. With two there already, the third gets (1, 1, 0) * 0.7 = (0.7, 0.7, 0).
            offset = ExtraPiecePositions[others - 1] * ExtraPieceDistance;
        }

        return shared;
    }

    public override void HoldPlaces(bool hold)
    {
        if (Node.Get<PieceOrder>() is { } order)
            order.HoldsPlaces = hold;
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

            // Sorting finishes before the first height is written, so the changes can't upset the
            // order. Heights become one, two, three times ZOffset, which closes gaps.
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
    /// Views without a spot are passed over, since the caller returns the spot and null would mean
    /// that none was found.
    /// </summary>
    private PresenceView? FindNewestPresence(PresenceController presence) =>
        FindPresenceViews().FindLast(view =>
            view.Piece != presence && ((PresenceController)view.Piece).OwnerSpiritController == presence.OwnerSpiritController && view.FindPlacement() != null);

    /// <summary>The spot with the fewest pieces; where presence stands only if there is no other.</summary>
    private Placement? FindSharedPlacement() => PiecePlacements
        .Where(spot => CountPieces(spot) <= ExtraPiecePositions.Length)
        .OrderBy(HasPresence)
        .ThenBy(CountPieces)
        .FirstOrDefault();

    private static int CountPieces(Placement placement) => placement.Node.Children.Count(child => child.Get<PieceView>() != null);

    private static bool HasPresence(Placement placement) => placement.Node.Children.Any(child => child.Get<PresenceView>() != null);
}
