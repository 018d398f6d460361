using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Moves the flat map behind its window: for the player, and towards what happens.</summary>
public class IslandScrollRect : Component, IStep, IMapAnimator
{
    public Canvas? Canvas;
    public Camera? Camera;
    public PinchableScrollRect ScrollRect = null!;

    /// <summary>The whole view, and the part of it through which the map is seen.</summary>
    public Node ScrollRectTransform = null!;
    public Node MaskTransform = null!;

    /// <summary>Scale of the map when near a land.</summary>
    public float ZoomFactor = 2;

    /// <summary>Share by which the scale grows in a second.</summary>
    public float KeyZoomRate = 1;
    public float PanSpeedKeys = 0.5f;

    public MapRoom Room = MapRoom.OnGameScreen;

    /// <summary>What is brought near, or followed.</summary>
    public Node? ZoomTarget;

    private const float ZoomTolerance = 1e-3f;

    private IReadOnlyList<BlockingPanel> _blockingPanels = [];
    private Vector2 _mapSize;
    private float _largestZoom;
    private Vector2 _window;
    private Vector2 _initialNormalizedPosition;
    private float _initialZoom = 1;
    private bool _isFollowing;

    /// <summary>The game has brought the map near, and not yet back.</summary>
    private bool _isNear;
    private bool _isAnimating;

    private Node Content => ScrollRect.ContentNode;
    private float Zoom => Content.LocalScale.X;

    public bool IsAtStart => Math.Abs(Zoom - _initialZoom) < 0.01f && Vector2.Distance(ScrollRect.Normalized, _initialNormalizedPosition) < 0.01f;

    public bool IsEnlarged => Zoom > _initialZoom + 0.01f;

    public bool IsRendering() => Camera?.Enabled ?? Canvas?.Enabled ?? false;

    public void EnableRendering(bool render)
    {
        if (Camera != null)
            Camera.Enabled = render;

        if (Canvas == null)
            return;

        Canvas.Enabled = render;
        Canvas.Node.SetActive(render);
    }

    public void RecordInitialSettings(float baseFOV)
    {
        _initialNormalizedPosition = ScrollRect.Normalized;
        _initialZoom = Zoom;
    }

    /// <summary>The whole map as large as the window allows, but not larger than the given zoom.</summary>
    public void ShowWhole(Vector2 mapSize, float largestZoom)
    {
        (_mapSize, _largestZoom) = (mapSize, largestZoom);
        FitWindow();
        ScrollRect.SetZoomImmediate(FindZoom());
    }

    public void SetBlockingPanels(IReadOnlyList<BlockingPanel> panels) => _blockingPanels = panels;

    public void SetAnimating(bool animating) => _isAnimating = animating;

    public void EnableFollowing(bool isEnabled)
    {
        Log.Debug("EnableFollowing: " + isEnabled);
        _isFollowing = isEnabled;
    }

    public void Step()
    {
        if (!IsRendering())
            return;

        FollowScreen();
        bool isBlocked = IsBlocked();

        if (ZoomTarget != null && !_isAnimating && _isFollowing)
            ScrollRect.Normalized = GetNormalizedPositionToCenterOnItem(ZoomTarget);
        else if (!_isAnimating && !isBlocked)
            MoveByKeys();

        ScrollRect.BlockInteraction = isBlocked;
    }

    public Routine ZoomToLandView(LandView landView)
    {
        yield return Start(ZoomToObject(((LandView2D)landView).BoundingBox, follow: false));
    }

    public Routine ZoomToObject(Node target, bool follow)
    {
        if (ZoomTarget == target)
            yield break;

        _isAnimating = true;
        ScrollRect.StartAnimating();
        _isNear = true;
        ZoomTarget = target;
        Log.Debug($"ZoomToObject {follow} start: {target.Name}");
        float seconds = GameConstants.ZoomToLandDuration, delay = GameConstants.ZoomToLandDelay;
        Content.ScaleTo(ZoomFactor, seconds).After(delay);
        yield return Wait.Seconds(delay);
        yield return Start(MoveTo(target, seconds));
        yield return Wait.Seconds(seconds);
        _isAnimating = false;
        _isFollowing = follow;

        if (!follow)
        {
            ScrollRect.StopAnimating();
            ZoomTarget = null;
        }

        Log.Debug($"ZoomToObject {follow} end: {target.Name}");
    }

    public Routine ResetCamera(bool force)
    {
        // Events ask for it in any case. A map that the player has moved himself stays where it is, and nobody waits.
        if (!force && !_isNear)
            yield break;

        _isNear = false;
        Log.Debug("ResetCamera start: " + ZoomTarget?.Name);
        _isFollowing = false;
        _isAnimating = true;
        ZoomTarget = null;
        ScrollRect.StartAnimating();
        float seconds = GameConstants.ZoomResetDuration;
        Tweens.Kill(Content);
        Content.ScaleTo(_initialZoom, seconds);
        yield return Start(MoveTo(null, seconds));
        _isAnimating = false;
        ScrollRect.StopAnimating();
        Log.Debug("ResetCamera end");
    }

    /// <summary>Where the content has to stand so that the target lies in the middle of the window.</summary>
    public Vector2 GetNormalizedPositionToCenterOnItem(Node target)
    {
        var way = GetWorldPointInWidget(ScrollRectTransform, GetWidgetWorldPoint(MaskTransform))
            - GetWorldPointInWidget(ScrollRectTransform, GetWidgetWorldPoint(target));
        var hidden = Content.Rect!.Size * Zoom - ScrollRectTransform.Rect!.Size;
        var step = new Vector2(
            ScrollRect.Horizontal && hidden.X > 0 ? way.X / hidden.X : 0,
            ScrollRect.Vertical && hidden.Y > 0 ? way.Y / hidden.Y : 0);
        var wanted = ScrollRect.Normalized - step;
        return ScrollRect.Edges == ScrollView.Edge.Free ? wanted : Vector2.Clamp(wanted, Vector2.Zero, Vector2.One);
    }

    /// <summary>The middle of a rectangle in the world.</summary>
    public static Vector3 GetWidgetWorldPoint(Node target) => Vector3.Transform(new Vector3(target.Rect!.Local.Center, 0), target.World);

    public static Vector3 GetWorldPointInWidget(Node target, Vector3 worldPoint) =>
        Matrix4x4.Invert(target.World, out var toLocal) ? Vector3.Transform(worldPoint, toLocal) : worldPoint;

    /// <summary>The map may be seen under the panels, but it finds its place between them.</summary>
    private void FitWindow()
    {
        // A flat island has straight edges: without some water they would touch the panels.
        const float water = 14;
        var window = ScrollRectTransform.Rect!;
        window.SizeDelta = new(-2 * MapRoom.Rim, -Room.Above - Room.Below - 2 * water);
        window.AnchoredPosition = new(0, (Room.Below - Room.Above) / 2);
    }

    /// <summary>At which the whole island fills the window. The player can't lose it in the sea, nor come so near that it blurs.</summary>
    private float FindZoom()
    {
        const float farthest = 0.7f, nearest = 4;
        _window = ScrollRectTransform.Rect!.Size;
        float whole = Math.Min(_largestZoom, Math.Min(_window.X / _mapSize.X, _window.Y / _mapSize.Y));
        (ScrollRect.MinZoom, ScrollRect.MaxZoom) = (whole * farthest, nearest);
        return whole;
    }

    /// <summary>A window of another shape has another room. Whoever has moved the map keeps his view, and returns to the new one.</summary>
    private void FollowScreen()
    {
        if (_mapSize == Vector2.Zero || _window == ScrollRectTransform.Rect!.Size)
            return;

        bool isAtStart = Zoom == _initialZoom && !_isAnimating;
        _initialZoom = FindZoom();

        if (isAtStart)
            ScrollRect.SetZoomImmediate(_initialZoom);
    }

    private bool IsBlocked()
    {
        for (int i = 0; i < _blockingPanels.Count; i++)
            if (_blockingPanels[i].ShouldBlockMapInteraction())
                return true;

        return false;
    }

    private void MoveByKeys()
    {
        float zoom = Keys.Axis("Zoom");

        if (zoom != 0)
            ScrollRect.ChangeZoom(1 + Math.Sign(zoom) * KeyZoomRate * Clock.RealDelta);

        var way = new Vector2(Keys.Axis("MapHorizontal"), Keys.Axis("MapVertical"));

        if (way != Vector2.Zero)
            ScrollRect.Normalized += way * (PanSpeedKeys * Clock.RealDelta / Zoom);

        if (zoom < 0 || ScrollRect.CurrentZoom < Zoom - ZoomTolerance)
            ComeBack();
    }

    /// <summary>The whole island has room only where it stood at first: whoever zooms out comes back there, also from a map that was dragged under the panels.</summary>
    private void ComeBack()
    {
        const float softness = 1e-6f;

        if (ScrollRect.CurrentZoom <= _initialZoom)
            ScrollRect.Normalized = Vector2.Lerp(_initialNormalizedPosition, ScrollRect.Normalized, MathF.Pow(softness, Clock.RealDelta));
    }

    /// <summary>To the target, whose place changes while the content grows; without one, back to the start.</summary>
    private Routine MoveTo(Node? target, float seconds)
    {
        for (float rest = seconds; rest > 0; rest -= Clock.Delta)
        {
            var wanted = target == null ? _initialNormalizedPosition : GetNormalizedPositionToCenterOnItem(target);
            ScrollRect.Normalized = Vector2.Lerp(ScrollRect.Normalized, wanted, Math.Min(1, Clock.Delta / rest));
            yield return null;
        }
    }
}
