using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes clicks on its node sound.</summary>
public sealed class PointerSFX : Component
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

        if (!OnlyIfHighlighted || Highlight is not { IsActiveInScene: false })
            EffectsHelper.PlayEffect(SoundOf(PlayPointerDownEffect));
    }

    /// <summary>A button calls once for each click, and only while it can be used; everything else is asked directly.</summary>
    protected override void OnStarted()
    {
        if (Node.Get<Button>() is not { } button)
            Node.Add<Clicker>().LeftClick += OnClick;
        else if (!button.Bindings.Exists(binding => binding.Target == this))
            button.Clicked += OnClick;
    }

    private static string SoundOf(PointerDownEffect effect) => effect switch
    {
        PointerDownEffect.ClickHeavy => GameConstants.EffectClickHeavy,
        PointerDownEffect.ClickBack => GameConstants.EffectUndo,
        PointerDownEffect.ClickStart => GameConstants.EffectClickStart,
        PointerDownEffect.ClickPanelMove => GameConstants.EffectGrowthPanelExit,
        _ => GameConstants.EffectClickLight,
    };
}
