using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps the pieces of a flat land in order: only slots with pieces take room, in rows around the middle, and all shrink when there are many.</summary>
public class SlotLayout : Component, ILateStep
{
    /// <summary>Seconds in which a slot does two thirds of its way to a new place.</summary>
    private const float Softness = 0.08f;
    private const float Near = 0.05f;
    private const float SmallestScale = 0.4f;
    private const float ScaleStep = 0.05f;

    /// <summary>What badges below the pieces take of the room.</summary>
    private const float BadgeRoom = 20;

    /// <summary>As small as numbers may be seen, of the size in which they are made: on a map of many boards they shrink less than their pieces.</summary>
    private const float SmallestNumber = 0.75f;

    private readonly List<PlacementSlot> _used = [];

    /// <summary>For this many slots, with or without badges. None yet: the land has got other rooms.</summary>
    private (int Slots, bool Badges)? _measured;
    private int _columns = 1;
    private float _scale = 1;

    /// <summary>Of the room that was chosen.</summary>
    private float _height = float.MaxValue;

    /// <summary>How much larger than their pieces numbers are shown.</summary>
    private float _numberScale = 1;

    /// <summary>In the order in which they are shown.</summary>
    public PlacementSlot[] Slots = [];

    public Vector2 Cell = new(63, 68);

    /// <summary>Rectangles around this node that lie on the land: long rows need another one than a single piece.</summary>
    public Vector2[] Rooms
    {
        get;
        set
        {
            field = value;
            _measured = null;
        }
    } = [new(200, 180)];

    /// <summary>Share of a room's height that lies on the land. Pieces that need more lean over the far border: at the near one, the next board would cover their feet.</summary>
    public float ShareOnLand = 1;

    /// <summary>They stand below the pieces: as high as told, or lower if the pieces need the place.</summary>
    public Node[] Badges
    {
        get;
        set
        {
            field = value;
            _badgePlaces = Array.ConvertAll(value, static badge => badge.LocalPosition.X);
        }
    } = [];

    public float BadgeHeight;

    /// <summary>What they cover now, from the middle of their row. None: nothing is seen of them.</summary>
    public Func<Box?> FindBadges = static () => null;

    /// <summary>They must not stand on the next land.</summary>
    internal LandArea? Ground;

    private float[] _badgePlaces = [];

    /// <summary>Where the badges would stand, and how far they have to step aside among as many pieces as now.</summary>
    private (Box Usual, Vector2 Step) _aside;

    /// <summary>While on, gaps stay open and newcomers fill them.</summary>
    public bool HoldsPlaces { get; set; }

    /// <summary>A piece is about to come: the slot stands in its new place at once, so that the piece can be led there.</summary>
    public void MakeRoom(PlacementSlot slot)
    {
        if (slot.PieceContainer.Children.Count > 0)
            return;

        FindUsed(slot);
        slot.Node.LocalPosition = new(Find(_used.IndexOf(slot)), 0);
        slot.Node.LocalScale = new(_scale);
    }

    public void LateStep()
    {
        FindUsed(expected: null);
        _numberScale = Math.Max(1, SmallestNumber / (FindSeenScale() * _scale));
        float share = Clock.Delta > 0 ? 1 - MathF.Exp(-Clock.Delta / Softness) : 1;

        for (int i = 0; i < _used.Count; i++)
        {
            var node = _used[i].Node;
            var way = new Vector3(Find(i), 0) - node.LocalPosition;
            node.LocalPosition += way.Length() < Near ? way : way * share;
            node.LocalScale = new(_scale);
            _used[i].CountBadge?.LocalScale = new(_numberScale);
        }

        KeepBadgesFree();
    }

    /// <summary>The map may be zoomed, and its boards lie in any direction.</summary>
    private float FindSeenScale()
    {
        var world = Node.World;
        return Math.Max(SmallestScale, new Vector2(world.M21, world.M22).Length());
    }

    private void KeepBadgesFree()
    {
        const float near = 14, number = 14, smallest = 0.72f, smallestSeen = 0.57f;

        // Beside small pieces large badges would stand on the next land.
        float size = Math.Max(Math.Max(smallest, smallestSeen / FindSeenScale()), _scale);
        float distance = near * size + (HasNumberInLastRow() ? number * _scale : 0);
        float lowest = Node.LocalPosition.Y + (_used.Count > 0 ? Find(_used.Count - 1).Y - Cell.Y * _scale / 2 : 0) - distance;

        var place = new Vector2(0, Math.Min(BadgeHeight, lowest));

        if (FindBadges() is { } shown)
            place += StepAside(new(shown.X * size, place.Y + shown.Y * size, shown.Width * size, shown.Height * size));

        for (int i = 0; i < Badges.Length; i++)
            (Badges[i].LocalPosition, Badges[i].LocalScale) = (new(_badgePlaces[i] + place.X, place.Y, 0), new(size));
    }

    /// <summary>Lands run to a point, and pieces may need all their width.</summary>
    private Vector2 StepAside(in Box usual)
    {
        if (_aside.Usual != usual)
            _aside = (usual, FindShareBeside(usual) > 0 ? FindStep(usual) : Vector2.Zero);

        return _aside.Step;
    }

    private Vector2 FindStep(Box usual)
    {
        const float step = 5, besideLand = 10, onPieces = 8, distance = 0.03f;
        var (best, least) = (Vector2.Zero, float.MaxValue);

        for (float x = Ground!.Low.X; x < Ground.High.X; x += step)
        {
            for (float y = Ground.Low.Y; y < Ground.High.Y; y += step)
            {
                var way = new Vector2(x, y) - usual.Center;
                var area = usual with { X = usual.X + way.X, Y = usual.Y + way.Y };
                float cost = way.Length() * distance + besideLand * FindShareBeside(area) + onPieces * FindShareOnPieces(area);

                if (cost < least)
                    (best, least) = (way, cost);
            }
        }

        return best;
    }

    private float FindShareBeside(in Box area)
    {
        const int samples = 3;
        int beside = 0;

        for (int x = 0; x < samples; x++)
            for (int y = 0; y < samples; y++)
                beside += Ground?.Contains(new(area.X + area.Width * x / (samples - 1), area.Y + area.Height * y / (samples - 1))) == false ? 1 : 0;

        return beside / (float)(samples * samples);
    }

    private float FindShareOnPieces(in Box area)
    {
        const float body = 0.85f;
        var size = Cell * _scale * body;
        float covered = 0;

        for (int i = 0; i < _used.Count; i++)
        {
            var middle = Find(i) + new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y);
            var common = area.Cut(new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y));
            covered += common.Width * common.Height;
        }

        return covered / (area.Width * area.Height);
    }

    /// <summary>It hangs at the lower edge of its pieces.</summary>
    private bool HasNumberInLastRow()
    {
        for (int i = _used.Count - 1; i >= 0 && Find(i).Y == Find(_used.Count - 1).Y; i--)
            if (_used[i].CountBadge is { IsActive: true })
                return true;

        return false;
    }

    private void FindUsed(PlacementSlot? expected)
    {
        if (!HoldsPlaces)
            _used.Clear();

        foreach (var slot in Slots)
            if ((slot == expected || IsUsed(slot)) && !_used.Contains(slot))
                Seat(slot);

        Measure();
    }

    private void Seat(PlacementSlot slot)
    {
        for (int i = 0; i < _used.Count; i++)
        {
            if (IsUsed(_used[i]))
                continue;

            _used[i] = slot;
            return;
        }

        _used.Add(slot);
    }

    private static bool IsUsed(PlacementSlot slot) => slot.PieceContainer.Children.Count > 0;

    /// <summary>In the room where all rows fit and pieces are largest.</summary>
    private void Measure()
    {
        var (slots, hasBadges) = (_used.Count, FindBadges() != null);

        if (_measured == (slots, hasBadges))
            return;

        _measured = (slots, hasBadges);
        (_columns, _scale, _aside) = (1, 0, default);

        foreach (var room in Rooms)
        {
            var free = hasBadges ? room - new Vector2(0, BadgeRoom) : room;

            if (FindScale(free) is var scale && scale > _scale)
                (_columns, _scale, _height) = (CountColumns(free, scale), scale, free.Y);
        }
    }

    private float FindScale(Vector2 room)
    {
        float scale = 1;

        while (scale > SmallestScale && (room.X < Cell.X * scale || CountRows(CountColumns(room, scale)) * Cell.Y * scale > room.Y))
            scale -= ScaleStep;

        return scale;
    }

    private int CountColumns(Vector2 room, float scale) => Math.Max(1, (int)(room.X / (Cell.X * scale)));

    private int CountRows(int columns) => Math.Max(1, (_used.Count + columns - 1) / columns);

    private Vector2 Find(int index)
    {
        int rows = CountRows(_columns), columns = (_used.Count + rows - 1) / rows, row = index / columns;
        int inRow = Math.Min(columns, _used.Count - row * columns);
        var place = new Vector2(index - row * columns - (inRow - 1) / 2f, (rows - 1) / 2f - row) * Cell * _scale;
        place.Y += Math.Max(0, rows * Cell.Y * _scale - _height * ShareOnLand) / 2;
        return _measured is { Badges: true } ? place + new Vector2(0, BadgeRoom / 2) : place;
    }
}
