using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Keeps the pieces of a solid land in order: spots with pieces glide into rows, and all pieces shrink together when the land
/// fills up. Whoever chooses a spot for a piece needn't care.
/// </summary>
public class PieceOrder : Component, ILateStep
{
    /// <summary>Seconds in which a piece does two thirds of its way.</summary>
    private const float Softness = 0.1f;
    private const float Near = 0.004f;

    private readonly Dictionary<Placement, Vector2> _homes = [];
    private readonly Dictionary<Placement, Vector2> _places = [];
    private readonly List<Placement> _used = [];
    private SpotLattice? _lattice;
    private float _scale = 1;
    private float _wantedScale = 1;

    public LandView Land = null!;

    /// <summary>Between the spots of the land.</summary>
    public float Interval;

    /// <summary>What stands on the land, in the world.</summary>
    public IReadOnlyList<(Vector2 Place, float Height)> Scenery = [];

    public void LateStep()
    {
        if (Land.PiecePlacements.Count == 0)
            return;

        bool isFirst = _lattice == null;
        _lattice ??= SurveyLand();

        if (HasChanged())
            Arrange();

        float share = isFirst ? 1 : 1 - MathF.Exp(-Clock.Delta / Softness);
        _scale = Math.Abs(_wantedScale - _scale) < Near ? _wantedScale : _scale + (_wantedScale - _scale) * share;

        foreach (var spot in _used)
        {
            Lead(spot.Node, _places[spot], share);
            spot.Node.LocalScale = new(_scale);
        }
    }

    private SpotLattice SurveyLand()
    {
        foreach (var spot in Land.PiecePlacements)
            _homes[spot] = Flat(spot.Node.Position);

        return new([.. FindGround()], Interval, Scenery);
    }

    /// <summary>All of the land but the place of its badges. More was kept free for them than they need.</summary>
    private IEnumerable<Vector2> FindGround()
    {
        var spots = new List<Placement>();
        Land.Node.GetInChildren(spots);
        var badges = Land.DefendIndicator?.Node.GetInParents<Placement>()?.Node.Position;
        return spots.Select(static spot => spot.Node.Position).Where(place => badges == null || Vector3.Distance(place, badges.Value) > Interval * 1.1f).Select(Flat);
    }

    private bool HasChanged()
    {
        int used = 0;
        bool hasNew = false;

        foreach (var spot in Land.PiecePlacements)
        {
            if (spot.Node.Children.Count == 0)
                continue;

            used++;
            hasNew |= !_places.ContainsKey(spot);
        }

        return hasNew || used != _used.Count;
    }

    private void Arrange()
    {
        foreach (var spot in _used)
            if (spot.Node.Children.Count == 0)
                GoHome(spot);

        _used.Clear();
        _used.AddRange(Land.PiecePlacements.Where(static spot => spot.Node.Children.Count > 0));
        _places.Clear();

        if (_used.Count == 0)
            return;

        (_wantedScale, var places) = _lattice!.Find(_used.Count);
        Assign([.. places], [.. _used]);
    }

    /// <summary>Everyone gets the free place that is nearest; the shortest ways first.</summary>
    private void Assign(List<Vector2> free, List<Placement> waiting)
    {
        while (waiting.Count > 0)
        {
            var (spot, place) = free.Count > 0
                ? waiting.SelectMany(spot => free.Select(place => (Spot: spot, Place: place))).MinBy(pair => Vector2.DistanceSquared(Flat(pair.Spot.Node.Position), pair.Place))
                : (waiting[0], _homes[waiting[0]]);
            _places[spot] = place;
            waiting.Remove(spot);
            free.Remove(place);
        }
    }

    private void GoHome(Placement spot) => spot.Node.Position = new(_homes[spot], spot.Node.Position.Z);

    private static void Lead(Node node, Vector2 place, float share)
    {
        var here = node.Position;
        var way = place - Flat(here);

        if (way != Vector2.Zero)
            node.Position = new(way.Length() < Near ? place : Flat(here) + way * share, here.Z);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
