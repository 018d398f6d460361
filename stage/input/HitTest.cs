using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Finds the uppermost graphic under a point: the walk of the renderer, backwards.</summary>
internal sealed class HitTest(Stage stage)
{
    private readonly CanvasOrder _order = new();
    private Vector2 _point;

    /// <summary>Where the nodes below a point of the world stand on the canvas.</summary>
    private Matrix4x4? _place;

    /// <summary>The point is in canvas units.</summary>
    public Node? Find(Vector2 point)
    {
        _point = point;
        return FindOnScreen() ?? FindInWorld();
    }

    private Node? FindOnScreen()
    {
        _order.Clear();

        foreach (var root in stage.Roots)
            _order.Collect(root);

        _order.Sort();
        var canvases = _order.Entries;

        for (int i = canvases.Count - 1; i >= 0; i--)
            if (!IsPassedThrough(canvases[i].Node) && Find(canvases[i].Node, isCanvas: true, catches: false) is { } hit)
                return hit;

        return null;
    }

    private Node? FindInWorld()
    {
        var canvases = stage.WorldCanvases;

        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var root = canvases[i].Node;

            if (!canvases[i].TryPlace(out var place) || !Matrix4x4.Invert(root.World, out var toRoot))
                continue;

            _place = toRoot * place;
            var hit = FindBelow(root, catches: true);
            _place = null;

            if (hit != null)
                return hit;
        }

        return null;
    }

    /// <summary>A group that lets the pointer pass does so for canvases that have left their place in the tree, too.</summary>
    private static bool IsPassedThrough(Node canvas)
    {
        for (var node = canvas.Parent; node != null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { IsLive: true, BlocksPointer: false })
                return true;

        return false;
    }

    private Node? Find(Node node, bool isCanvas, bool catches)
    {
        if (!node.IsActiveInScene)
            return null;

        var components = node.ComponentList;
        bool isMasked = false;

        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsLive)
                continue;

            switch (components[i])
            {
                case Canvas { OverridesOrder: true } when !isCanvas && _place == null:
                case CanvasGroup { BlocksPointer: false }:
                    return null;
                case Canvas:
                    catches = node.Get<HitTester>() is { IsLive: true };
                    break;
                case Mask:
                    isMasked = true;
                    break;
            }
        }

        if (isMasked && !IsInside(node, out _))
            return null;

        return FindBelow(node, catches) ?? (catches && CatchesItself(node) ? node : null);
    }

    private Node? FindBelow(Node node, bool catches)
    {
        var children = node.ChildList;

        for (int i = children.Count - 1; i >= 0; i--)
            if (Find(children[i], isCanvas: false, catches) is { } hit)
                return hit;

        return null;
    }

    private bool CatchesItself(Node node)
    {
        var components = node.ComponentList;

        for (int i = components.Count - 1; i >= 0; i--)
            if (components[i] is Graphic { IsLive: true, CatchesPointer: true } graphic && IsInside(node, out var local) && graphic.Hits(local))
                return true;

        return false;
    }

    private bool IsInside(Node node, out Vector2 local)
    {
        local = default;

        if (node.Rect == null)
            return false;

        var world = _place is { } place ? node.World * place : node.World;
        var flat = new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);

        // Seen from the side, or scaled to nothing.
        if (!Matrix3x2.Invert(flat, out var toLocal))
            return false;

        local = Vector2.Transform(_point, toLocal);
        return node.Rect.Local.Contains(local);
    }
}
