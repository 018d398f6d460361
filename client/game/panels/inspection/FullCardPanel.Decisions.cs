/*
 * Lets the player answer prompts to play or select a card while an enlarged view is open. The two
 * blocking overrides let through what such an answer causes, which the panel would otherwise hold
 * back. ConnectActivations ties the enlarged views to the prompts that are open, and the update
 * and deactivate methods keep the cards of the hand in step afterwards. They all go through
 * FindHandCard, which gives null when no hand is shown, so that the calls then do nothing.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The open questions of the game are answered on the enlarged views, too.
public partial class FullCardPanel
{
    /// <summary>What is answered here takes effect at once, with what follows directly from it.</summary>
    public override bool ShouldBlockIntent(Intent intent) => base.ShouldBlockIntent(intent) && !IsAnsweredHere(intent.Activation);

    /// <summary>
    /// An action waits only if the base class would block it and neither exception applies. The
    /// three kinds named here pass whatever activation they come from.
    /// </summary>
    public override bool ShouldBlockGameAction(GameAction action) =>
        base.ShouldBlockGameAction(action)
        && !IsAnsweredHere(action.SourceActivation)
        && action is not (ChangeSpiritPhaseStatusAction or GainEnergyAction or GainElementsAction);

    /// <summary>The card has left its place.</summary>
    public void RemoveCardView(CardController card)
    {
        if (!IsShown)
            return;

        // If the card itself is enlarged, nothing is left to show. A card in the enlarged hand
        // only loses its own view, and the panel stays open.
        if (FullCardView?.Card == card)
            Close();
        else if (FullSpiritView?.HandView is { } hand && hand.FindCardView(card) is { } view)
            view.Node.Destroy();
    }

    public void UpdateSpiritInnatePowerViewsImmediate() => FullSpiritView?.UpdateInnatePowerViewsImmediate();

    // The enlarged cards of the hand follow their prompts.
    public void UpdateDisplayForPlayPowerCard(PlayPowerCardActivation play) => FindHandCard(play.PowerCardToPlay)?.UpdateDisplayForPlayPowerCard(play);

    public void DeactivateForPlayPowerCard(PlayPowerCardActivation play) => FindHandCard(play.PowerCardToPlay)?.DeactivateForPlayPowerCard(play);

    public void DeactivateForSelectCard(SelectCardActivation selectCard)
    {
        foreach (var card in selectCard.CardChoices)
            FindHandCard(card)?.DeactivateForSelectCard(selectCard);
    }

    /// <summary>
    /// False for null, so intents and actions without an activation are left to the base class.
    /// </summary>
    private static bool IsAnsweredHere(Activation? activation) => activation is PlayPowerCardActivation or SelectCardActivation;

    private PowerCardView? FindHandCard(CardController card) => FullSpiritView?.HandView?.FindCardView(card) as PowerCardView;

    /// <summary>After each showing. Powers are aimed from their small views: here their thresholds can be left out.</summary>
    private void ConnectActivations()
    {
        // Without a running game there are no prompts to connect.
        if (GameViewController is not { GameController: not null } screen)
            return;

        if (FullCardView is PowerCardView { PowerView: { Power: { } power } view })
            ConnectPower(screen, power, view);

        if (FullSpiritView is not { SpiritController: { } spirit } panel)
            return;

        // An innate power may have no view on the side that is shown; ConnectPower then does
        // nothing.
        foreach (var innate in spirit.InnatePowerControllers)
            ConnectPower(screen, innate, panel.FindInnatePowerView(innate, inPlayArea: false));

        foreach (var card in spirit.Hand.CardControllers)
            if (FindHandCard(card) is { } cardView)
                ConnectHandCard(screen, card, cardView);
    }

    private static void ConnectPower(GameViewController screen, PowerController power, PowerView? view)
    {
        // Connects only if the power has an open prompt and that prompt already has a view of the
        // right kind.
        if (view != null
            && screen.GetUsePowerActivation(power) is { } activation
            && screen.ActivationViewFactory?.GetViewForActivation(activation) is UsePowerActivationView activationView)
            view.ActivateForUsePower(activation, activationView, handler: null);
    }

    private static void ConnectHandCard(GameViewController screen, CardController card, PowerCardView view)
    {
        // Playing and selecting are checked separately, as one card can be open to both.
        if (screen.GetPlayCardActivation(card) is { } play)
            (screen.ActivationViewFactory?.GetViewForActivation(play) as PlayPowerCardActivationView)?.ActivateOnFullCardView(play, view);

        if (screen.GetSelectCardActivation(card) is { } select)
            (screen.ActivationViewFactory?.GetViewForActivation(select) as SelectCardActivationView)?.ActivateOnFullCardView(select, view);
    }
}
