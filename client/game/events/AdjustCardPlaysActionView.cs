using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The number of cards that a spirit may play counts up or down.</summary>
public class AdjustCardPlaysActionView : GameActionView<AdjustCardPlaysAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(AdjustCardPlaysAction action)
    {
        GameViewController.FindSpiritView(action.SpiritAdjustingCardPlays).UpdateCardPlays(null, action, animated: true);
        yield return null;
    }
}
