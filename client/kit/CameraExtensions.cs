/*
 * Finds the box that a rectangle takes up on a camera's screen by projecting its corners.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>What a camera shows of a rectangle.</summary>
public static class CameraExtensions
{
    /// <summary>In pixels.</summary>
    public static Box RectTransformToScreenSpace(this Camera camera, Rect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetScreenCorners(corners, camera);
        // Width runs from corner 0 to 3, height from 0 to 1, which fits a rectangle that isn't
        // turned on the screen.
        return new(corners[0].X, corners[0].Y, corners[3].X - corners[0].X, corners[1].Y - corners[0].Y);
    }
}
