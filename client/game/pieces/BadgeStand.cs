using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Holds a badge over the island: upright on every board, readable from far away, and never huge when the map is near.</summary>
public class BadgeStand : Component, ILateStep
{
    /// <summary>The badge is drawn at its own size from near, and not below this share of it from far.</summary>
    private const float SmallestScale = 0.72f;

    /// <summary>Canvas units for one of the world, as long as the badge keeps its size on the island.</summary>
    private const float UsualUnits = 80;

    private float _fewestUnits = UsualUnits;

    public WorldCanvas Canvas = null!;

    /// <summary>Half the width that this many canvas units had in the world when they covered the most of it.</summary>
    public float FindReach(float size)
    {
        LateStep();
        return size / _fewestUnits / 2;
    }

    /// <param name="sign">On the canvas.</param>
    public bool IsUnderPointer(Node sign)
    {
        if (Camera.Main is not { } camera || !Matrix4x4.Invert(Canvas.Node.World, out var toCanvas))
            return false;

        var place = Canvas.Node.Position;
        float unit = Vector2.Distance(camera.ToScreen(place), camera.ToScreen(place + Vector3.UnitX)) / Canvas.UnitsPerWorldUnit * Vector3.TransformNormal(Vector3.UnitY, Canvas.Node.World).Length();
        var middle = Vector3.Transform(sign.Position, toCanvas);
        return sign.Rect!.Local.Contains((Pointer.Position - camera.ToScreen(place)) / unit - new Vector2(middle.X, middle.Y));
    }

    public void LateStep()
    {
        if (Camera.Main is not { } camera)
            return;

        const float crowded = 0.5f;
        var place = Canvas.Node.Position;

        // In a crowded land pieces are small, but not their numbers. Those of a piece that comes or goes grow and shrink with it.
        float scale = Math.Max(crowded, Vector3.TransformNormal(Vector3.UnitX, Canvas.Node.World).Length());
        float unit = Vector2.Distance(camera.ToScreen(place), camera.ToScreen(place + Vector3.UnitX)) / Stage.Stage.Current.Scale * scale;
        Canvas.UnitsPerWorldUnit = Math.Clamp(UsualUnits, unit, unit / SmallestScale);
        _fewestUnits = Math.Min(_fewestUnits, Canvas.UnitsPerWorldUnit);
    }

    /// <summary>The board may lie any way.</summary>
    protected override void OnCreated() => Node.Rotation = Quaternion.Identity;
}
