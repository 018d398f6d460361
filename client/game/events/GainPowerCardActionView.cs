using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The new card is shown by the action that moves it. It takes its place among the others when one of them has gone for it.</summary>
public class GainPowerCardActionView : GameActionView<GainPowerCardAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(GainPowerCardAction action)
    {
        if (action is { ForgetIfMajorPower: true, PowerCardBeingGained: { IsMajorPowerCard: true } card } && FindHand(action) is { } hand)
            hand.Newcomer = card;

        yield break;
    }

    protected override Routine DidPerform(GainPowerCardAction action)
    {
        if (FindHand(action) is not { } hand)
            yield break;

        hand.Newcomer = null;

        if (action is { ForgetIfMajorPower: true, PowerCardBeingGained: { IsMajorPowerCard: true } card } && hand.FindCardView(card) is { } view)
            hand.AddCardView(view);
    }

    private HandView? FindHand(GainPowerCardAction action) => GameViewController.FindLocationView(action.SpiritGainingPowerCard.Hand) as HandView;
}
