using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The new card is shown by the action that moves it. It takes its place among the others when one of them has gone for it.</summary>
public class GainPowerCardActionView : GameActionView<GainPowerCardAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(GainPowerCardAction action)
    {
        if (action is { ForgetIfMajorPower: true, PowerCardBeingGained: { IsMajorPowerCard: true } card }
            && GameViewController.FindLocationView(action.SpiritGainingPowerCard.Hand) is HandView hand
            && hand.FindCardView(card) is { } view)
            hand.AddCardView(view);

        yield break;
    }
}
