/*
 * Lays two glows behind a card, brightens them from clear and, once Leave has been called, dims
 * them again. EventMarks creates it for whoever asks and calls Leave when that ends.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A light behind the card of the invaders that says where they act in this step.</summary>
internal sealed class CardGlow : Mark
{
    private const float Reach = 26, Edge = 9;

    private readonly Node _node;
    private readonly Glow _light, _edge;
    private float _strength;
    private bool _isLeaving;

    /// <param name="slot">In which the card lies.</param>
    public CardGlow(Node slot)
        : base(isRead: false)
    {
        _node = slot.Cover("Step Glow");
        // The first child is drawn before its siblings, so the card covers the light.
        _node.ToFirst();
        _light = _node.Add<Glow>(static light => (light.Radius, light.Color) = (Reach, Color.Clear));
        _edge = _node.Cover("Edge").Add<Glow>(static light => (light.Radius, light.Color) = (Edge, Color.Clear));
    }

    public override void Leave() => _isLeaving = true;

    public override void Remove() => _node.Destroy();

    protected override void Show()
    {
        // With no fade duration the whole change happens in one frame, without dividing by zero.
        float seconds = GameConstants.FadeDuration, step = seconds > 0 ? Clock.Delta / seconds : 1;
        _strength = Math.Clamp(_strength + (_isLeaving ? -step : step), 0, 1);
        _light.Color = _edge.Color = Palette.Threat.WithAlpha(_strength);
        // The clamp makes the strength reach exactly 0.
        IsOver = (_isLeaving && _strength == 0) || _node.IsDestroyed;
    }
}
