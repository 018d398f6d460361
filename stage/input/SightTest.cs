using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Finds the place where a player would click something: well inside the part of it that is really seen.</summary>
internal sealed class SightTest(Stage stage)
{
    private const int FewSamples = 9, ManySamples = 21;

    private readonly HitTest _hitTest = new(stage);

    /// <summary>A screen point, or none with the name of what lies above.</summary>
    public Vector2? Find(Node node, out string hiddenBy)
    {
        hiddenBy = "the edge of the screen or of a mask";

        if (BoxOf(node) is not { Width: > 0, Height: > 0 } box)
            return null;

        // A flat thing that shows its middle needs no search.
        if (node.Rect != null && IsSeen(node, box.Center, ref hiddenBy))
            return box.Center;

        return FindInside(node, box, ref hiddenBy);
    }

    /// <summary>Where it stands on the screen, without what masks and the screen cut off.</summary>
    public Box? BoxOf(Node node)
    {
        var screen = new Box(0, 0, stage.ScreenSize.X, stage.ScreenSize.Y);

        if (node.Rect == null)
            return BoxOfSolid(node)?.Cut(screen);

        if (BoxOfFlat(node, node.Rect.Local) is not { } box)
            return null;

        for (var above = node; above != null; above = above.Parent)
        {
            if (above != node && above.Get<Mask>() is { IsLive: true } && BoxOfFlat(above, above.Rect!.Local) is { } window)
                box = box.Cut(window);

            if (above.Get<Canvas>() is { IsLive: true, OverridesOrder: true })
                break;
        }

        return box.Cut(screen);
    }

    /// <summary>Screen points for one unit of an interface node; none if it doesn't stand on the screen.</summary>
    public float? ScaleOf(Node node) => BoxOfFlat(node, new(0, 0, 1, 1))?.Height;

    public bool IsSeen(Node node, Vector2 screen, ref string hiddenBy)
    {
        var over = _hitTest.Find(stage.ToCanvas(screen));

        if (over != null)
        {
            if (IsBelow(over, node))
                return true;

            hiddenBy = over.ToString();
            return false;
        }

        if (node.Rect != null || Camera.Main is not { } camera)
            return false;

        var (origin, direction) = camera.Ray(screen);

        if (!World.Cast(origin, direction, out var hit, out _))
            return false;

        if (IsBelow(hit.Node, node))
            return true;

        hiddenBy = hit.Node.ToString();
        return false;
    }

    private static bool IsBelow(Node? node, Node ancestor)
    {
        while (node != null && node != ancestor)
            node = node.Parent;

        return node != null;
    }

    /// <summary>Few points are enough for most things. Where it gets tight, many are looked at.</summary>
    private Vector2? FindInside(Node node, Box box, ref string hiddenBy)
    {
        var (place, room) = FindInside(node, box, FewSamples, ref hiddenBy);
        return room > Math.Max(box.Width, box.Height) / FewSamples * 1.01f ? place : FindInside(node, box, ManySamples, ref hiddenBy).Place;
    }

    /// <summary>Of a grid of points, the one that is farthest from all points where something else is seen, and how far that is.</summary>
    private (Vector2? Place, float Room) FindInside(Node node, Box box, int samples, ref string hiddenBy)
    {
        var seen = new List<Vector2>();
        var hidden = new List<Vector2>();

        // The outermost points lie outside and count as hidden.
        for (int row = 0; row <= samples; row++)
        {
            for (int column = 0; column <= samples; column++)
            {
                var point = new Vector2(box.X, box.Y) + new Vector2(column, row) / samples * box.Size;
                bool isRim = row == 0 || row == samples || column == 0 || column == samples;
                (!isRim && IsSeen(node, point, ref hiddenBy) ? seen : hidden).Add(point);
            }
        }

        return seen.Count == 0 ? default : seen.Select(point => (point, hidden.Min(other => Vector2.Distance(point, other)))).MaxBy(static found => found.Item2);
    }

    private Box? BoxOfFlat(Node node, Box local)
    {
        if (!TryPlace(node, out var toCanvas))
            return null;

        return Around([new(local.X, local.Y, 0), new(local.Right, local.Y, 0), new(local.X, local.Top, 0), new(local.Right, local.Top, 0)],
            corner => stage.ToScreen(Flat(Vector3.Transform(corner, toCanvas))));
    }

    private static Box? BoxOfSolid(Node node)
    {
        var colliders = new List<Collider>();
        node.GetInChildren(colliders);

        if (colliders.Count == 0 || Camera.Main is not { } camera)
            return null;

        var corners = new List<Vector3>();

        foreach (var collider in colliders)
            for (int i = 0; i < 8; i++)
                corners.Add(Vector3.Transform(Corner(collider.Mesh, i), collider.Node.World));

        return Around(corners, camera.ToScreen);
    }

    private static Vector3 Corner(Mesh mesh, int number) => new(
        (number & 1) == 0 ? mesh.Minimum.X : mesh.Maximum.X,
        (number & 2) == 0 ? mesh.Minimum.Y : mesh.Maximum.Y,
        (number & 4) == 0 ? mesh.Minimum.Z : mesh.Maximum.Z);

    private static Box Around(IReadOnlyList<Vector3> corners, Func<Vector3, Vector2> toScreen)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));

        foreach (var corner in corners)
        {
            var point = toScreen(corner);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }

        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static Vector2 Flat(Vector3 v) => new(v.X, v.Y);

    /// <summary>Interface nodes stand on the screen, or on a point of the world.</summary>
    private static bool TryPlace(Node node, out Matrix4x4 toCanvas)
    {
        toCanvas = node.World;

        if (node.GetInParents<WorldCanvas>() is not { } canvas)
            return true;

        if (Camera.Main is not { } camera || !canvas.TryPlace(camera, out var place, out _) || !Matrix4x4.Invert(canvas.Node.World, out var toNode))
            return false;

        toCanvas = node.World * toNode * place;
        return true;
    }
}
