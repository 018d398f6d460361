using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The ground glows in the colour of its state, and looks as the player likes his boards.
public partial class LandView3D
{
    private Tween<Color>? _highlightTweener;
    private Color _highlightColor;
    private float _highlightColorMultiplier = 1;
    private Color _defaultColor;

    internal bool IsGlowing => _highlightTweener != null;

    /// <summary>Its own copy: lands of a board share one look, but glow alone.</summary>
    private Material Ground => _meshRenderer!.OwnMaterials[0];

    public override void SetHighlighted(bool highlighted, int? index = null, bool exclusive = true)
    {
        base.SetHighlighted(highlighted, index, exclusive: true);

        if (_meshRenderer == null)
            return;

        if (highlighted)
            GlowAs(index ?? 0);
        else
            StopGlowing();
    }

    public IReadOnlyDictionary<LandType, IReadOnlyList<Color>> GetHighlightColorDictionary() =>
        GameConstants.IsThematicStyleFromPreferences(Land.OwnerBoard!.IsThematic) ? GameConstants.Land3DThematicHighlightColors : GameConstants.Land3DHighlightColors;

    /// <param name="material">The look of the whole board.</param>
    /// <param name="flat">Plain colours without a pattern: they need less light to glow.</param>
    /// <param name="isThematic">The board is one of the old map.</param>
    /// <param name="isAlternate">It wears the look of the other kind.</param>
    public void SetFlatMaterial(Material material, bool flat, bool isThematic, bool isAlternate)
    {
        if (_meshRenderer == null)
            return;

        float multiplier = (isThematic != isAlternate, flat) switch
        {
            (true, true) => GameConstants.Land3DThematicHighlightClassicMultiplier,
            (true, false) => GameConstants.Land3DThematicHighlightTexturedMultiplier,
            (false, true) => GameConstants.Land3DHighlightClassicMultiplier,
            (false, false) => GameConstants.Land3DHighlightTexturedMultiplier,
        };
        bool isGlowing = _highlightTweener != null;
        _highlightTweener?.Stop();
        _highlightTweener = null;
        _meshRenderer.Materials = [material];
        _defaultColor = Ground.Color;

        if (isGlowing)
            GlowIn((_highlightColor * (multiplier / _highlightColorMultiplier)).WithAlpha(_defaultColor.A));

        _highlightColorMultiplier = multiplier;
    }

    private void GlowAs(int index)
    {
        var type = Land.LandType;
        var colors = GetHighlightColorDictionary()[type];

        if (index >= colors.Count)
        {
            Log.Warning($"Unavailable Land3DHighlightColor for {type} at index: {index}");
            return;
        }

        // Only the light changes: alpha is the opacity of the ground.
        GlowIn((colors[index] * _highlightColorMultiplier).WithAlpha(_defaultColor.A));
    }

    private void GlowIn(Color color)
    {
        _highlightColor = color;

        if (_highlightTweener != null)
        {
            _highlightTweener.To = color;
            return;
        }

        Tweens.Kill(Ground);
        _highlightTweener = Ground.ColorTo(color, GameConstants.Land3DHighlightLoopDuration);
        _highlightTweener.Pulse();
    }

    private void StopGlowing()
    {
        if (_highlightTweener == null)
            return;

        _highlightTweener.Stop();
        _highlightTweener = null;
        Ground.ColorTo(_defaultColor, GameConstants.Land3DHighlightResetDuration);
    }
}
