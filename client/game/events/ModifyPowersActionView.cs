/*
 * After the action, redraws speed and cost on the view found for each modified power, the
 * inspector's included.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Powers show their changed speed and cost.</summary>
public class ModifyPowersActionView : GameActionView<ModifyPowersAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(ModifyPowersAction action)
    {
        foreach (var power in action.PowersToModify)
        {
            var view = GameViewController.FindPowerView(power, allowInspectorView: true);
            view?.UpdateSpeedDisplay();
            // Only powers shown as cards have a cost to redraw; others get just the speed.
            view?.Node.Get<PowerCardView>()?.UpdateCostDisplay();
        }

        yield return null;
    }
}
