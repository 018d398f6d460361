/*
 * Lets a click on a card answer the prompt that offers to play it. Each prompt names its own card,
 * so the answer carries nothing but the prompt. Arm, Refresh and Disarm look the card's view up
 * anew through FindView, and the last two also reach the panel with the enlarged card.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player plays a card from the hand.</summary>
public class PlayPowerCardActivationView : ActivationView<PlayPowerCardActivation>
{
    public override string? GetHintText(Activation activation) => "Click a card in hand to play it.";

    /// <summary>The card can be played from its enlarged view, too.</summary>
    public void ActivateOnFullCardView(PlayPowerCardActivation activation, PowerCardView cardView) =>
        cardView.ActivateForPlayPowerCard(activation, () => IntendActivation(activation));

    protected override void Arm(PlayPowerCardActivation activation)
    {
        Log.Debug("PlayPowerCardActivationView.Activate: " + activation.Identifier);

        // Without a view the prompt stays open and only a warning is logged.
        if (FindView(activation) is { } view)
            ActivateOnFullCardView(activation, view);
        else
            Log.Warning("PlayPowerCard: Could not find card view for " + activation.PowerCardToPlay.Identifier);
    }

    protected override void Disarm(PlayPowerCardActivation activation)
    {
        FindView(activation)?.DeactivateForPlayPowerCard(activation);
        // ActivateOnFullCardView can be called apart from Arm, so the panel is released as well,
        // even when FindView gives null.
        GameViewController.FullCardPanel?.DeactivateForPlayPowerCard(activation);
    }

    protected override void Refresh(PlayPowerCardActivation activation)
    {
        FindView(activation)?.UpdateDisplayForPlayPowerCard(activation);
        GameViewController.FullCardPanel?.UpdateDisplayForPlayPowerCard(activation);
    }

    /// <summary>
    /// Gives null both when no view is found and when the view found is of another type.
    /// </summary>
    private PowerCardView? FindView(PlayPowerCardActivation activation) =>
        GameViewController.FindCardView(activation.PowerCardToPlay, allowInspectorView: true) as PowerCardView;
}
