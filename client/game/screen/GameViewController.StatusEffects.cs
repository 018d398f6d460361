using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Effects that last have an icon on every land and panel that they concern.
public partial class GameViewController
{
    /// <summary>Where the icon of each effect is shown. Some effects move from land to land.</summary>
    private readonly Dictionary<StatusEffectController, HashSet<LandController>> _statusEffectLands = [];

    /// <summary>Again with the views of now, for an effect that is shown already.</summary>
    public void ShowStatusEffect(StatusEffectController effect)
    {
        Log.Debug("Show status effect: " + effect);

        // A power that can be repeated shows it itself.
        if (effect.SourceController == null || effect is RepeatPowerStatusEffectController { RepeatPowerStatusEffect.SpecificPower: not null })
            return;

        HideStatusEffect(effect);
        var source = FindSourceView(effect);

        if (effect.Lands?.ToHashSet() is { } lands)
        {
            _statusEffectLands[effect] = lands;

            foreach (var land in lands)
                FindLandView(land)?.ShowStatusEffect(effect, source);
        }

        foreach (var spirit in effect.Spirits ?? [])
            FindSpiritView(spirit).ShowStatusEffect(effect, source);
    }

    /// <summary>Wherever it is shown: the effect itself may have forgotten its lands.</summary>
    public void HideStatusEffect(StatusEffectController effect)
    {
        if (_statusEffectLands.Remove(effect, out var lands))
            foreach (var land in lands)
                FindLandView(land)?.HideStatusEffect(effect);

        foreach (var view in _spiritViews.Values)
            view.HideStatusEffect(effect);
    }

    /// <summary>After each event: some effects move from land to land.</summary>
    public void UpdateStatusEffects()
    {
        if (GameController == null)
            return;

        foreach (var effect in GameController.StatusEffectControllers)
        {
            if (!_statusEffectLands.TryGetValue(effect, out var shown))
                continue;

            var lands = effect.Lands?.ToList() ?? [];
            var (added, removed) = (lands.FindAll(shown.Add), shown.Except(lands).ToList());

            if (added.Count > 0)
                Log.Debug("UpdateStatusEffects: added lands " + added.ToCommaList(selectPredicate: static land => land.Identifier));

            if (removed.Count > 0)
                Log.Debug("UpdateStatusEffects: removed lands " + removed.ToCommaList(selectPredicate: static land => land.Identifier));

            added.ForEach(land => FindLandView(land)?.ShowStatusEffect(effect, null));

            foreach (var land in removed)
            {
                shown.Remove(land);
                FindLandView(land)?.HideStatusEffect(effect);
            }
        }
    }

    private PowerView? FindSourceView(StatusEffectController effect) => effect switch
    {
        { SourcePowerController: { } power } => FindPowerView(power, allowInspectorView: true),
        { SourceCardController: { } card } => (FindCardView(card, allowInspectorView: true) as PowerCardView)?.PowerView,
        _ => null,
    };

    /// <summary>On a screen that has just been built, too.</summary>
    internal void ShowAllStatusEffects(GameController? rules = null)
    {
        foreach (var effect in (rules ?? GameController)!.StatusEffectControllers)
            ShowStatusEffect(effect);
    }
}
