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

    /// <summary>Seen only with an adversary or a scenario: the picture, and what is chosen beside it.</summary>
    public Node AdversaryPlace = null!, ScenarioPlace = null!;
    public NewGameLevelRow AdversaryLevels = null!;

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
        SoftSwitch.Dissolve();
        AdversaryLevelButton.Node.SetActive(value > 0);
        UpdateAdversaryCardView();
    }

    public void ScenarioChanged(int value)
    {
        SoftSwitch.Dissolve();
        Container.Scenario = value == 0 ? null : Content.Scenarios[value - 1];
        UpdateScenarioCardView();
    }

    /// <summary>One level more; after the last one none.</summary>
    public void AdversaryLevelClicked()
    {
        int level = (Container.AdversaryLevel ?? 0) + 1;
        SetAdversaryLevel(level > GameConstants.MaxAdversaryLevel ? null : level);
    }

    /// <summary>In the row below the picture; none is the base level.</summary>
    public void ChooseAdversaryLevel(int? level) => SetAdversaryLevel(level);

    /// <summary>On the enlarged card. A click on the present level takes it back.</summary>
    public void AdversaryLevelButtonClicked(int? level)
    {
        if (level == Container.AdversaryLevel)
            level = level > GameConstants.MinAdversaryLevel ? level - 1 : null;

        SetAdversaryLevel(level);

        if (_adversaryCardView?.Card is { } adversary)
            EnlargedView.Adversary?.Configure(adversary, frontSide: true, loadImage: true);
    }

    public void UpdateAdversaryLevelLabel(int? level)
    {
        AdversaryLevelLabel.Text = level == null ? "Base Level" : $"Level {level}";
        AdversaryLevels.Show(level);
    }

    /// <summary>On the enlarged card of the adversary, the player clicks the levels.</summary>
    public void FullCardShown() => EnlargedView.Adversary?.EnableLevelButtons(true, AdversaryLevelButtonClicked);

    public void UpdateAdversaryCardView()
    {
        _adversaryCardView?.Node.Destroy();
        _adversaryCardView = ShowCard(UpdateDifficulty().AdversaryController, AdversaryCardParent);
        AdversaryPlace.SetActive(_adversaryCardView != null);
    }

    public void UpdateScenarioCardView()
    {
        _scenarioCardView?.Node.Destroy();
        _scenarioCardView = ShowCard(UpdateDifficulty().ScenarioController, ScenarioCardParent);
        ScenarioPlace.SetActive(_scenarioCardView != null);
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

    private CardView? ShowCard(CardController? card, Node parent)
    {
        if (card == null)
            return null;

        var view = ModifierBannerTemplates.Create(card, parent);
        view.Node.LocalScale = new(ModifierCardScale);
        view.SetupShowFull(FullCardPanel, null);
        (view.ShowFullCard!.AllowLeftClick, view.ShowFullCard.OverrideShowFrontSide) = (true, true);
        return view;
    }
}
