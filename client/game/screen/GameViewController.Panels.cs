using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// The panels of the spirits: one for each, made for its place. Together they tell who is asked what.
public partial class GameViewController
{
    /// <summary>The panel of a spirit that was there before is used again.</summary>
    internal void ConfigurePanels(GameController rules)
    {
        HUDView!.Configure(rules);
        DebugPanel?.Configure(rules);
        var views = _regularSpiritViews.Values.ToList();
        var spirits = rules.SpiritControllers;
        _spiritViews.Clear();
        _regularSpiritViews.Clear();

        // Each panel is made for its place: other spirits need other panels.
        if (!spirits.Select(static spirit => spirit.Identifier).SequenceEqual(views.Select(static view => view.SpiritController!.Identifier)))
        {
            foreach (var view in views)
                view.Node.Destroy();

            views = [.. spirits.Select((_, i) => SpiritPanelTemplate.Create(SpiritViewParent!, i, spirits.Count, IsInverted))];
            LinkSisters(views);
            CreateFocusPanel(spirits.Count);
        }

        for (int i = 0; i < spirits.Count; i++)
        {
            _regularSpiritViews[spirits[i]] = views[i];
            views[i].SetMinimized(false, focused: false, animated: false);
            ConfigureSpiritView(views[i], spirits[i]);
        }
    }

    /// <summary>Each panel knows the spirit that it shows, and each spirit the panel that shows it now.</summary>
    private void ConfigureSpiritView(SpiritView view, SpiritController spirit)
    {
        _spiritViews[spirit] = view;
        view.Configure(spirit, FullCardPanel, _ => spirit.GameController!.SpiritControllers);
        view.Node.Name = (view == FocusSpiritView ? "Focus " : "") + spirit.Identifier;
        view.DiscardView?.InspectorPanel = InspectorPanel;
        view.ProgressionDeckView?.InspectorPanel = InspectorPanel;
        RevealedCardsArea?.UpdateRestoreButton(view);

        if (view.FocusToggleButton is not { } button)
            return;

        button.Node.SetActive(spirit.GameController!.NumberOfSpirits > 1);
        button.ClearClicked();
        button.Clicked += () => IntentManager!.Start(ToggleSpiritFocus(spirit, animated: true, updateStatusEffects: true));
    }

    /// <summary>The third and the fourth panel share the player's attention with the first and the second: their sheets take turns.</summary>
    private static void LinkSisters(List<SpiritView> views)
    {
        for (int i = 2; i < views.Count; i++)
            views[i].SetSisterView(views[i - 2]);
    }

    private void AllowSubpanelAnimation(bool animate)
    {
        foreach (var view in _spiritViews.Values.Union(_regularSpiritViews.Values))
            view.AllowSubpanelAnimation(animate);
    }

    private bool IsAnyPanelMoving()
    {
        if (FocusSpiritView!.IsMoving)
            return true;

        foreach (var view in _regularSpiritViews.Values)
            if (view.IsMoving)
                return true;

        return false;
    }

    /// <summary>Strips tell what their spirits are asked.</summary>
    private void UpdateQuestions()
    {
        if (_regularSpiritViews.Count < 2)
            return;

        foreach (var (spirit, view) in _regularSpiritViews)
            view.ShowQuestion(_spiritViews[spirit] == view ? FindQuestion(spirit) : null);
    }

    private string? FindQuestion(SpiritController spirit)
    {
        foreach (var activation in _processingActivations)
            if (activation.CanBeUsedByView && activation.DecisionMakers.Contains(spirit) && !IsActivationPrevented(activation) && Describe(activation) is { } question)
                return question;

        return null;
    }

    /// <summary>None for what is only offered besides.</summary>
    private string? Describe(Activation activation) => activation switch
    {
        StartOfGameActivation or ContinueActivation or UnplayPowerCardActivation => null,
        SelectGrowthGroupActivation => "Growth",
        MovePresenceActivation => "Presence",
        PlayPowerCardActivation => "Play cards",
        UsePowerActivation power => PowerProspects.CanDoSomething(power) ? "Use powers" : null,
        SelectCardActivation => "Choose a card",
        ChooseElementsActivation => "Choose elements",
        _ => "Decide",
    };
}
