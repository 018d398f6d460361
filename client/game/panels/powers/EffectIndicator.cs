/*
 * Shows one lasting effect or scenario as an icon, on a panel or in the world, and ties it to the
 * view of the power behind it. Configure stores the subject, picks the sprite and registers with
 * the power view; Cleanup undoes that link, and EffectIcons calls it before it hides the icon.
 * Hovering lights the icon and its power view together. A click in the world opens the full card
 * or spirit, but only if the pointer stayed near the place where it was pressed.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The icon of an effect that lasts, on a panel or on a land. It points back to the power that it comes from.</summary>
public class EffectIndicator : BaseView, IPointerEnter, IPointerExit, IWorldPointer
{
    private const string FearCardEffect = "FearCardEffect";

    // Set by the builder: one pair on panels, the other in the world.
    public Image? PanelIcon;
    public SpriteRenderer? SceneIcon;
    public Atlas? IconAtlas;
    public HighlightGraphic? HighlightGraphic;
    public HighlightSpriteRenderer? HighlightSpriteRenderer;

    private StatusEffectController? _effect;
    /// <summary>
    /// Describe asks for this one first, so an effect gets its own text only while this is null.
    /// </summary>
    private ScenarioController? _scenario;
    private PowerView? _sourcePowerView;
    /// <summary>
    /// Null unless the pointer is held down on the icon; Step measures the drift only in between.
    /// </summary>
    private Vector2? _mouseDownPosition;
    /// <summary>
    /// Once the pointer has drifted too far this stays set, even if it comes back, until the next
    /// press or click.
    /// </summary>
    private bool _preventClick;

    public PowerView? SourcePowerView => _sourcePowerView;

    /// <summary>
    /// EffectIcons may call this on an icon that already shows another effect of the same power:
    /// the newest one then decides name, picture and text.
    /// </summary>
    public void Configure(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("EffectIndicator.Configure: " + effect.Identifier);
        Node.Name = "Effect " + effect.SourceController?.Identifier;
        (_effect, _scenario, _sourcePowerView) = (effect, null, sourcePowerView);
        ShowIcon(FindIconName(effect));
        sourcePowerView?.AddEffectIndicator(this);
    }

    public void Configure(ScenarioController scenario)
    {
        _scenario = scenario;
        Node.Name = "Effect " + scenario.Identifier;
        ShowIcon(scenario.Identifier);
    }

    public void Cleanup()
    {
        // Has to come first: the highlight reaches the power view through the field that is
        // cleared below.
        ShowHighlight(false);
        _sourcePowerView?.RemoveEffectIndicator(this);
        _sourcePowerView = null;
    }

    public void ShowHighlight(bool show)
    {
        if (_sourcePowerView is { Node.IsDestroyed: false } view)
            view.ShowEffectIndicatorHighlight(show);

        HighlightGraphic?.SetHighlighted(show);
        HighlightSpriteRenderer?.SetHighlighted(show);
    }

    /// <summary>Whose effect it is, what it does, and how much of it is left.</summary>
    public (string Title, string Text) Describe() => _scenario is { } scenario
        ? (scenario.NameOfLands ?? scenario.Title ?? "", scenario.AdditionalLossCondition ?? "")
        : (_effect?.SourceController?.Title ?? "", TextHelper.JoinParagraphs([_effect?.UsualRule?.Text, DescribeRest()]));

    /// <summary>
    /// The order of the cases counts: a speed effect with a number of uses would also fit the
    /// general case after it. Without a number, either kind lasts until the turn ends.
    /// </summary>
    private string DescribeRest() => _effect switch
    {
        null => "",
        ModifyPowerSpeedStatusEffectController { ModifiedSpeed: true, NumberOfUses: { } uses } =>
            $"{(uses == 1 ? "1 more slow Power" : $"{uses} more slow Powers")} can be treated as fast this turn. Repeating one doesn't count.",
        { NumberOfUses: { } uses } => uses == 1 ? "Works once more this turn." : $"Works {uses} more times this turn.",
        _ => "Works until the turn ends.",
    };

    /// <summary>Opens the card or the spirit that the effect comes from.</summary>
    public void Clicked()
    {
        if (_sourcePowerView is not { Node.IsDestroyed: false } view)
            return;

        // A power that lies on a card opens that card, any other the spirit.
        if (view.Node.GetInParents<CardView>() is { } card)
            card.ShowFullCard?.Show();
        else
            view.ShowFullSpirit?.Show();
    }

    public override void Step()
    {
        base.Step();
        _preventClick |= _mouseDownPosition is { } start && Vector2.Distance(start, Pointer.Position) > GameConstants.MouseClickDriftThreshold;
    }

    public void OnPointerEnter(PointerEvent e) => ShowHighlightUnlessDragging(true);
    public void OnPointerExit(PointerEvent e) => ShowHighlightUnlessDragging(false);
    public void OnWorldEnter() => ShowHighlightUnlessDragging(true);
    public void OnWorldExit() => ShowHighlightUnlessDragging(false);
    public void OnWorldDown() => (_mouseDownPosition, _preventClick) = (Pointer.Position, false);
    public void OnWorldUp() => _mouseDownPosition = null;

    /// <summary>
    /// OnWorldUp leaves the flag alone, so it can still rule out this click after the pointer is
    /// released.
    /// </summary>
    public void OnWorldClick()
    {
        if (!_preventClick && !Pointer.IsOverInterface && DraggingView == null)
            Clicked();

        _preventClick = false;
    }

    /// <summary>
    /// A card goes before a power, and a power before any other source. All fear cards share one
    /// picture. On null, ShowIcon leaves the sprite as it was.
    /// </summary>
    private static string? FindIconName(StatusEffectController effect)
    {
        if (effect.SourceCardController is { } card)
            return card.IsFearCard ? FearCardEffect : card.Identifier;

        return effect.SourcePowerController?.Identifier ?? effect.SourceController?.Identifier;
    }

    private void ShowIcon(string? name)
    {
        if (IconAtlas == null || name == null)
            return;

        Log.Debug("Sprite name: " + name);
        var sprite = IconAtlas[name];

        if (PanelIcon != null)
            PanelIcon.Sprite = sprite;

        if (SceneIcon != null)
            SceneIcon.Sprite = sprite;
    }

    /// <summary>
    /// Leaving is skipped as well as entering, so a drag over the icons changes no highlight.
    /// </summary>
    private void ShowHighlightUnlessDragging(bool show)
    {
        if (DraggingView == null)
            ShowHighlight(show);
    }
}
