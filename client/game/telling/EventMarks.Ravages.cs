using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The badge over a land that is being ravaged.
public partial class EventMarks
{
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

    /// <summary>Right below it the land begins, also where its far side is slanted.</summary>
    private static Vector3 FindBorder(LandView land)
    {
        var edge = FindUpperEdge(land);
        var outline = FindOutline(land).ToList();
        var crossings = outline.Zip(outline.Skip(1).Append(outline[0]))
            .Where(side => side.First.X <= edge.X != side.Second.X <= edge.X)
            .Select(side => float.Lerp(side.First.Y, side.Second.Y, (edge.X - side.First.X) / (side.Second.X - side.First.X)));
        return edge with { Y = crossings.DefaultIfEmpty(edge.Y).Max() };
    }

    private static IEnumerable<Vector3> FindOutline(LandView land)
    {
        var world = land.Node.World;

        if (land is LandView2D flat)
            return flat.ClickImage.Outline!.Select(point => Vector3.Transform(new Vector3(point, 0), world));

        float height = BoardMeshes.GetHeight(land.Land.LandType);
        return LandOutlines.Get(land.Land.OwnerBoard!.Identifier!)[land.Land.LandNumber].Select(point => Vector3.Transform(new Vector3(point, height), world));
    }
}
