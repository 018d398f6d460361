using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a card, wherever it lies. Hidden ones are brought into sight.</summary>
public partial class SelectCardActivationView : ActivationView<SelectCardActivation>, IStep
{
    // Set by the builder.
    /// <summary>Brings back revealed cards that the player has put aside to see the island.</summary>
    public PromptButton? RevealedCardsButton;

    /// <summary>A window that was opened for a question closes with it: as long as it is open, the game waits.</summary>
    private SelectCardActivation? _windowIsOpenFor;

    /// <summary>What other spirits may gain doesn't lie over the cards of this question. It comes back afterwards: no hint reminds them.</summary>
    private SelectCardActivation? _revealedCardsAreAsideFor;

    private bool _areRevealedCardsShown;

    /// <summary>Revealed cards that are out of sight need a hint, others have none.</summary>
    void IStep.Step()
    {
        bool areShown = GameViewController.RevealedCardsArea is { IsOpen: true };

        if (areShown == _areRevealedCardsShown)
            return;

        _areRevealedCardsShown = areShown;

        foreach (var activation in ActivationAllowProceed.Keys.ToList())
            UpdateDisplay(activation);
    }

    /// <summary>The card can be chosen by its enlarged view, too.</summary>
    public void ActivateOnFullCardView(SelectCardActivation activation, CardView cardView) =>
        cardView.ActivateForSelectCard(activation, () => IntendActivation(activation, cardView.Card));

    protected override void Arm(SelectCardActivation activation)
    {
        var allowed = GetRestrictedChoiceList(activation);
        List<CardController> choices = [.. activation.CardChoices.Where(card => allowed?.Contains(card.Identifier) != false)];
        Log.Debug("SelectCardActivationView: " + string.Join(", ", choices.Select(static card => card.Identifier)));
        ShowRevealedCards(choices);
        UpdateInstruction();
        bool isAnySeen = false;

        foreach (var card in choices)
            isAnySeen |= ArmCard(activation, card);

        foreach (var pile in FindPiles(choices))
            pile.Arm(activation, new Reply(Answer: null));

        UncoverCards(activation, choices);

        if (choices.Exists(static card => card.IsFearCard))
            ShowFearCards(activation);
        else if (!isAnySeen)
            OpenPile(activation, choices);

        if (activation.SelectCardReason != SelectCardReason.ForgetPower)
            return;

        _revealedCardsAreAsideFor = activation;
        GameViewController.RevealedCardsArea?.MakeWay();
    }

    protected override void Disarm(SelectCardActivation activation)
    {
        foreach (var card in activation.CardChoices)
            GameViewController.FindCardView(card, allowInspectorView: true)?.DeactivateForSelectCard(activation);

        // The cards may have left their piles since.
        foreach (var pile in FindPiles(activation.CardChoices).Union(FindDiscardPiles()))
            pile.Disarm(activation);

        UpdateInstruction();
        GameViewController.FullCardPanel?.DeactivateForSelectCard(activation);
        RevealedCardsButton?.Release(activation);

        HideFearCards(activation);

        if (_revealedCardsAreAsideFor == activation)
        {
            _revealedCardsAreAsideFor = null;

            // Those that nobody can gain any longer leave unseen.
            if (ActivationAllowProceed.Keys.Any(static other => other is SelectCardActivation { SelectCardReason: SelectCardReason.GainPower }))
                GameViewController.RevealedCardsArea?.Restore();
        }

        if (_windowIsOpenFor != activation)
            return;

        _windowIsOpenFor = null;
        GameViewController.InspectorPanel?.Close();
    }

    protected override void Refresh(SelectCardActivation activation)
    {
        foreach (var card in activation.CardChoices)
            GameViewController.FindCardView(card, allowInspectorView: true)?.UpdateInteractions();

        foreach (var pile in FindPiles(activation.CardChoices))
            pile.UpdateInteractions();

        UpdateRevealedCardsButton(activation);
    }

    private void UpdateInstruction() =>
        GameViewController.RevealedCardsArea?.Ask(ActivationAllowProceed.Keys.Any(static activation => activation is SelectCardActivation { SelectCardReason: SelectCardReason.GainPower }));

    private void UpdateRevealedCardsButton(SelectCardActivation activation)
    {
        if (AreCardsAside(activation))
            RevealedCardsButton?.Serve(activation, "Revealed Cards", () => GameViewController.RevealedCardsArea!.Restore());
        else
            RevealedCardsButton?.Release(activation);
    }

    /// <summary>Not while they make room for another question.</summary>
    private bool AreCardsAside(SelectCardActivation activation) =>
        activation.SelectCardReason == SelectCardReason.GainPower && _revealedCardsAreAsideFor == null && GameViewController.RevealedCardsArea is { IsOpen: false };

    /// <summary>True when the card is in sight.</summary>
    private bool ArmCard(SelectCardActivation activation, CardController card)
    {
        var view = GameViewController.FindCardView(card, allowInspectorView: true);

        if (view != null)
            ActivateOnFullCardView(activation, view);
        else if (FindPiles([card]).Count == 0)
            Log.Warning("SelectCardActivationView could not find card view for " + card.Identifier);

        // Windows come and go.
        if (view == null || view.Node.GetInParents<LocationInspectorView>() != null)
            RecordUnhandledActivation(activation, ActivationAllowProceed[activation]);

        return view != null;
    }

    private void ShowFearCards(SelectCardActivation activation)
    {
        HUDView?.ShowFearInspector(true);
        HUDView?.FearInspectorPanel?.Ask(activation, "Click a card to flip it.", activation.IsOptional ? () => IntendActivation(activation) : null);
    }

    /// <summary>A card that turns over is seen first. After a skip there is nothing to see, and the game would wait for the window.</summary>
    private void HideFearCards(SelectCardActivation activation)
    {
        if (!activation.CardChoices.Any(static card => card.IsFearCard))
            return;

        HUDView?.FearInspectorPanel?.StopAsking(activation);

        if (activation.SelectedCard == null)
            HUDView?.ShowFearInspector(false);
    }

    /// <summary>After loading, the area of revealed cards is still empty.</summary>
    private void ShowRevealedCards(List<CardController> choices)
    {
        if (GameViewController.RevealedCardsArea is not { } area
            || !choices.TrueForAll(static card => card.OwnerLocationController?.LocationType == LocationType.Reveal)
            || choices.FirstOrDefault()?.OwnerLocationController?.Owner is not SpiritController spirit)
            return;

        Log.Debug("All choices are revealed");

        if (area.IsShowingCards(spirit, choices))
            return;

        Log.Debug("Revealing cards immediately");
        area.Open();
        area.RevealCardsImmediate(choices, spirit);
    }

    private void OpenPile(SelectCardActivation activation, List<CardController> choices)
    {
        if (!choices.TrueForAll(static card => card.OwnerLocationController?.LocationType == LocationType.Discard)
            || FindPiles(choices).FirstOrDefault() is not { InspectorPanel: { Node.IsActive: false } } pile)
            return;

        _windowIsOpenFor = activation;
        pile.ShowInspectorPanel();
    }

    /// <summary>Closed piles that have a window: who has closed it opens it again by a click.</summary>
    private List<LocationView> FindPiles(IEnumerable<CardController> cards) =>
        [.. cards.Select(static card => card.OwnerLocationController).OfType<LocationController>().Distinct()
            .Select(GameViewController.FindLocationView).OfType<LocationView>().Where(static view => view.InspectorPanel != null)];

    private IEnumerable<LocationView> FindDiscardPiles() =>
        (GameViewController.GameController?.SpiritControllers ?? []).SelectMany(GameViewController.FindSpiritViews).Select(static panel => panel.DiscardView).OfType<LocationView>();
}
