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

    /// <summary>How much the line ends before the tip of the arrow head.</summary>
    public float LineOffset;

    /// <summary>The sign of the spirit on the arrow head: it stays upright.</summary>
    public Image? TargetingSignImage;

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

    /// <summary>From the edge of the card that is being read, so that the line crosses none of its words, to the pointer: the tip of the head is what hits.</summary>
    private void MoveAim()
    {
        const float tipToPointer = 0;

        if (TargetingLine == null || TargetingImage == null)
            return;

        var card = _usePowerActivationView?.AimedPowerPanel is { Node.IsActiveInScene: true } panel ? panel.Node : Node;
        var (pointer, source) = (ToLine(Camera.Interface.ToWorld(Pointer.Position, 0)), FindBox(card));
        var way = pointer - source.Center;
        float size = TargetingImage.Node.Rect!.SizeDelta.X, length = way.Length(), edge = FindEdge(source, way);
        var direction = length > 0 ? way / length : Vector2.UnitY;

        // Near its card the head alone must do.
        float tip = Math.Max(edge, length - tipToPointer);
        TargetingImage.Node.Position = Vector3.Transform(new Vector3(source.Center + direction * (tip - size / 2), 0), TargetingLine.Node.World);

        // The arrow heads are drawn pointing to the right.
        TargetingImage.Node.LocalEuler = new(0, 0, 90 - GetAngle(way));
        DrawLine(source.Center + direction * edge, source.Center + direction * Math.Max(edge, tip - LineOffset));

        if (TargetingGlowImage != null)
            TargetingGlowImage.Node.Position = TargetingImage.Node.Position;

        if (TargetingSignImage != null)
            TargetingSignImage.Node.Rotation = Quaternion.Identity;

        if (TargetingEnergyCostIndicator != null)
            TargetingEnergyCostIndicator.Rotation = Quaternion.Identity;
    }

    /// <summary>The picture of the line is one tile for each part.</summary>
    private void DrawLine(Vector2 start, Vector2 end)
    {
        float length = Vector2.Distance(start, end), tile = TargetingLine!.Sprite?.Size.X ?? length;
        int parts = Math.Max(1, (int)MathF.Round(length / Math.Max(1, tile)));
        TargetingLine.Points.Clear();

        for (int i = 0; i <= parts; i++)
            TargetingLine.Points.Add(Vector2.Lerp(start, end, (float)i / parts));
    }

    /// <summary>How far it is from the middle of a box to its edge.</summary>
    private static float FindEdge(Box box, Vector2 way)
    {
        var shares = box.Size / 2 / Vector2.Max(Vector2.Abs(way), new Vector2(0.001f));
        return way.Length() * Math.Min(shares.X, shares.Y);
    }

    /// <summary>In the frame of the line.</summary>
    private Box FindBox(Node node)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        node.Rect!.GetWorldCorners(corners);
        var (low, high) = (ToLine(corners[0]), ToLine(corners[2]));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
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
