using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The badge of a land: its defence, and icons for the effects that lie on it.</summary>
public class DefendIndicator : BaseView
{
    public Node DefendObject = null!;
    public Label? DefendLabel;
    public EffectIndicator[] EffectIndicators = [];

    private readonly EffectIcons _effectIcons = new();

    public void ShowDefense(int amount)
    {
        DefendObject.SetActive(amount > 0);

        if (amount > 0 && DefendLabel != null)
            DefendLabel.Text = amount.ToString();
    }

    public int CountEffects()
    {
        int shown = 0;

        foreach (var indicator in EffectIndicators)
            shown += indicator.Node.IsActive ? 1 : 0;

        return shown;
    }

    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("ShowStatusEffect: " + effect);
        _effectIcons.Show(effect, sourcePowerView, EffectIndicators);
    }

    public void ShowScenarioEffect(ScenarioController scenario) => _effectIcons.Show(scenario, EffectIndicators);

    public void HideStatusEffect(StatusEffectController effect) => _effectIcons.Hide(effect);
}
