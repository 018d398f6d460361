using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// A highlight that pulses between two colours while it is shown. It stands on a node of its own, which is hidden while it is off. Like all lights it comes and
/// goes softly: half of the island may light up at once.
/// </summary>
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

    /// <summary>Of the world: with everything below, and how it looks at full strength.</summary>
    private (Material Look, Color Tint)[]? _looks;

    /// <summary>0 is out, 1 is full.</summary>
    private float _strength;
    private Tween? _change;

    public bool IsHighlighted { get; private set; }

    private bool IsBrightestAtStart => HighlightStartColor.A >= HighlightEndColor.A;

    private Graphic? Target => AlternateGraphic ?? _graphic;

    public void SetHighlighted(bool highlighted)
    {
        if (IsHighlighted == highlighted)
            return;

        IsHighlighted = highlighted;
        _change?.Stop();

        if (highlighted && Node.IsActive)
            UpdateHighlightColor();
        else if (highlighted)
            Node.SetActive(true);

        float seconds = Node.IsActiveInScene ? GameConstants.FadeDuration : 0;

        // Until the first step nothing else would say so.
        Shine(_strength);

        if (seconds > 0)
            _change = this.Value(_strength, highlighted ? 1 : 0, seconds, Shine).Then(Settle);
        else
            Settle();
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

    /// <summary>What it lies on may be hidden while it goes out: it isn't to go on later.</summary>
    protected override void OnDisabled()
    {
        Rest();
        _change?.Stop();
        Settle();
    }

    private void Settle()
    {
        Shine(IsHighlighted ? 1 : 0);
        Node.SetActive(IsHighlighted);
    }

    private void Shine(float strength)
    {
        _strength = strength;

        if (Node.Rect != null)
        {
            (Node.Get<CanvasGroup>() ?? Node.Add<CanvasGroup>()).Alpha = strength;
            return;
        }

        foreach (var (look, tint) in _looks ??= FindLooks())
            look.Tint = tint.WithAlpha(tint.A * strength);
    }

    private (Material Look, Color Tint)[] FindLooks()
    {
        var renderers = new List<MeshRenderer>();
        Node.GetInChildren(renderers);
        return [.. renderers.SelectMany(static renderer => renderer.OwnMaterials).Select(static look => (look, look.Tint))];
    }

    private void Rest()
    {
        if (Target is { } target)
            Tweens.Kill(target);

        if (_renderer != null)
            Tweens.Kill(_renderer.OwnMaterials[0]);
    }
}
