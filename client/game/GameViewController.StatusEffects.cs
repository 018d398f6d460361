using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Effects that last have an icon on every land and panel that they concern.
public partial class GameViewController
{
    /// <summary>Where the icon of each effect is shown. Some effects move from land to land.</summary>
    private readonly Dictionary<StatusEffectController, HashSet<LandController>> _statusEffectLands = [];

    public void ShowStatusEffect(StatusEffectController effect)
    {
    }

    public void HideStatusEffect(StatusEffectController effect)
    {
    }

    /// <summary>After each event: some effects move from land to land.</summary>
    public void UpdateStatusEffects()
    {
    }

    private void ShowAllStatusEffects()
    {
        foreach (var effect in GameController!.StatusEffectControllers)
            ShowStatusEffect(effect);
    }
}
