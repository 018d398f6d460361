using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player's hand on the map: dragging, the wheel, keys and, on a phone, fingers.
public partial class IslandCamera
{
    public float PanSpeedTouch = 18;
    public float PanSpeedMouse = 16.5f;
    public float PanSpeedKeys = 7;
    public float ZoomSpeedTouch = 0.1f;
    public float ZoomSpeedMouse = 3;
    public float ZoomSpeedKeys = 0.5f;

    /// <summary>Where the rig may stand.</summary>
    public Vector2 BoundsX = new(-10, 5);
    public Vector2 BoundsY = new(-18, -4);

    /// <summary>Of the field of view.</summary>
    public Vector2 ZoomBounds = new(10, 85);

    /// <summary>What the middle of the screen must not leave: with it gone, there would be only sea.</summary>
    public Box? Island;

    /// <summary>Share of a zoom that is left after a second.</summary>
    private const float ZoomSoftness = 1e-6f;

    /// <summary>The wheel's axis counts a tenth for each notch.</summary>
    private const float NotchesPerAxis = 10;

    /// <summary>From here the speeds are right. A larger island is seen from higher up, and goes with the hand all the same.</summary>
    private const float UsualHeight = 14;

    private const float PhonePanSpeed = 14;

    private Vector2 _lastPanPosition;
    private (Vector2 First, Vector2 Second)? _lastZoomPositions;
    private bool _mouseDownOnMap;

    /// <summary>The wheel turns in notches; the picture follows softly.</summary>
    private float? _wantedFOV;

    public void Step()
    {
        if (!IsRendering())
            return;

        FollowScreen();

        if (!TakesInput())
        {
            _mouseDownOnMap = false;
            _wantedFOV = null;
            return;
        }

        if (Pointer.Touches.Count > 0)
            HandleTouch(Pointer.Touches);
        else
            HandleMouse();

        HandleKeyboard();
        FollowZoom();
    }

    /// <summary>The remote settings of the map have arrived, or there are none.</summary>
    public void ApplyRemoteSettings(RemoteSettings settings)
    {
        Log.Debug("ApplyRemoteSettings: response status = " + settings.Status);
        Log.Debug("ApplyRemoteSettings: environment ID = " + settings.EnvironmentID);

        switch (settings.Origin)
        {
            case RemoteSettings.Source.Default:
                Log.Debug("No settings loaded this session; using default values.");
                return;
            case RemoteSettings.Source.Cached:
                Log.Debug("No settings loaded this session; using cached values from a previous session.");
                return;
        }

        Log.Debug("New settings loaded this session; update values accordingly.");
        PanSpeedTouch = OperatingSystem.IsAndroid() ? settings.GetFloat("3DPanSpeedTouchAndroid", PhonePanSpeed) : settings.GetFloat("3DPanSpeedTouch", 18);
        PanSpeedMouse = settings.GetFloat("3DPanSpeedMouse", 16.5f);
        ZoomSpeedTouch = settings.GetFloat("3DZoomSpeedTouch", 0.1f);
        ZoomSpeedMouse = settings.GetFloat("3DZoomSpeedMouse", 3);
        Log.Debug("PanSpeedTouch: " + PanSpeedTouch);
        Log.Debug("PanSpeedMouse: " + PanSpeedMouse);
        Log.Debug("ZoomSpeedTouch: " + ZoomSpeedTouch);
        Log.Debug("ZoomSpeedMouse: " + ZoomSpeedMouse);
    }

    protected override void OnCreated()
    {
        if (OperatingSystem.IsAndroid())
            PanSpeedTouch = PhonePanSpeed;

        RemoteSettings.FetchCompleted += ApplyRemoteSettings;
        RemoteSettings.Fetch();
    }

    protected override void OnDestroyed() => RemoteSettings.FetchCompleted -= ApplyRemoteSettings;

    private bool TakesInput()
    {
        if (_isAnimating || CameraLookAtTarget is { Enabled: true } || BaseView.DraggingView != null)
            return false;

        for (int i = 0; i < _blockingPanels.Count; i++)
            if (_blockingPanels[i].ShouldBlockMapInteraction())
                return false;

        return true;
    }

    private void HandleTouch(IReadOnlyList<Vector2> touches)
    {
        if (touches.Count == 2)
        {
            if (_lastZoomPositions is { } last)
                ZoomCamera(Vector2.Distance(touches[0], touches[1]) - Vector2.Distance(last.First, last.Second), ZoomSpeedTouch);

            _lastZoomPositions = (touches[0], touches[1]);
            return;
        }

        _lastZoomPositions = null;

        if (Pointer.WentDown())
            _lastPanPosition = touches[0];
        else
            PanCamera(touches[0], PanSpeedTouch);
    }

    private void HandleMouse()
    {
        if (Pointer.WentDown() && !Pointer.HoldsInterface)
        {
            _lastPanPosition = Pointer.Position;
            _mouseDownOnMap = true;
        }
        else if (!Pointer.IsDown())
        {
            _mouseDownOnMap = false;
        }
        else if (_mouseDownOnMap)
        {
            PanCamera(Pointer.Position, PanSpeedMouse);
        }
    }

    private void HandleKeyboard()
    {
        if (_mouseDownOnMap)
            return;

        float across = Keys.Axis("MapHorizontal"), up = Keys.Axis("MapVertical"), zoom = Keys.Axis("Zoom");

        if (across != 0 || up != 0)
            PanCameraFromKeyboard(new(across, up, 0));

        if (zoom != 0)
            ZoomCamera(zoom, ZoomSpeedKeys);
        else if (!Pointer.IsOverInterface)
            ZoomCamera(Keys.Axis("Mouse ScrollWheel") * NotchesPerAxis, ZoomSpeedMouse);
    }

    /// <summary>The map follows the pointer; the nearer the camera sees it, the slower.</summary>
    private void PanCamera(Vector2 position, float speed)
    {
        var way = Camera.ToViewport(_lastPanPosition) - Camera.ToViewport(position);
        _lastPanPosition = position;
        MoveRig(new Vector3(way, 0) * (Camera.FieldOfView * speed / _baseFOV));
    }

    private void PanCameraFromKeyboard(Vector3 direction) =>
        MoveRig(direction * (PanSpeedKeys * Camera.FieldOfView / _baseFOV * Clock.RealDelta));

    private void MoveRig(Vector3 by)
    {
        if (by == Vector3.Zero)
            return;

        var place = Node.Position + by * Math.Max(1, Node.Position.Z / UsualHeight);
        Node.Position = KeepOverIsland(place with
        {
            X = Math.Clamp(place.X, BoundsX.X, BoundsX.Y),
            Y = Math.Clamp(place.Y, BoundsY.X, BoundsY.Y),
        });
    }

    private Vector3 KeepOverIsland(Vector3 place)
    {
        if (Island is not { } island)
            return place;

        // Where the line of sight through the middle of the screen meets the ground.
        var sight = -Camera.Node.Forward;
        var camera = place + Camera.Node.Position - Node.Position;
        var middle = camera - sight * (camera.Z / sight.Z);
        return place + new Vector3(
            Math.Clamp(middle.X, island.X, island.Right) - middle.X,
            Math.Clamp(middle.Y, island.Y, island.Top) - middle.Y,
            0);
    }

    private void ZoomCamera(float offset, float speed)
    {
        if (Math.Abs(offset) < float.Epsilon)
            return;

        _wantedFOV = Math.Clamp((_wantedFOV ?? Camera.FieldOfView) - offset * speed, ZoomBounds.X, ZoomBounds.Y);
    }

    private void FollowZoom()
    {
        const float near = 0.01f;

        if (_wantedFOV is not { } wanted)
            return;

        float left = MathF.Pow(ZoomSoftness, Clock.RealDelta), rest = (wanted - Camera.FieldOfView) * left;

        if (Math.Abs(rest) < near)
            (_wantedFOV, rest, left) = (null, 0, 0);

        // The whole island has room only where it stood at first: whoever zooms out comes back there, also from a map that was dragged under the panels.
        if (wanted > _initialCameraFOV - near && wanted > Camera.FieldOfView)
            Node.Position = Vector3.Lerp(_initialCameraPosition, Node.Position, left);

        SetFieldOfView(wanted - rest);
    }
}
