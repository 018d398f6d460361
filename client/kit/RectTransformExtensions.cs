using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Rectangles as they stand on the screen.</summary>
public static class RectTransformExtensions
{
    private const int LowerLeft = 0;
    private const int UpperRight = 2;

    /// <summary>In pixels: lower left, upper left, upper right, lower right.</summary>
    public static void GetScreenCorners(this Rect rect, Span<Vector2> corners, Camera camera)
    {
        Span<Vector3> world = stackalloc Vector3[4];
        rect.GetWorldCorners(world);

        for (int i = 0; i < world.Length; i++)
            corners[i] = camera.ToScreen(world[i]);
    }

    /// <summary>Moves a popup or tooltip so that none of it hangs over the edge of the screen.</summary>
    /// <param name="rect">What is moved.</param>
    /// <param name="camera">That shows it.</param>
    /// <param name="distance">To keep from every edge, in canvas units.</param>
    public static void MoveOnScreen(this Rect rect, Camera camera, float distance = 0) => rect.MoveBetween(Vector2.Zero, Screen.Size, camera, distance);

    /// <summary>The same within a panel.</summary>
    public static void MoveInto(this Rect rect, Rect panel, Camera camera)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        panel.GetScreenCorners(corners, camera);
        rect.MoveBetween(corners[LowerLeft], corners[UpperRight], camera, distance: 0);
    }

    /// <summary>Whether it hangs over neither the upper nor the lower edge of the screen.</summary>
    public static bool HasHeightOnScreen(this Rect rect, Camera camera)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetScreenCorners(corners, camera);
        return Missing(corners[LowerLeft].Y, corners[UpperRight].Y, 0, Screen.Size.Y) == 0;
    }

    private static void MoveBetween(this Rect rect, Vector2 lowest, Vector2 highest, Camera camera, float distance)
    {
        var rim = new Vector2(distance * Stage.Stage.Current.Scale);
        (lowest, highest) = (lowest + rim, highest - rim);
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetScreenCorners(corners, camera);
        var (low, high) = (corners[LowerLeft], corners[UpperRight]);
        var move = new Vector2(Missing(low.X, high.X, lowest.X, highest.X), Missing(low.Y, high.Y, lowest.Y, highest.Y));

        if (move == Vector2.Zero)
            return;

        // One step tells how many pixels a unit of the parent has here.
        rect.AnchoredPosition += Vector2.One;
        rect.GetScreenCorners(corners, camera);
        var unit = corners[LowerLeft] - low;
        rect.AnchoredPosition += new Vector2(unit.X == 0 ? 0 : move.X / unit.X, unit.Y == 0 ? 0 : move.Y / unit.Y) - Vector2.One;
    }

    private static float Missing(float low, float high, float lowest, float highest)
    {
        if (low < lowest)
            return lowest - low;

        return high > highest ? highest - high : 0;
    }
}
