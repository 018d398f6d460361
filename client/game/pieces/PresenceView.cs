using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A presence of a spirit, on the island or on the spirit's panel, in the colour and with the sign of the spirit.</summary>
public partial class PresenceView : PieceView
{
    // Solid presence.
    public MeshRenderer? GlowMeshRenderer;
    public MeshRenderer? SacredSiteRenderer;
    public MeshRenderer? SwirlRenderer;
    public MaterialLibrary? MainMaterialLibrary;
    public MaterialLibrary? SideMaterialLibrary;
    public MaterialLibrary? HighlightMaterialLibrary;
    public MaterialLibrary? SymbolMaterialLibrary;

    /// <summary>How many lie in the pile. Only the uppermost shows it, and none that lies alone.</summary>
    public Label? CountLabel;
    public Node? CountBadge;

    // Flat presence.
    public Image? SacredSiteImage;
    public Image? DestroyedImage;
    public Atlas? SpriteAtlas;

    public ColorLibrary? ColorLibrary;

    private bool _isHighlighted;

    private string SpiritIdentifier => Presence.OwnerSpiritController?.Identifier ?? "";

    private PresenceController Presence => (PresenceController)Piece;

    public override void Configure(PieceController piece, bool updateInteractions)
    {
        base.Configure(piece, updateInteractions);
        UpdateSacredSite();
        var color = ColorLibrary?.GetColor(SpiritIdentifier) ?? Color.White;

        if (MeshRenderer != null && MainMaterialLibrary?.materials.ContainsKey(SpiritIdentifier) == true)
        {
            // One that can be moved just now keeps its light.
            if (!_isHighlighted)
                UpdateMaterial(highlighted: false, force: true);

            Light(GlowMeshRenderer, color);
            Light(SacredSiteRenderer, color);
            Light(SwirlRenderer, color);
        }

        if (SwirlRenderer != null)
            SwirlRenderer.Mesh = SpiritSign.FindMesh(SpiritIdentifier);

        if (Image != null)
            Image.Sprite = SpriteAtlas?["Presence-" + SpiritIdentifier];

        DestroyedImage?.Node.SetActive(WasDestroyed());
    }
}
