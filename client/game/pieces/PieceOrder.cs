using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Keeps the pieces of a solid land in order: spots with pieces glide into rows, and all pieces shrink together when the land
/// fills up. A newcomer gets its final place at once, while the others make room. While places are held, nobody moves without need.
/// </summary>
public class PieceOrder : Component, ILateStep
{
    /// <summary>Seconds in which a piece does two thirds of its way.</summary>
    private const float Softness = 0.1f;
    private const float Near = 0.004f;

    /// <summary>Two pieces change places if that uncovers more than the way is worth.</summary>
    private const float HidingWeight = 12;

    /// <summary>A spirit that looks for its presence must find it at the first glance: a house may rather be hidden.</summary>
    private const float PresenceWeight = 40;

    /// <summary>Where each spot with pieces belongs.</summary>
    private readonly Dictionary<Placement, Vector2> _places = [];
    private readonly List<Placement> _left = [];
    private (bool, bool, int) _badges;
    private SpotLattice? _lattice;
    private float _scale = 1;
    private float _wantedScale = 1;

    /// <summary>Until the first picture, and when the player wants no animations, pieces stand in their places at once.</summary>
    private bool _isAtOnce = true;

    /// <summary>Somebody came or went while places were held.</summary>
    private bool _isUntidy;

    public LandView Land = null!;

    /// <summary>What stands on the land, in the world.</summary>
    public IReadOnlyList<(Vector2 Foot, Box Shape)> Scenery = [];

    /// <summary>While on, gaps stay open and newcomers fill them. The others only move when there is no room. Switched off, all close up.</summary>
    public bool HoldsPlaces { get; set; }

    /// <summary>A free spot, already in the place that the piece gets. None if the land is full.</summary>
    public Placement? MakeRoom(PieceController newcomer)
    {
        if ((Land.PiecePlacements.Find(spot => !IsUsed(spot) && !_places.ContainsKey(spot)) ?? AddSpot()) is not { } free)
            return null;

        if (HoldsPlaces && FindGap(newcomer) is { } gap)
            (_places[free], _isUntidy) = (gap, true);
        else
            Arrange((free, newcomer));

        free.Node.Position = new(_places[free], free.Node.Position.Z);
        free.Node.LocalScale = new(_scale);
        return free;
    }

    /// <summary>For the same land of another island view.</summary>
    internal Seating GetSeating() => new(
        _places.SelectMany(static entry => FindPieces(entry.Key).Select(piece => (piece.Identifier, Place: entry.Value)))
            .ToDictionary(static entry => entry.Identifier!, static entry => entry.Place),
        _wantedScale,
        _badges);

    /// <summary>The player has taken something back: whoever stood here before stays, as far as there is room.</summary>
    internal void TakeOver(Seating old)
    {
        var spots = Land.PiecePlacements.FindAll(IsUsed);

        foreach (var spot in spots)
            if (FindPiece(spot) is { } piece && old.Places.TryGetValue(piece.Identifier!, out var place))
                spot.Node.Position = new(place, spot.Node.Position.Z);

        Arrange(newcomer: null);

        if (!old.Places.Keys.ToHashSet().SetEquals(spots.SelectMany(FindPieces).Select(static piece => piece.Identifier!)))
            return;

        var places = spots.ToDictionary(static spot => spot, spot => old.Places[FindPiece(spot)!.Identifier!]);

        // In a crowded land pieces share spots, and perhaps not with the same ones as before.
        if (places.Values.Distinct().Count() < spots.Count)
            return;

        foreach (var (spot, place) in places)
            _places[spot] = place;

        (_wantedScale, _badges) = (old.Scale, old.Badges);
    }

    public void LateStep()
    {
        if (HoldsPlaces)
            ForgetThoseWhoLeft();

        if (MustArrange())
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

    /// <summary>More than the land was given: where it lies is settled here.</summary>
    private Placement? AddSpot()
    {
        const int mostSpots = 30;

        if (Land.PiecePlacements is not [{ Node: { } other }, ..] spots || spots.Count >= mostSpots)
            return null;

        var spot = new Node("Placement of a crowd", other.Parent) { Position = other.Position }.Add<Placement>();
        spots.Add(spot);
        return spot;
    }

    private static bool IsUsed(Placement spot) => spot.Node.Children.Count > 0;

    private bool MustArrange() => HasNewBadges() || (_isUntidy && !HoldsPlaces) || HasChanged();

    /// <summary>Badges lie over all pieces. While places are held, they only drive away those whom they would cover.</summary>
    private bool HasNewBadges()
    {
        var badges = LandBadges.GetState(Land);

        if (_badges == badges)
            return false;

        _badges = badges;
        _isUntidy = true;
        return _places.Count > 0 && (!HoldsPlaces || IsAnybodyCovered());
    }

    private bool IsAnybodyCovered()
    {
        var lattice = GetLattice();
        return _places.Values.Any(place => lattice.IsBelowBadge(place, _wantedScale));
    }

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

    private void ForgetThoseWhoLeft()
    {
        foreach (var spot in _places.Keys)
            if (!IsUsed(spot))
                _left.Add(spot);

        foreach (var spot in _left)
            _isUntidy |= _places.Remove(spot);

        _left.Clear();
    }

    /// <summary>A place where the newcomer hides nobody and nobody hides it, or hardly, as large as the others are. None in an empty land: there it may choose.</summary>
    private Vector2? FindGap(PieceController newcomer)
    {
        const float mostHidden = 0.25f, hardlyHidden = 0.06f;
        var others = FindGuests().FindAll(guest => _places.ContainsKey(guest.Spot));

        if (others.Count == 0)
            return null;

        foreach (var other in others)
            other.Place = _places[other.Spot];

        return GetLattice()
            .FindGaps(_wantedScale, [.. others.Select(static other => other.Place)])
            .Select(place => (Place: place, Hidden: others.Sum(other => FindHidden(new(other.Spot, newcomer, null) { Place = place }, other))))
            .Where(static gap => gap.Hidden < mostHidden * mostHidden)
            .OrderBy(static gap => gap.Hidden > hardlyHidden * hardlyHidden)
            .Select(static gap => (Vector2?)gap.Place)
            .FirstOrDefault();
    }

    private void Arrange((Placement Spot, PieceController Piece)? newcomer)
    {
        _isUntidy = false;
        var guests = FindGuests();

        if (newcomer is var (free, piece))
            guests.Add(new(free, piece, null));

        (_wantedScale, var places) = GetLattice().Find(guests.Count);
        Seat(guests, [.. places]);
        Uncover(guests);
        _places.Clear();

        foreach (var guest in guests)
            _places[guest.Spot] = guest.Place;
    }

    private List<Guest> FindGuests() => Land.PiecePlacements.Where(IsUsed).Select(static spot => new Guest(spot, FindPiece(spot), Flat(spot.Node.Position))).ToList();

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
        var behind = one.Place.Y > other.Place.Y ? one : other;
        return share * share * (behind.IsPresence ? PresenceWeight : 1);
    }

    /// <summary>Knows the badges that are shown now.</summary>
    private SpotLattice GetLattice()
    {
        _lattice ??= SurveyLand();
        _lattice.SetBadges(LandBadges.FindSolidAreas(Land));
        return _lattice;
    }

    /// <summary>Finer than the spots: a narrow land has room between them.</summary>
    private SpotLattice SurveyLand()
    {
        const float interval = 0.15f, rim = 0.24f;
        var land = Land.FindGround();
        var ground = new List<Vector2>();

        for (float x = land.Low.X; x < land.High.X; x += interval)
            for (float y = land.Low.Y; y < land.High.Y; y += interval)
                if (land.Contains(new(x, y)) && land.DistanceToBorder(new(x, y)) > rim)
                    ground.Add(new(x, y));

        return new(ground, interval, Scenery, FindLargestScale());
    }

    /// <summary>A large island is seen from far away: pieces use the room that their land has.</summary>
    private float FindLargestScale()
    {
        const int manyBoards = 3;
        const float large = 1.25f;
        return Land.Node.GetInParents<IslandView>() is { Boards.Count: >= manyBoards } ? large : 1;
    }

    private static PieceController? FindPiece(Placement spot) => FindPieces(spot).FirstOrDefault();

    /// <summary>Presence of one spirit shares a spot.</summary>
    private static IEnumerable<PieceController> FindPieces(Placement spot) =>
        spot.Node.Children.Select(static child => child.Get<PieceView>()?.Piece).OfType<PieceController>();

    private static void Lead(Node node, Vector2 place, float share)
    {
        var here = node.Position;
        var way = place - Flat(here);

        if (way != Vector2.Zero)
            node.Position = new(way.Length() < Near ? place : Flat(here) + way * share, here.Z);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>How all pieces of a land stand, by their identifiers.</summary>
    internal sealed record Seating(IReadOnlyDictionary<string, Vector2> Places, float Scale, (bool, bool, int) Badges);

    /// <summary>A spot that needs a place. A newcomer comes from nowhere.</summary>
    private sealed class Guest(Placement spot, PieceController? piece, Vector2? here)
    {
        public Placement Spot => spot;
        public bool IsNew => here == null;
        public bool IsPresence => piece is { IsPresence: true };
        public Box Shape { get; } = PieceSilhouette.Of(piece);

        /// <summary>Without a free one it stays where it is.</summary>
        public Vector2 Place { get; set; } = here ?? Flat(spot.Node.Position);

        public float WayTo(Vector2 place) => here is { } start ? Vector2.DistanceSquared(start, place) : 0;
    }
}
