using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The eye above the solid island. It stands on a rig that the player moves; the game turns it towards what happens.</summary>
public partial class IslandCamera : Component, IStep, IMapAnimator
{
    public Camera Camera = null!;

    /// <summary>Sees the badges. It always has the map's field of view.</summary>
    public Camera? IndicatorCamera;

    /// <summary>When near a land, and how far the camera goes towards it.</summary>
    public float ZoomFOV = 30;
    public float ZoomDollyFactor = 0.5f;

    /// <summary>Turns the camera while the game shows something.</summary>
    public LookAt? CameraLookAtTarget;

    /// <summary>Parts of the island that only it shows; hidden with it.</summary>
    public List<Node> Lights = [];
    public List<Node> Renderers = [];

    private IReadOnlyList<BlockingPanel> _blockingPanels = [];
    private Vector3 _initialCameraPosition;
    private Quaternion _initialCameraRotation = Quaternion.Identity;
    private float _initialCameraFOV;
    private float _baseFOV = 40;
    private bool _isAnimating;

    public bool IsRendering() => Camera is { Enabled: true, Node.IsDestroyed: false };

    public void EnableRendering(bool render)
    {
        Log.Debug("IslandCamera.EnableRendering: " + render);
        Camera.Enabled = render;

        if (IndicatorCamera != null)
            IndicatorCamera.Enabled = render;

        foreach (var node in Lights.Concat(Renderers))
            node.SetActive(render);
    }

    public void RecordInitialSettings(float baseFOV)
    {
        _initialCameraPosition = Camera.Node.Position;
        _initialCameraRotation = Camera.Node.Rotation;
        _initialCameraFOV = Camera.FieldOfView;
        _baseFOV = baseFOV;
    }

    public void SetBlockingPanels(IReadOnlyList<BlockingPanel> panels) => _blockingPanels = panels;

    public void SetAnimating(bool animating) => _isAnimating = animating;

    public void EnableFollowing(bool isEnabled)
    {
        if (CameraLookAtTarget != null)
            CameraLookAtTarget.Enabled = isEnabled;
    }

    public Routine ZoomToLandView(LandView landView)
    {
        var centre = landView.Node.Find("Centre") ?? new Node("Centre", landView.Node);

        // There already: whoever asks again mustn't move it.
        if (CameraLookAtTarget?.Target != centre)
            yield return Start(ZoomTo(centre, follow: false, AimAtPieces(landView, centre)));
    }

    public Routine ZoomToObject(Node target, bool follow) => ZoomTo(target, follow, ZoomFOV);

    private Routine ZoomTo(Node target, bool follow, float fieldOfView)
    {
        if (CameraLookAtTarget is not { } lookAt || lookAt.Target == target)
            yield break;

        _isAnimating = true;
        Log.Debug("ZoomToObject start: " + target.Name);
        lookAt.Target = target;
        lookAt.Enabled = true;
        StopMoving();
        float seconds = GameConstants.ZoomToLandDuration, delay = GameConstants.ZoomToLandDelay;
        ChangeFieldOfView(fieldOfView, seconds, delay);
        Camera.Node.MoveToWorld(FindPlaceNear(target), seconds).With(Ease.Smooth).After(delay);
        yield return Wait.Seconds(seconds + delay);
        _isAnimating = false;

        if (!follow)
            lookAt.Enabled = false;

        Log.Debug("ZoomToObject end: " + target.Name);
    }

    public Routine ResetCamera(bool force)
    {
        if (!force && CameraLookAtTarget?.Target == null)
            yield break;

        Log.Debug("ResetCamera start");
        _isAnimating = true;

        if (CameraLookAtTarget is { } lookAt)
            (lookAt.Enabled, lookAt.Target) = (false, null);

        StopMoving();
        float seconds = GameConstants.ZoomResetDuration;
        Camera.Node.MoveToWorld(_initialCameraPosition, seconds).With(Ease.Smooth);
        Camera.Node.TurnTo(_initialCameraRotation, seconds).With(Ease.Smooth);
        ChangeFieldOfView(_initialCameraFOV, seconds, delay: 0);
        yield return Wait.Seconds(seconds);

        // From here the player moves the rig again, and the camera with it.
        Node.Position = _initialCameraPosition;
        Camera.Node.LocalPosition = Vector3.Zero;
        _isAnimating = false;
        Log.Debug("ResetCamera end");
    }

    private Vector3 FindPlaceNear(Node target) => Vector3.Lerp(_initialCameraPosition, target.Position, ZoomDollyFactor);

    /// <summary>A new journey takes over from where the last one has come.</summary>
    private void StopMoving()
    {
        _wantedFOV = null;
        Tweens.Kill(Camera.Node);
        Tweens.Kill(Camera);

        if (IndicatorCamera != null)
            Tweens.Kill(IndicatorCamera);
    }

    private void ChangeFieldOfView(float degrees, float seconds, float delay)
    {
        Camera.FieldOfViewTo(degrees, seconds).With(Ease.Smooth).After(delay);
        IndicatorCamera?.FieldOfViewTo(degrees, seconds).With(Ease.Smooth).After(delay);
    }

    private void SetFieldOfView(float degrees)
    {
        Camera.FieldOfView = degrees;

        if (IndicatorCamera != null)
            IndicatorCamera.FieldOfView = degrees;
    }
}
