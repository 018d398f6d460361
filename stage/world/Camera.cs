using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>An eye in the world. It looks along its own −z with y up; a <see cref="WorldView"/> shows what it sees.</summary>
public class Camera : Component
{
    private const float Near = 0.5f;
    private const float Far = 300;
    private const float UsualAspect = 16 / 9f;

    /// <summary>The first live one that a view shows; if there is none, the first live one.</summary>
    public static Camera? Main
    {
        get
        {
            var cameras = WorldParts.Current.Cameras;

            foreach (var camera in cameras)
                if (camera.Shown is { IsLive: true })
                    return camera;

            return cameras.Count > 0 ? cameras[0] : null;
        }
    }

    /// <summary>Between canvas units and the screen.</summary>
    public static Camera Interface { get; } = new Node("Interface Camera").Add<InterfaceCamera>();

    /// <summary>All live ones.</summary>
    public static IEnumerable<Camera> All => [.. WorldParts.Current.Cameras];

    /// <summary>Vertical, in degrees, at 16:9; a narrower window keeps the width.</summary>
    public float FieldOfView { get; set => Set(ref field, value); } = 40;

    /// <summary>Where nothing of the world stands. Clear at first: the interface behind the view shines through.</summary>
    public Color Background { get; set => Set(ref field, value); } = Color.Clear;

    /// <summary>The view that shows it; without one it sees the whole screen.</summary>
    internal WorldView? Shown { get; set; }

    internal Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Node.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));

    private Box Area
    {
        get
        {
            if (Shown is { Node.IsDestroyed: false } view)
                return view.Area;

            var screen = Stage.Current.ScreenSize;
            return new(0, 0, screen.X, screen.Y);
        }
    }

    public virtual Vector2 ToScreen(Vector3 world)
    {
        var area = Area;
        var place = Vector3.Transform(world, View);

        // What lies behind the camera is somewhere far off the screen.
        float scale = PixelsPerUnit(area, Math.Max(-place.Z, Near));
        return area.Center + new Vector2(place.X, place.Y) * scale;
    }

    /// <param name="screen">Pixels.</param>
    /// <param name="distance">In front of the camera, measured along its line of sight.</param>
    public virtual Vector3 ToWorld(Vector2 screen, float distance)
    {
        var (origin, direction) = Ray(screen);
        return origin + direction * (distance / Vector3.Dot(direction, -Node.Forward));
    }

    public virtual (Vector3 Origin, Vector3 Direction) Ray(Vector2 screen)
    {
        var area = Area;
        var direction = new Vector3((screen - area.Center) / PixelsPerUnit(area, 1), -1);
        return (Node.Position, Vector3.Normalize(Vector3.Transform(direction, Node.Rotation)));
    }

    /// <summary>(0, 0) = lower left … (1, 1).</summary>
    public virtual Vector2 ToViewport(Vector2 screen)
    {
        var area = Area;
        return (screen - new Vector2(area.X, area.Y)) / Vector2.Max(area.Size, Vector2.One);
    }

    /// <summary>Where the line of sight through a point of the screen meets the plane in which a node lies.</summary>
    public bool TryHitPlane(Vector2 screen, Node plane, out Vector3 world)
    {
        var (origin, direction) = Ray(screen);
        float slope = Vector3.Dot(direction, plane.Forward);
        float distance = slope == 0 ? -1 : Vector3.Dot(plane.Position - origin, plane.Forward) / slope;
        world = distance < 0 ? default : origin + direction * distance;
        return distance >= 0;
    }

    /// <summary>One picture of a part of the world; without a GPU in plain colours.</summary>
    public Sprite Photograph(Node root, int width, int height)
    {
        var develop = WorldParts.Current.Photographer.Take(this, root, width, height);
        var image = new Lazy<SKImage>(() =>
        {
            using var picture = develop();

            // So the image shares its pixels.
            picture.SetImmutable();
            return SKImage.FromBitmap(picture);
        });
        return new(
            Stage.Current.Part<AssetStore>(),
            "Photograph of " + root.Name,
            new(width, height),
            canvas => canvas.DrawImage(image.Value, 0, 0, new SKSamplingOptions(SKFilterMode.Linear)),
            PictureKind.Photograph);
    }

    internal Matrix4x4 Projection(float aspect) =>
        Matrix4x4.CreatePerspectiveFieldOfView(2 * MathF.Atan(HalfHeight(aspect)), aspect, Near, Far);

    /// <summary>Screen pixels for one unit of the world at this distance along the line of sight.</summary>
    internal float PixelsPerUnit(float distance) => PixelsPerUnit(Area, distance);

    /// <summary>Along the line of sight.</summary>
    internal float DistanceTo(Vector3 world) => -Vector3.Transform(world, View).Z;

    internal override void OnTurnedOn() => WorldParts.Current.Cameras.Add(this);

    internal override void OnTurnedOff() => WorldParts.Current.Cameras.Remove(this);

    private float PixelsPerUnit(Box area, float distance) =>
        area.Height / (2 * HalfHeight(area.Width / Math.Max(area.Height, 1)) * distance);

    /// <summary>Of what is seen at distance 1.</summary>
    private float HalfHeight(float aspect) =>
        MathF.Tan(FieldOfView * MathF.PI / 360) * Math.Max(1, UsualAspect / aspect);
}
