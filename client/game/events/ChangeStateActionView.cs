using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>A banner announces the next step.</summary>
public class ChangeStateActionView : GameActionView<ChangeStateAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(ChangeStateAction action)
    {
        if (action.ToStateController is not { } next)
            yield break;

        // The music of the menus goes on until the game begins.
        if (next.StateType != StateType.PlayerSetup)
        {
            GameViewController.MusicSwitchPoints?.ResetSpiritActivity(delaySwitching: false);
            GameViewController.MusicSwitchPoints?.ConfigureForState(next);
        }

        if (GameViewController.IsTutorialEnabled)
            GameViewController.TutorialManager!.TutorialPanel?.ClearPopups();

        var banner = GameViewController.StatePanel!;
        banner.Prepare();

        // The strip names the step that the banner announces, not the one before.
        if (StatePanel.IsAnnounced(next))
            HUDView.UpdateStateLabel(next);

        if (next.StateType == StateType.Fear && StatePanel.IsAnnounced(next))
            GameViewController.Marks?.ShowCard(this, HUDView.EarnedFearView!.Node);

        yield return Start(banner.ShowForState(next, asks: GameViewController.TutorialManager?.WillHold(next) != true));
        GameViewController.Marks?.HideAhead(this);
        DIZivuvaDedere.CheckChangeStateAction(action);
    }

    protected override Routine DidPerform(ChangeStateAction action)
    {
        // Nobody should read of a blighted island while it is healthy.
        if (action.ToStateController is not { StateType: StateType.BlightedIsland } blighted || StatePanel.IsAnnounced(blighted))
            HUDView.UpdateState(action, animated: true);

        if (action.ToStateController is { StateType: StateType.SpiritPhase, GameController: { } rules })
            foreach (var spirit in rules.SpiritControllers)
                GameViewController.FindSpiritView(spirit).UpdateEnergyPerTurn(null, animated: true);

        yield return null;
    }
}
