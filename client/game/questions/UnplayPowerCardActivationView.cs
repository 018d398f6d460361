using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player takes a card back that was played this phase.</summary>
public class UnplayPowerCardActivationView : ActivationView<UnplayPowerCardActivation>
{
    /// <summary>The card can be taken back by its enlarged view, too.</summary>
    public void ActivateOnFullCardView(UnplayPowerCardActivation activation, PowerCardView cardView)
    {
        var (armed, place) = (Clock.Now, Pointer.Position);

        // The first card of the hand stays under the pointer when it is played: the second half of a double click must not take it back.
        cardView.ActivateForUnplayPowerCard(activation, () =>
        {
            if (Clock.Now - armed > GameConstants.MobileDoubleTapDelay || Vector2.Distance(place, Pointer.Position) > GameConstants.MouseClickDriftThreshold)
                IntendActivation(activation);
        });
    }

    protected override void Arm(UnplayPowerCardActivation activation)
    {
        Log.Debug("UnplayPowerCardActivationView.Activate: " + activation.Identifier);

        if (FindView(activation) is { } view)
            ActivateOnFullCardView(activation, view);
        else
            Log.Warning("UnplayPowerCard: Could not find card view for " + activation.PowerCardToUnplay.Identifier);
    }

    protected override void Disarm(UnplayPowerCardActivation activation) => FindView(activation)?.DeactivateForUnplayPowerCard(activation);

    protected override void Refresh(UnplayPowerCardActivation activation) => FindView(activation)?.UpdateDisplayForUnplayPowerCard(activation);

    private PowerCardView? FindView(UnplayPowerCardActivation activation) =>
        GameViewController.FindCardView(activation.PowerCardToUnplay, allowInspectorView: true) as PowerCardView;
}
