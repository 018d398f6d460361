/*
 * Pulses a sprite between two colours while its node is active. SetHighlighted switches the node
 * on or off; enabling it fetches the renderer and starts the pulse, and disabling it ends the
 * pulse.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The same as <see cref="HighlightGraphic"/> for a picture that stands in the world.</summary>
public class HighlightSpriteRenderer : Component
{
    public Color HighlightStartColor = Color.White;
    public Color HighlightEndColor = Color.White;
    public float HighlightFadeDuration = Palette.Pulse;

    private SpriteRenderer? _renderer;

    public bool IsHighlighted { get; private set; }

    public void SetHighlighted(bool highlighted)
    {
        if (IsHighlighted == highlighted)
            return;

        IsHighlighted = highlighted;
        Node.SetActive(highlighted);

        if (_renderer != null)
            _renderer.Color = HighlightStartColor;
    }

    public void UpdateHighlightColor()
    {
        if (_renderer is not { } renderer)
            return;

        // The tween belongs to this component, so this ends a former pulse before a second one
        // would write the same colour.
        Tweens.Kill(this);
        renderer.Color = HighlightStartColor;
        // Both colours are read at each step, but the duration only here: after changing it, call
        // this again.
        this.Value(0, 1, HighlightFadeDuration, share => renderer.Color = Color.Mix(HighlightStartColor, HighlightEndColor, share))
            .Pulse(isBrightestAtStart: HighlightStartColor.A >= HighlightEndColor.A);
    }

    protected override void OnEnabled()
    {
        _renderer = Node.Get<SpriteRenderer>();
        UpdateHighlightColor();
    }

    protected override void OnDisabled() => Tweens.Kill(this);
}
