using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The light of a spirit runs over what its power aims at.</summary>
public class UsePowerActionView : GameActionView<UsePowerAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    /// <summary>Nobody waits for the light.</summary>
    protected override Routine WillPerform(UsePowerAction action)
    {
        UpdatePower(action);

        if (action.PowerTarget is LandController land)
            Marks.BeginPower(land, action.SpiritUsingPower);
        else if (action.PowerTarget is SpiritController spirit)
            Marks.LightPanel(GameViewController.FindSpiritView(spirit), action.SpiritUsingPower);

        yield break;
    }

    protected override Routine DidPerform(UsePowerAction action)
    {
        UpdatePower(action);

        if (action.PowerTarget is LandController land)
            Marks.EndPower(land);

        yield return Start(IslandView.ResetCamera(force: false));
        DIZivuvaDedere.CheckUsePowerAction(action);
    }

    /// <summary>It is lit as long as it works.</summary>
    private void UpdatePower(UsePowerAction action) => GameViewController.FindPowerView(action.PowerToUse, allowInspectorView: false)?.UpdateInteractions();
}
