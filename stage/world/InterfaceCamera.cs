using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Looks straight at the canvases: their units on one side, screen pixels on the other.</summary>
internal sealed class InterfaceCamera : Camera
{
    /// <summary>In front of everything that a canvas may hold.</summary>
    private const float Distance = 10_000;

    public override Vector2 ToScreen(Vector3 world) => Stage.Current.ToScreen(new(world.X, world.Y));

    /// <summary>All distances look the same; the point lies in the plane of the canvases.</summary>
    public override Vector3 ToWorld(Vector2 screen, float distance) => new(Stage.Current.ToCanvas(screen), 0);

    public override (Vector3 Origin, Vector3 Direction) Ray(Vector2 screen) => (new(Stage.Current.ToCanvas(screen), Distance), -Vector3.UnitZ);

    public override Vector2 ToViewport(Vector2 screen) => screen / Stage.Current.ScreenSize;
}
