using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// All that the player clicks and judges on the island, as it is seen now. A sign about a land finds the place where it hides least of it.
/// </summary>
internal sealed class SignRoom
{
    /// <summary>A large island is seen from far away, and its pieces stand close together.</summary>
    private const int ManyBoards = 3;
    private const float SmallScale = 0.7f;

    /// <summary>What it costs to hide one. Nobody waits long enough for a choice that he doesn't see.</summary>
    private const float Choice = 30, OwnPiece = 8, Piece = 5, Badge = 4, OtherSign = 8;

    /// <summary>What it costs to lie under a panel, on other lands, and as far from the usual place as the sign is wide.</summary>
    private const float UnderPanel = 40, BesideLand = 12, Distance = 0.3f;

    /// <summary>What it costs to reach back into the land from beside it, and to cover more of it than a small share.</summary>
    private const float OnLand = 12, MuchOfLand = 40, SmallShare = 0.1f;

    private static readonly float[] Shares = [0.5f, 0.4f, 0.6f, 0.3f, 0.7f, 0.2f, 0.8f, 0.1f, 0.9f];
    private static readonly Vector2[] Sides = [Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX, -Vector2.UnitY];

    private readonly MarkLayer _layer;
    private readonly List<(Box Area, float Worth, LandView? Land)> _seen = [];

    public SignRoom(MarkLayer layer, IslandView island)
    {
        _layer = layer;

        foreach (var land in island.Boards.SelectMany(static board => board.LandViews))
        {
            var pieces = new List<PieceView>();
            land.Node.GetInChildren(pieces);

            foreach (var piece in pieces)
                _seen.Add((Find(piece), piece.CanBeClicked ? Choice : Piece, land));

            foreach (var badge in FindBadges(land))
                _seen.Add((badge, Badge, land));
        }
    }

    /// <summary>Of all signs that count something on the lands of this island.</summary>
    public static float FindScale(IslandView island) => island.Boards.Count >= ManyBoards ? SmallScale : 1;

    /// <summary>Near the middle of the land's far side, if nothing is to be seen there. It stays where it is if that hides hardly more.</summary>
    public void Place(LandSign sign)
    {
        const float worthMoving = 2;
        var land = sign.Land;
        var ground = land.FindGround();
        float height = land.FindHeight();
        var seen = new LandArea(ground.Outline.Select(point => Find(land, point, height)));
        var usual = Find(land, FindSide(ground, Vector2.UnitY, 0.5f), height);
        var best = FindPlaces().MinBy(FindCost);

        if (sign.Stand is not { } old || FindCost(old) > FindCost(best) + worthMoving)
            sign.StandAt(best);

        _seen.Add((FindArea(sign, sign.Stand!.Value), OtherSign, null));

        IEnumerable<SignPlace> FindPlaces()
        {
            foreach (float x in Shares)
                foreach (float y in Shares)
                    yield return new(At(ground.Low + ground.Size * new Vector2(x, y)), Vector2.Zero);

            foreach (var side in Sides)
                foreach (float share in Shares)
                    yield return new(At(FindSide(ground, side, share)), side);
        }

        MarkPlace At(Vector2 point) => MarkPlace.At(land, new(point, height));

        float FindCost(SignPlace place)
        {
            var area = FindArea(sign, place);
            float cost = Vector2.Distance(area.Center, usual) / area.Width * Distance + UnderPanel * (1 - FindShare(area, _layer.Room));

            // Whoever has no tip shows by its place which land is meant.
            float beside = FindShareBeside(seen, area);
            cost += place.Side == Vector2.Zero
                ? BesideLand * beside + MuchOfLand * Math.Max(0, FindShare(new(seen.Low.X, seen.Low.Y, seen.Size.X, seen.Size.Y), area) - SmallShare)
                : OnLand * (1 - beside);

            // Half of two pieces is worse than one as a whole.
            foreach (var (other, worth, owner) in _seen)
                cost += MathF.Sqrt(FindShare(other, area)) * (worth == Piece && owner == land ? OwnPiece : worth);

            return cost;
        }
    }

    private Vector2 Find(LandView land, Vector2 point, float height) => _layer.Find(MarkPlace.At(land, new(point, height)));

    /// <summary>The point of the border that lies farthest to this side, at a share of the land's extent across.</summary>
    private static Vector2 FindSide(LandArea ground, Vector2 side, float share)
    {
        var across = new Vector2(Math.Abs(side.Y), Math.Abs(side.X));
        float place = Vector2.Dot(ground.Low + ground.Size * share, across);
        var outline = ground.Outline;
        var found = ground.Low + ground.Size / 2;
        float farthest = float.MinValue;

        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Count];
            float a = Vector2.Dot(from, across), b = Vector2.Dot(to, across);

            if (a <= place == b <= place)
                continue;

            var point = Vector2.Lerp(from, to, (place - a) / (b - a));

            if (Vector2.Dot(point, side) > farthest)
                (found, farthest) = (point, Vector2.Dot(point, side));
        }

        return found;
    }

    private Box FindArea(LandSign sign, SignPlace place)
    {
        var size = sign.Size;
        var middle = _layer.Find(place.Point) + place.Side * (size / 2 + new Vector2(sign.Tip));
        return new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    private static float FindShareBeside(LandArea land, Box area)
    {
        const int across = 5, down = 3;
        int beside = 0;

        for (int x = 0; x < across; x++)
            for (int y = 0; y < down; y++)
                beside += land.Contains(new(area.X + area.Width * x / (across - 1), area.Y + area.Height * y / (down - 1))) ? 0 : 1;

        return beside / (float)(across * down);
    }

    /// <summary>Of the one that the other covers.</summary>
    private static float FindShare(Box one, Box other)
    {
        var common = one.Cut(other);
        return common.Width * common.Height / Math.Max(1, one.Width * one.Height);
    }

    private Box Find(PieceView piece)
    {
        if (piece.Rect != null)
            return Find(piece.Node);

        float scale = Vector3.TransformNormal(Vector3.UnitX, piece.Node.World).Length();
        var shape = PieceSilhouette.Of(piece.Piece);
        return Find(new(shape.X * scale, shape.Y * scale, shape.Width * scale, shape.Height * scale), GroundPicture.FindGround(piece));
    }

    private IEnumerable<Box> FindBadges(LandView land)
    {
        if (land is LandView2D)
            return new[] { land.DefendIndicator?.DefendObject, land.LandNumberLabel?.Node }.OfType<Node>().Where(static badge => badge.IsActive).Select(Find);

        return LandBadges.FindSolidAreas(land).Select(area => Find(area, new(0, 0, land.FindHeight())));
    }

    /// <summary>Something flat.</summary>
    private Box Find(Node node)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        node.Rect!.GetWorldCorners(corners);
        return Span(_layer.Find(corners[0]), _layer.Find(corners[2]));
    }

    /// <summary>Something that lies on the ground, or seems to.</summary>
    private Box Find(Box shape, Vector3 place) => Span(_layer.Find(place + new Vector3(shape.X, shape.Y, 0)), _layer.Find(place + new Vector3(shape.Right, shape.Top, 0)));

    private static Box Span(Vector2 one, Vector2 other)
    {
        var (low, high) = (Vector2.Min(one, other), Vector2.Max(one, other));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
