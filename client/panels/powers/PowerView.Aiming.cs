using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player drags an arrow from the power to its target.
public partial class PowerView : IPointerEnter, IPointerExit, IBeginDrag, IDrag, IEndDrag
{
    internal const float GlowLow = 0.1f, GlowHigh = 0.5f;
    private const float GlowSeconds = 0.7f;

    // Set by the builder: the line, the arrow head at its end and the light around it.
    public Line? TargetingLine;
    public Image? TargetingImage, TargetingGlowImage;

    /// <summary>The sign of the spirit on the arrow head: it stays upright.</summary>
    public Image? TargetingSignImage;

    /// <summary>How much the line ends before the arrow head.</summary>
    public float LineOffset;

    /// <summary>Lines and arrow heads by spirit.</summary>
    public Atlas? TargetingAtlas;

    /// <summary>Shown over a target that costs energy.</summary>
    public Node? TargetingEnergyCostIndicator;

    /// <summary>Let the pointer through while anything is dragged.</summary>
    public Graphic[] DragDisableRaycasts = [];

    private BaseView? _previousDraggingView;

    /// <summary>Clockwise from straight up, in degrees from 0 to 360.</summary>
    public static float GetAngle(Vector2 v)
    {
        float angle = MathF.Atan2(v.X, v.Y) * 57.29578f;
        return v.X < 0 ? angle + 360 : angle;
    }

    public void DraggedOnTarget(PowerTargetController target) => TargetingEnergyCostIndicator?.SetActive(
        CanUsePower() && CanPowerTarget(target) && _usePowerActivation!.GetEnergyCostForPowerTarget(target) != null);

    public void DraggedOffTarget(PowerTargetController target) => TargetingEnergyCostIndicator?.SetActive(false);

    public override void Step()
    {
        base.Step();

        if (IsDragged && !Pointer.IsDown())
        {
            Log.Warning("PowerView.Update forcing end drag: " + Node.Name);
            EndDrag();
            DraggingView = null;
        }

        foreach (var graphic in DragDisableRaycasts)
            graphic.CatchesPointer = DraggingView == null;

        if (DraggingView == _previousDraggingView)
            return;

        _previousDraggingView = DraggingView;
        UpdateInteractions();
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (DraggingView != null || !CanUsePower())
            return;

        Log.Debug("PowerView.OnBeginDrag use power: " + Node.Name);
        DraggingView = this;
        SetInFront(true);
        ShowAim(e);
        _usePowerActivationView?.BeginDrag(_usePowerActivation!, this);
        HideTooltip();
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (IsDragged)
            MoveAim(e);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!IsDragged)
            return;

        Log.Debug("PowerView.OnEndDrag: " + Node.Name);
        EndDrag();
        DraggingView = null;
    }

    public virtual void OnPointerEnter(PointerEvent e) => HighlightEffects(true);
    public virtual void OnPointerExit(PointerEvent e) => HighlightEffects(false);

    protected override void OnEnabled() => UpdateOptionViews();

    /// <summary>A view that goes while it is aimed hears of no end of the drag, and the pointer would stay hidden.</summary>
    protected override void OnDisabled()
    {
        if (TargetingLine is { Node.IsActive: true })
            Pointer.Visible = true;
    }

    private bool IsDragged => DraggingView == this;

    private void ConfigureTargeting(PowerController power)
    {
        if (TargetingLine == null || power.OwnerSpiritController is not { } owner)
            return;

        TargetingLine.Sprite = TargetingAtlas?["Line-" + owner.Identifier];

        if (TargetingImage != null)
            TargetingImage.Sprite = TargetingAtlas?["Arrow-" + owner.Identifier];

        if (TargetingSignImage != null)
            TargetingSignImage.Sprite = TargetingAtlas?[owner.Identifier!];
    }

    private void ShowAim(PointerEvent e)
    {
        if (TargetingLine == null || TargetingImage == null)
            return;

        TargetingLine.Node.SetActive(true);
        TargetingImage.Node.SetActive(true);
        Pointer.Visible = false;
        MoveAim(e);
        TargetingEnergyCostIndicator?.SetActive(false);

        if (TargetingGlowImage == null)
            return;

        Tweens.Kill(TargetingGlowImage);
        TargetingGlowImage.Color = Color.White.WithAlpha(GlowLow);
        TargetingGlowImage.ColorTo(Color.White.WithAlpha(GlowHigh), GlowSeconds).Forever();
    }

    private void MoveAim(PointerEvent e)
    {
        if (TargetingImage == null)
            return;

        SetDraggedPosition(e, TargetingImage.Node);
        DrawAim();
    }

    /// <summary>From the power to wherever the arrow head is.</summary>
    internal void DrawAim()
    {
        if (TargetingLine == null || TargetingImage == null)
            return;

        var head = ToLine(TargetingImage.Node.Position);

        // The arrow heads are drawn pointing to the right.
        TargetingImage.Node.LocalEuler = new(0, 0, 90 - GetAngle(head));
        DrawLine(head.Length() > LineOffset ? head - Vector2.Normalize(head) * LineOffset : Vector2.Zero);

        if (TargetingGlowImage != null)
            TargetingGlowImage.Node.Position = TargetingImage.Node.Position;

        if (TargetingSignImage != null)
            TargetingSignImage.Node.Rotation = Quaternion.Identity;

        if (TargetingEnergyCostIndicator != null)
            TargetingEnergyCostIndicator.Rotation = Quaternion.Identity;
    }

    /// <summary>The picture of the line is one tile for each part.</summary>
    private void DrawLine(Vector2 end)
    {
        float tile = TargetingLine!.Sprite?.Size.X ?? end.Length();
        int parts = Math.Max(1, (int)MathF.Round(end.Length() / Math.Max(1, tile)));
        TargetingLine.Points.Clear();

        for (int i = 0; i <= parts; i++)
            TargetingLine.Points.Add(end * i / parts);
    }

    private Vector2 ToLine(Vector3 world)
    {
        Matrix4x4.Invert(TargetingLine!.Node.World, out var toLocal);
        var local = Vector3.Transform(world, toLocal);
        return new(local.X, local.Y);
    }

    /// <summary>Drops on panels and on the flat island come through their own handlers; lands of the world are found here.</summary>
    private void EndDrag()
    {
        SetInFront(false);
        HideAim();

        if (!CanUsePower())
            return;

        _usePowerActivationView?.EndDrag(_usePowerActivation!, this);

        if (FindLandUnderPointer() is not { } land || !land.AcceptsDroppedView(this, _usePowerActivation))
            return;

        Log.Debug("Dropped on land view!");

        if (land.Location is LandController target)
            _usePowerCompletionHandler?.Invoke(target);
    }

    private void HideAim()
    {
        if (TargetingLine == null)
            return;

        TargetingLine.Points.Clear();
        TargetingLine.Node.SetActive(false);
        TargetingImage?.Node.SetActive(false);
        Pointer.Visible = true;
    }

    private LocationView? FindLandUnderPointer()
    {
        if (_usePowerActivationView?.IslandView?.Camera is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node.GetInParents<LocationView>() : null;
    }

    private void HighlightEffects(bool show)
    {
        if (DraggingView != null && show)
            return;

        foreach (var indicator in _effectIndicators)
            indicator.ShowHighlight(show);
    }
}
