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
        Node? hit = null;

        for (int i = canvases.Count - 1; i >= 0 && hit == null; i--)
            if (!IsPassedThrough(canvases[i].Node))
                hit = Find(canvases[i].Node, isCanvas: true, catches: false);

        // Who asks seldom would hold a screen that is gone.
        _order.Clear();
        return hit;
    }

    /// <summary>What stands in the world comes after all that lies on the screen; its views catch nothing themselves.</summary>
    private Node? FindInWorld()
    {
        foreach (var camera in stage.Part<WorldParts>().Cameras)
        {
            if (camera.Shown is not { IsLive: true } view)
                continue;

            var standing = view.FindStanding();

            for (int i = standing.Count - 1; i >= 0; i--)
                if (FindStanding(standing[i].Canvas.Node, standing[i].Place) is { } hit)
                    return hit;
        }

        return null;
    }

    private Node? FindStanding(Node node, in Matrix4x4 place)
    {
        if (!Matrix4x4.Invert(node.World, out var toNode))
            return null;

        _place = toNode * place;
        var hit = FindBelow(node, catches: true);
        _place = null;
        return hit;
    }

    /// <summary>A group that lets the pointer pass does so for canvases that have left their place in the tree, too.</summary>
    private static bool IsPassedThrough(Node canvas)
    {
        for (var node = canvas.Parent; node != null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { IsLive: true, LetsPointerThrough: true })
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
                case CanvasGroup { LetsPointerThrough: true }:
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
            if (components[i] is Graphic { IsLive: true, CatchesPointer: true } and not WorldView && IsInside(node, out var local) && ((Graphic)components[i]).Hits(local))
                return true;

        return false;
    }

    private bool IsInside(Node node, out Vector2 local)
    {
        local = default;

        if (node.Rect == null)
            return false;

        var world = _place is { } place ? node.World * place : node.World;
        return TryToLocal(world, _point, out local) && node.Rect.Local.Contains(local);
    }

    /// <summary>From canvas units to those of a node. False for one that is seen from the side or scaled to nothing.</summary>
    public static bool TryToLocal(in Matrix4x4 world, Vector2 point, out Vector2 local)
    {
        var flat = new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        bool isSeen = Matrix3x2.Invert(flat, out var toLocal);
        local = isSeen ? Vector2.Transform(point, toLocal) : default;
        return isSeen;
    }
}
