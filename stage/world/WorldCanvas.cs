using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Interface nodes below it stand on this point of the world, face the viewer and lie above the world's picture: badges, numbers, markers.</summary>
public class WorldCanvas : Component
{
    /// <summary>Canvas units for one unit of the world: near the camera everything is larger.</summary>
    public float UnitsPerWorldUnit { get; set => Set(ref field, value); } = 100;

    /// <summary>From the node's own units to the canvas of the screen. False behind the camera.</summary>
    internal bool TryPlace(Camera camera, out Matrix4x4 place, out float distance)
    {
        const float nearest = 0.5f;
        place = default;
        distance = camera.DistanceTo(Node.Position);

        if (distance < nearest)
            return false;

        var stage = Stage.Current;
        float scale = camera.PixelsPerUnit(distance) / stage.Scale / UnitsPerWorldUnit * Node.WorldScale.Y;
        place = Matrix4x4.CreateScale(scale, scale, 1);
        place.Translation = new(stage.ToCanvas(camera.ToScreen(Node.Position)), 0);
        return true;
    }

    internal override void OnTurnedOn() => WorldParts.Current.Canvases.Add(this);

    internal override void OnTurnedOff() => WorldParts.Current.Canvases.Remove(this);
}
