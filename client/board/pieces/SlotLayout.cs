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

    private readonly List<PlacementSlot> _used = [];

    /// <summary>In the order in which they are shown.</summary>
    public PlacementSlot[] Slots = [];

    public Vector2 Cell = new(63, 68);

    /// <summary>Of the land, around this node.</summary>
    public Vector2 Room = new(200, 180);

    /// <summary>They stand below the pieces: as high as told, or lower if the pieces need the place.</summary>
    public Node[] Badges = [];
    public float BadgeHeight;

    /// <summary>A piece is about to come: the slot stands in its new place at once, so that the piece can be led there.</summary>
    public void MakeRoom(PlacementSlot slot)
    {
        if (slot.PieceContainer.Children.Count > 0)
            return;

        FindUsed(slot);
        var (place, scale) = Find(_used.IndexOf(slot));
        slot.Node.LocalPosition = new(place, 0);
        slot.Node.LocalScale = new(scale);
    }

    public void LateStep()
    {
        FindUsed(expected: null);
        float share = Clock.Delta > 0 ? 1 - MathF.Exp(-Clock.Delta / Softness) : 1;

        for (int i = 0; i < _used.Count; i++)
        {
            var (place, scale) = Find(i);
            var node = _used[i].Node;
            var way = new Vector3(place, 0) - node.LocalPosition;
            node.LocalPosition += way.Length() < Near ? way : way * share;
            node.LocalScale = new(scale);
        }

        KeepBadgesFree();
    }

    private void KeepBadgesFree()
    {
        const float distance = 14;
        float scale = FindScale(), lowest = Node.LocalPosition.Y - (_used.Count > 0 ? GetRows(scale) * Cell.Y * scale / 2 : 0) - distance;

        foreach (var badge in Badges)
            badge.LocalPosition = badge.LocalPosition with { Y = Math.Min(BadgeHeight, lowest) };
    }

    private void FindUsed(PlacementSlot? expected)
    {
        _used.Clear();

        foreach (var slot in Slots)
            if (slot == expected || slot.PieceContainer.Children.Count > 0)
                _used.Add(slot);
    }

    /// <summary>The largest at which all rows fit.</summary>
    private float FindScale()
    {
        float scale = 1;

        while (scale > SmallestScale && GetRows(scale) * Cell.Y * scale > Room.Y)
            scale -= 0.05f;

        return scale;
    }

    private (Vector2 Place, float Scale) Find(int index)
    {
        float scale = FindScale();
        int rows = GetRows(scale), columns = (_used.Count + rows - 1) / rows, row = index / columns;
        int inRow = Math.Min(columns, _used.Count - row * columns);
        var place = new Vector2(index - row * columns - (inRow - 1) / 2f, (rows - 1) / 2f - row);
        return (place * Cell * scale, scale);
    }

    private int GetRows(float scale)
    {
        int columns = Math.Max(1, (int)(Room.X / (Cell.X * scale)));
        return Math.Max(1, (_used.Count + columns - 1) / columns);
    }
}
