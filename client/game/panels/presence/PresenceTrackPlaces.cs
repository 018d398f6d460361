using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Where the spaces of presence tracks are drawn: in rows, and between two rows where they meet.</summary>
internal static class PresenceTrackPlaces
{
    /// <summary>A space that belongs to two rows has half a row more than the upper one.</summary>
    public readonly record struct Place(PresenceTrackNodeController Node, float Row, int Column);

    public static List<Place> Find(IReadOnlyList<PresenceTrackNodeController> nodes)
    {
        var places = new List<Place>();
        var (row, column) = (0, 0);

        for (var node = nodes.Count > 0 ? nodes[0] : null; node != null; column++)
        {
            var next = FindNext(node);
            bool isJunction = next.Count > 1;

            // Both rows leave a place free where they meet.
            if (!IsPlaced(node))
                places.Add(new(node, isJunction ? row + 0.5f : row, column));

            node = isJunction ? next.Find(other => !IsPlaced(other)) : next.FirstOrDefault();

            // A track that comes to the junction of an earlier row goes on behind it. Any other space that has been drawn ends the row.
            if (node != null && (!IsPlaced(node) || FindNext(node).Count > 1))
                continue;

            node = nodes.FirstOrDefault(other => !IsPlaced(other));
            (row, column) = (row + 1, -1);
        }

        return places;

        bool IsPlaced(PresenceTrackNodeController node) => places.Exists(place => place.Node == node);

        List<PresenceTrackNodeController> FindNext(PresenceTrackNodeController node) =>
            [.. nodes.Where(other => node.PresenceTrackNode.NextNodes?.Contains(other.PresenceTrackNode) == true)];
    }
}
