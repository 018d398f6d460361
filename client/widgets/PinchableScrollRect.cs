using System.Numerics;
using Quillmarsh.Stage;

#pragma warning disable CA1050 // It knows nothing of this game and goes by this plain name.

/// <summary>A scroll view that also zooms: with the wheel, with two fingers or by its owner, around the point under them.</summary>
public class PinchableScrollRect : ScrollView, IStep
{
    /// <summary>The wheel's axis counts a tenth for each notch; the sensitivity makes up for it.</summary>
    private const float AxisPerNotch = 0.1f;
    private const float NotchesPerAxis = 10;

    /// <summary>A content that was pinched beyond its edges springs back for so long.</summary>
    private const float SpringSeconds = 0.3f;
    private const float ScaleTolerance = 0.001f;

    private Node _contentNode = null!;
    private float _minZoom = 0.1f;
    private float _maxZoom = 10;
    private readonly float _zoomLerpSpeed = 10;
    private readonly float _mouseWheelSensitivity = 0.2f * NotchesPerAxis;
    private float _currentZoom = 1;
    private bool _isPinching;
    private float _startPinchDist;
    private float _startPinchZoom;
    private bool _blockPan;
    private bool _animating;

    public PinchableScrollRect() => (Horizontal, Edges) = (true, Edge.Clamped);

    /// <summary>What is moved and scaled; set by the builder.</summary>
    public Node ContentNode
    {
        get => _contentNode;
        set
        {
            _contentNode = value;
            Content = value.Rect!;
        }
    }

    public float MinZoom { get => _minZoom; set => _minZoom = value; }
    public float MaxZoom { get => _maxZoom; set => _maxZoom = value; }

    /// <summary>The player can neither move nor zoom; the owner still can.</summary>
    public bool BlockInteraction { get; set; }

    public bool AllowInteraction => !_animating && !BlockInteraction;

    /// <summary>Screen points of all fingers.</summary>
    protected virtual IReadOnlyList<Vector2> Touches => Pointer.Touches;

    /// <summary>The zoom that the content goes towards.</summary>
    public float CurrentZoom => _currentZoom;

    private float ContentScale => _contentNode.LocalScale.X;

    /// <summary>Moves the pivot, but not the rectangle.</summary>
    public static void SetPivot(Node? node, Vector2 pivot)
    {
        if (node?.Rect is not { } rect)
            return;

        var place = node.LocalPosition;
        var offset = (rect.Pivot - pivot) * rect.Size * node.LocalScale.X;
        rect.Pivot = pivot;
        node.LocalPosition = place - new Vector3(offset, 0);
    }

    /// <summary>From now on the owner moves and scales the content.</summary>
    public void StartAnimating()
    {
        _isPinching = _blockPan = false;
        _animating = true;
    }

    public void StopAnimating()
    {
        _animating = false;
        _currentZoom = ContentScale;
    }

    public void SetZoomImmediate(float zoom)
    {
        _minZoom = Math.Min(_minZoom, zoom);
        ZoomAtOnce(zoom);
    }

    /// <summary>Nothing happens where the limits would be left.</summary>
    public void ChangeZoom(float factor)
    {
        float zoom = _currentZoom * factor;

        if (zoom >= _minZoom && zoom <= _maxZoom)
            ZoomAtOnce(zoom);
    }

    public virtual void Step()
    {
        if (!AllowInteraction)
            return;

        UpdatePinch();
        float missing = _currentZoom - ContentScale;

        if (MathF.Abs(missing) > ScaleTolerance)
            _contentNode.LocalScale = new(ContentScale + missing * Math.Min(1, _zoomLerpSpeed * Clock.Delta));
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        if (AllowInteraction)
            base.OnBeginDrag(e);
    }

    public override void OnScroll(PointerEvent e, float steps)
    {
        if (!AllowInteraction || steps == 0)
            return;

        _currentZoom = Math.Clamp(_currentZoom * (1 + steps * AxisPerNotch * _mouseWheelSensitivity), _minZoom, _maxZoom);
        MovePivotUnder(e.Position);
    }

    protected override void MoveContent(Vector2 anchored)
    {
        if (!AllowInteraction || !_isPinching && !_blockPan)
            base.MoveContent(anchored);
    }

    private void ZoomAtOnce(float zoom)
    {
        _currentZoom = zoom;
        _contentNode.LocalScale = new(zoom);
    }

    private void UpdatePinch()
    {
        var touches = Touches;

        if (touches.Count == 2)
        {
            float distance = Vector2.Distance(Content.FromScreen(touches[0]), Content.FromScreen(touches[1])) * ContentScale;

            if (!_isPinching)
                StartPinch(distance, (touches[0] + touches[1]) / 2);

            _currentZoom = Math.Clamp(_startPinchZoom * distance / _startPinchDist, _minZoom, _maxZoom);
            return;
        }

        if (_isPinching)
            Start(SpringBack());

        _isPinching = false;
        _blockPan &= touches.Count > 0;
    }

    private void StartPinch(float distance, Vector2 center)
    {
        _isPinching = _blockPan = true;
        (_startPinchDist, _startPinchZoom) = (distance, _currentZoom);
        MovePivotUnder(center);
    }

    private void MovePivotUnder(Vector2 screen) => SetPivot(_contentNode, Content.Pivot + Content.FromScreen(screen) / Content.Size);

    private Routine SpringBack()
    {
        Edges = Edge.Elastic;
        yield return Wait.Seconds(SpringSeconds);
        Edges = Edge.Clamped;
    }
}
