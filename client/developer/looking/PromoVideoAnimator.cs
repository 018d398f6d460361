using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>For a film about the game: the table disappears, and the island lies in the sea.</summary>
public class PromoVideoAnimator : Component
{
    public MeshRenderer WoodMeshRenderer = null!;
    public float WoodFadeDelay = 2;
    public float WoodFadeDuration = 3;
    public Ease WoodFadeEase;

    protected override void OnStarted()
    {
        foreach (var wood in WoodMeshRenderer.OwnMaterials)
            wood.ColorTo(wood.Color.WithAlpha(0), WoodFadeDuration).After(WoodFadeDelay).With(WoodFadeEase);
    }
}
