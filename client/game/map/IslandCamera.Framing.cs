using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The first look: the whole island, as large as the room between the panels allows, in every window.
public partial class IslandCamera
{
    public MapRoom Room = MapRoom.OnGameScreen;

    /// <summary>What stands at the edge of the island is so high, and leans so far back.</summary>
    private static readonly Vector3 Headroom = new(0, 0.3f, 0.62f);

    private IReadOnlyList<Vector3> _corners = [];
    private Vector3 _nearest;
    private Vector2 _screen;

    /// <param name="corners">Of all boards.</param>
    /// <param name="nearest">Where the rig stands if the island leaves room.</param>
    /// <param name="fieldOfView">Of the camera, in degrees.</param>
    public void ShowWhole(IReadOnlyList<Vector3> corners, Vector3 nearest, float fieldOfView)
    {
        (_corners, _nearest) = ([.. corners, .. corners.Select(corner => corner + Headroom)], nearest);
        Island = FindIsland(corners);
        SetFieldOfView(fieldOfView);
        Camera.Node.LocalPosition = Vector3.Zero;
        FillRoom();

        // The first pan must not begin with a jump.
        var place = Node.Position;
        (BoundsX, BoundsY) = (new(Math.Min(BoundsX.X, place.X), Math.Max(BoundsX.Y, place.X)), new(Math.Min(BoundsY.X, place.Y), Math.Max(BoundsY.Y, place.Y)));
    }

    /// <summary>Of this camera where it stands now, in degrees: with a narrower field the edge of the screen would cut the island.</summary>
    public float FindNarrowestField()
    {
        var half = Stage.Stage.Current.CanvasSize / 2;
        float growth = float.MaxValue;

        foreach (var corner in _corners)
        {
            var way = Vector2.Abs(ToCanvas(corner) - half);
            growth = Math.Min(growth, Math.Min((half.X - MapRoom.Rim) / way.X, (half.Y - MapRoom.Rim) / way.Y));
        }

        return Widen(Camera.FieldOfView, 1 / Math.Max(1, growth));
    }

    /// <summary>In degrees: so many times as much is seen.</summary>
    private static float Widen(float fieldOfView, float factor)
    {
        const float toRadians = MathF.PI / 180;
        return 2 * MathF.Atan(MathF.Tan(fieldOfView * toRadians / 2) * factor) / toRadians;
    }

    private static Box FindIsland(IReadOnlyList<Vector3> corners)
    {
        float left = corners.Min(c => c.X), low = corners.Min(c => c.Y);
        return new(left, low, corners.Max(c => c.X) - left, corners.Max(c => c.Y) - low);
    }

    public bool IsAtStart => Vector3.Distance(Camera.Node.Position, _initialCameraPosition) < 0.01f && Camera.FieldOfView == _initialCameraFOV;

    public bool IsEnlarged => Camera.FieldOfView < _initialCameraFOV - 0.01f;

    /// <summary>A window of another shape has another room. Whoever has moved the map keeps his place, and returns to the new one.</summary>
    private void FollowScreen()
    {
        if (_corners.Count == 0 || _screen == Stage.Stage.Current.ScreenSize)
            return;

        var (rig, camera, field) = (Node.Position, Camera.Node.Position, Camera.FieldOfView);
        bool isAtStart = IsAtStart && !_isAnimating;
        var (place, rotation) = (Camera.Node.LocalPosition, Camera.Node.LocalRotation);
        Camera.Node.LocalPosition = Vector3.Zero;
        Camera.Node.Rotation = _initialCameraRotation;
        Camera.FieldOfView = _initialCameraFOV;
        FillRoom();
        _initialCameraPosition = Camera.Node.Position;

        if (isAtStart)
            return;

        Node.Position = rig;
        Camera.Node.LocalPosition = place;
        Camera.Node.LocalRotation = rotation;
        Camera.FieldOfView = field;
    }

    private void FillRoom()
    {
        const int steps = 12;
        const float nearest = -10, farthest = 60;
        _screen = Stage.Stage.Current.ScreenSize;
        var room = FindRoom();

        // Small islands keep their distance on the game screen; elsewhere they may fill all the room.
        float near = Room.IsOnGameScreen ? 0 : nearest, far = farthest;

        // From there back along the line of sight, until everything has room.
        if (!Fits(near, room))
        {
            for (int i = 0; i < steps; i++)
            {
                float middle = (near + far) / 2;
                (near, far) = Fits(middle, room) ? (near, middle) : (middle, far);
            }

            Fits(far, room);
        }
    }

    private Box FindRoom()
    {
        var size = Stage.Stage.Current.CanvasSize;
        return new(MapRoom.Rim, Room.Below, size.X - 2 * MapRoom.Rim, size.Y - Room.Above - Room.Below);
    }

    /// <summary>Moves the rig so that the island lies in the middle of the room.</summary>
    private bool Fits(float distance, Box room)
    {
        const int steps = 5;
        const float tolerance = 0.5f;
        Node.Position = _nearest + Camera.Node.Forward * distance;
        Box seen = default;

        for (int i = 0; i < steps; i++)
        {
            seen = Measure(_corners);
            var ground = new Vector3(Node.Position.X, Island!.Value.Center.Y, 0);
            var (middle, right, up) = (ToCanvas(ground), ToCanvas(ground + Vector3.UnitX), ToCanvas(ground + Vector3.UnitY));
            var missing = seen.Center - room.Center;
            Node.Position += new Vector3(missing.X / (right.X - middle.X), missing.Y / (up.Y - middle.Y), 0);
        }

        return seen.Width <= room.Width + tolerance && seen.Height <= room.Height + tolerance;
    }

    /// <summary>At the middle of the land, or so far above or below it that all pieces with their signs stand between the panels when the camera has come near.</summary>
    /// <returns>The field of view that takes them all in.</returns>
    private float AimAtPieces(LandView land, Node aim)
    {
        const int steps = 4;
        var pieces = new List<PieceView>();
        land.Node.GetInChildren(pieces);

        // Where most room is for pieces. Their spots move, and small lands have none.
        aim.LocalPosition = land.GetCenterLocalPosition() + land.SpiritHomeOffset;
        aim.Position += Headroom / 5;

        if (pieces.Count == 0)
            return ZoomFOV;

        List<Vector3> ends = [.. pieces.SelectMany(FindEnds)];
        var (place, rotation, field) = (Camera.Node.Position, Camera.Node.Rotation, Camera.FieldOfView);
        var room = FindRoom();
        float height = 0;
        Camera.FieldOfView = ZoomFOV;

        for (int i = 0; i < steps; i++)
        {
            Camera.Node.Position = FindPlaceNear(aim);
            Camera.Node.Rotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, aim.Position - Camera.Node.Position, Vector3.UnitY));
            var seen = Measure(ends);
            height = seen.Height;
            float way = seen.Center.Y - room.Center.Y, air = Math.Max(0, room.Height - height) / 2;
            float unit = ToCanvas(aim.Position + Vector3.UnitY).Y - ToCanvas(aim.Position).Y;
            aim.Position += Vector3.UnitY * ((way - Math.Clamp(way, -air, air)) / unit);
        }

        (Camera.Node.Position, Camera.Node.Rotation, Camera.FieldOfView) = (place, rotation, field);
        return Widen(ZoomFOV, Math.Max(1, height / room.Height));
    }

    /// <summary>Of a piece: before its foot, and above the signs on its top.</summary>
    private static IEnumerable<Vector3> FindEnds(PieceView piece)
    {
        var air = new Vector3(0, 0.3f, 0);
        yield return Vector3.Transform(-air, piece.Node.World);
        yield return Vector3.Transform(piece.DamageSelectionOrigin + air, piece.Node.World);
    }

    private Box Measure(IReadOnlyList<Vector3> points)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));

        foreach (var corner in points)
        {
            var point = ToCanvas(corner);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }

        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Canvas units from the lower left corner of the screen.</summary>
    private Vector2 ToCanvas(Vector3 world) => Camera.ToScreen(world) / Stage.Stage.Current.Scale;
}
