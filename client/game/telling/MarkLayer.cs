using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lies over the island, or over all panels. Signs on it stay as large as they are while the map comes near.</summary>
internal sealed class MarkLayer
{
    private const int OverIsland = -9, OverPanels = 1;

    /// <summary>Banners lie over the panels of the spirits and reach a little beyond them.</summary>
    private const float BannerEdge = 30;

    private readonly Node _node;

    public MarkLayer(IslandView island, bool isOverPanels)
    {
        Island = island;
        _node = island.Node.Scene!.Add("Event Marks");
        _node.Add<Canvas>(canvas => canvas.Order = isOverPanels ? OverPanels : OverIsland);
    }

    public IslandView Island { get; }

    /// <summary>What the panels leave free of the map, around the middle of the screen.</summary>
    public Box Room
    {
        get
        {
            var room = Island.IslandCamera?.Room ?? Island.IslandScrollRect?.Room ?? MapRoom.OnGameScreen;
            var size = Stage.Stage.Current.CanvasSize;
            float below = room.Below + (room.HasSpiritsBelow ? BannerEdge : 0);
            return new(MapRoom.Rim - size.X / 2, below - size.Y / 2, size.X - 2 * MapRoom.Rim, size.Y - room.Above - room.Below - BannerEdge);
        }
    }

    public Node Add(string name) => Node.Ui(name, _node);

    /// <summary>Where the point is seen now, in canvas units from the middle of the screen.</summary>
    public Vector2 Find(MarkPlace place) => Find(place.World);

    public Vector2 Find(Vector3 world)
    {
        var stage = Stage.Stage.Current;
        return ((Island.Camera ?? Camera.Interface).ToScreen(world) - stage.ScreenSize / 2) / stage.Scale;
    }

    /// <summary>So that a sign of this size hides under no panel.</summary>
    public Vector2 Keep(Vector2 position, Vector2 size)
    {
        var (room, half) = (Room, size / 2);
        return Vector2.Clamp(position, new Vector2(room.X, room.Y) + half, new Vector2(room.Right, room.Top) - half);
    }

    public void Destroy() => _node.Destroy();
}
