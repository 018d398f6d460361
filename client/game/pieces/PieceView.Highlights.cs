/*
 * Tints the materials of a solid piece while it is highlighted and leads them back to their
 * remembered colours afterwards. SetHighlighted chooses for each material: switching off and the
 * two mouse highlights go through ChangeTo, a short single tween, and other indices through
 * PulseTo, an endless one. Both rely on two arrays parallel to the materials, original colours and
 * running pulses, which RememberColors fills before the first tween. Whoever replaces the
 * materials must call ForgetColors.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Light on the body of a solid piece.
public partial class PieceView
{
    public const int CanClickHighlightIndex = 0;
    public const int SelectedHighlightIndex = 1;
    public const int TutorialHighlightIndex = 2;
    public const int ClickMouseOverHighlightIndex = 3;
    public const int ClickMouseDownHighlightIndex = 4;

    /// <summary>
    /// The highlight index is the position here, so the order must match the constants: 4 gives
    /// 3d3d3d.
    /// </summary>
    public static readonly Color[] MeshHighlightColors =
        [Color.Hex("8c8c8c"), Color.Hex("aea872"), Color.Hex("5c5c5c"), Color.Hex("5c5c5c"), Color.Hex("3d3d3d")];

    /// <summary>Seconds for one way of a pulse, and for a change that the player causes.</summary>
    private const float PulseDuration = 1;
    private const float ChangeDuration = 0.1f;

    private Tween<Color>?[] _meshHighlightTweeners = [];
    private Color[] _originalMaterialColors = [];

    /// <summary>Only then the body has materials of its own; all other pieces share theirs.</summary>
    private bool _isTinted;

    internal bool IsGlowing => _isTinted;

    public override void SetHighlighted(bool highlighted, int? index = null, bool exclusive = true)
    {
        base.SetHighlighted(highlighted, index, true);

        // Switching off an untinted piece ends here, before OwnMaterials is asked for.
        if (MeshRenderer == null || (!highlighted && !_isTinted))
            return;

        _isTinted = highlighted;
        var materials = MeshRenderer.OwnMaterials;

        // After ForgetColors the array is empty, so the lengths differ and colours are read anew,
        // before a tween alters them.
        if (_meshHighlightTweeners.Length != materials.Length)
            RememberColors();

        for (int i = 0; i < materials.Length; i++)
        {
            if (!highlighted)
                ChangeTo(_originalMaterialColors[i], materials[i], i);
            else if (index is ClickMouseOverHighlightIndex or ClickMouseDownHighlightIndex)
                ChangeTo(MeshHighlightColors[index.Value], materials[i], i);
            else
                PulseTo(MeshHighlightColors[index ?? CanClickHighlightIndex], materials[i], i);
        }
    }

    /// <summary>The body got other materials: what glowed is gone.</summary>
    protected void ForgetColors()
    {
        // Must come first: the pulses can be reached only through the array dropped next.
        StopGlowing();
        (_meshHighlightTweeners, _originalMaterialColors) = ([], []);
    }

    private void RememberColors()
    {
        var materials = MeshRenderer?.Materials ?? [];
        _originalMaterialColors = Array.ConvertAll(materials, static material => material.Color);
        _meshHighlightTweeners = new Tween<Color>?[materials.Length];
    }

    private void ChangeTo(Color color, Material material, int i)
    {
        _meshHighlightTweeners[i]?.Stop();
        // With an empty slot the next PulseTo starts a new tween instead of steering the stopped
        // one.
        _meshHighlightTweeners[i] = null;
        Tweens.Kill(material);
        material.ColorTo(color, ChangeDuration);
    }

    private void PulseTo(Color color, Material material, int i)
    {
        if (_meshHighlightTweeners[i] is { } running)
        {
            // A repeated highlight only changes the goal, without starting the pulse again.
            running.To = color;
            return;
        }

        // A tween from ChangeTo has no slot in the array, so it is ended through its material.
        Tweens.Kill(material);
        var pulse = material.ColorTo(color, PulseDuration);
        pulse.Pulse();
        _meshHighlightTweeners[i] = pulse;
    }

    /// <summary>Endless tweens of materials don't end by themselves.</summary>
    private void StopGlowing()
    {
        foreach (var tween in _meshHighlightTweeners)
            tween?.Stop();
    }
}
