using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a card, wherever it lies. Hidden ones are brought into sight.</summary>
public class SelectCardActivationView : ActivationView<SelectCardActivation>
{
    /// <summary>The card can be chosen by its enlarged view, too.</summary>
    public void ActivateOnFullCardView(SelectCardActivation activation, CardView cardView) =>
        cardView.ActivateForSelectCard(activation, () => IntendActivation(activation, cardView.Card));

    protected override void Arm(SelectCardActivation activation)
    {
        foreach (var card in activation.CardChoices)
        {
            var view = GameViewController.FindCardView(card, allowInspectorView: true);

            if (view != null)
                ActivateOnFullCardView(activation, view);

            // Windows come and go.
            if (view == null || view.Node.GetInParents<LocationInspectorView>() != null)
                RecordUnhandledActivation(activation, ActivationAllowProceed[activation]);
        }
    }

    protected override void Disarm(SelectCardActivation activation)
    {
        foreach (var card in activation.CardChoices)
            GameViewController.FindCardView(card, allowInspectorView: true)?.DeactivateForSelectCard(activation);

        GameViewController.FullCardPanel?.DeactivateForSelectCard(activation);
    }

    protected override void Refresh(SelectCardActivation activation)
    {
        foreach (var card in activation.CardChoices)
            GameViewController.FindCardView(card, allowInspectorView: true)?.UpdateInteractions();
    }
}
