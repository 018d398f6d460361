using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The badge over a land that is being ravaged.
public partial class EventMarks
{
    /// <summary>Of the width of a land, the best ones first.</summary>
    private static readonly float[] BorderShares = [0.5f, 0.4f, 0.6f, 0.3f, 0.7f, 0.2f, 0.8f];

    private readonly Dictionary<LandController, RavageBadge> _badges = [];

    public void BeginRavage(RavageAction ravage)
    {
        var land = ravage.LandBeingRavaged;
        SetActive(land);
        RemoveBadge(land);

        if (IslandView.FindLandView(land) is not { } view)
            return;

        // Blight may spread to a land beside it: the badge would hide who lives there. When Zezir strike back, it would hide what the invaders bear.
        int damage = Math.Max(0, ravage.TotalAmountOfDamage + (ravage.DamageAdjustment ?? 0));
        var badge = _badges[land] = new(_layer, MarkPlace.At(view, FindUpperEdge(view)), damage, ravage.LandDefense) { IsInTheWay = () => _isChoosing || _causes.Count > 0 };
        _marks.Add(badge);
    }

    public void EndRavage(LandController land)
    {
        SetDone(land);

        if (_badges.Remove(land, out var badge))
            badge.End();
    }

    private void RemoveBadge(LandController land)
    {
        if (!_badges.Remove(land, out var badge))
            return;

        badge.Remove();
        _marks.Remove(badge);
    }

    /// <summary>The middle of what the land has at its far side. Edges run aslant: the point lies on the edge itself.</summary>
    private static Vector3 FindUpperEdge(LandView land)
    {
        const float share = 0.25f;
        var outline = FindOutline(land).ToList();
        float low = outline.Min(static point => point.Y), high = outline.Max(static point => point.Y);
        var far = outline.Where(point => point.Y >= high - share * (high - low)).Select(static point => point.X).ToList();
        float middle = (far.Min() + far.Max()) / 2;
        float edge = outline.Zip(outline.Skip(1).Append(outline[0]))
            .Where(side => side.First.X <= middle != side.Second.X <= middle)
            .Max(side => float.Lerp(side.First.Y, side.Second.Y, (middle - side.First.X) / (side.Second.X - side.First.X)));
        return new(middle, edge, outline[0].Z);
    }

    /// <summary>
    /// Where the sign of a ravage to come hangs: as near to the middle of the far side as it hides no piece. Right below it the land begins, also where that
    /// side is slanted.
    /// </summary>
    private Vector3 FindBorder(LandView land)
    {
        var edge = FindUpperEdge(land);
        var outline = FindOutline(land).ToList();
        float left = outline.Min(static point => point.X), right = outline.Max(static point => point.X);
        var (first, last) = (Find(edge with { X = left }).X, Find(edge with { X = right }).X);
        var pieces = new List<PieceView>();
        IslandView.Node.GetInChildren(pieces);
        var seen = pieces.ConvertAll(piece => Find(FindMiddle(piece)));
        return BorderShares.Select(share => float.Lerp(left, right, share)).Prepend(edge.X)
            .Select(x => new Vector3(x, FindFarSide(outline, x) ?? edge.Y, edge.Z))
            .MinBy(FindCost);

        // In pieces: beside its own land the sign would seem to belong to another.
        float FindCost(Vector3 point)
        {
            const float besideLand = 4;
            var area = RavageForecast.FindArea(Find(point));
            float beside = Math.Max(0, first - area.X) + Math.Max(0, area.Right - last);
            return seen.Count(area.Contains) + besideLand * beside / area.Width + Vector3.Distance(point, edge) / (right - left);
        }

        Vector2 Find(Vector3 point) => _layer.Find(MarkPlace.At(land, point));
    }

    /// <summary>A solid piece stands on its place, a flat one lies around it.</summary>
    private static Vector3 FindMiddle(PieceView piece) => piece.Node.Position + new Vector3(0, piece.Rect == null ? piece.FindSize() / 3 : 0, 0);

    private static float? FindFarSide(List<Vector3> outline, float x) => outline.Zip(outline.Skip(1).Append(outline[0]))
        .Where(side => side.First.X <= x != side.Second.X <= x)
        .Max(side => (float?)float.Lerp(side.First.Y, side.Second.Y, (x - side.First.X) / (side.Second.X - side.First.X)));

    private static IEnumerable<Vector3> FindOutline(LandView land)
    {
        var world = land.Node.World;

        if (land is LandView2D flat)
            return flat.ClickImage.Outline!.Select(point => Vector3.Transform(new Vector3(point, 0), world));

        float height = BoardMeshes.GetHeight(land.Land.LandType);
        return LandOutlines.Get(land.Land.OwnerBoard!.Identifier!)[land.Land.LandNumber].Select(point => Vector3.Transform(new Vector3(point, height), world));
    }
}
