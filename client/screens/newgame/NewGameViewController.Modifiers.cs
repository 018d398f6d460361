using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The kingdom behind the invaders, and the scenario.
public sealed partial class NewGameViewController
{
    // Set by the builder.
    public DropDown AdversaryDropdown = null!, ScenarioDropdown = null!;
    public Button AdversaryLevelButton = null!;
    public Label AdversaryLevelLabel = null!;
    public Node AdversaryCardParent = null!, ScenarioCardParent = null!;

    /// <summary>Knows what is shown at full size.</summary>
    public EnlargedViewWatcher EnlargedView = null!;

    /// <summary>Of the small cards.</summary>
    public float ModifierCardScale = 1;

    private CardView? _adversaryCardView;
    private CardView? _scenarioCardView;

    /// <summary>None and the empty text are no adversary.</summary>
    public void SetAdversary(string? identifier)
    {
        Log.Debug("SetAdversary: " + identifier);
        AdversaryDropdown.Value = string.IsNullOrEmpty(identifier) ? 0 : (Content.Adversaries.IndexOf(identifier) ?? -1) + 1;
    }

    /// <summary>A level that was chosen stays when the adversary changes.</summary>
    public void AdversaryChanged(int value)
    {
        Log.Debug("AdversaryChanged: " + value);
        Container.Adversary = value == 0 ? null : Content.Adversaries[value - 1];
        AdversaryLevelButton.Node.SetActive(value > 0);
        UpdateAdversaryCardView();
    }

    public void ScenarioChanged(int value)
    {
        Container.Scenario = value == 0 ? null : Content.Scenarios[value - 1];
        UpdateScenarioCardView();
    }

    /// <summary>One level more; after the last one none.</summary>
    public void AdversaryLevelClicked()
    {
        int level = (Container.AdversaryLevel ?? 0) + 1;
        SetAdversaryLevel(level > GameConstants.MaxAdversaryLevel ? null : level);
    }

    /// <summary>On the enlarged card. A click on the present level takes it back.</summary>
    public void AdversaryLevelButtonClicked(int? level)
    {
        if (level == Container.AdversaryLevel)
            level = level > GameConstants.MinAdversaryLevel ? level - 1 : null;

        SetAdversaryLevel(level);

        if (_adversaryCardView?.Card is { } adversary)
            EnlargedView.Adversary?.Configure(adversary, frontSide: true, loadImage: true);
    }

    public void UpdateAdversaryLevelLabel(int? level) => AdversaryLevelLabel.Text = level == null ? "Base Level" : $"Level {level}";

    /// <summary>On the enlarged card of the adversary, the player clicks the levels.</summary>
    public void FullCardShown() => EnlargedView.Adversary?.EnableLevelButtons(true, AdversaryLevelButtonClicked);

    public void UpdateAdversaryCardView()
    {
        _adversaryCardView?.Node.Destroy();

        // The side with the picture: the levels couldn't be read at this size.
        _adversaryCardView = ShowCard(UpdateDifficulty().AdversaryController, CardViewFactory.CardViewType.FullCardBack, AdversaryCardParent);
    }

    public void UpdateScenarioCardView()
    {
        _scenarioCardView?.Node.Destroy();
        _scenarioCardView = ShowCard(UpdateDifficulty().ScenarioController, CardViewFactory.CardViewType.FullCardFront, ScenarioCardParent);
    }

    private void SetAdversaryLevel(int? level)
    {
        Container.AdversaryLevel = level;
        UpdateAdversaryLevelLabel(level);
        UpdateAdversaryCardView();
    }

    private void ConfigureModifiers()
    {
        AdversaryDropdown.Options.Clear();
        AdversaryDropdown.Options.Add(("No Adversary", null));
        AdversaryDropdown.Options.AddRange(Content.Adversaries.Select(identifier =>
            (DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(identifier)?.ShortTitle ?? identifier, Assets.Sprite("scenes/" + identifier))));
        ScenarioDropdown.Options.Clear();
        ScenarioDropdown.Options.Add(("No Scenario", null));
        ScenarioDropdown.Options.AddRange(Content.Scenarios.Select(identifier =>
            (DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(identifier)?.Title ?? identifier, (Sprite?)null)));

        AdversaryDropdown.SetSilently((Content.Adversaries.IndexOf(Container.Adversary) ?? -1) + 1);
        ScenarioDropdown.SetSilently((Content.Scenarios.IndexOf(Container.Scenario) ?? -1) + 1);
        AdversaryDropdown.Changed += AdversaryChanged;
        ScenarioDropdown.Changed += ScenarioChanged;
        UpdateAdversaryLevelLabel(Container.AdversaryLevel);
        AdversaryLevelButton.Node.SetActive(AdversaryDropdown.Value > 0);
        UpdateAdversaryCardView();
        UpdateScenarioCardView();
    }

    private CardView? ShowCard(CardController? card, CardViewFactory.CardViewType type, Node parent)
    {
        if (card == null)
            return null;

        var view = CardViewFactory.CreateCardView(card, type, parent);

        if (view == null)
            return null;

        view.Node.LocalScale = new(ModifierCardScale);
        view.SetupShowFull(FullCardPanel, null);
        (view.ShowFullCard!.AllowLeftClick, view.ShowFullCard.OverrideShowFrontSide) = (true, true);
        HideSmallPrint(view);
        return view;
    }

    /// <summary>At this size only the picture and the name can be read.</summary>
    private static void HideSmallPrint(CardView card)
    {
        Node?[] parts = card switch
        {
            AdversaryCardView adversary => [adversary.BaseDifficultyLabel?.Node, adversary.ActiveLevelLabel?.Node],
            ScenarioCardView scenario => [scenario.FlavorLabel?.Node.Parent, scenario.EasierContainer, scenario.HarderContainer],
            _ => [],
        };

        foreach (var part in parts)
            part?.SetActive(false);
    }
}
