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

    /// <summary>The row of effects runs to the left, since the land ends on the right.</summary>
    public bool IsMirrored;

    /// <summary>The land's number stands to the left.</summary>
    public Func<bool> HasNumber = static () => false;

    public void ShowDefense(int amount)
    {
        DefendObject.SetActive(amount > 0);

        if (amount > 0 && DefendLabel != null)
            DefendLabel.Text = amount.ToString();

        Arrange();
    }

    /// <summary>Effects stand beside the defence, or in its place.</summary>
    public void Arrange()
    {
        for (int i = 0; i < EffectIndicators.Length; i++)
            LandBadges.PlaceEffect(EffectIndicators[i].Node, i, DefendObject.IsActive, IsMirrored, HasNumber());
    }

    /// <summary>The badge or effect on which the pointer rests, if it is on one.</summary>
    internal (Node? Sign, Func<(string Title, string Text)>? Describe) FindUnderPointer()
    {
        if (DefendObject.IsActiveInScene && IsUnderPointer(DefendObject))
            return (DefendObject, () => ($"Defend {DefendLabel?.Text}", $"When this land is ravaged, the Invaders deal {DefendLabel?.Text} less Damage."));

        foreach (var effect in EffectIndicators)
            if (effect.Node.IsActiveInScene && IsUnderPointer(effect.Node))
                return (effect.Node, effect.Describe);

        return default;
    }

    /// <summary>Beside the signs.</summary>
    public void ShowWords(string text)
    {
        const float width = 92, height = 26, gap = 3;
        var row = EffectIndicators.Where(static effect => effect.Node.IsActive).Select(static effect => effect.Node).Append(DefendObject).First();
        var chip = row.Box("Words", row.Rect!.Size.X + gap, (row.Rect.Size.Y - height) / 2, width, height);
        chip.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink.WithAlpha(0.9f);
        chip.Line(text, 0, 0, width, height, Palette.Caption, Weight.Bold, Palette.Gold);
    }

    public int CountEffects()
    {
        int shown = 0;

        foreach (var indicator in EffectIndicators)
            shown += indicator.Node.IsActive ? 1 : 0;

        return shown;
    }

    /// <summary>One of the effects has this picture.</summary>
    internal bool Shows(Sprite? picture) => Array.Exists(EffectIndicators, effect => effect.Node.IsActive && effect.PanelIcon?.Sprite == picture);

    public void ShowStatusEffect(StatusEffectController effect, PowerView? sourcePowerView)
    {
        Log.Debug("ShowStatusEffect: " + effect);
        _effectIcons.Show(effect, sourcePowerView, EffectIndicators);
    }

    public void ShowScenarioEffect(ScenarioController scenario) => _effectIcons.Show(scenario, EffectIndicators);

    public void HideStatusEffect(StatusEffectController effect) => _effectIcons.Hide(effect);

    /// <summary>On the solid island, it stands in the world.</summary>
    private bool IsUnderPointer(Node sign) => Node.GetInParents<BadgeStand>() is { } stand ? stand.IsUnderPointer(sign) : ChoicesBehind.IsUnderPointer(sign);
}
