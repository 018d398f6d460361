using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A highlight that pulses between two colours while it is shown. It stands on a node of its own, which is hidden while it is off.</summary>
public class HighlightGraphic : Component
{
    public Color HighlightStartColor = Color.White;
    public Color HighlightEndColor = Color.White;

    /// <summary>Seconds for one way from the start to the end colour.</summary>
    public float HighlightFadeDuration = Palette.Pulse;

    /// <summary>Pulses in place of the graphic beside this component.</summary>
    public Graphic? AlternateGraphic;

    private Graphic? _graphic;
    private MeshRenderer? _renderer;

    public bool IsHighlighted { get; private set; }

    private bool IsBrightestAtStart => HighlightStartColor.A >= HighlightEndColor.A;

    private Graphic? Target => AlternateGraphic ?? _graphic;

    public void SetHighlighted(bool highlighted)
    {
        if (IsHighlighted == highlighted)
            return;

        IsHighlighted = highlighted;
        Node.SetActive(highlighted);

        if (Target is { } target)
            target.Color = HighlightStartColor;

        if (_renderer != null)
            _renderer.OwnMaterials[0].Color = HighlightStartColor;
    }

    public void UpdateHighlightColor()
    {
        Rest();

        if (Target is { } target)
        {
            target.Color = HighlightStartColor;
            target.ColorTo(HighlightEndColor, HighlightFadeDuration).Pulse(IsBrightestAtStart);
        }

        if (_renderer == null)
            return;

        var material = _renderer.OwnMaterials[0];
        material.Color = HighlightStartColor;
        material.ColorTo(HighlightEndColor, HighlightFadeDuration).Pulse(IsBrightestAtStart);
    }

    protected override void OnEnabled()
    {
        _graphic = Node.Get<Graphic>();
        _renderer = Node.Get<MeshRenderer>();
        UpdateHighlightColor();
    }

    protected override void OnDisabled() => Rest();

    private void Rest()
    {
        if (Target is { } target)
            Tweens.Kill(target);

        if (_renderer != null)
            Tweens.Kill(_renderer.OwnMaterials[0]);
    }
}
