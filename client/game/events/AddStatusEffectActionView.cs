/*
 * Passes a new status effect to the game view controller and bounces only the icons that this call
 * adds. It gathers the icons before and after and animates the difference, so the first search
 * must come before ShowStatusEffect.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A lasting effect gets its icon on lands and panels.</summary>
public class AddStatusEffectActionView : GameActionView<AddStatusEffectAction>
{
    /// <summary>The new icon grows by this much and back.</summary>
    private const float Bounce = 0.2f;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(AddStatusEffectAction action)
    {
        var before = FindIcons();
        GameViewController.ShowStatusEffect(action.StatusEffectController);

        // The punch follows the icon's own size: at a scale of 0.5 it is 0.2 * 0.5 = 0.1.
        foreach (var icon in FindIcons().Except(before))
            icon.Node.PunchScale(Bounce * icon.Node.LocalScale.X, GameConstants.ControlBounceDuration, vibrato: 1, elasticity: 0);

        if (action.StatusEffectController is DefendStatusEffectController)
            IslandView.UpdateAllDefendIndicators();

        yield return null;
    }

    private List<EffectIndicator> FindIcons()
    {
        var icons = new List<EffectIndicator>();
        IslandView.Node.GetInChildren(icons);
        GameViewController.Panels!.GetInChildren(icons);
        return icons;
    }
}
