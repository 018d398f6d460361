using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Keeps the pieces of a solid land in order: spots with pieces glide into rows, and all pieces shrink together when the land
/// fills up. A newcomer gets its final place at once, while the others make room.
/// </summary>
public class PieceOrder : Component, ILateStep
{
    /// <summary>Seconds in which a piece does two thirds of its way.</summary>
    private const float Softness = 0.1f;
    private const float Near = 0.004f;

    /// <summary>Two pieces change places if that uncovers more than the way is worth.</summary>
    private const float HidingWeight = 12;

    /// <summary>Where each spot with pieces belongs.</summary>
    private readonly Dictionary<Placement, Vector2> _places = [];
    private SpotLattice? _lattice;
    private float _scale = 1;
    private float _wantedScale = 1;

    /// <summary>Until the first picture, and when the player wants no animations, pieces stand in their places at once.</summary>
    private bool _isAtOnce = true;

    public LandView Land = null!;

    /// <summary>Between the spots of the land.</summary>
    public float Interval;

    /// <summary>What stands on the land, in the world.</summary>
    public IReadOnlyList<(Vector2 Place, float Height)> Scenery = [];

    /// <summary>A free spot, already in the place that the piece gets. None if all have pieces.</summary>
    public Placement? MakeRoom(PieceController newcomer)
    {
        if (Land.PiecePlacements.Find(spot => !IsUsed(spot) && !_places.ContainsKey(spot)) is not { } free)
            return null;

        Arrange((free, newcomer));
        free.Node.Position = new(_places[free], free.Node.Position.Z);
        free.Node.LocalScale = new(_scale);
        return free;
    }

    public void LateStep()
    {
        if (HasChanged())
            Arrange(newcomer: null);

        float share = _isAtOnce ? 1 : 1 - MathF.Exp(-Clock.Delta / Softness);
        _isAtOnce = GameConstants.UseInstantAnimations;
        _scale = Math.Abs(_wantedScale - _scale) < Near ? _wantedScale : _scale + (_wantedScale - _scale) * share;

        foreach (var (spot, place) in _places)
        {
            Lead(spot.Node, place, share);
            spot.Node.LocalScale = new(_scale);
        }
    }

    private static bool IsUsed(Placement spot) => spot.Node.Children.Count > 0;

    private bool HasChanged()
    {
        int used = 0;

        foreach (var spot in Land.PiecePlacements)
        {
            if (!IsUsed(spot))
                continue;

            used++;

            if (!_places.ContainsKey(spot))
                return true;
        }

        return used != _places.Count;
    }

    private void Arrange((Placement Spot, PieceController Piece)? newcomer)
    {
        _lattice ??= SurveyLand();
        var guests = Land.PiecePlacements.Where(IsUsed).Select(static spot => new Guest(spot, FindPiece(spot), Flat(spot.Node.Position))).ToList();

        if (newcomer is var (free, piece))
            guests.Add(new(free, piece, null));

        (_wantedScale, var places) = _lattice.Find(guests.Count);
        Seat(guests, [.. places]);
        Uncover(guests);
        _places.Clear();

        foreach (var guest in guests)
            _places[guest.Spot] = guest.Place;
    }

    /// <summary>Everyone gets the free place that is nearest; the shortest ways first, and a newcomer what is left.</summary>
    private static void Seat(IEnumerable<Guest> guests, List<Vector2> free)
    {
        var waiting = guests.ToList();

        while (waiting.Count > 0 && free.Count > 0)
        {
            var (guest, place) = waiting.SelectMany(guest => free.Select(place => (Guest: guest, Place: place))).MinBy(static pair => pair.Guest.IsNew ? float.MaxValue : pair.Guest.WayTo(pair.Place));
            guest.Place = place;
            waiting.Remove(guest);
            free.Remove(place);
        }
    }

    /// <summary>A house may stand behind an explorer, but not the other way round.</summary>
    private void Uncover(List<Guest> guests)
    {
        for (bool isBetter = true; isBetter;)
        {
            isBetter = false;

            for (int i = 0; i < guests.Count; i++)
                for (int j = 0; j < i; j++)
                    isBetter |= TryExchange(guests, guests[i], guests[j]);
        }
    }

    private bool TryExchange(List<Guest> guests, Guest one, Guest other)
    {
        const float leastGain = 0.01f;
        float before = FindCost(guests, one, other);
        (one.Place, other.Place) = (other.Place, one.Place);

        if (FindCost(guests, one, other) < before - leastGain)
            return true;

        (one.Place, other.Place) = (other.Place, one.Place);
        return false;
    }

    /// <summary>Only what changes when the two exchange their places.</summary>
    private float FindCost(List<Guest> guests, Guest one, Guest other)
    {
        float cost = one.WayTo(one.Place) + other.WayTo(other.Place) + HidingWeight * FindHidden(one, other);

        foreach (var guest in guests)
            if (guest != one && guest != other)
                cost += HidingWeight * (FindHidden(guest, one) + FindHidden(guest, other));

        return cost;
    }

    /// <summary>One piece that is half hidden is worse than two of which a quarter is.</summary>
    private float FindHidden(Guest one, Guest other)
    {
        float share = PieceSilhouette.FindHidden(one.Shape, one.Place / _wantedScale, other.Shape, other.Place / _wantedScale);
        return share * share;
    }

    /// <summary>All spots are ground, also those that were kept free for the badges: these need less.</summary>
    private SpotLattice SurveyLand()
    {
        var spots = new List<Placement>();
        Land.Node.GetInChildren(spots);
        var badges = Land.DefendIndicator?.Node.GetInParents<Placement>() is { } spot
            ? LandBadges.SolidAreas.Select(area => area with { X = area.X + spot.Node.Position.X, Y = area.Y + spot.Node.Position.Y })
            : [];
        return new([.. spots.Select(static spot => Flat(spot.Node.Position))], Interval, Scenery, [.. badges]);
    }

    private static PieceController? FindPiece(Placement spot) => spot.Node.Children.Select(static child => child.Get<PieceView>()).FirstOrDefault(static view => view != null)?.Piece;

    private static void Lead(Node node, Vector2 place, float share)
    {
        var here = node.Position;
        var way = place - Flat(here);

        if (way != Vector2.Zero)
            node.Position = new(way.Length() < Near ? place : Flat(here) + way * share, here.Z);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>A spot that needs a place. A newcomer comes from nowhere.</summary>
    private sealed class Guest(Placement spot, PieceController? piece, Vector2? here)
    {
        public Placement Spot => spot;
        public bool IsNew => here == null;
        public Box Shape { get; } = PieceSilhouette.Of(piece);

        /// <summary>Without a free one it stays where it is.</summary>
        public Vector2 Place { get; set; } = here ?? Flat(spot.Node.Position);

        public float WayTo(Vector2 place) => here is { } start ? Vector2.DistanceSquared(start, place) : 0;
    }
}
