using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One threshold of a power: the elements that it takes and what they add.</summary>
public class ElementOptionView : Component, IStep
{
    private const string Pad = "<color=#FFFFFF00>empty</color>";
    private const float MarkAlpha = 0.5f;
    private const float IgnoredAlpha = 0.4f;

    // Set by the builder.
    public Label ElementsLabel = null!, BodyLabel = null!;
    public Label? FullLabel;
    public LayoutItem ElementsLayoutElement = null!;

    /// <summary>Marks a threshold that the owner meets; a click leaves it out or takes it back.</summary>
    public Image? CanUseIndicator;
    public Toggle? IgnoreToggle;

    /// <summary>The effect gets what the cost leaves of this width.</summary>
    public LayoutItem? BodyLayoutElement;
    public float TextWidth;

    /// <summary>Width of the cost for each element that it names. More than this many need a second line.</summary>
    public float ElementsWidthFactor;
    public int MostElementsInLine = int.MaxValue;

    /// <summary>Longer texts are set smaller.</summary>
    public int ReducedBodyThreshold = int.MaxValue;
    public float ReducedBodyFontSize, ReducedElementsFontSize, ReducedElementsWidthFactor, ReducedElementsMinHeight;

    /// <summary>One picture for each element needed, empty ones for those that are missing.</summary>
    public GridLayout? ElementGrid;
    public Template<Image>? ElementImageTemplate;
    public Atlas? ElementAtlas;

    /// <summary>Shows in the card library whether the threshold has ever been reached.</summary>
    public Image? AchievementIndicator;
    public Atlas? AchievementSpriteAtlas;

    /// <summary>Identifiers of thresholds whose text gets an invisible word, so that it breaks well.</summary>
    public string[] OptionsToPad = [];

    private PowerElementOption _option = null!;
    private IReadOnlyDictionary<PowerElementOption, ElementOptionView> _optionViews = null!;
    private int _adjustWidthCountdown = 2;

    public PowerElementOption Option => _option;

    private int NumberOfElements => _option.CostElements.Values.Count(cost => cost > 0);

    /// <summary>The text leaves room for the mark where there is one.</summary>
    private float MarkWidth => AchievementIndicator is { Node.IsActive: true } mark ? mark.Node.Rect!.Size.X : 0;
    private bool IsMet => CanUseIndicator is { Node.IsActive: true };

    public void Configure(
        PowerController power,
        PowerElementOption option,
        SpiritController? spirit,
        IReadOnlyDictionary<PowerElementOption, ElementOptionView> optionViews)
    {
        (_option, _optionViews) = (option, optionViews);
        AchievementMark.Update(
            AchievementIndicator,
            AchievementSpriteAtlas,
            DIZivuvaDedere.Achievement_ReachAllThresholds,
            power,
            () => DIZivuvaDedere.HasThresholdBeenReached(power, option));
        string cost = TextHelper.GetElementText(option), body = TextHelper.FormatRules(option.Body);
        ElementsLabel.Text = cost;
        BodyLabel.Text = OptionsToPad.Contains(option.Identifier) ? body + Pad : body;

        // Energy has a line of its own, below them.
        SetElementsWidth(ElementsWidthFactor, NumberOfElements);

        if (option.Body?.Length > ReducedBodyThreshold)
            UseReducedSize();

        ShowWhetherMet(spirit);
        FillElementGrid(spirit);

        if (FullLabel != null)
            FullLabel.Text = $"{cost}:\n{body}\n";
    }

    public void UseReducedSize()
    {
        BodyLabel.Size = ReducedBodyFontSize;
        ElementsLabel.Size = ReducedElementsFontSize;
        SetElementsWidth(ReducedElementsWidthFactor, NumberOfElements);
        ElementsLayoutElement.Minimum = ElementsLayoutElement.Minimum with { Y = ReducedElementsMinHeight };
    }

    /// <summary>While the power can be used, the player may leave out thresholds. Whoever is led through the game may not.</summary>
    public void UpdateForUsePower(UsePowerActivation? activation, UsePowerActivationView? activationView)
    {
        if (IgnoreToggle == null || CanUseIndicator == null)
            return;

        IgnoreToggle.ClearChanged();
        bool canIgnore = activation?.CanBeUsedByView == true && activationView is { GameViewController.IsGuided: false };
        CanUseIndicator.CatchesPointer = canIgnore;
        IgnoreToggle.Interactable = canIgnore;
        IgnoreToggle.SetSilently(canIgnore && activationView!.IsIgnoringElementOption(activation!, _option));

        if (canIgnore)
            IgnoreToggle.Changed += isOn => Ignore(activation!, activationView!, isOn);

        UpdateLabelsForIgnoreState();
    }

    public void UpdateLabelsForIgnoreState()
    {
        float alpha = IgnoreToggle is { IsOn: true } && IsMet ? IgnoredAlpha : 1;

        foreach (var label in new[] { ElementsLabel, BodyLabel, FullLabel })
            if (label != null)
                label.Color = label.Color.WithAlpha(alpha);
    }

    /// <summary>In the second frame the widths are known.</summary>
    void IStep.Step()
    {
        if (ElementGrid == null || _adjustWidthCountdown == 0 || --_adjustWidthCountdown > 0)
            return;

        var images = ElementGrid.Node.Children;

        if (Node.Parent!.Rect!.Size.X < Node.Rect!.Size.X && images.Count > 0)
            ElementGrid.Cell = ElementGrid.Cell with { X = Node.Parent.Rect.Size.X / images.Count };

        foreach (var image in images)
            image.Get<Image>()!.Enabled = true;
    }

    private void Ignore(UsePowerActivation activation, UsePowerActivationView activationView, bool ignore)
    {
        activationView.ToggleIgnoringElementOption(activation, _option, ignore);

        // One threshold may need another: the decision view has the last word on all of them.
        foreach (var (option, view) in _optionViews)
        {
            view.IgnoreToggle?.SetSilently(activationView.IsIgnoringElementOption(activation, option));
            view.UpdateLabelsForIgnoreState();
        }
    }

    private void ShowWhetherMet(SpiritController? spirit)
    {
        bool isMet = spirit?.DoesHaveEnoughElementsToUsePowerElementOption(_option) == true;

        if (CanUseIndicator != null)
        {
            CanUseIndicator.Node.SetActive(isMet);
            CanUseIndicator.Color = Palette.OfSpirit(spirit?.Identifier).WithAlpha(MarkAlpha);
        }

        IgnoreToggle?.Check?.Node.SetActive(isMet);
    }

    private void SetElementsWidth(float factor, int count)
    {
        float width = factor * Math.Min(count, MostElementsInLine);
        ElementsLayoutElement.Minimum = ElementsLayoutElement.Minimum with { X = width };

        if (BodyLayoutElement != null)
            BodyLayoutElement.Preferred = new(TextWidth - width - MarkWidth, 0);
    }

    private void FillElementGrid(SpiritController? spirit)
    {
        if (ElementGrid == null || ElementImageTemplate == null)
            return;

        ElementGrid.Node.DestroyAllChildren();
        _adjustWidthCountdown = 2;

        foreach (var (element, cost) in _option.CostElements.OrderBy(cost => cost.Key))
        {
            for (int i = 0; i < cost; i++)
            {
                var image = ElementImageTemplate.Create(ElementGrid.Node);
                image.Sprite = ElementAtlas?[i < (spirit?.Elements.GetValueOrDefault(element) ?? 0) ? element.ToString() : element + "Empty"];
                image.Enabled = false;
            }
        }
    }
}
