using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The map comes near, and a badge counts what the invaders do. In a series the whole island stays in sight.</summary>
public class RavageActionView : GameActionView<RavageAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(RavageAction action)
    {
        if (action.LandBeingRavaged.HasZezir)
            GameViewController.MusicSwitchPoints?.StartBedZezir(action);

        Marks.BeginRavage(action);

        if (IslandView.CanZoom(force: false) && !IsOneOfSeveral())
            yield return Start(IslandView.ZoomToLand(action.LandBeingRavaged, force: false));
        else
            yield return Wait.Seconds(GameConstants.PauseDuration);
    }

    protected override Routine DidPerform(RavageAction action)
    {
        GameViewController.MusicSwitchPoints?.StopBedZezir(action);

        // Where hardly anything happens, the number says why.
        while (!GameConstants.UseInstantAnimations && !Marks.IsRavageRead(action.LandBeingRavaged))
            yield return null;

        Marks.EndRavage(action.LandBeingRavaged);
        yield return Start(IslandView.ResetCamera(force: false));
    }

    private bool IsOneOfSeveral() => GameViewController is { GameController: { } rules, StateController: { } state } && rules.FindLandsToActIn(state).Count > 1;
}
