/*
 * Plays a click sound chosen by PlayPointerDownEffect. A button on the node reaches OnClick
 * through its Clicked event, other nodes through OnPointerClick, which skips buttons so that one
 * click doesn't sound twice.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes clicks on its node sound.</summary>
public sealed class PointerSFX : Component, IPointerClick, ILeftButtonOnly
{
    /// <summary>Reserved: touching alone is silent.</summary>
    public bool PlayPointerEnterEffect = true;

    public PointerDownEffect PlayPointerDownEffect;
    public Node? Highlight;

    /// <summary>Silent while <see cref="Highlight"/> is hidden.</summary>
    public bool OnlyIfHighlighted;

    public void OnClick()
    {
        if (OnlyIfHighlighted && Highlight == null)
            Log.Warning($"PointerSFX on {Node}: the highlight object is not set.");

        // A missing highlight doesn't match the pattern, so after the warning the sound still
        // plays; only one that is set and hidden silences it.
        if (!OnlyIfHighlighted || Highlight is not { IsActiveInScene: false })
            EffectsHelper.PlayEffect(SoundOf(PlayPointerDownEffect));
    }

    /// <summary>Buttons call by themselves. Another control is silent while it can't be used.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (Node.Get<Button>() == null && Node.Get<Control>() is not { CanBeUsed: false })
            OnClick();
    }

    protected override void OnStarted()
    {
        // A binding that already targets this component would call it as well, so subscribing too
        // could double the sound.
        if (Node.Get<Button>() is { } button && !button.Bindings.Exists(binding => binding.Target == this))
            button.Clicked += OnClick;
    }

    /// <summary>
    /// Values without a case of their own, such as ClickGrow, get the light click.
    /// </summary>
    private static string SoundOf(PointerDownEffect effect) => effect switch
    {
        PointerDownEffect.ClickHeavy => GameConstants.EffectClickHeavy,
        PointerDownEffect.ClickBack => GameConstants.EffectUndo,
        PointerDownEffect.ClickStart => GameConstants.EffectClickStart,
        PointerDownEffect.ClickPanelMove => GameConstants.EffectGrowthPanelExit,
        _ => GameConstants.EffectClickLight,
    };
}
