using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece on the island: a solid body in the 3D style, a picture with a button in the 2D style.</summary>
public partial class PieceView : BaseView
{
    // Set by the builder. Solid pieces have a renderer and a collider, flat ones an image and a button.
    public Collider? Collider;
    public MeshRenderer? MeshRenderer;
    public Image? Image;
    public Button? Button;

    /// <summary>How far the piece stands in front of its spot.</summary>
    public float ZOffset;

    private PieceController? _piece;

    public PieceController Piece => _piece!;

    public virtual void Configure(PieceController piece, bool updateInteractions)
    {
        _piece = piece;
        UpdateExtraHealthIndicators(animated: false);
        ShowDamage(animated: false);

        if (updateInteractions)
            UpdateInteractions();
    }

    public Placement? FindPlacement() => Node.GetInParents<Placement>();

    public PlacementSlot? FindPlacementSlot() => Node.GetInParents<PlacementSlot>();

    public LandView? FindLandView() => Node.GetInParents<LandView>();

    public void UpdateCountLabel() => FindPlacementSlot()?.UpdateCountLabel();

    public void AdjustCountLabel(int adjustment, bool isFromActivation) => FindPlacementSlot()?.AdjustCountLabel(adjustment, isFromActivation);

    public void FadeOutSlotLabel(float duration, float delay) => FindPlacementSlot()?.FadeOutLabel(duration, delay);

    public override void Step()
    {
        FollowPointer();
        WatchPress();
    }

    /// <summary>How much room it takes, in the world.</summary>
    internal float FindSize()
    {
        const float solid = 0.8f;
        return (Rect == null ? solid : FlatPieces.Size) * Vector3.TransformNormal(Vector3.UnitX, Node.World).Length();
    }

    protected override void OnDestroyed() => StopGlowing();

    private IslandView? FindIslandView() => Node.GetInParents<IslandView>();

    /// <summary>Out of its land and into the sky; negative: into the ground.</summary>
    private static Vector3 Upwards(float distance) => new(0, 0, distance);
}
