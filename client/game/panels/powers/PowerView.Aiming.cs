using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The arrow from the power to the pointer.
public partial class PowerView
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

    /// <summary>Clockwise from straight up, in degrees from 0 to 360.</summary>
    public static float GetAngle(Vector2 v)
    {
        float angle = MathF.Atan2(v.X, v.Y) * 57.29578f;
        return v.X < 0 ? angle + 360 : angle;
    }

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

    private void ShowAim()
    {
        if (TargetingLine == null || TargetingImage == null)
            return;

        TargetingLine.Node.SetActive(true);
        TargetingImage.Node.SetActive(true);
        MoveAim();
        TargetingEnergyCostIndicator?.SetActive(false);

        if (TargetingGlowImage == null)
            return;

        Tweens.Kill(TargetingGlowImage);
        TargetingGlowImage.Color = Color.White.WithAlpha(GlowLow);
        TargetingGlowImage.ColorTo(Color.White.WithAlpha(GlowHigh), GlowSeconds).Forever();
    }

    private void MoveAim()
    {
        if (TargetingImage == null)
            return;

        TargetingImage.Node.Position = Camera.Interface.ToWorld(Pointer.Position, 0);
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

    private void HideAim()
    {
        if (TargetingLine is not { Node.IsActive: true })
            return;

        TargetingLine.Points.Clear();
        TargetingLine.Node.SetActive(false);
        TargetingImage?.Node.SetActive(false);
    }
}
